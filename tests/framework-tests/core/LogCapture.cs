namespace Tarlo.Tests;

/// <summary>Collects what is logged on the main thread while it lives, and can let misuse pass without an exception.</summary>
public sealed class LogCapture : IDisposable
{
    private readonly bool _needError = TarloSetting.needError;

    public readonly List<(int level, string tag, string text)> lines = [];

    public LogCapture()
    {
        ThreadControl.takeMainThread();
        Ctrl.setSendLogFunc((level, tag, text) => lines.Add((level, tag, text)));
    }

    public bool needError
    {
        init => TarloSetting.needError = value;
    }

    public List<string> errors => lines.Where(line => line.level == SLogType.Error).Select(line => line.text).ToList();

    public void Dispose()
    {
        Ctrl.setSendLogFunc(null);
        TarloSetting.needError = _needError;
    }
}
