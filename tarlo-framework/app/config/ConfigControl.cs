using System.Security.Cryptography;
using Tarlo.Host;

namespace TarloEngine;

/// <summary>Loads "config.bin", which holds every table of the game: reading on the assist thread, the rest on the main thread.</summary>
public partial class ConfigControl
{
    private const string _failure = "加载配置出错，请重新安装游戏";

    private const int _digestLength = 6;

    private readonly TarloLoader _loader = new();
    private bool _initing;
    private Action? _overCall;
    private ConfigReadData _useData = null!;
    private ConfigReadData? _readData;

    /// <summary>The first digits of the digest of all tables. Games in which it differs compute battles differently.</summary>
    public string digest { get; private set; } = "";

    public virtual void preInit()
    {
        _useData = GameC.factory.createConfigReadData();
        _useData.makeConstSize();
    }

    public virtual int getMsgDataVersion() => 1;

    /// <summary>The data version of the player's save.</summary>
    public virtual int getDBDataVersion() => 1;

    public virtual int getGameConfigVersion() => 0;
    public virtual int getHotfixConfigVersion() => 0;
    protected virtual void refreshConfig() { }

    /// <summary>The tables are being put in place.</summary>
    public bool isIniting() => _initing;

    /// <summary>Loads the tables; ends in the completion, in the failure call if there is no file, or with a message and the exit.</summary>
    public void load(Action? overCall, Action? failCall)
    {
        _overCall = overCall;
        _loader.setCompleteCall(loadOver);
        _loader.setIoErrorCall(failCall);
        _loader.loadStreamingAsset(TarloGlobal.configPath);
    }

    private void loadOver()
    {
        byte[] bytes = _loader.getBytes()!;
        _loader.unload();
        loadBytes(bytes, _overCall);
    }

    public void loadBytes(byte[] bytes, Action? overCall)
    {
        _overCall = overCall;
        long start = Ctrl.getTimer();
        ThreadControl.addAssistFunc(() =>
        {
            var stream = new BytesReadStream(bytes);
            ConfigReadData? read = tryRead(stream);
            // Of what was packed: machines compress it differently.
            digest = Convert.ToHexStringLower(SHA256.HashData(stream.getBuf()))[.._digestLength];
            ThreadControl.addMainFunc(() => onRead(read, start));
        });
    }

    private void onRead(ConfigReadData? read, long start)
    {
        if (read == null || !tryInstall(read))
        {
            LauncherDialog.showEnd(_failure);
            return;
        }
        Ctrl.debugLog("配置表加载耗时", Ctrl.getTimer() - start);
        Action? over = _overCall;
        _overCall = null;
        over?.Invoke();
    }

    /// <summary>Rows that can't be indexed end the start like a file that can't be read.</summary>
    private bool tryInstall(ConfigReadData read)
    {
        try
        {
            _readData = read;
            afterReadConfig(read);
            initConfigEx();
            return true;
        }
        catch (Exception e)
        {
            Ctrl.errorLogForIO("[ConfigControl]", e);
            return false;
        }
    }

    private ConfigReadData? tryRead(BytesReadStream stream)
    {
        try
        {
            return doRead(stream);
        }
        catch (Exception e)
        {
            Ctrl.errorLogForIO("[ConfigControl]", e);
            return null;
        }
    }

    /// <summary>The tables of a file, or null if it isn't one of this program's.</summary>
    private ConfigReadData? doRead(BytesReadStream stream)
    {
        // Tables of another program would else report each of their fields.
        stream.isStrict = true;
        if (CommonSetting.configNeedCompress)
            stream.unCompress();
        if (!stream.checkVersion(TarloGlobal.configVersion))
        {
            Ctrl.errorLogForIO("config结构版本不对");
            return null;
        }
        if (!checkStream(stream))
            return null;
        ConfigReadData data = GameC.factory.createConfigReadData();
        data.readBytes(stream);
        return data;
    }

    /// <summary>The tables were packed for this program.</summary>
    private bool checkStream(BytesReadStream stream)
    {
        int version = stream.readInt();
        Ctrl.printForIO("config.bin版本号：" + version);
        if (_useData.checkConfigVersion(version))
            return true;
        Ctrl.errorLogForIO("配置表生成代码与生成配置文件不对应，请先导出配置表，或者尝试刷新资源");
        return false;
    }

    private void afterReadConfig(ConfigReadData data)
    {
        _initing = true;
        data.setToConfig();
        data.refreshData();
        refreshConfig();
        data.afterReadConfigAll();
        _initing = false;
    }

    private static void initConfigEx()
    {
        if (AssemblyControl.dataAssembly == null)
            Ctrl.throwError("找不到 data 工程");
        else
            AssemblyControl.foreachAssemblyChildClassByInterface<IConfigEx>(AssemblyControl.dataAssembly, extension => extension.onInit());
    }

    /// <summary>Takes the texts of the language that is shown now.</summary>
    public virtual void refreshConfigForLanguage()
    {
        _readData?.refreshData();
        refreshConfig();
        _readData?.afterReadConfigAll();
    }

    /// <summary>Adds the rows of another configuration to the tables in place.</summary>
    public void loadHotfix(byte[]? bytes)
    {
        if (bytes == null)
            return;
        if (tryRead(new BytesReadStream(bytes)) is not { } data)
        {
            Ctrl.warnLog("configLoadHotfix失败");
            return;
        }
        data.addToConfig();
        data.refreshData();
        data.afterReadConfigAll();
        Ctrl.print("ok");
    }

    /// <summary>Loads the tables at once, for tools and tests.</summary>
    public void loadSyncForEditorAll() => loadSync(TarloGlobal.configPath);
    public void loadSyncForEditor() => loadSync(TarloGlobal.configForEditorPath);

    private void loadSync(string name)
    {
        byte[]? bytes = FileUtils.readFileForBytes(Machine.current.folders.package + "/" + name);
        if (bytes == null)
            Ctrl.throwError("未找到" + name + ",需要执行configExport");
        else if (doRead(new BytesReadStream(bytes)) is { } data)
        {
            _readData = data;
            afterReadConfig(data);
        }
    }
}
