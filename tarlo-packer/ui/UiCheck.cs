using Tarlo.Layout;

namespace Tarlo.Packer.Ui;

/// <summary>Checks what one layout file asks of others, and orders the packages' dependencies.</summary>
internal sealed class UiCheck(LayoutSet set)
{
    private static readonly ItemKind[] wanted = [ItemKind.Component, ItemKind.Picture, ItemKind.Sound];

    public void run()
    {
        var packages = set.packages.ToDictionary(p => p.name);
        foreach (ComponentFile file in set.files)
            foreach (ItemUse use in file.uses)
                check(file, use, packages[file.package]);
        foreach (PackageLayout package in set.packages)
            foreach (string name in package.dependencies.Where(name => !packages.ContainsKey(name)))
                error(package, "there is no package \"" + name + "\" to use");
        if (set.errors.Count == 0)
            findCycles(packages);
        checkFields();
    }

    private void check(ComponentFile file, ItemUse use, PackageLayout user)
    {
        ItemLayout? item = set.find(use.address, out PackageLayout? package);
        if (item == null || item.kind != wanted[(int)use.kind])
        {
            string kind = use.kind.ToString().ToLowerInvariant();
            string name = use.address["ui://".Length..];
            error(file, use, "there is no " + kind + " \"" + name + "\"" + Slip.hint(name, set.namesOf(wanted[(int)use.kind])));
            return;
        }
        if (package != user && !user.dependencies.Contains(package!.name))
            user.dependencies.Add(package.name);
        if (use.transition != "" && item.component!.transitions.All(t => t.name != use.transition))
            error(file, use, "\"" + item.name + "\" has no transition \"" + use.transition + "\"");
        foreach (string page in use.pages.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = page.Split(':');
            ControllerLayout? controller = item.component!.controllers.Find(c => c.name == parts[0]);
            if (parts.Length != 2 || controller == null || !controller.pages.Contains(parts[1]))
                error(file, use, "\"" + item.name + "\" has no page \"" + page + "\"");
        }
    }

    /// <summary>A cycle would keep its packages in memory for ever.</summary>
    private void findCycles(Dictionary<string, PackageLayout> packages)
    {
        var done = new HashSet<PackageLayout>();
        foreach (PackageLayout package in set.packages)
            visit(package, []);

        void visit(PackageLayout package, List<string> road)
        {
            if (road.Contains(package.name))
                error(package, "packages use each other in a circle: " + string.Join(" → ", road.SkipWhile(n => n != package.name).Append(package.name)));
            else if (!done.Contains(package))
            {
                road.Add(package.name);
                package.dependencies.ForEach(name => visit(packages[name], road));
                road.RemoveAt(road.Count - 1);
                done.Add(package);
            }
        }
    }

    /// <summary>The variants of a view share one class, so a field must be of one kind in all of them.</summary>
    private void checkFields()
    {
        var kinds = new Dictionary<(string view, string field), (string kind, string variant)>();
        foreach (ComponentFile file in set.files)
        {
            string view = file.package + "/" + file.layout.name.Split('@')[0];
            foreach (ViewField field in ViewField.of(file.layout, address => set.find(address, out _)?.component))
            {
                if (kinds.TryGetValue((view, field.name), out var first) && first.kind != field.kind)
                    error(file, null, "the field \"" + field.name + "\" is " + field.kind + " here and " + first.kind + " in \"" + first.variant + "\"");
                kinds.TryAdd((view, field.name), (field.kind, file.layout.name));
            }
        }
    }

    private void error(ComponentFile file, ItemUse? use, string message) =>
        set.errors.Add(new LayoutError(file.path, use?.line ?? 1, use?.column ?? 1, message));

    private void error(PackageLayout package, string message) =>
        set.errors.Add(new LayoutError(Path.Combine(set.folder, package.name, "package.xml"), 1, 1, message));
}
