/*
 * Ties the save hooks of Player to one static PlayerData, so all GPlayer instances share the same
 * save.
 */
namespace TarloData;

/// <summary>Holder of this game's save.</summary>
public class GPlayer : Player
{
    /// <summary>The whole save; there from the login on.</summary>
    public static PlayerData data = null!;

    public override PlayerBaseSaveData? getData() => data;

    /// <summary>
    /// The cast accepts null, but throws for save data that is not a PlayerData.
    /// </summary>
    public override void setData(PlayerBaseSaveData? data) => GPlayer.data = (PlayerData)data!;

    public override void initNewPlayer() => data = new PlayerData();

    public override object getArchiveInfo() => new GArchiveInfo
    {
        times = data.user.cloudSave.saveRestoreTimes,
        lastSaveUploadTime = data.user.timeData.curServerTime,
    };

    /// <summary>
    /// Gives an empty span while no save exists, instead of serialising null.
    /// </summary>
    public override ReadOnlySpan<byte> getSaveText() => data == null ? default : Json.toSpan(data);

    public override bool canRead(byte[] bytes) => readForeign<PlayerData>(bytes) != null;

    /// <summary>
    /// An empty stream leaves the present save in place.
    /// </summary>
    public override void loadFromStream(BytesReadStream stream)
    {
        if (stream.bytesAvailable() > 0)
            data = onDencryptData<PlayerData>(stream.readByteArr(stream.bytesAvailable()))!;
    }
}
