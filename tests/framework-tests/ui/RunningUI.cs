using Tarlo.Host;
using Tarlo.Layout;
using Tarlo.Toolkit;

namespace Tarlo.Tests;

/// <summary>The UI framework on a machine of its own, with packages written as XML.</summary>
public sealed class RunningUI : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("ui").FullName;
    private readonly RunningFramework _framework;

    public RunningUI(FGUIControl? control = null)
    {
        _framework = new RunningFramework(packageFolder: _folder);
        StageDriver.attach(host.machine);
        LoadControl.clearAllResource();
        FGUIResLoader.reset();
        FGUIControl.getlanguage = null;
        Tween.init();
        GameC.player = new Player();
        GameC.fgui = control ?? new FGUIControl();
        GameC.fgui.init();
    }

    public HeadlessMachine host => _framework.host;
    public LogCapture log => _framework.log;

    public void run(int milliseconds) => host.run(milliseconds);

    /// <summary>Ships a package; each component is its name and its XML. Ids are the names in lower case.</summary>
    public void pack(string name, string[] dependencies, params (string name, string xml)[] components)
    {
        var package = new PackageLayout { name = name, id = name.ToLowerInvariant().PadRight(8, '0')[..8] };
        package.dependencies.AddRange(dependencies);
        var errors = new List<LayoutError>();
        foreach (var (component, xml) in components)
        {
            ComponentLayout layout = LayoutReader.readComponent(xml.Replace("<component", $"<component id='{component.ToLowerInvariant()}'"), $"ui/{name}/{component}.xml", errors).layout;
            package.items.Add(new ItemLayout { id = layout.id, name = component, width = layout.width, height = layout.height, component = layout });
        }
        Assert.Empty(errors);
        ship(FGUIResLoader.getResName(name), PackageBytes.write(package, address => address));
    }

    public void ship(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(_folder, path))!);
        File.WriteAllBytes(Path.Combine(_folder, path), bytes);
    }

    public void Dispose()
    {
        GameC.fgui.dispose();
        // The next test's game must not build its screens from these packages.
        FGUIResLoader.reset();
        _framework.Dispose();
        Directory.Delete(_folder, true);
    }
}
