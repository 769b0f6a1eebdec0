/*
 * Shows text in which bracketed tags stand for links and pictures, and reports taps on the links.
 * A new OriginalText or link colour runs parse, which rewrites the tags as markup for the base
 * Text and notes at which positions of that markup links and pictures stand. measure turns these
 * positions into rectangles when draw or OnPointerClick needs them, and repeats the work only if
 * the size has changed or remeasure has voided the last result. The rectangles serve the
 * underlines, the search for the tapped link and the Image2 child that draws the pictures.
 */
using System.Globalization;
using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;
using Tarlo.Host;
using Tarlo.Native;
using Tarlo.Toolkit;
using Vector2 = Tarlo.Host.Vector2;

namespace TarloEngine.Native;

/// <summary>
/// A text with links, as in "[/http_看这里_42]", and with the pictures of an image font, as in "[/007]". "httpnoline" in place
/// of "http" leaves out the underline.
/// </summary>
public sealed partial class AdvancedText : Text, IPointerTarget
{
    private const float _underlineShare = 0.07f, _underlineGap = 2;

    private readonly SList<SpriteTagInfo> sti = new();
    private readonly SList<HrefInfo> m_HrefInfos = new();
    private string m_OriginText = "";
    private ImageFont? m_ImageFont;
    private Color m_UnderlineColor, m_LinkDefautColor;
    private Image2? im;
    /// <summary>
    /// The size that the rectangles were worked out for. No real size is negative, so -1 makes the
    /// next measure do its work.
    /// </summary>
    private Vector2 _measuredSize = new(-1, -1);

    // What the layout has saved.
    private string s_OriginText = "";
    private ImageFont? s_ImageFont;
    private Color s_UnderlineColor, s_LinkDefautColor;

    /// <summary>
    /// The inner groups are lazy: the content ends at the next underscore and the parameter at the
    /// first closing bracket after that. "[/http_a_b_c]" thus gives the content "a" and the
    /// parameter "b_c".
    /// </summary>
    [GeneratedRegex(@"\[/http(noline)?_(.*?)_(.*?)\]", RegexOptions.Singleline)]
    private static partial Regex hrefRegex();

    [GeneratedRegex(@"\[/(\d\d\d)\]", RegexOptions.Singleline)]
    private static partial Regex spriteRegex();

    /// <summary>A picture in the text: the number of its symbol, and where its placeholder stands.</summary>
    private readonly record struct SpriteTagInfo(string sprite_name, int start_index);

    /// <summary>A link: the part of the text that shows it, and the rectangles which that covers.</summary>
    private sealed record HrefInfo(int startIndex, int endIndex, bool bUnderline, string content, string parameter)
    {
        public List<Rect> boxes = [];
    }

    /// <summary>A tap on a link; gets the link's parameter.</summary>
    public Action<string>? OnClick { get; set; }

    /// <summary>
    /// What is read is the generated markup, not the tagged text that was set.
    /// </summary>
    public override string text { get => base.text; set => OriginalText = value; }

    /// <summary>The text with its tags in square brackets.</summary>
    public string OriginalText
    {
        get => m_OriginText;
        set
        {
            if (value == m_OriginText)
                return;
            m_OriginText = s_OriginText = value;
            parse();
        }
    }

    public ImageFont? ImageFont
    {
        get => m_ImageFont;
        set
        {
            if (value == null || value == m_ImageFont)
                return;
            m_ImageFont = s_ImageFont = value;
            // The markup doesn't depend on the font, so it is enough to have measure pick the
            // symbols again.
            remeasure();
        }
    }

    public Color UnderlineColor
    {
        get => m_UnderlineColor;
        set => m_UnderlineColor = s_UnderlineColor = value;
    }

    public Color LinkDefautColor
    {
        get => m_LinkDefautColor;
        set
        {
            if (value == m_LinkDefautColor)
                return;
            // This colour is written into the markup, so the text must be parsed again. The
            // underline's colour is read on each draw and needs nothing of the kind.
            m_LinkDefautColor = s_LinkDefautColor = value;
            parse();
        }
    }

    /// <summary>Shows again what the layout has saved.</summary>
    public void refreshView()
    {
        ImageFont = s_ImageFont;
        UnderlineColor = s_UnderlineColor;
        LinkDefautColor = s_LinkDefautColor;
        OriginalText = s_OriginText;
    }

    /// <summary>
    /// The setter of ImageFont ignores null, so a refreshView after this keeps the font that is in
    /// use.
    /// </summary>
    public void generateClear() => s_ImageFont = null;

    // ---- from tags to markup ----

    private void parse()
    {
        sti.clear();
        m_HrefInfos.clear();
        var result = new StringBuilder();
        // The shift drops the lowest byte and leaves six hex digits: 0x3366ccff becomes 3366cc.
        string opening = "<color=#" + (m_LinkDefautColor.toRgba() >> 8).ToString("x6", CultureInfo.InvariantCulture) + ">";
        int read = 0;
        foreach (Match link in hrefRegex().Matches(m_OriginText))
        {
            appendWithSprites(result, m_OriginText[read..link.Index]);
            read = link.Index + link.Length;
            string content = link.Groups[2].Value;
            // There is nothing to tap. The tag itself is gone all the same, as read has already
            // moved past it.
            if (content == "")
                continue;
            result.Append(opening);
            // Taken between the opening and the closing tag, so the range covers just the content,
            // with its end exclusive. For "ab[/http_cd_42]" the opening tag has 15 characters, so
            // the link runs from 17 to 19.
            int start = result.Length;
            appendWithSprites(result, content);
            m_HrefInfos.add(new HrefInfo(start, result.Length, !link.Groups[1].Success, content, link.Groups[3].Value));
            result.Append("</color>");
        }
        appendWithSprites(result, m_OriginText[read..]);
        base.text = result.ToString();
        remeasure();
    }

    /// <summary>
    /// Serves the plain stretches and the content of links alike, so a link may hold pictures. Both
    /// go into the same builder, which makes start_index a position in the whole markup.
    /// </summary>
    private void appendWithSprites(StringBuilder result, string part)
    {
        int read = 0;
        foreach (Match tag in spriteRegex().Matches(part))
        {
            result.Append(part, read, tag.Index - read);
            read = tag.Index + tag.Length;
            // Noted before the placeholder is appended, so it points at the placeholder's first
            // character, the one that measure looks up.
            sti.add(new SpriteTagInfo(tag.Groups[1].Value, result.Length));
            result.Append(CultureInfo.InvariantCulture, $"<quad name={tag.Groups[1].Value} size={look.fontSize} width=1 />");
        }
        result.Append(part, read, part.Length - read);
    }

    // ---- where things lie ----

    private void remeasure() => _measuredSize = new Vector2(-1, -1);

    private void measure(Vector2 size)
    {
        if (size == _measuredSize)
            return;
        _measuredSize = size;
        foreach (HrefInfo link in m_HrefInfos)
            link.boxes = findBoxes(link.startIndex, link.endIndex);
        im?.SetContent([.. sti.toArray().SelectMany(tag => findBoxes(tag.start_index, tag.start_index + 1).Select(place => (place, symbolOf(tag.sprite_name))))]);
    }

    /// <summary>Symbols count from 1; one that isn't there is the first.</summary>
    private Sprite? symbolOf(string name)
    {
        SymbolData[] symbols = m_ImageFont?.SymbolData ?? [];
        int number = int.Parse(name, CultureInfo.InvariantCulture);
        // "007" gives symbols[6]; "000", or "012" where there are ten symbols, gives symbols[0].
        // Without symbols the result is null, which Image2 doesn't draw.
        return symbols.Length == 0 ? null : symbols[number >= 1 && number <= symbols.Length ? number - 1 : 0].sprite;
    }

    protected override void start()
    {
        im = owner.find("Images")?.get<Image2>();
        if (im != null)
            return;
        var images = new SceneObject("Images") { layer = owner.layer };
        images.setParent(owner);
        images.setSiblingIndex(0);
        // Anchored to all corners with no size of its own, the child covers the text's area, so
        // rectangles measured for the text fit the child too.
        images.add(new RectTransform { anchorMin = Vector2.zero, anchorMax = Vector2.one, sizeDelta = Vector2.zero });
        im = images.add(new Image2());
        // A measure that ran before this had no Image2 to fill, so it has to run once more.
        remeasure();
    }

    public override void draw(DrawList list, in DrawState state, Vector2 size)
    {
        measure(size);
        base.draw(list, state, size);
        float height = _underlineShare * look.fontSize;
        // The alpha of UnderlineColor plays no part; only state can still change the colour.
        uint underline = (m_UnderlineColor with { a = 1 }).toRgba();
        foreach (HrefInfo link in m_HrefInfos)
            if (link.bUnderline)
                foreach (Rect box in link.boxes)
                {
                    // The bar ends 2 below the box, but never below the text's own lower edge.
                    // With font size 100 it is 7 high; for a box that ends at 98 in a text 99 high
                    // it reaches from 92 to 99.
                    float top = Math.Min(box.yMax + _underlineGap, size.y) - height;
                    list.quad(null, Tarlo.Layout.BlendMode.Normal, state.greyed, state.matrix, new Vector4(box.x, top, box.xMax, top + height), Vector4.Zero, state.apply(underline));
                }
    }

    // ---- fingers ----

    public void OnPointerClick(PointerEvent evt)
    {
        RectTransform place = owner.get<RectTransform>()!;
        // A tap may come before the first draw or after a change of size, so the rectangles are
        // brought up to date here as well.
        measure(place.size);
        Vector2 point = place.toLocal(evt.position);
        foreach (HrefInfo link in m_HrefInfos)
            if (link.boxes.Exists(box => box.contains(point)))
            {
                OnClick?.Invoke(link.parameter);
                // One tap reports one link at most. Leaving at once also means that the callback
                // may set a new text, which empties the list that this loop walks through.
                return;
            }
    }

    public void OnPointerDown(PointerEvent evt) => Ctrl.print("OnPointerDown from " + owner.name);
    public void OnPointerUp(PointerEvent evt) => Ctrl.print("OnPointerUp from " + owner.name);

    protected override void takeLook(Text model)
    {
        base.takeLook(model);
        var from = (AdvancedText)model;
        ImageFont = from.m_ImageFont;
        UnderlineColor = from.m_UnderlineColor;
        // Set without the property, whose setter would parse a text that is about to be replaced.
        // The colour must be in place before OriginalText parses.
        m_LinkDefautColor = s_LinkDefautColor = from.m_LinkDefautColor;
        OriginalText = from.m_OriginText;
    }

    /// <summary>The pictures of a text.</summary>
    public sealed class Image2 : Graphic
    {
        private (Rect place, Sprite? sprite)[] mesh = [];

        public Image2() => isTarget = false;

        public void SetContent((Rect place, Sprite? sprite)[] content) => mesh = content;

        public override void draw(DrawList list, in DrawState state, Vector2 size)
        {
            // Leaves out pictures without a symbol and those whose texture has been released since
            // SetContent.
            foreach (var (place, sprite) in mesh)
                if (sprite is { texture.released: false })
                    list.quad(sprite.texture, Tarlo.Layout.BlendMode.Normal, state.greyed, state.matrix,
                        new Vector4(place.x, place.y, place.xMax, place.yMax), sprite.source, state.apply(color.toRgba()));
        }
    }
}
