/*
 * Builds a word tree from a list of words, runs a text through it, and checks both the starred
 * text and the matches found.
 */
namespace Tarlo.Tests;

public class DirtWordTests
{
    [Theory]
    [InlineData("ab cd", "xabycdz", "x**y**z", "ab@1 cd@4")]
    [InlineData("abd", "abc", "abc", "")]
    [InlineData("abd bc", "abc", "abc", "")]
    [InlineData("abc ab", "abx", "abx", "")]
    [InlineData("ab abc", "abx", "**x", "ab@0")]
    [InlineData("ab abc", "xab", "xab", "")]
    [InlineData("ab", "", "", "")]
    [InlineData("ab", "aab", "a**", "ab@1")]
    public void StarsOutTheLongestWordOnItsWay(string words, string text, string expected, string matches)
    {
        var root = new DirtWordNode();
        foreach (string word in words.Split(' '))
            DirtWordTool.AddDirtWord(word, root);
        Assert.Equal(expected, DirtWordTool.ReplaceDirtWord(text, root, out SList<DirtWordNode> found));
        var seen = new List<string>();
        // Index is where the word begins in the text: in "xabycdz", ab is at 1 and cd at 4.
        found.forEach(match => seen.Add(match.Word + "@" + match.Index));
        Assert.Equal(matches, string.Join(" ", seen));
    }
}
