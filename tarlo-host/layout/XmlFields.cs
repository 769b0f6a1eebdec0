using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Tarlo.Layout;

/// <summary>Fills the fields of a description from the attributes of an XML element.</summary>
internal sealed class XmlFields : IFields
{
    private readonly ComponentFile _file;
    private readonly List<LayoutError> _errors;
    private readonly Dictionary<string, int> _children;
    private readonly HashSet<XAttribute> _read = new();
    private XElement _element = new("none");

    public XmlFields(ComponentFile file, Dictionary<string, int> children, List<LayoutError> errors)
    {
        _file = file;
        _children = children;
        _errors = errors;
    }

    /// <summary>Reads one element with its description's <c>describe</c>; what that didn't ask for is a mistake.</summary>
    public void read(XElement element, Action<IFields> describe)
    {
        _element = element;
        describe(this);
        finish(element);
    }

    /// <summary>For elements whose attributes are read one by one: call <see cref="finish"/> at the end.</summary>
    public XmlFields on(XElement element)
    {
        _element = element;
        return this;
    }

    public void finish(XElement element)
    {
        foreach (XAttribute attribute in element.Attributes())
            if (!_read.Contains(attribute))
                error(attribute, "<" + element.Name.LocalName + "> has no attribute \"" + attribute.Name.LocalName + "\"");
        _read.Clear();
    }

    public void error(XObject place, string message)
    {
        var info = (IXmlLineInfo)place;
        _errors.Add(new LayoutError(_file.path, info.LineNumber, info.LinePosition, message));
    }

    /// <summary>The attribute, marked as read; null when the element doesn't have it.</summary>
    public XAttribute? take(string name)
    {
        XAttribute? attribute = _element.Attribute(name);
        if (attribute != null)
            _read.Add(attribute);
        return attribute;
    }

    public string text(string name, string otherwise = "") => take(name)?.Value ?? otherwise;

    public void text(string name, ref string value) => value = text(name, value);

    public void note(string name, ref string value) => value = text(name, value);

    public void whole(string name, ref int value)
    {
        if (take(name) is { } a && !int.TryParse(a.Value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out value))
            error(a, "\"" + a.Value + "\" is no whole number");
    }

    public void number(string name, ref float value)
    {
        if (take(name) is { } a)
            value = number(a, a.Value);
    }

    public void flag(string name, ref bool value)
    {
        if (take(name) is { } a)
            value = flag(a, a.Value);
    }

    public void color(string name, ref uint value)
    {
        if (take(name) is { } a)
            value = color(a, a.Value);
    }

    public void choice<T>(string name, ref T value) where T : struct, Enum
    {
        if (take(name) is not { } a)
            return;
        string[] parts = EnumNames<T>.isFlags ? a.Value.Split(new[] { ' ' }, StringSplitOptions.RemoveEmptyEntries) : new[] { a.Value };
        int sum = 0;
        foreach (string part in parts)
        {
            if (!EnumNames<T>.find(part, out value))
                error(a, "\"" + part + "\" is none of: " + string.Join(", ", EnumNames<T>.names));
            sum |= Convert.ToInt32(value, CultureInfo.InvariantCulture);
        }
        value = (T)Enum.ToObject(typeof(T), sum);
    }

    public void pair(string name, ref float x, ref float y)
    {
        if (take(name) is not { } a)
            return;
        string[] parts = a.Value.Split(',');
        if (parts.Length > 2)
            error(a, "\"" + a.Value + "\" isn't \"x,y\"");
        x = number(a, parts[0]);
        y = number(a, parts[parts.Length > 1 ? 1 : 0]);
    }

    public void rect(string name, ref float x, ref float y, ref float width, ref float height)
    {
        if (take(name) is not { } a)
            return;
        string[] parts = a.Value.Split(',');
        if (parts.Length is not (2 or 4))
        {
            error(a, "\"" + a.Value + "\" has neither two numbers nor four");
            return;
        }
        x = number(a, parts[0]);
        y = number(a, parts[1]);
        if (parts.Length == 2)
            return;
        width = number(a, parts[2]);
        height = number(a, parts[3]);
    }

    public void link(string name, LinkKind kind, ref string address)
    {
        if (take(name) is { } a && a.Value != "")
            address = link(a, kind, a.Value).address;
    }

    /// <summary>Notes that the file uses a package item: "Package/Item", or "Item" of its own package.</summary>
    public ItemUse link(XObject place, LinkKind kind, string target) =>
        use(place, "ui://" + (target.IndexOf('/') < 0 ? _file.package + "/" : "") + target, kind);

    public ItemUse use(XObject place, string address, LinkKind kind = LinkKind.Component)
    {
        var info = (IXmlLineInfo)place;
        var use = new ItemUse { kind = kind, address = address, line = info.LineNumber, column = info.LinePosition };
        _file.uses.Add(use);
        return use;
    }

    public void child(string name, ref int index)
    {
        if (take(name) is { } a && !_children.TryGetValue(a.Value, out index))
        {
            index = -1;
            error(a, "no child is named \"" + a.Value + "\"");
        }
    }

    public void page(string name, ref int controller, ref int page)
    {
        if (take(name) is { } a)
            page = pages(a, out controller).FirstOrDefault();
    }

    /// <summary>The indexes behind "controller:page" or "controller:page,page".</summary>
    public List<int> pages(XAttribute a, out int controller)
    {
        var found = new List<int>();
        int colon = a.Value.IndexOf(':');
        string name = colon < 0 ? a.Value : a.Value.Substring(0, colon);
        controller = _file.layout.controllers.FindIndex(c => c.name == name);
        if (controller < 0 || colon < 0)
        {
            error(a, "\"" + a.Value + "\" names no page: write \"controller:page\"");
            return found;
        }
        foreach (string page in a.Value.Substring(colon + 1).Split(','))
        {
            int index = _file.layout.controllers[controller].pages.IndexOf(page);
            if (index < 0)
                error(a, "the controller \"" + name + "\" has no page \"" + page + "\"");
            else
                found.Add(index);
        }
        return found;
    }

    public float number(XObject place, string value)
    {
        if (!float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out float result))
            error(place, "\"" + value + "\" is no number");
        return result;
    }

    public bool flag(XObject place, string value)
    {
        if (value is not ("true" or "false"))
            error(place, "\"" + value + "\" is neither true nor false");
        return value == "true";
    }

    /// <summary>"#rrggbb" or "#rrggbbaa".</summary>
    public uint color(XObject place, string value)
    {
        if (value.Length is 7 or 9 && value[0] == '#'
            && uint.TryParse(value.Substring(1), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint result))
            return value.Length == 7 ? result << 8 | 0xFF : result;
        error(place, "\"" + value + "\" is no colour like #rrggbb or #rrggbbaa");
        return 0;
    }
}
