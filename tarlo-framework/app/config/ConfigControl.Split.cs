namespace TarloEngine;

/// <summary>Rows that have a file of their own, "config/name/key.bin", and are loaded when they are needed.</summary>
public partial class ConfigControl
{
    private const int splitConfigVersion = 1;

    public static string getSplitConfigPath(string name, string key) => TarloGlobal.configDirPath + "/" + name + "/" + key + ".bin";

    /// <summary>Loads a row; answers null when there is none or its file is of another version.</summary>
    public void loadSplit(int type, string name, string key, Action<BaseConfig?> callback) =>
        LoadControl.loadOne(getResourceID(name, key), () => callback(getSplitConfigSync(type, name, key)));

    /// <summary>The same from a file that is loaded already; null if it isn't.</summary>
    public BaseConfig? getSplitConfigSync(int type, string name, string key) =>
        LoadControl.getBytes(getResourceID(name, key)) is { } bytes && checkSplitStream(bytes) is { } stream
            ? _useData.readBytesOneSplit(type, stream)
            : null;

    public void unloadSplit(string name, string key) => LoadControl.unloadOne(getResourceID(name, key));

    /// <summary>What stands in front of all tables.</summary>
    public void writeConfigVersion(BytesWriteStream stream)
    {
        stream.writeVersion(TarloGlobal.configVersion);
        stream.writeInt(CodeCheckRecord.configVersion);
        stream.writeInt(getGameConfigVersion());
        if (CommonSetting.clientNeedHotfix)
            stream.writeInt(getHotfixConfigVersion());
    }

    /// <summary>What stands in front of a single row.</summary>
    public void writeSplitConfigVersion(BytesWriteStream stream)
    {
        stream.writeVersion(TarloGlobal.configVersion);
        stream.writeInt(splitConfigVersion);
    }

    private static int getResourceID(string name, string key) => LoadControl.getResourceIDByNameAbs(getSplitConfigPath(name, key));

    private static BytesReadStream? checkSplitStream(byte[] bytes)
    {
        var stream = new BytesReadStream(bytes);
        if (CommonSetting.configNeedCompress)
            stream.unCompress();
        if (!stream.checkVersion(TarloGlobal.configVersion))
        {
            Ctrl.errorLog("config结构版本不对");
            return null;
        }
        if (stream.readInt() == splitConfigVersion)
            return stream;
        Ctrl.throwError("split版本与配置文件版本不一致,需要执行SceneEditor重新导入");
        return null;
    }
}
