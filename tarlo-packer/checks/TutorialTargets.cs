using Tarlo.Layout;
using Tarlo.Packer.Ui;
using TarloGame;

namespace Tarlo.Packer.Checks;

/// <summary>Each thing that the tutorial points at is in the layouts: after a renamed button its step would never come.</summary>
public sealed class TutorialTargets : IContentCheck
{
    public void run(ContentTree content, List<Problem> problems)
    {
        LayoutSet layouts = LayoutSet.read(Path.Combine(content.content, "ui"));
        foreach ((int step, string path) in GuideSteps.paths)
            if (!exists(layouts, path))
                problems.Add(new Problem("content/tables/Guide.csv", 1, $"step {step} points at \"{path}\", which no layout has"));
    }

    /// <summary>The first name is a screen's or that of anything inside one; steps between two names may be left out.</summary>
    public static bool exists(LayoutSet layouts, string path)
    {
        string[] names = path.Split('/');
        return layouts.files.Exists(file => file.layout.name == names[0] && holds(file.layout, 1)) || layouts.files.Exists(file => holds(file.layout, 0));

        bool holds(ComponentLayout from, int step) => step == names.Length || from.children.Exists(child =>
        {
            ComponentLayout? inner = child is ViewLayout view ? layouts.find(view.of, out _)?.component : null;
            return child.name == names[step] && (step == names.Length - 1 || inner != null && holds(inner, step + 1))
                || inner != null && holds(inner, step);
        });
    }
}
