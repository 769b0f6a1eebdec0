/*
 * Checks how text fields break, shrink, cut and fill their text, how rich text finds links, and
 * how an input edits. The expected numbers follow from the fallback widths: at size 10 a Chinese
 * character takes 10 and a Latin one 5. Most tests build one element through field() and compare
 * its width, height or text.
 */
using System.Numerics;
using Tarlo.Toolkit;

namespace Tarlo.Tests;

/// <summary>Without a registered font a Chinese character is as wide as the font size, a Latin one half as wide.</summary>
public class TextTests : ToolkitTest
{
    private T field<T>(string element) where T : TextField => (T)show<Component>($"<component id='a'>{element}</component>").getChildAt(0)!;

    [Theory]
    [InlineData("一二三四五六", 2)]
    [InlineData("一二，三四五", 2)]
    [InlineData("一二三四，五", 2)]
    [InlineData("一二三《四五六七", 3)]
    [InlineData("ab cd ef gh", 2)]
    [InlineData("一\n二", 2)]
    [InlineData("", 1)]
    public void BreaksBetweenChineseCharactersButNotBeforePunctuationNorInWords(string text, int lines)
    {
        // A width of 42 holds four characters of 10, and a line is 12.5 high. In "一二三四，五" the
        // comma may not begin a line, so 四 goes down with it: two lines. In "一二三《四五六七" the bracket
        // may not end one, which gives 3, 4 and 1 characters: three lines.
        var t = field<TextField>("<text at='0,0,42,200' font-size='10' fit='height'/>");
        t.text = text;
        Assert.Equal(lines * 12.5f, t.height, 1);
    }

    [Theory]
    [InlineData("一二三四五六七八九十一。", 90)]
    [InlineData("一二三四五六七八九十一二。", 100)]
    public void NoCharacterStandsAloneOnTheLastLine(string text, float widest)
    {
        // Ten characters fit. The first text would leave 一 with only its full stop, so 十 goes down
        // too and the widest line is 90. The second leaves two characters and keeps its 100.
        var t = field<TextField>("<text at='0,0,102,200' font-size='10'/>");
        t.text = text;
        Assert.Equal(widest, t.textWidth, 1);
    }

    [Fact]
    public void ATextThatCantShrinkFurtherEndsInDots()
    {
        var c = show<Component>("<component id='a' size='300,50'><text name='t' at='0,0,200,40' font-size='32' fit='cut' single-line='true'/></component>");
        var text = (TextField)c.getChild("t")!;
        text.text = "short";
        Assert.True(text.textWidth < 200);
        text.text = new string('m', 60);
        // The lower bound catches a text that is cut much shorter than its box of 200 needs.
        Assert.InRange(text.textWidth, 150, 200.5f);
    }

    [Fact]
    public void GrowsOrShrinksAndFillsItsVariables()
    {
        var t = field<TextField>("<text text='有{num}' font-size='10' variables='true'/>");
        t.setVar("num", "12").flushVars();
        // The width is that of "有12", 10 + 5 + 5, while text still gives back the template.
        Assert.Equal((20f, "有{num}"), (t.width, t.text));
        t = field<TextField>("<text at='0,0,30,20' text='一二三四五六' font-size='20' fit='shrink' single-line='true'/>");
        Assert.True(t.textWidth <= 48.5f);
    }

    [Fact]
    public void RichTextKnowsLinksAndShowsAnythingElseAsItStands()
    {
        // The unknown tag [a] is drawn as three Latin characters, 15 wide, and 读 ends at 25. So x
        // = 5 hits plain text and x = 30 the link.
        var t = field<RichTextField>("<rich at='0,0,200,20' font-size='10' text='[a]读[url=help]帮助[/url]'/>");
        Assert.Null(t.linkAt(new Vector2(5, 6)));
        Assert.Equal("help", t.linkAt(new Vector2(30, 6)));
        object? clicked = null;
        t.onClickLink.set(c => clicked = c.data);
        Stage.touchBegin(0, 30, 6);
        Stage.touchEnd(0, 30, 6);
        Assert.Equal("help", clicked);
    }

    [Fact]
    public void AnInputTakesWhatIsAllowedAndEdits()
    {
        string clipboard = "9z8";
        TextInput.readClipboard = () => clipboard;
        TextInput.writeClipboard = text => clipboard = text;
        var t = field<TextInput>("<input name='i' at='0,0,200,30' allowed='0-9' max-length='4' prompt='?'/>");
        // The letter is refused, leaving "123". Left and Backspace take the 2, and the paste puts
        // "98" in its place without the z: "1983", just the four allowed.
        Hand.type("i", "1a23");
        t.press(EditKey.Left);
        t.press(EditKey.Backspace);
        t.press(EditKey.Paste);
        Assert.Equal("1983", t.text);
        t.press(EditKey.Home);
        t.press(EditKey.Right, extends: true);
        t.press(EditKey.Cut);
        Assert.Equal(("983", "1"), (t.text, clipboard));
    }

    [Fact]
    public void HalfAnEmojiLeftByADeletionIsDrawnLikeAnyCharacter()
    {
        // The emoji is two UTF-16 units. If Backspace takes only one, a lone surrogate stands
        // before the "a", and drawing must bear it.
        TextInput.readClipboard = () => "😀";
        var t = field<TextInput>("<input name='i' at='0,0,200,30' font-size='20'/>");
        Hand.tap("i");
        t.press(EditKey.Paste);
        t.press(EditKey.Backspace);
        t.type("a");
        Stage.draw();
        Assert.True(t.textWidth > 0);
    }

    [Fact]
    public void AnInputShowsItsPromptAgainAndPutsTheCaretWhereItIsTapped()
    {
        var t = field<TextInput>("<input name='i' at='0,0,200,30' font-size='20' prompt='?????'/>");
        Assert.Equal(50, t.textWidth);
        Hand.tap("i");
        Assert.Equal(0, t.textWidth);
        Stage.focus = null;
        Assert.Equal(50, t.textWidth);
        Hand.type("i", "1234");
        // Digits are 10 wide at size 20, so 21 lies nearest to the gap after the second one.
        Stage.touchBegin(0, 21, 15);
        Stage.touchEnd(0, 21, 15);
        t.type("x");
        Assert.Equal("12x34", t.text);
    }
}
