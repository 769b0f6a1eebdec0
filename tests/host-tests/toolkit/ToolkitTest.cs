using Tarlo.Host;
using Tarlo.Layout;
using Tarlo.Toolkit;

namespace Tarlo.Tests;

/// <summary>A clean stage and a package "Test" that takes components written as XML.</summary>
public abstract class ToolkitTest : IDisposable
{
    private readonly HeadlessMachine _machine;
    private readonly StringWriter _errors = new();
    private readonly PackageLayout _package = new() { name = "Test", id = "testtest" };

    protected ToolkitTest()
    {
        _machine = new HeadlessMachine(console: new HostConsole(TextWriter.Null, _errors));
        StageDriver.attach(_machine.machine);
        UIPackage.removeAll();
        UIPackage.add(_package);
    }

    /// <summary>Mistakes in handlers are only reported: they fail the test here.</summary>
    public void Dispose()
    {
        _machine.Dispose();
        Assert.Equal("", _errors.ToString());
    }

    /// <summary>Mistakes that the test makes on purpose.</summary>
    protected void expectErrors(string text)
    {
        Assert.Contains(text, _errors.ToString());
        _errors.GetStringBuilder().Clear();
    }

    protected void add(string name, string xml)
    {
        var errors = new List<LayoutError>();
        ComponentLayout layout = LayoutReader.readComponent(xml, "ui/Test/" + name + ".xml", errors).layout;
        Assert.Empty(errors);
        _package.items.Add(new ItemLayout { id = layout.id, name = name, width = layout.width, height = layout.height, component = layout });
        UIPackage.remove("Test");
        UIPackage.add(_package);
    }

    /// <summary>Builds a component from its XML and puts it on the stage.</summary>
    protected T show<T>(string xml) where T : Component
    {
        add("Shown" + _package.items.Count, xml);
        var component = (T)UIFactory.create("Test", _package.items[^1].name)!;
        Stage.root.addChild(component);
        return component;
    }

    protected static void step(int times, float milliseconds = 10)
    {
        for (int i = 0; i < times; i++)
            Stage.step(milliseconds);
    }
}
