/*
 * Builds the record of a finished video; the offer's name is empty if adType has no row in
 * GAdvertTypeConfig.
 */
namespace TarloData;

/// <summary>A video was watched to its end.</summary>
[BIData(EnumBI.adFinish)]
public partial class BIAdFinishData
{
    public string userId = "";
    public int adType;
    public string adName = "";

    public static BIAdFinishData create(int adType)
    {
        var data = create();
        (data.userId, data.adType, data.adName) = AdvertPoint.of(adType);
        return data;
    }
}
