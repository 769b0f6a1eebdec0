namespace Tarlo.Tests;

/// <summary>The three stages that events visit, with nobody listening yet, and the passing records. Fails on any error line.</summary>
public sealed class Stages : IDisposable
{
    public readonly LogCapture log = new();

    public Stages()
    {
        GameC.sys = new LogicSystemControl();
        GameC.scene = new SceneControl();
        GameC.fgui = new FGUIControl();
        GameC.data = new TarloData.GDataControl();
        GameC.data.init();
    }

    public void Dispose()
    {
        log.Dispose();
        GameC.data.dispose();
        (GameC.sys, GameC.scene, GameC.fgui, GameC.data) = (null!, null!, null!, null!);
        Assert.Empty(log.errors);
    }
}
