/*
 * Builds the record of a starting video, with user, offer type and offer name all taken from
 * AdvertPoint.of.
 */
namespace TarloData;

/// <summary>A video starts.</summary>
[BIData(EnumBI.adStart)]
public partial class BIAdStartData
{
    public string userId = "";
    public int adType;
    public string adName = "";

    public static BIAdStartData create(int adType)
    {
        var data = create();
        (data.userId, data.adType, data.adName) = AdvertPoint.of(adType);
        return data;
    }
}
