using System.Text.RegularExpressions;
using Tarlo.Layout;
using Tarlo.Packer.Shipping;
using Tarlo.Packer.Ui;
using TarloGame;

namespace Tarlo.Packer.Checks;

/// <summary>
/// Installed games get the new layouts, and their programs stay as they are. They find what was moved, but not what is gone,
/// called otherwise or of another kind.
/// </summary>
public sealed partial class ReleasedLayouts : IContentCheck
{
    private const string _tutorial = "tutorial ";

    /// <summary>The launcher reads this package from the program's own folder.</summary>
    private const string _ofProgram = "Start";

    public void run(ContentTree content, List<Problem> problems)
    {
        if (Released.readInstalled(content) is not { } released)
            return;
        LayoutSet layouts = read(content);
        var parts = collect(content, layouts);
        int before = problems.Count;
        foreach (var (part, kind) in released.layouts)
            if (part.StartsWith(_tutorial, StringComparison.Ordinal))
            {
                string path = part[_tutorial.Length..];
                if (!TutorialTargets.exists(layouts, path))
                    report(layouts.files.Find(file => file.layout.name == path.Split('/')[0])?.path ?? layouts.folder, $"the tutorial of installed games points at \"{path}\", which no layout has");
            }
            else if (!parts.TryGetValue(part, out string? now))
                report(fileOf(part), $"installed games need \"{part}\", which is gone");
            // More pages may come behind those that are known by their numbers.
            else if (now != kind && !now.StartsWith(kind + ",", StringComparison.Ordinal))
                report(fileOf(part), $"installed games know \"{part}\" as {kind}; now it is {now}");
        problems.AddRange(ReleasedAssets.findMissing(content, released));
        if (problems.Count > before)
            problems.Add(new Problem(content.nameOf(content.versions), 1, $"what installed games need has changed: bring it back, or raise appVersion and leastAppVersion to {released.appVersion + 1}, so that players have to get the new game", isWarning: true));

        string fileOf(string part) => Path.Combine(layouts.folder, part.Split(' ')[0] + ".xml");
        void report(string path, string message) => problems.Add(new Problem(content.nameOf(path), 1, message, isWarning: true));
    }

    public static void collect(ContentTree content, Released released)
    {
        foreach (var (part, kind) in collect(content, read(content)))
            released.layouts[part] = kind;
        foreach ((_, string path) in GuideSteps.paths)
            released.layouts[_tutorial + path] = "";
    }

    private static LayoutSet read(ContentTree content) => LayoutSet.read(Path.Combine(content.content, "ui"));

    /// <summary>"Package/Component part" with the kind of that part.</summary>
    private static Dictionary<string, string> collect(ContentTree content, LayoutSet layouts)
    {
        HashSet<string> named = [.. content.programFiles.SelectMany(path => AskedFor().Matches(File.ReadAllText(path))).Select(match => match.Groups[1].Value)];
        ComponentLayout? find(string address) => layouts.find(address, out _)?.component;
        var parts = new Dictionary<string, string>();
        foreach (ComponentFile file in layouts.files.Where(file => file.package != _ofProgram))
        {
            ComponentLayout layout = file.layout;
            string name = file.package + "/" + layout.name;
            parts[name] = $"{EnumNames<ComponentKind>.names[(int)layout.kind]} {layouts.packages.Find(package => package.name == file.package)!.id}{layout.id}";
            foreach (ControllerLayout controller in layout.controllers.Where(controller => controller.bind != "" || named.Contains(controller.name)))
                parts[$"{name} controller {controller.name}"] = "pages " + string.Join(",", controller.pages);
            foreach (TransitionLayout transition in layout.transitions.Where(transition => transition.bind != ""))
                foreach (string label in transition.labels.Select(label => " label " + label.name).Prepend(""))
                    parts[$"{name} transition {transition.name}{label}"] = "animation";
            foreach (ChildLayout child in layout.children.Where(child => child.bind != "" || named.Contains(child.name) || child is ViewLayout view && find(view.of) is { layer: not "" }))
                parts[$"{name} {child.name}"] = kindOf(child, find);
        }
        return parts;
    }

    /// <summary>Programs take a list's cells as what they know, and those that are always there by their numbers.</summary>
    private static string kindOf(ChildLayout child, Func<string, ComponentLayout?> find)
    {
        string kind = ViewField.kindOf(child, find);
        if (child is not ListLayout list)
            return kind;
        IEnumerable<ViewLayout> cells = list.rows.Count > 0 ? list.rows : list.item != "" ? [new ViewLayout { of = list.item }] : [];
        return string.Join(" and ", cells.Select(cell => ViewField.kindOf(cell, find))) is { Length: > 0 } kinds ? kind + " of " + kinds : kind;
    }

    [GeneratedRegex("""get(?:Child|Controller|Transition)\("([^"]+)"\)""")]
    private static partial Regex AskedFor();
}
