/*
 * Checks the word filter, both as an instance built per case and as the one shared through
 * BaseGameUtils. The table fixes which characters get covered with and without whole-word
 * matching.
 */
namespace Tarlo.Tests;

public class WordFilterTests
{
    private static ACStringFilter create(bool keepWholeWord, params string[] words)
    {
        // The listed characters may stand inside a word without hiding it: "b.a.d!" becomes
        // "*****!", where the inner dots are covered and the trailing mark is not.
        var filter = new ACStringFilter([' ', '.', '!', '*'], '*', keepWholeWord);
        filter.init(ObjectUtils.arrToSList(words));
        return filter;
    }

    [Theory]
    [InlineData(true, "bad 坏", "so bad", "so ***")]
    [InlineData(true, "bad 坏", "badge, xbad", "badge, xbad")]
    [InlineData(true, "bad 坏", "b.a.d!", "*****!")]
    [InlineData(true, "bad 坏", "好坏BAD", "好****")]
    [InlineData(true, "bad badge", "badge bad", "***** ***")]
    [InlineData(true, "ab abc", "abc", "***")]
    [InlineData(false, "abc bd", "abd", "abd")]
    [InlineData(false, "ab abc", "abcd", "**cd")]
    [InlineData(false, "a1 a2 a3 a4 a5 a6 a7 a8 a9 b1 b2", "a0 a9 b2 b3", "a0 ** ** b3")]
    [InlineData(false, "", "abc", "abc")]
    public void ListedWordsAreCovered(bool keepWholeWord, string words, string text, string expected)
    {
        ACStringFilter filter = create(keepWholeWord, words.Split(' '));
        Assert.Equal(expected, filter.replace(text));
        // contain must agree with replace: it is true exactly when the text was changed.
        Assert.Equal(expected != text, filter.contain(text));
    }

    [Fact]
    public void TheSharedFilterTakesAListAfterAnother()
    {
        BaseGameUtils.initStrFilter(["old"]);
        BaseGameUtils.initStrFilter(["坏", "  "]);
        Assert.Equal("old *了", BaseGameUtils.replaceSensitiveWord("old 坏了"));
        Assert.True(BaseGameUtils.hasSensitiveWord("坏了"));
        // The filter is shared state, so the list is emptied for whatever runs next.
        BaseGameUtils.initStrFilter([]);
    }
}
