/*
 * An editable one-line text field with a caret, a selection, a length limit and a character
 * filter. Typed and pasted text passes through type, and edits by the player end in replace, which
 * rewrites the text and runs onChanged. Text assigned by code uses only the setter, which moves
 * the caret to the end without running onChanged. Editing, touch and drawing share the caret and
 * its anchor, and caretX turns such a place into a horizontal position for all drawing and touch.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Tarlo.Layout;

namespace Tarlo.Toolkit;

/// <summary>What the player presses while writing, apart from text.</summary>
public enum EditKey { Left, Right, Home, End, Backspace, Delete, SelectAll, Copy, Cut, Paste, Enter }

/// <summary>A text that the player writes.</summary>
public sealed class TextInput : TextField
{
    /// <summary>
    /// Places between characters, from 0 to text.Length. The selection lies between them in either
    /// direction, and equal values mean none: in "hello", anchor 4 and caret 1 select "ell".
    /// </summary>
    private int _caret, _anchor;
    private Regex? _allowed;
    /// <summary>
    /// Counts draws, not time; back at 0, the caret's visible half begins again.
    /// </summary>
    private double _blink;

    /// <summary>Shown while it is empty.</summary>
    public string prompt = "";

    /// <summary>The most characters it takes; 0 is any number.</summary>
    public int maxLength;

    public bool isPassword;

    /// <summary>After each change by the player.</summary>
    public readonly EventSlot onChanged = new();

    /// <summary>After Enter.</summary>
    public readonly EventSlot onSubmit = new();

    /// <summary>Reads and writes the system's clipboard.</summary>
    public static Func<string> readClipboard = () => "";

    public static Action<string> writeClipboard = _ => { };

    internal override bool catchesTouch => true;

    public override string text
    {
        get => base.text;
        set
        {
            base.text = value;
            _caret = _anchor = base.text.Length;
        }
    }

    /// <summary>
    /// A password gets one star per character, so caret places fit the stars as they fit the text.
    /// </summary>
    protected internal override string shownText => text == "" && Stage.focus != this ? prompt : isPassword ? new string('*', text.Length) : text;

    public void requestFocus() => Stage.focus = this;

    internal void focusChanged()
    {
        _blink = 0;
        changed();
    }

    /// <summary>Takes text as the system's input method commits it.</summary>
    public void type(string typed)
    {
        // Joins the matching characters and drops the rest: with "0-9" allowed, "a1b2" becomes
        // "12".
        if (_allowed != null)
            typed = string.Concat(_allowed.Matches(typed));
        typed = typed.Replace("\n", "", StringComparison.Ordinal).Replace("\r", "", StringComparison.Ordinal);
        string rest = text.Remove(selectionStart, selectionLength);
        // Room is counted without the selection, which is about to be replaced: with a limit of 5
        // and two characters of "hello" selected, two may come in.
        if (maxLength > 0)
            typed = typed[..Math.Clamp(maxLength - rest.Length, 0, typed.Length)];
        replace(typed);
    }

    public void press(EditKey key, bool extends = false)
    {
        switch (key)
        {
            case EditKey.Left: moveCaret(_caret - 1, extends); break;
            case EditKey.Right: moveCaret(_caret + 1, extends); break;
            case EditKey.Home: moveCaret(0, extends); break;
            case EditKey.End: moveCaret(text.Length, extends); break;
            case EditKey.Backspace or EditKey.Delete:
                // With nothing selected, one neighbouring character is selected first and then
                // removed. At either end of the text the clamp leaves nothing selected, so nothing
                // changes.
                if (selectionLength == 0)
                    moveCaret(_caret + (key == EditKey.Delete ? 1 : -1), true);
                replace("");
                break;
            case EditKey.SelectAll:
                _anchor = 0;
                _caret = text.Length;
                break;
            case EditKey.Copy or EditKey.Cut:
                if (selectionLength > 0 && !isPassword)
                    writeClipboard(text.Substring(selectionStart, selectionLength));
                if (key == EditKey.Cut)
                    replace("");
                break;
            case EditKey.Paste: type(readClipboard()); break;
            case EditKey.Enter: onSubmit.run(this, new EventContext { initiator = this }); break;
        }
    }

    private int selectionStart => Math.Min(_caret, _anchor);

    private int selectionLength => Math.Abs(_caret - _anchor);

    private void moveCaret(int place, bool extends)
    {
        _caret = Math.Clamp(place, 0, text.Length);
        if (!extends)
            _anchor = _caret;
        _blink = 0;
    }

    private void replace(string with)
    {
        // Must be read before the assignment below, whose setter moves caret and anchor to the
        // end. Replacing "ell" in "hello" by "ipp" gives "hippo" with the caret at 4.
        int start = selectionStart;
        string before = text;
        text = before.Remove(start, selectionLength).Insert(start, with);
        moveCaret(start + with.Length, false);
        if (text != before)
            onChanged.run(this, new EventContext { initiator = this });
    }

    internal override void pressed(EventContext context)
    {
        // Adds the shift because the text is drawn that far to the left.
        float x = fromRoot(new Vector2(context.x, context.y)).X + shift;
        int place = 0;
        while (place < text.Length && caretX(place + 1) <= x)
            place++;
        moveCaret(place, false);
    }

    /// <summary>How far the text lies to the left, so that the caret of a long one stays in sight.</summary>
    private float shift => Stage.focus == this ? Math.Max(0, caretX(_caret) + 4 - width) : 0;

    /// <summary>
    /// The left edge of the glyph at that place, or the right edge of the last glyph for a place
    /// behind them all.
    /// </summary>
    private float caretX(int place)
    {
        GlyphRun run = layout();
        if (text == "" || run.glyphs.Count == 0)
            return 0;
        if (place < run.glyphs.Count)
            return run.glyphs[place].x;
        Glyph last = run.glyphs[^1];
        return last.x + run.font.advance(last.character) * run.fontSize;
    }

    internal override void draw(DrawList list, in DrawState state)
    {
        // The clip uses the unshifted matrix, so it stays on the field while the text slides
        // beneath it.
        Vector4 clipBefore = list.clip(state.matrix, width, height);
        drawText(list, new DrawState(Matrix3x2.CreateTranslation(-shift, 0) * state.matrix, state.alpha, state.greyed));
        list.restoreClip(clipBefore);
    }

    private void drawText(DrawList list, in DrawState state)
    {
        bool isFocused = Stage.focus == this;
        // Filled before the text is drawn, so that it lies behind the letters.
        if (isFocused && selectionLength > 0)
            fill(list, state, caretX(selectionStart), caretX(selectionStart + selectionLength), 0x4FC6E480);
        base.draw(list, text == "" && !isFocused ? new DrawState(state.matrix, state.alpha * 0.5f, state.greyed) : state);
        _blink += 1;
        if (isFocused && selectionLength == 0 && _blink % 60 < 30)
            fill(list, state, caretX(_caret), caretX(_caret) + 2, color);
    }

    /// <summary>
    /// A band 1.2 font sizes high, centred vertically: height 40 and font size 20 give 8 to 32.
    /// </summary>
    private void fill(DrawList list, in DrawState state, float left, float right, uint color) =>
        list.quad(null, BlendMode.Normal, false, state.matrix, new Vector4(left, (height - fontSize * 1.2f) / 2, right, (height + fontSize * 1.2f) / 2), Vector4.Zero, state.apply(color));

    public override void Setup_BeforeAdd(ChildLayout data, int position)
    {
        var layout = (InputLayout)data;
        prompt = layout.prompt;
        maxLength = layout.maxLength;
        isPassword = layout.password;
        // The layout gives the inside of a character class, so each match is a single character.
        _allowed = layout.allowed == "" ? null : new Regex("[" + layout.allowed + "]");
        base.Setup_BeforeAdd(data, position);
        singleLine = true;
        alignY = AlignY.Middle;
    }
}
