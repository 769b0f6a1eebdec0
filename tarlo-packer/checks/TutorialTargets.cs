using Tarlo.Layout;
using Tarlo.Packer.Ui;
using TarloGame;

namespace Tarlo.Packer.Checks;

/// <summary>Each thing that the tutorial points at is in the layouts: after a renamed button its step would never come.</summary>
public sealed class TutorialTargets : IContentCheck
{
    private readonly Dictionary<string, ComponentLayout> _byAddress = [];

    public void run(ContentTree content, List<Problem> problems)
    {
        LayoutSet layouts = LayoutSet.read(Path.Combine(content.content, "ui"));
        foreach (ComponentFile file in layouts.files)
            _byAddress["ui://" + file.package + "/" + file.layout.name] = file.layout;
        foreach ((int step, string path) in GuideSteps.paths)
            if (!exists(path.Split('/')))
                problems.Add(new Problem("content/tables/Guide.csv", 1, $"step {step} points at \"{path}\", which no layout has"));
    }

    /// <summary>The first name is a screen's or that of anything inside one; steps between two names may be left out.</summary>
    private bool exists(string[] names) =>
        _byAddress.Values.Any(layout => layout.name == names[0] && holds(layout, names, 1))
        || _byAddress.Values.Any(layout => holds(layout, names, 0));

    private bool holds(ComponentLayout from, string[] names, int step) => step == names.Length || from.children.Exists(child =>
    {
        ComponentLayout? inner = _byAddress.GetValueOrDefault(child is ViewLayout view ? view.of : "");
        return child.name == names[step] && (step == names.Length - 1 || inner != null && holds(inner, names, step + 1))
            || inner != null && holds(inner, names, step);
    });
}
