using System.Text;

namespace TarloEngine;

/// <summary>Holder of the player's save. The game supplies the record.</summary>
public class Player : SEventRegister
{
    /// <summary>Scrambles the save. Part of the file format: another key couldn't read it.</summary>
    public static readonly byte[] pass = [0x5B, 0xA7, 0x1E, 0xC4, 0x39];

    /// <summary>The data version of the loaded save while upgrades run.</summary>
    public int curVersion;

    // ---- what the game supplies ----

    /// <summary>The root of the save, or null before one is loaded.</summary>
    public virtual PlayerBaseSaveData? getData()
    {
        Ctrl.errorLog("需要G层实现数据定义");
        return null;
    }

    public virtual void setData(PlayerBaseSaveData? data) { }

    /// <summary>The application starts.</summary>
    public virtual void preConstruct() { }
    /// <summary>The tables are there.</summary>
    public virtual void construct() { }
    public virtual void init() { }

    /// <summary>Makes an empty save.</summary>
    public virtual void initNewPlayer() { }

    /// <summary>What the cloud service is told of this save.</summary>
    public virtual object? getArchiveInfo() => null;

    /// <summary>
    /// The save as JSON, taken on the main thread, where nothing changes it meanwhile, and good until that thread writes the next
    /// JSON. Empty while there is none. <see cref="packText"/> makes the file's bytes from it on any thread.
    /// </summary>
    public virtual ReadOnlySpan<byte> getSaveText() => default;

    /// <summary>Takes over the save that the rest of the stream holds; leaves everything as it is if nothing is left.</summary>
    public virtual void loadFromStream(BytesReadStream stream) { }

    /// <summary>Writes the packed save; nothing while there is none.</summary>
    public virtual void writeToStream(BytesWriteStream stream)
    {
        if (getSaveText() is { IsEmpty: false } text)
            stream.writeByteArr(packText(text));
    }

    public virtual void onPlayerLoaded() { }
    public virtual void onReloadConfig() { }

    // ---- packing ----

    /// <summary>A record as the save file holds it: JSON, compressed and scrambled.</summary>
    public virtual byte[]? onEncryptData<T>(T? data) where T : class => data == null ? null : packText(Json.toSpan(data)).ToArray();

    public virtual T? onDencryptData<T>(byte[] bytes) where T : class => Json.read<T>(unpackText(bytes));

    /// <summary>The same for a save that isn't this run's own: its serial numbers leave the counter alone.</summary>
    public virtual T? readForeign<T>(byte[] bytes) where T : class => Json.readForeign<T>(unpackText(bytes));

    /// <summary>The bytes hold a save that this game can read to its end.</summary>
    public virtual bool canRead(byte[] bytes) => readForeign<PlayerBaseSaveData>(bytes) != null;

    /// <summary>The file's bytes of a text, good until this thread packs the next one.</summary>
    public static ReadOnlySpan<byte> packText(ReadOnlySpan<byte> text)
    {
        Span<byte> bytes = BytesUtils.compress(text);
        Encrypt.signData(bytes, pass);
        return bytes;
    }

    public static byte[] unpackText(byte[] bytes)
    {
        bytes = [.. bytes];
        Encrypt.signData(bytes, pass);
        return BytesUtils.uncompressByteArr(bytes, 0, bytes.Length);
    }

    // ---- for the player ----

    /// <summary>What support needs to know, a line each.</summary>
    public string getPlayerDesInfo()
    {
        PlayerBaseSaveData? data = getData();
        var text = new StringBuilder();
        add("oid", data?.syncData.nativeUser?.openID);
        add("did", GameC.nativeSdk.getDeviceID());
        add("sdid", data?.saveDid);
        add("uuid", data?.saveUuid);
        add("channel", LocalSetting.channel);
        add("os", SystemControl.os);
        if (MainC.mainLogin.getVersionData() is not { } version)
            return text.ToString();
        add("ver", LocalSetting.config.gameVersion);
        add("aVer", version.currentAppVersion);
        add("rVer", version.currentResourceVersion);
        add("sVer", GameC.config.getDBDataVersion());
        return text.ToString();

        void add(string name, object? value) => text.Append(name).Append(':').Append(value).Append('\n');
    }

    /// <summary>Shows the game in another language from now on.</summary>
    public void setLanguage(int languageType)
    {
        int.TryParse(MainC.save.getString(LocalSaveType.LanguageType), out int stored);
        if (languageType == stored)
            return;
        CommonSetting.languageType = languageType;
        GameC.config.refreshConfigForLanguage();
        dispatchNormal(EnumCommonEvent.refreshLanguage);
        MainC.save.setString(LocalSaveType.LanguageType, languageType.ToString());
    }
}
