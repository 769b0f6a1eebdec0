using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;
using Tarlo.Layout;

namespace Tarlo.Generator.Views;

/// <summary>For each component of <c>content/ui/</c>: its view class, its logic's fixed half and, for a screen, its show data.</summary>
[Generator]
public sealed class ViewGenerator : IIncrementalGenerator
{
    private static readonly DiagnosticDescriptor _mistake = Rules.make("TARLO401", "Mistake in a layout file", "{0}");
    private static readonly DiagnosticDescriptor _noLayout = Rules.make("TARLO402", "Logic without a layout", "'{0}' has no layout: write {1}.xml in a package of content/ui/, or correct the name");

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        IncrementalValuesProvider<AdditionalText> files = context.AdditionalTextsProvider.Where(isLayout);
        IncrementalValueProvider<ImmutableArray<(string package, string id)>> packages = files
            .Where(file => Path.GetFileName(file.Path) == "package.xml")
            .Select((file, cancel) => LayoutReader.readPackage(file.GetText(cancel)?.ToString() ?? "", file.Path, new List<LayoutError>()))
            .Select((package, _) => (package.name, package.id))
            .Collect();
        IncrementalValuesProvider<ViewFile> components = files
            .Where(file => Path.GetFileName(file.Path) != "package.xml")
            .Select((file, cancel) => new ViewFile(file.Path, file.GetText(cancel)?.ToString() ?? ""));

        context.RegisterSourceOutput(components, (output, file) => file.errors.ForEach(error => report(output, error)));

        IncrementalValuesProvider<ViewClass> classes = components.Collect().Combine(packages)
            .SelectMany((all, _) => classesOf(all.Left, all.Right.ToDictionary(p => p.package, p => p.id)));
        IncrementalValueProvider<string> space = context.AnalyzerConfigOptionsProvider.Select((options, _) =>
            options.GlobalOptions.TryGetValue("build_property.RootNamespace", out string? name) ? name : "TarloGame");

        context.RegisterSourceOutput(classes.Combine(space), (output, view) =>
            output.AddSource(view.Left.name + ".view.g.cs", ViewTemplate.write(view.Left, view.Right)));
        context.RegisterSourceOutput(classes.Collect().Combine(space), (output, all) =>
        {
            if (all.Left.Length > 0)
                output.AddSource("GameViews.g.cs", ViewListTemplate.write(all.Left, all.Right));
        });

        IncrementalValuesProvider<LogicClass?> logics = context.SyntaxProvider
            .CreateSyntaxProvider((node, _) => LogicClass.isOne(node), (found, _) => LogicClass.read(found)).Where(logic => logic != null);
        IncrementalValueProvider<ImmutableHashSet<string>> names = classes.Select((view, _) => view.name).Collect().Select((all, _) => all.ToImmutableHashSet());
        context.RegisterSourceOutput(logics.Combine(names), (output, pair) =>
        {
            if (pair.Left is { } logic && !pair.Right.IsEmpty && !pair.Right.Contains(logic.view))
                output.ReportDiagnostic(Diagnostic.Create(_noLayout, logic.place, logic.name, logic.view));
        });
    }

    /// <summary>"…/ui/Package/Component.xml".</summary>
    private static bool isLayout(AdditionalText file) =>
        file.Path.EndsWith(".xml") && Path.GetFileName(Path.GetDirectoryName(Path.GetDirectoryName(file.Path))) == "ui";

    private static IEnumerable<ViewClass> classesOf(ImmutableArray<ViewFile> read, Dictionary<string, string> packageIds)
    {
        List<ViewFile> files = read
            .Select(f => f.withModel(name => read.FirstOrDefault(other => other.file.package == f.file.package && other.file.layout.name == name)?.file))
            .ToList();
        var byAddress = files.GroupBy(f => "ui://" + f.file.package + "/" + f.file.layout.name).ToDictionary(same => same.Key, same => same.First().file.layout);
        ComponentLayout? find(string address) => byAddress.TryGetValue(address, out ComponentLayout? layout) ? layout : null;
        return files
            .Where(f => f.file.layout.view != "false" && packageIds.ContainsKey(f.file.package))
            .OrderBy(f => f.file.layout.name, System.StringComparer.Ordinal)
            .GroupBy(f => f.view)
            .Select(variants => new ViewClass(variants.ToList(), packageIds[variants.First().file.package], find));
    }

    private static void report(SourceProductionContext output, LayoutError error)
    {
        var position = new LinePosition(System.Math.Max(0, error.line - 1), System.Math.Max(0, error.column - 1));
        Location place = Location.Create(error.file, default, new LinePositionSpan(position, position));
        output.ReportDiagnostic(Diagnostic.Create(_mistake, place, error.message));
    }
}
