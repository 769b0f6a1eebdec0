/*
 * Turns layout XML into objects, a component's or a package's, and adds mistakes to the caller's
 * list instead of throwing on malformed XML. Both readers first call parse, which checks the
 * syntax and the root element; ComponentReader or XmlFields then takes over. A result comes back
 * even after errors, so a caller must look at the list before relying on it.
 */
using System.Xml;
using System.Xml.Linq;

namespace Tarlo.Layout;

/// <summary>Reads the XML files of <c>content/ui/</c>: the only reader of that format.</summary>
public static class LayoutReader
{
    /// <summary>Reads a component. Mistakes go into <paramref name="errors"/>; what could be read stands in the result.</summary>
    public static ComponentFile readComponent(string xml, string path, List<LayoutError> errors)
    {
        var file = new ComponentFile(path);
        if (parse(xml, path, "component", errors) is { } root)
            new ComponentReader(file, errors).read(root);
        return file;
    }

    /// <summary>Reads a <c>package.xml</c>: the package's id, and the packages that only code or tables reach.</summary>
    public static PackageLayout readPackage(string xml, string path, List<LayoutError> errors)
    {
        var file = new ComponentFile(path);
        var package = new PackageLayout { name = file.package };
        // Without a usable root the package has only its name, which comes from the path, and its
        // lists stay empty.
        if (parse(xml, path, "package", errors) is not { } root)
            return package;
        var fields = new XmlFields(file, new Dictionary<string, int>(), errors);
        fields.on(root);
        fields.text("id", ref package.id);
        package.dependencies.AddRange(fields.text("uses").Split(new[] { ' ' }, StringSplitOptions.RemoveEmptyEntries));
        package.pictures.AddRange(fields.text("pictures").Split(new[] { ' ' }, StringSplitOptions.RemoveEmptyEntries));
        fields.finish(root);
        if (package.id.Length != 8)
            fields.error(root, "a package needs an id of eight characters");
        if (package.name.IndexOf('_') >= 0)
            fields.error(root, "the package name \"" + package.name + "\" contains \"_\", which separates it from its files' names");
        return package;
    }

    private static XElement? parse(string xml, string path, string rootName, List<LayoutError> errors)
    {
        try
        {
            // Without SetLineInfo the elements carry no positions for the error below. Text
            // without any root element throws, so Root isn't null here.
            XElement root = XDocument.Parse(xml, LoadOptions.SetLineInfo).Root!;
            if (root.Name.LocalName == rootName)
                return root;
            var info = (IXmlLineInfo)root;
            errors.Add(new LayoutError(path, info.LineNumber, info.LinePosition, "the file must hold a <" + rootName + ">"));
        }
        catch (XmlException e)
        {
            errors.Add(new LayoutError(path, e.LineNumber, e.LinePosition, e.Message));
        }
        return null;
    }
}
