/*
 * Turns a string into positioned glyphs and draws them, doing the costly work only when something
 * has changed. Setters store their value and end in changed(), which drops the cached run; the
 * next reader, whether drawing, measuring or finding boxes, gets a new one through layout(). That
 * method reads the markup, breaks lines, shrinks or cuts the text if the fit asks for it, and only
 * then places glyphs. With the fits Grow and Height the dependency also runs the other way: the
 * finished text sets the field's size, so changed() lays out at once.
 */
using Tarlo.Layout;

namespace Tarlo.Toolkit;

/// <summary>A text. Setting the one it already has costs nothing.</summary>
public class TextField : UIObject
{
    /// <summary>A line's height for each unit of its font size.</summary>
    private const float lineShare = 1.25f;

    /// <summary>
    /// Working space shared by all fields and meaningful only while one layout() runs. What must
    /// outlast it is copied into the run and the per-field lists.
    /// </summary>
    private static readonly List<MarkedCharacter> _characters = [];
    private static readonly List<(int start, int end, float width)> _lines = [];

    private readonly Dictionary<string, string> _variables = [];
    protected readonly List<string> links = [];
    /// <summary>
    /// Has one entry for each glyph of the run, at the same index: an index into links, or a
    /// negative number for a glyph without a link. Call layout() before reading it, since a dropped
    /// run leaves old entries here.
    /// </summary>
    protected readonly List<int> glyphLinks = [];
    private readonly List<(int place, float width)> _glyphPlaces = [];

    private string _text = "";
    private GlyphRun? _run;
    private float _fontSize = 24, _stroke, _lineSpacing, _letterSpacing;
    private uint _strokeColor = 0xFF, _shadowColor;
    private string _font = "";
    private AlignX _align;
    private AlignY _alignY;
    private TextFit _fit;
    private bool _singleLine, _isFitting;

    /// <summary>The text that is shown. A subclass may keep another one behind it.</summary>
    public override string text
    {
        get => _text;
        set
        {
            if (isDisposed || value == _text)
                return;
            showText(value ?? "");
        }
    }

    /// <summary>Shows a text, measures the field and keeps it for the page; what an overridden <see cref="text"/> calls.</summary>
    protected void showText(string value)
    {
        // Checked here as well as in the setter, because an override of text can call this
        // directly.
        if (isDisposed || value == _text)
            return;
        _text = value;
        changed();
        keep(Property.Text);
    }

    public string font { get => _font; set => change(ref _font, value); }
    public float fontSize { get => _fontSize; set => change(ref _fontSize, value); }
    public AlignX align { get => _align; set => change(ref _align, value); }
    public AlignY alignY { get => _alignY; set => change(ref _alignY, value); }
    public TextFit fit { get => _fit; set => change(ref _fit, value); }
    public bool singleLine { get => _singleLine; set => change(ref _singleLine, value); }

    /// <summary>The outline's width on each side.</summary>
    public float stroke { get => _stroke; set => change(ref _stroke, value); }

    /// <summary>0xRRGGBBAA.</summary>
    public uint strokeColor { get => _strokeColor; set => change(ref _strokeColor, value); }

    public float shadowX { get; private set; }
    public float shadowY { get; private set; }

    /// <summary>The size of the text itself.</summary>
    public float textWidth => layout().width;

    public float textHeight => layout().height;

    /// <summary>Sets what "{name}" in the text stands for; shown by <see cref="flushVars"/>.</summary>
    public TextField setVar(string name, string value)
    {
        // The cached run stays, so several calls can be chained and then shown with a single
        // layout.
        _variables[name] = value;
        return this;
    }

    public void flushVars() => changed();

    protected virtual bool isRich => false;

    /// <summary>Takes the markup out of a text.</summary>
    internal virtual void readMarkup(string shown, List<MarkedCharacter> characters) => TextMarkup.read(shown, isRich, characters, links);

    /// <summary>The text as it is laid out: with its variables filled in.</summary>
    protected internal virtual string shownText
    {
        get
        {
            // Works on a copy, so _text keeps its placeholders and later values can still be
            // filled in. A value that contains another variable's placeholder has it replaced too,
            // if that variable comes later in the walk.
            string shown = _text;
            foreach (var (name, value) in _variables)
                shown = shown.Replace("{" + name + "}", value, StringComparison.Ordinal);
            return shown;
        }
    }

    /// <summary>
    /// Every property that affects the layout must be set through here or be followed by changed(),
    /// because the run holds copies of the look and would otherwise go on showing the old one.
    /// </summary>
    private void change<T>(ref T field, T value)
    {
        if (isDisposed || EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        changed();
    }

    protected void changed()
    {
        _run = null;
        if (_fit is TextFit.Grow or TextFit.Height)
            fitSize();
    }

    private void fitSize()
    {
        // setSize can lead back here through onSizeChanged and changed(); without the flag,
        // fitting would start itself again. That inner changed() still drops the run, so the next
        // layout() uses the new size.
        if (_isFitting)
            return;
        _isFitting = true;
        GlyphRun run = layout();
        setSize(_fit == TextFit.Grow ? run.width : width, run.height);
        _isFitting = false;
    }

    protected override void onSizeChanged() => changed();

    /// <summary>The text as glyphs; made again only after a change.</summary>
    protected GlyphRun layout()
    {
        if (_run != null)
            return _run;
        var run = new GlyphRun { font = Font.get(_font), fontSize = _fontSize, stroke = _stroke, strokeColor = _strokeColor, shadowX = shadowX, shadowY = shadowY, shadowColor = _shadowColor };
        readMarkup(shownText, _characters);
        bool wraps = !_singleLine && _fit is not TextFit.Grow;
        findLines(run, wraps);
        // The smallest size that shrinking aims for. For the other fits the huge value keeps the
        // loop from running at all.
        int smallest = _fit switch { TextFit.Shrink => 8, TextFit.Cut => 18, _ => int.MaxValue };
        while (run.fontSize > smallest && isTooLarge(run))
        {
            run.fontSize -= 1;
            findLines(run, wraps);
        }
        if (_fit == TextFit.Cut && isTooLarge(run))
            cut(run, wraps);
        placeGlyphs(run);
        return _run = run;
    }

    /// <summary>
    /// Half a unit of tolerance keeps rounding from shrinking a text that fits: in a field 30 high,
    /// 30.5 passes and 30.6 doesn't.
    /// </summary>
    private bool isTooLarge(GlyphRun run) => run.height > height + 0.5f || run.width > width + 0.5f;

    private void cut(GlyphRun run, bool wraps)
    {
        while (_characters.Count > 1 && isTooLarge(run))
        {
            // Each pass shortens the text by one and turns the new last character into the
            // ellipsis: "abcde" becomes "abc…", then "ab…". The replaced character keeps its
            // colour, link and place. One character is left even if it doesn't fit.
            _characters.RemoveAt(_characters.Count - 1);
            _characters[^1] = _characters[^1] with { character = '…' };
            findLines(run, wraps);
        }
    }

    private void findLines(GlyphRun run, bool wraps)
    {
        TextLines.find(_characters, run.font, run.fontSize, _letterSpacing, width, wraps, _lines);
        run.width = 0;
        foreach (var line in _lines)
            run.width = Math.Max(run.width, line.width);
        // Starts one spacing below zero, so that spacing counts only between lines: two lines of
        // size 24 with spacing 4 give -4 + 34 + 34 = 64.
        run.height = -_lineSpacing;
        foreach (var line in _lines)
            run.height += tallest(run, line.start, line.end) * lineShare + _lineSpacing;
    }

    /// <summary>
    /// Characters with a size of their own can make a line taller, but smaller ones never make it
    /// lower than the run's font size.
    /// </summary>
    private static float tallest(GlyphRun run, int start, int end)
    {
        float size = run.fontSize;
        for (int i = start; i < end; i++)
            size = Math.Max(size, _characters[i].size);
        return size;
    }

    private void placeGlyphs(GlyphRun run)
    {
        glyphLinks.Clear();
        _glyphPlaces.Clear();
        // A fitted dimension comes from the run, because fitSize() calls this before it has
        // resized the field.
        float areaWidth = _fit == TextFit.Grow ? run.width : width, areaHeight = _fit is TextFit.Grow or TextFit.Height ? run.height : height;
        float top = _alignY switch { AlignY.Middle => (areaHeight - run.height) / 2, AlignY.Bottom => areaHeight - run.height, _ => 0 };
        // The glyphs stand in the middle of their line, whatever room the font itself asks for.
        float baseShare = (lineShare - run.font.ascent - run.font.descent) / 2 + run.font.ascent;
        foreach (var (start, end, lineWidth) in _lines)
        {
            // With an ascent of 0.9 and a descent of 0.25, baseShare is 0.05 + 0.9 = 0.95, so a
            // line of size 20 has its baseline 19 below its top.
            float size = tallest(run, start, end), baseLine = top + baseShare * size;
            float x = _align switch { AlignX.Center => (areaWidth - lineWidth) / 2, AlignX.Right => areaWidth - lineWidth, _ => 0 };
            for (int i = start; i < end; i++)
            {
                MarkedCharacter c = _characters[i];
                // The three lists grow together; findBoxes and link lookup rely on equal indices.
                run.glyphs.Add(new Glyph { character = c.character, x = x, y = baseLine, color = c.color, size = c.size });
                glyphLinks.Add(c.link);
                _glyphPlaces.Add((c.place, c.advance(run.font, run.fontSize)));
                x += c.advance(run.font, run.fontSize) + _letterSpacing;
            }
            top += size * lineShare + _lineSpacing;
        }
    }

    /// <summary>The rectangles that a part of the text with its markup covers, one for each line.</summary>
    internal void findBoxes(int start, int end, List<Host.Rect> boxes)
    {
        GlyphRun run = layout();
        // NaN equals nothing, so the first match always opens a new box and boxes already in the
        // list stay untouched.
        float line = float.NaN;
        for (int i = 0; i < run.glyphs.Count; i++)
        {
            var (place, width) = _glyphPlaces[i];
            if (place < start || place >= end)
                continue;
            Glyph glyph = run.glyphs[i];
            float size = glyph.size > 0 ? glyph.size : run.fontSize;
            var box = new Host.Rect(glyph.x, glyph.y - size * 0.9f, width, size);
            // Glyphs of one line share the very same baseline value, so exact comparison works.
            // Sizes 20 and 30 on baseline 100 cover 82 to 102 and 73 to 103, and merge into 73 to
            // 103.
            if (glyph.y == line)
            {
                Host.Rect before = boxes[^1];
                float top = Math.Min(before.y, box.y);
                box = new Host.Rect(before.x, top, box.xMax - before.x, Math.Max(before.yMax, box.yMax) - top);
                boxes.RemoveAt(boxes.Count - 1);
            }
            line = glyph.y;
            boxes.Add(box);
        }
    }

    /// <summary>Takes over how another field looks, and what it says.</summary>
    internal void copyLook(TextField from)
    {
        (_font, _fontSize, _align, _alignY, _fit, _singleLine) = (from._font, from._fontSize, from._align, from._alignY, from._fit, from._singleLine);
        (_stroke, _strokeColor, _lineSpacing, _letterSpacing) = (from._stroke, from._strokeColor, from._lineSpacing, from._letterSpacing);
        (shadowX, shadowY, _shadowColor) = (from.shadowX, from.shadowY, from._shadowColor);
        text = from.text;
        // The look was written straight to the fields, and the text setter does nothing for an
        // equal text, so the old run must be dropped here.
        changed();
    }

    internal override void draw(DrawList list, in DrawState state)
    {
        if (layout().glyphs.Count > 0)
            list.text(layout(), state, color);
    }

    public override void Setup_BeforeAdd(ChildLayout data, int position)
    {
        var layout = (TextLayout)data;
        _font = layout.font;
        _fontSize = layout.fontSize;
        _align = layout.align;
        _alignY = layout.alignY;
        _lineSpacing = layout.lineSpacing;
        _letterSpacing = layout.letterSpacing;
        _singleLine = layout.singleLine;
        _stroke = layout.stroke;
        _strokeColor = layout.strokeColor;
        shadowX = layout.shadowX;
        shadowY = layout.shadowY;
        _shadowColor = layout.shadowColor;
        color = layout.color;
        // Comes before _fit is set, as a growing fit would answer the resize by fitting the field
        // to its previous text.
        if (layout.width != 0 || layout.height != 0)
            setSize(layout.width, layout.height);
        // Without a given size there is no width to wrap at, so a 0 × 0 Wrap field grows instead;
        // a 200 × 0 one still wraps.
        _fit = layout.width == 0 && layout.height == 0 && layout.fit == TextFit.Wrap ? TextFit.Grow : layout.fit;
        text = layout.text;
        // Needed when the text equals the one already there, since its setter then returns before
        // the new look is applied.
        changed();
    }
}
