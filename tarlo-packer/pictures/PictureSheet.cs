/*
 * Turns one SVG file into Picture records and, on demand, into documents that can be drawn alone.
 * read loads the file, indexes its ids, brings in elements of other sheets through borrow, and
 * then goes from the symbols through variantsOf and cutsOf to picture, which settles size, name
 * and nine-grid. The drawing itself is put together by cut only when a picture's document function
 * is called, with neededBy collecting definitions through _byId. Borrowing therefore has to be
 * done before a document is made. Faults in the input go into the caller's problem list, and the
 * work goes on with what could be read.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Tarlo.Packer;

/// <summary>
/// An SVG file with shared paints and a symbol for each picture; a file without symbols is one picture.
/// A symbol's size is that of its viewBox, or its own width and height.
/// Symbols whose name holds "@element", and the like, are drawn once and packed once for each element.
/// A sheet may use what another one holds: "kit.svg#card-frame-fire", "url(kit.svg#lacquer)".
/// </summary>
public sealed partial class PictureSheet
{
    private static readonly XNamespace _svg = "http://www.w3.org/2000/svg";
    private static readonly XName _xlink = XName.Get("href", "http://www.w3.org/1999/xlink");

    /// <summary>
    /// The first mark found in an id decides, so an id is varied over one mark only.
    /// </summary>
    private static readonly (string mark, string[] values)[] _variants =
    [
        ("@element", ["fire", "ice", "nature", "earth", "lightning"]),
        ("@quality", ["1", "2", "3", "4", "5"]),
        ("@rarity", ["d", "c", "b", "a", "s", "ss", "sss"]),
    ];

    private readonly string _file;
    private readonly string _package;
    private readonly XElement _root;
    /// <summary>
    /// Own elements stand under their ids, borrowed ones under "sheet.id"; of equal ids the first
    /// stays.
    /// </summary>
    private readonly Dictionary<string, XElement> _byId = [];
    private readonly List<Problem> _problems;

    private PictureSheet(string file, string package, XElement root, List<Problem> problems)
    {
        (_file, _package, _root, _problems) = (file, package, root, problems);
        foreach (var element in root.DescendantsAndSelf())
            if (element.Attribute("id") is { } id && !_byId.TryAdd(id.Value, element))
                problems.Add(new Problem(file, lineOf(element), $"two elements are called \"{id.Value}\""));
    }

    /// <summary>
    /// Brings in the sheets whose drawings or paints this one uses. Their names get the sheet's own in front, since two sheets may call different things alike.
    /// </summary>
    private void borrow(string folder)
    {
        // Sheets already looked up, so that one used many times is loaded, or reported as missing,
        // only once.
        var sheets = new HashSet<string>();
        // "url(kit.svg#lacquer)" becomes "url(#kit.lacquer)", the id under which readNamed hands
        // over the borrowed element.
        foreach (var attribute in _root.Descendants().Attributes().Where(attribute => attribute.Value.Contains(".svg#")))
            attribute.Value = OtherSheet().Replace(attribute.Value, match =>
            {
                string sheet = match.Groups[1].Value, path = Path.Combine(folder, sheet + ".svg");
                if (sheets.Add(sheet))
                    if (File.Exists(path))
                        foreach (var element in readNamed(path, sheet + "."))
                            _byId.TryAdd(element.Attribute("id")!.Value, element);
                    else
                        _problems.Add(new Problem(_file, lineOf(attribute.Parent!), $"there is no sheet \"{sheet}.svg\""));
                return $"#{sheet}.";
            });
    }

    private static IEnumerable<XElement> readNamed(string path, string prefix)
    {
        XElement root;
        try
        {
            root = XDocument.Load(path).Root!;
        }
        catch (XmlException)
        {
            return []; // told where that sheet itself is read
        }
        // Ids and the references to them get the same prefix, or the links inside the borrowed
        // sheet would break: with "kit.", the id "lacquer" becomes "kit.lacquer" and
        // "url(#lacquer)" becomes "url(#kit.lacquer)".
        foreach (var attribute in root.Descendants().Attributes())
            if (attribute.Name == "id")
                attribute.Value = prefix + attribute.Value;
            else if ((attribute.Name == "href" || attribute.Name == _xlink) && attribute.Value.StartsWith('#'))
                attribute.Value = "#" + prefix + attribute.Value[1..];
            else if (attribute.Value.Contains("url(#"))
                attribute.Value = attribute.Value.Replace("url(#", "url(#" + prefix);
        return root.Descendants().Where(element => element.Attribute("id") != null);
    }

    public static IEnumerable<Picture> read(string path, string file, string package, List<Problem> problems)
    {
        XElement root;
        try
        {
            // Line numbers are only kept when asked for; without them lineOf would give 0.
            root = XDocument.Load(path, LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException e)
        {
            problems.Add(new Problem(file, e.LineNumber, e.Message));
            return [];
        }
        foreach (var text in root.Descendants(_svg + "text"))
            problems.Add(new Problem(file, lineOf(text), "a picture can't hold <text>: it would depend on the fonts of the machine"));
        var sheet = new PictureSheet(file, package, root, problems);
        sheet.borrow(Path.GetDirectoryName(path)!);
        // Making the list here puts problems with names and numbers into the caller's list before
        // the return; those with references follow when documents are made.
        return sheet.pictures().ToList();
    }

    private IEnumerable<Picture> pictures()
    {
        var symbols = _root.Descendants(_svg + "symbol").ToList();
        if (symbols.Count == 0)
            return [picture(_root, Path.GetFileNameWithoutExtension(_file), "", "")];
        // A symbol with data-part makes no picture of its own, but if it has an id, others can
        // still refer to it through _byId.
        return symbols.Where(symbol => symbol.Attribute("id") != null && symbol.Attribute("data-part") == null).SelectMany(variantsOf);
    }

    private IEnumerable<Picture> variantsOf(XElement symbol)
    {
        string id = symbol.Attribute("id")!.Value;
        foreach (var (mark, values) in _variants)
            if (id.Contains(mark))
                return values.SelectMany(value => cutsOf(symbol, id.Replace(mark, value), mark, value));
        return cutsOf(symbol, id, "", "");
    }

    /// <summary>A sprite is drawn once, and cut as head, card and whole body.</summary>
    private IEnumerable<Picture> cutsOf(XElement symbol, string name, string mark, string value)
    {
        if (symbol.Attribute("data-head") == null)
            return [picture(symbol, name, mark, value)];
        // The cuts differ only in their box and size. For a viewBox of 0 0 512 512 the card's box
        // is 20.48 -10.24 471.04 535.04, whose ratio of 0.88 is that of 176 by 200, so the card
        // isn't distorted.
        var box = numbers(symbol, "viewBox", 4);
        return
        [
            picture(symbol, name + "-head", mark, value, numbers(symbol, "data-head", 4), 128, 128),
            picture(symbol, name + "-card", mark, value, cardBox(box), 176, 200),
            picture(symbol, name + "-body", mark, value, box, 512, 512),
        ];
    }

    // A card is narrower than the sprite's square: it shows the middle.
    private static float[] cardBox(float[] box) => [box[0] + box[2] * 0.04f, box[1] - box[3] * 0.02f, box[2] * 0.92f, box[3] * 1.045f];

    /// <summary>
    /// A size given by the caller wins, then a symbol's own width and height, then the box rounded
    /// up: a viewBox of 0 0 40.5 20 gives 41 by 20. For a file that is one picture the root's width
    /// isn't looked at.
    /// </summary>
    private Picture picture(XElement source, string name, string mark, string value, float[]? box = null, int width = 0, int height = 0)
    {
        box ??= numbers(source, "viewBox", 4);
        if (width == 0 && source != _root && source.Attribute("width") != null)
            (width, height) = ((int)numbers(source, "width", 1)[0], (int)numbers(source, "height", 1)[0]);
        if (width == 0)
            (width, height) = ((int)MathF.Ceiling(box[2]), (int)MathF.Ceiling(box[3]));
        bool isHead = name.EndsWith("-head", StringComparison.Ordinal);
        int[]? nine = source.Attribute("data-nine") == null ? null : [.. numbers(source, "data-nine", 4).Select(number => (int)number)];
        if (!PictureName().IsMatch(name))
            _problems.Add(new Problem(_file, lineOf(source), $"\"{name}\": a picture's name has lower-case letters, digits and hyphens"));
        // Each call of the document function runs cut again and gives a new tree.
        return new Picture(_package, name, _file, lineOf(source), width, height, nine, () => cut(source, box, width, height, mark, value, isHead))
        {
            mayBleed = source.Attribute("data-bleed") != null || isHead,
        };
    }

    private XElement cut(XElement source, float[] box, int width, int height, string mark, string value, bool isRound)
    {
        var document = new XElement(_svg + "svg",
            new XAttribute("viewBox", string.Join(' ', box.Select(number => number.ToString(CultureInfo.InvariantCulture)))),
            new XAttribute("width", width), new XAttribute("height", height));
        if (source == _root)
            document.Add(_root.Nodes());
        else
        {
            var definitions = new XElement(_svg + "defs");
            // These are copies, and LINQ to XML also copies nodes that already have a parent when
            // they are added elsewhere. So the changes below never reach the sheet, which other
            // pictures and variants still draw from.
            foreach (var needed in neededBy(source, mark, value))
                definitions.Add(new XElement(needed));
            // What a symbol shows lies in its own coordinates, so its content can stand alone.
            document.Add(definitions, new XElement(_svg + "g", source.Attributes().Where(a => a.Name.LocalName is "fill" or "stroke" or "style"), source.Nodes()));
        }
        // Has to wait until the document is filled, because it wraps the nodes that are there.
        if (isRound)
            roundCorners(document, box);
        if (mark != "")
            foreach (var attribute in document.Descendants().Attributes().Where(a => a.Value.Contains(mark)))
                attribute.Value = attribute.Value.Replace(mark, value);
        return document;
    }

    /// <summary>A head fills the field of a cell, and has that field's corners.</summary>
    private static void roundCorners(XElement document, float[] box)
    {
        const float share = 0.13f;
        var field = new XElement(_svg + "rect", new XAttribute("x", box[0]), new XAttribute("y", box[1]), new XAttribute("width", box[2]), new XAttribute("height", box[3]), new XAttribute("rx", box[2] * share));
        // The nodes are copied into the group before ReplaceNodes throws the old ones out, so the
        // order of these two steps matters.
        var content = new XElement(_svg + "g", new XAttribute("clip-path", "url(#cell-field)"), document.Nodes());
        document.ReplaceNodes(new XElement(_svg + "clipPath", new XAttribute("id", "cell-field"), field), content);
    }

    /// <summary>All elements that a drawing refers to, directly or through others.</summary>
    private List<XElement> neededBy(XElement source, string mark, string value)
    {
        var found = new List<XElement>();
        var seen = new HashSet<string>();
        var waiting = new Queue<XElement>([source]);
        while (waiting.TryDequeue(out var element))
            foreach (string id in referencesOf(element).Select(id => mark == "" ? id : id.Replace(mark, value)))
            {
                // Ends circles of references, and keeps a definition from being added twice.
                if (!seen.Add(id))
                    continue;
                if (!_byId.TryGetValue(id, out var target))
                {
                    // PictureStep makes documents on several threads at once, and the pictures of
                    // a sheet share this list.
                    lock (_problems)
                        _problems.Add(new Problem(_file, lineOf(element), $"nothing is called \"{id}\""));
                    continue;
                }
                // A target within the source, or the source itself, comes along with the drawn
                // content; a copy among the definitions would put its id into the document twice.
                if (target.AncestorsAndSelf().Contains(source))
                    continue;
                found.Add(target);
                waiting.Enqueue(target);
            }
        return found;
    }

    private static IEnumerable<string> referencesOf(XElement element)
    {
        // One attribute can hold several paints, as a style with fill and stroke does, so all
        // matches are given back.
        foreach (var attribute in element.DescendantsAndSelf().Attributes())
            if ((attribute.Name == "href" || attribute.Name == _xlink) && attribute.Value.StartsWith('#'))
                yield return attribute.Value[1..];
            else if (attribute.Value.Contains("url(#"))
                foreach (Match match in PaintReference().Matches(attribute.Value))
                    yield return match.Groups[1].Value;
    }

    /// <summary>
    /// A missing attribute counts as no numbers. After a problem the caller still gets an array of
    /// the full length: all zeros for a wrong count, and 4 3 0 0 for "4 3 x 5".
    /// </summary>
    private float[] numbers(XElement element, string attribute, int count)
    {
        var parts = (element.Attribute(attribute)?.Value ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        float[] values = new float[count];
        bool good = parts.Length == count;
        for (int i = 0; i < count && good; i++)
            good = float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out values[i]);
        if (!good)
            _problems.Add(new Problem(_file, lineOf(element), $"{attribute} takes {count} numbers"));
        return values;
    }

    private static int lineOf(XElement element) => ((IXmlLineInfo)element).LineNumber;

    /// <summary>
    /// Hyphens may only stand between other characters: "card-frame" fits, "Card", "-card" and
    /// "card--frame" don't.
    /// </summary>
    [GeneratedRegex("^[a-z0-9]+(-[a-z0-9]+)*$")]
    private static partial Regex PictureName();

    [GeneratedRegex(@"([a-z0-9-]+)\.svg#")]
    private static partial Regex OtherSheet();

    [GeneratedRegex(@"url\(#([^)]+)\)")]
    private static partial Regex PaintReference();
}
