using Tarlo.Host;

namespace TarloEngine;

/// <summary>Small preferences of this device that outlive the program. What changes in a frame is written once, by the IO thread.</summary>
public class LocalSaveControl
{
    private KeepSaveData _data = new();
    private bool _dirty;
    /// <summary>Used by the IO thread alone.</summary>
    private readonly BytesWriteStream _stream = new();
    private KeptFile? _file;

    private static string _localSavePath => Machine.current.folders.data + "/localSave.bin";

    private static bool usePrefs => CommonSetting.localSaveUsePlayerPrefs;

    private static Preferences prefs => Machine.current.preferences;

    public void init()
    {
        if (usePrefs)
            return;
        load();
        TimeDriver.instance.setFrame(onFrame);
        // Also without a change: on a full disk the last one may not have been written.
        SystemControl.applicationQuitFunc += save;
    }

    /// <summary>Reads the file; without a whole one of this version the values are those of the first start.</summary>
    public void load()
    {
        _file = new KeptFile(_localSavePath, bytes => read(bytes) != null);
        KeptState state = _file.read(out byte[] bytes);
        if (_file.fault != "")
            Ctrl.errorLog("[LocalSaveControl] " + state + " " + _file.fault);
        _data = read(bytes) ?? new KeepSaveData();
    }

    private static KeepSaveData? read(byte[] bytes)
    {
        var stream = new BytesReadStream(bytes) { isStrict = true };
        if (!stream.checkVersion(TarloGlobal.localSaveVersion))
            return null;
        int start = stream.getPosition();
        try
        {
            if (stream.readLen() != stream.bytesAvailable())
                return null;
        }
        catch (InvalidDataException)
        {
            return null;
        }
        stream.setPosition(start);
        var data = new KeepSaveData();
        data.readBytesFull(stream);
        return stream.isDamaged ? null : data;
    }

    // ---- switches, numbers and texts ----

    public void setBool(int key, bool value)
    {
        if (usePrefs)
            prefs.setInt(key.ToString(), value ? 1 : 0);
        else
            change(() => _data.booleanDic.put(key, value));
    }

    public bool getBool(int key) => usePrefs ? prefs.getInt(key.ToString()) == 1 : _data.booleanDic.get(key);
    public bool hasBool(int key) => usePrefs ? prefs.has(key.ToString()) : _data.booleanDic.contains(key);
    public void removeBool(int key) => remove(key.ToString(), () => _data.booleanDic.remove(key));

    public void setInt(int key, int value)
    {
        if (usePrefs)
            prefs.setInt(key.ToString(), value);
        else
            change(() => _data.intDic.put(key, value));
    }

    public int getInt(int key) => usePrefs ? prefs.getInt(key.ToString()) : _data.intDic.get(key);
    public bool hasInt(int key) => usePrefs ? prefs.has(key.ToString()) : _data.intDic.contains(key);
    public void removeInt(int key) => remove(key.ToString(), () => _data.intDic.remove(key));

    public void setString(string key, string value)
    {
        if (usePrefs)
            prefs.setText(key, value);
        else
            change(() => _data.stringDic.put(key, value));
    }

    public string getString(string key) => usePrefs ? prefs.getText(key) : _data.stringDic.get(key) ?? "";
    public bool hasString(string key) => usePrefs ? prefs.has(key) : _data.stringDic.contains(key);
    public void removeString(string key) => remove(key, () => _data.stringDic.remove(key));

    private void remove(string key, Action removeFromData)
    {
        if (usePrefs)
            prefs.delete(key);
        else
            change(removeFromData);
    }

    private void change(Action set)
    {
        set();
        _dirty = true;
    }

    // ---- writing ----

    public void onFrame(int delay) => saveIfDirty();

    private void saveIfDirty()
    {
        if (!_dirty)
            return;
        _dirty = false;
        save();
    }

    /// <summary>Queues one write of the values as they are now.</summary>
    public void save()
    {
        var copy = new KeepSaveData();
        copy.copy(_data);
        ThreadControl.addIOFunc(() => doSave(copy));
    }

    private void doSave(KeepSaveData data)
    {
        _stream.clear();
        _stream.writeVersion(TarloGlobal.localSaveVersion);
        data.writeBytesFull(_stream);
        if (_file!.write(_stream.getBuf().AsSpan(0, _stream.length()), out string error) != FileState.Done)
            Ctrl.errorLogForIO("[LocalSaveControl] 写入失败 " + error);
    }
}
