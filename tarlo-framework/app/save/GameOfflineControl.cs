using Tarlo.Host;

namespace TarloEngine;

/// <summary>Loads the player's save, brings old ones up to date, and writes it every two seconds and at the end.</summary>
public class GameOfflineControl
{
    private const string _fileName = "/offlinePlayer.bin";
    private const string _backupEnd = ".start";

    /// <summary>This run has made a new player.</summary>
    public static bool isNewPlayer;

    private readonly Lock _fileLock = new();
    /// <summary>Used by the assist thread alone, as long as it runs.</summary>
    private readonly BytesWriteStream _stream = new();
    private NewestSave _newest = new("");
    private KeptFile _file = new("", isWhole, true);
    private bool _playerLoaded;
    private long _currentPlayerID = -1;
    private string _playerSavePath = "";
    private bool _hasToldFailure;
    private bool _hasToldAtExit;
    private bool _hasToldOther;

    public void init() => SystemControl.applicationQuitFunc += onApplicationQuit;

    public void dispose() => SystemControl.applicationQuitFunc -= onApplicationQuit;

    public string getSavePath(long playerId, bool isCache) => Machine.current.folders.data + (isCache ? "/new_player_" : "/player_") + playerId + _fileName;

    // ---- loading ----

    /// <summary>
    /// Loads a player or makes a new one. A save that can't be read raises an error and stays as it is: it must never be taken
    /// for none and written over. Neither is anything written while it isn't known whose it is.
    /// </summary>
    /// <param name="takesForeign">Asked when the save is another device's; that one is taken when nobody minds.</param>
    public LoadPlayerResult loadPlayer(long playerId, Func<bool>? takesForeign = null)
    {
        _currentPlayerID = playerId;
        _playerSavePath = getSavePath(playerId, false);
        if (_newest.path != _playerSavePath)
            (_newest, _file) = (new NewestSave(_playerSavePath), new KeptFile(_playerSavePath, isWhole, true));
        checkHaveNewCachePlayer();
        byte[]? save = readSave();
        BytesReadStream? stream = save == null ? null : new BytesReadStream(save);
        bool isNew = stream == null;
        bool replaced = false;
        if (stream == null)
            initNewPlayer();
        else
        {
            int version = stream.readInt();
            int current = GameC.config.getDBDataVersion();
            if (version > current)
                return new LoadPlayerResult(false, false, false, "客户端版本低于存档要求版本,无法进入游戏,尝试升级客户端版本");
            if (version < current)
                Ctrl.warnLog("数据版本不匹配，需要升级:" + version + ",new:" + current + " path:" + _playerSavePath);
            if (!isOwn(save!) && takesForeign?.Invoke() == false)
                return new LoadPlayerResult(false, false, false, null);
            GameC.player.curVersion = version;
            GameC.player.loadFromStream(stream);
            PlayerBaseSaveData? loaded = GameC.player.getData();
            if (loaded == null)
                throw new InvalidDataException("存档内容为空");
            levelUpData();
            replaced = GameC.player.getData() != loaded;
        }
        if (save != null)
            keepBackup(save);
        startSaving();
        isNewPlayer = isNew;
        return new LoadPlayerResult(true, isNew, isNew || replaced, null);
    }

    /// <summary>The save names the device that made it.</summary>
    private static bool isOwn(byte[] save)
    {
        string device = readOrigin(save)?.saveDid ?? "";
        return Machine.current.device.take(device) || device == GameC.nativeSdk.getDeviceID();
    }

    private static PlayerBaseSaveData? readOrigin(byte[] save)
    {
        var stream = new BytesReadStream(save);
        stream.readInt();
        return GameC.player.readForeign<PlayerBaseSaveData>(stream.readByteArr(stream.bytesAvailable()));
    }

    /// <summary>Where folders are kept alike, a game that has only just begun may take a long one's place: the backup is the last of that.</summary>
    private void keepBackup(byte[] save)
    {
        string backup = _playerSavePath + _backupEnd;
        if (WholeFile.read(backup, bytes => isWhole(bytes, false), out byte[] before, out _) == KeptState.Whole && readOrigin(before)?.saveUuid != readOrigin(save)?.saveUuid)
            WholeFile.putAside(backup);
        FileUtils.writeFileForBytes(backup, save);
    }

    // ---- when there is no save that can be read ----

    /// <summary>The save can't be read now; nothing is wrong with it as far as is known.</summary>
    public bool isLocked { get; private set; }

    /// <summary>When the save of the last good start was written; null if there is none.</summary>
    public DateTime? getBackupTime() => File.Exists(_playerSavePath + _backupEnd) ? File.GetLastWriteTime(_playerSavePath + _backupEnd) : null;

    /// <summary>Takes it in place of the broken one, which is kept. All stays as it is when it is another device's and refused.</summary>
    public bool restoreBackup(Func<bool> takesForeign)
    {
        string backup = _playerSavePath + _backupEnd;
        if (WholeFile.read(backup, isWhole, out byte[] save, out _) == KeptState.Whole && !isOwn(save) && !takesForeign())
            return false;
        startAnew();
        FileUtils.renameFile(backup, _playerSavePath);
        return true;
    }

    /// <summary>Makes place for a new player. What was there is kept beside.</summary>
    public void startAnew()
    {
        lock (_fileLock)
            _file.putAside();
    }

    private void startSaving()
    {
        if (_playerLoaded)
            return;
        _playerLoaded = true;
        GameC.player.onPlayerLoaded();
        if (CommonSetting.useOfflineGame)
            TimeDriver.instance.setInterval(onSave, CommonSetting.offlineSaveDelay);
    }

    /// <summary>The save's bytes, or null for a new player.</summary>
    private byte[]? readSave()
    {
        KeptState state;
        byte[] bytes;
        lock (_fileLock)
            state = _file.read(out bytes);
        if (_file.fault != "")
            Ctrl.errorLog("[GameOfflineControl] " + FileUtils.getFileName(_playerSavePath) + " " + state + " " + _file.fault);
        isLocked = state == KeptState.Locked;
        return state switch
        {
            KeptState.Whole => bytes,
            KeptState.Locked => throw new IOException("存档暂时无法读取，可能有其他程序正在使用"),
            KeptState.Damaged => throw new InvalidDataException("存档文件已损坏"),
            _ => getBackupTime() == null ? null : throw new InvalidDataException("存档文件不见了"),
        };
    }

    /// <summary>The bytes hold a save. Whether this program is new enough for it is another question.</summary>
    private static bool isWhole(byte[] bytes) => isWhole(bytes, true);

    private static bool isWhole(byte[] bytes, bool acceptsNewer)
    {
        var stream = new BytesReadStream(bytes);
        try
        {
            int version = stream.readInt();
            byte[] body = stream.readByteArr(stream.bytesAvailable());
            return version <= GameC.config.getDBDataVersion() ? GameC.player.canRead(body) : acceptsNewer && Player.unpackText(body).Length > 0;
        }
        catch (Exception e)
        {
            Ctrl.warnLog("[GameOfflineControl] " + e.Message);
            return false;
        }
    }

    /// <summary>A save restored from the cloud takes the place of the real one, if it can be read and was restored here.</summary>
    public void checkHaveNewCachePlayer()
    {
        string path = getSavePath(_currentPlayerID, true);
        KeptState state = WholeFile.read(path, bytes => isWhole(bytes, false) && isOwn(bytes), out _, out string fault);
        if (state == KeptState.Missing)
            return;
        if (state == KeptState.Whole)
        {
            FileUtils.renameFile(path, _playerSavePath);
            Ctrl.print("GameOfflineControl 发现本地有缓冲新的存档");
            return;
        }
        Ctrl.errorLog("[GameOfflineControl] 恢复的存档无效 " + fault);
        if (state == KeptState.Damaged)
            WholeFile.putAside(path);
    }

    public void initNewPlayer()
    {
        GameC.player.initNewPlayer();
        if (GameC.player.getData() is not { saveDid: "" } data)
            return;
        data.saveDid = GameC.nativeSdk.getDeviceID();
        data.saveUuid = Guid.NewGuid().ToString("N");
        data.createTime = DateControl.getTimeMillis().ToString();
    }

    /// <summary>Runs the upgrade steps between the save's version and this program's.</summary>
    public void levelUpData()
    {
        if (AssemblyControl.dataAssembly == null)
        {
            Ctrl.errorLog("找不到 data 工程");
            return;
        }
        int current = GameC.config.getDBDataVersion();
        var steps = new SList<BaseSaveDataLevelUp>();
        AssemblyControl.foreachAssemblyChildClassByInterface<BaseSaveDataLevelUp>(AssemblyControl.dataAssembly, step =>
        {
            if (step.getVersion() >= GameC.player.curVersion && step.getVersion() < current)
                steps.add(step);
        });
        steps.sort((a, b) => a.getVersion().CompareTo(b.getVersion()));
        foreach (BaseSaveDataLevelUp step in steps)
        {
            Ctrl.print("数据从指定版本升级：" + step.getVersion());
            step.onLevelUp(GameC.player);
            GameC.player.curVersion = step.getVersion() + 1;
        }
        GameC.player.curVersion = current;
        Ctrl.print("数据升级完成 最终版本：" + current);
    }

    // ---- saving: the text on the main thread, the rest on the assist thread ----

    public void onSave(int delay) => saveOnce();

    private void onApplicationQuit() => saveOnce();

    /// <summary>Queues one write of the save as it is now; nothing before it has been loaded.</summary>
    public void saveOnce()
    {
        if (!_playerLoaded || GameC.player.getSaveText() is not { IsEmpty: false } text)
            return;
        (NewestSave save, KeptFile file) = (_newest, _file);
        save.put(text);
        int version = GameC.config.getDBDataVersion();
        ThreadControl.addAssistFunc(() => write(save, file, version));
    }

    private void write(NewestSave save, KeptFile file, int version)
    {
        ReadOnlySpan<byte> text = save.take();
        if (text.IsEmpty)
            return;
        _stream.clear();
        _stream.writeInt(version);
        _stream.writeByteArr(Player.packText(text));
        FileState state = write(file);
        if (file.replacement is { Length: > 0 } other)
            ThreadControl.addMainFunc(() => onReplaced(FileUtils.getFileName(other), FileUtils.getFileName(file.path)));
        bool isTold = _hasToldFailure;
        _hasToldFailure = state != FileState.Done;
        if (state == FileState.Done)
            return;
        string message = "无法保存进度：" + (state == FileState.DiskFull ? "磁盘已满" : "存档文件无法写入");
        ThreadControl.addMainFunc(() =>
        {
            // Asked here: the last write of all may fail before the exit has begun.
            if (TarloSetup.exited)
                tellAtExit(message, file);
            // Told once, and again only after a write has succeeded in between.
            else if (!isTold)
                tell(message);
        });
    }

    /// <summary>The last write of all finds no screen any more.</summary>
    private static void tell(string message)
    {
        if (TarloSetup.exited)
            Machine.current.window.tell(message);
        else
            LauncherDialog.show(message, "", "确定", "", null, null);
    }

    private void onReplaced(string other, string own)
    {
        if (_hasToldOther)
            return;
        _hasToldOther = true;
        tell($"游戏开着的时候，存档文件被换过。换进来的那份没有丢，现在叫“{other}”。\n要用它，请先关闭游戏，再复制一次，或用它替换“{own}”。");
    }

    private FileState write(KeptFile file)
    {
        lock (_fileLock)
        {
            Machine.current.device.keep();
            FileState state = file.write(_stream.getBuf().AsSpan(0, _stream.length()), out string error);
            if (state != FileState.Done)
                Ctrl.errorLogForIO("[GameOfflineControl] 存档写入失败 " + state + " " + error);
            return state;
        }
    }

    /// <summary>The last chance: whoever reads this can make room first. The assist thread has ended; its last save is still there.</summary>
    private void tellAtExit(string message, KeptFile file)
    {
        if (_hasToldAtExit)
            return;
        _hasToldAtExit = true;
        Machine.current.window.tell(message + "\n关闭此提示后，会再保存一次");
        write(file);
    }

    // ---- the save for the cloud ----

    /// <summary>Keeps a save from the cloud until the next start, when it takes the real one's place.</summary>
    public bool cacheNewPlayer(byte[] bytes)
    {
        if (_currentPlayerID != -1)
            return FileUtils.writeFileForBytesSafe(getSavePath(_currentPlayerID, true), bytes);
        Ctrl.errorLog("GameOfflineControl", "cacheNewPlayer _currentPlayerID == -1");
        return false;
    }

    /// <summary>The same bytes as the file's, as text.</summary>
    public string getBase64SaveData()
    {
        var stream = new BytesWriteStream();
        stream.writeInt(GameC.config.getDBDataVersion());
        GameC.player.writeToStream(stream);
        return Convert.ToBase64String(stream.getBuf(), 0, stream.length());
    }

    public byte[] getByteArrayFromBase64SaveData(string text) => Convert.FromBase64String(text);

    /// <summary>Decodes a save image.</summary>
    public SaveDataInfo<T> getByteArrayFromBase64SaveData<T>(string text) where T : class
    {
        var stream = new BytesReadStream(getByteArrayFromBase64SaveData(text));
        var info = new SaveDataInfo<T> { version = stream.readInt() };
        if (!stream.isEmpty())
            info.data = GameC.player.readForeign<T>(stream.readByteArr(stream.bytesAvailable()));
        return info;
    }
}

/// <summary>A decoded save image.</summary>
public class SaveDataInfo<T> where T : class
{
    public T? data;
    public int version;
}
