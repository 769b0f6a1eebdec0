/*
 * Keeps an element tree in memory and turns it into indented text and back. ToString borrows the
 * thread's pooled builder and lets write recurse through the children; readXMLByString parses into
 * an XmlDocument, whose elements makeXML copies recursively into new objects. The getters hand out
 * the element's own attribute map and child list, so a change a caller makes there changes the
 * element. Lookups search direct children, not deeper levels.
 */
using System.Security;
using System.Text;
using System.Xml;

namespace TarloEngine;

/// <summary>An XML element with its attributes and child elements. Texts between tags aren't kept when it is parsed.</summary>
public class XML
{
    private readonly SMap<string, string> _propertys = new();
    private readonly SList<XML> _children = new();
    private string _name = "";
    private string? _value;

    public string name
    {
        get => _name;
        set => _name = value;
    }

    /// <summary>The element's text, or null.</summary>
    public string? value
    {
        get => _value;
        // A text without content is stored as null, so write can choose between the short and the
        // long form by a null check alone.
        set => _value = value == null || StringUtils.isNoneContent(value) ? null : value;
    }

    public SMap<string, string> propertys => _propertys;
    public SList<XML> children => _children;
    public SList<XML> getChildren() => _children;

    public void setProperty(string key, string value) => _propertys.put(key, value);
    /// <summary>
    /// A missing attribute reads as "", the same as an empty one.
    /// </summary>
    public string getProperty(string key) => _propertys.get(key) ?? "";
    /// <summary>
    /// Missing or empty gives 0, but any other text must be a whole number: "12" gives 12, while
    /// "1.5" makes int.Parse throw.
    /// </summary>
    public int getPropertyInt(string key) => getProperty(key) is { Length: > 0 } text ? int.Parse(text) : 0;
    public bool getPropertyBoolean(string key) => StringUtils.strToBoolean(getProperty(key));

    public void appendChild(XML xml) => _children.add(xml);
    public void removeChild(XML xml) => _children.removeObj(xml);
    public void removeAllChildren() => _children.clear();

    public void replaceChild(XML old, XML xml)
    {
        // The new element takes the old one's position; if the old one isn't a child, nothing
        // changes.
        int index = _children.indexOf(old);
        if (index != -1)
            _children.set(index, xml);
    }

    public SList<XML> getChildrenByName(string name) => find(child => child._name == name);
    public XML? getChildrenByNameOne(string name) => getChildrenByName(name).FirstOrDefault();

    /// <summary>
    /// Because getProperty gives "" for a missing attribute, asking for the value "" also finds
    /// children that lack the attribute.
    /// </summary>
    public SList<XML> getChildrenByNameAndProperty(string name, string property, string value) => find(child => child._name == name && child.getProperty(property) == value);
    public XML? getChildrenByNameAndPropertyOne(string name, string property, string value) => getChildrenByNameAndProperty(name, property, value).FirstOrDefault();

    /// <summary>
    /// Builds a new list in child order, empty if nothing fits; its entries are the children
    /// themselves, not copies.
    /// </summary>
    private SList<XML> find(Predicate<XML> wanted)
    {
        var found = new SList<XML>();
        foreach (XML child in _children)
            if (wanted(child))
                found.add(child);
        return found;
    }

    // ---- text ----

    public override string ToString()
    {
        StringBuilder builder = StringBuilderPool.createForThread();
        write(builder, 0);
        return StringBuilderPool.releaseStrForThread(builder);
    }

    /// <summary>
    /// Indents by two spaces a level. Names and attribute keys go out as they stand, so they must
    /// already be valid XML names; only values and texts are escaped.
    /// </summary>
    private void write(StringBuilder builder, int depth)
    {
        builder.Append(' ', depth * 2).Append('<').Append(_name);
        _propertys.forEach((key, text) => builder.Append(' ').Append(key).Append("=\"").Append(escape(text)).Append('"'));
        if (_children.isEmpty())
        {
            if (_value == null)
                builder.Append("/>\n");
            else
                builder.Append('>').Append(escape(_value)).Append("</").Append(_name).Append(">\n");
            return;
        }
        // With children, the element's text follows the start tag directly; a null text appends
        // nothing.
        builder.Append('>').Append(escape(_value)).Append('\n');
        foreach (XML child in _children)
            child.write(builder, depth + 1);
        builder.Append(' ', depth * 2).Append("</").Append(_name).Append(">\n");
    }

    /// <summary>Line breaks too: a parser would read them as spaces in an attribute.</summary>
    private static string? escape(string? text) => SecurityElement.Escape(text)?.Replace("\n", "&#10;", StringComparison.Ordinal);

    /// <summary>Parses a text that begins with its root element. Texts may come from a server: document types and outside entities are refused.</summary>
    public static XML readXMLByString(string text)
    {
        // Trimming matters because an XML declaration must stand at the very start of the text.
        using var reader = XmlReader.Create(new StringReader(text.Trim()), new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null });
        var document = new XmlDocument { XmlResolver = null };
        document.Load(reader);
        return readXMLByDocument(document);
    }

    public static XML readXMLByDocument(XmlDocument document) => makeXML(document.DocumentElement!);

    /// <summary>
    /// The node must be an element: other kinds have null Attributes, which is why the loop over
    /// the child nodes passes on elements alone.
    /// </summary>
    public static XML makeXML(XmlNode node)
    {
        // For an element, XmlNode.Value is null, as its text lies in child nodes of their own.
        var xml = new XML { name = node.Name, value = node.Value };
        foreach (XmlAttribute attribute in node.Attributes!)
            xml.setProperty(attribute.Name, attribute.Value);
        foreach (XmlNode child in node.ChildNodes)
            if (child.NodeType == XmlNodeType.Element)
                xml.appendChild(makeXML(child));
        return xml;
    }
}
