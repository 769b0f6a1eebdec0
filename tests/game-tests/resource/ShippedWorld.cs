using System.Text;
using Tarlo.Host;
using Tarlo.Packer;
using Tarlo.Packer.Shipping;

namespace Tarlo.Tests;

/// <summary>A small content with two packages of pictures and an effect that needs one of them, packed, shipped and loaded.</summary>
public sealed class ShippedWorld : IDisposable
{
    public const string star = "automatic_fgui_texture/One/One_star.png", moon = "automatic_fgui_texture/Two/Two_moon.png", spark = "effects/spark.prefab";
    private const string _effect = """[{"picture":"ui://One/star","rate":10}]""";

    private static readonly byte[] _picture = File.ReadAllBytes(Directory.GetFiles(Path.Combine(ContentTree.findRoot(AppContext.BaseDirectory)!, "build", "staging", "automatic_fgui_texture", "Start"))[0]);

    private readonly string _root = Directory.CreateTempSubdirectory("world").FullName;
    private readonly Stamps _stamps = new();
    private RunningFramework? _running;

    public ShippedWorld()
    {
        Directory.CreateDirectory(content.content);
        write("setting.json", Encoding.UTF8.GetBytes("""{"channel":"test"}"""));
        File.Copy(Path.Combine(content.staging, "setting.json"), Path.Combine(content.content, "setting.json"));
        write(star, _picture);
        write(moon, _picture);
        write(spark, Encoding.UTF8.GetBytes(_effect));
        ship();
    }

    public ContentTree content => new(_root);
    public string data => Path.Combine(_root, "data");
    public HeadlessMachine host => _running!.host;
    public LogCapture log => _running!.log;

    public void write(string name, byte[] bytes)
    {
        string path = Path.Combine(content.staging, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, bytes);
        _stamps.outputs[name] = PackOutput.digest(bytes);
    }

    /// <summary>Another picture that looks the same.</summary>
    public void change(string name) => write(name, [.. _picture, 0]);

    public List<string> ship() => new Shipment(content).update(_stamps);

    /// <summary>Starts the framework on a package and brings up its lists.</summary>
    public ShippedWorld start(string? package = null, string cdn = "")
    {
        _running = new RunningFramework(dataFolder: data, packageFolder: package ?? content.package, hasBundles: true);
        TarloSetting.isRelease = true;
        TarloSetting.needError = false;
        (TarloSetting.resourceKeepTime, TarloSetting.resourceKeepCheckDelay) = (30, 5);
        LocalSetting.config = new LocalSettingData { channel = "test" };
        TarloGlobal.cdnSourcePath = cdn;
        bool isReady = false;
        ResourceInfoControl.loadVersion(() => ResourceInfoControl.loadBundleInfo(() => isReady = true), () => { });
        Assert.True(host.runUntil(() => isReady), string.Join('\n', log.errors));
        return this;
    }

    /// <summary>Loads by name and waits for the one answer.</summary>
    public object? load(string name)
    {
        int answers = 0;
        LoadControl.loadOne(name, () => answers++);
        for (int i = 0; i < 2000 && answers == 0; i++)
        {
            host.frame();
            if (i > 20)
                Thread.Sleep(1);
        }
        host.run(100);
        Assert.Equal(1, answers);
        return LoadControl.getResource(name);
    }

    public void stop()
    {
        TarloSetup.doExit();
        _running?.Dispose();
        _running = null;
        TarloSetting.isRelease = false;
    }

    public void Dispose()
    {
        stop();
        Directory.Delete(_root, true);
    }
}
