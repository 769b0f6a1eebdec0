/*
 * Builds the record of a failed video: create(int, string) fills a record from the parameterless
 * create with AdvertPoint's fields and the detail.
 */
namespace TarloData;

/// <summary>A video couldn't be shown.</summary>
[BIData(EnumBI.adFail)]
public partial class BIAdFailData
{
    public string userId = "";
    public int adType;
    public string adName = "";
    public string detail = "";

    public static BIAdFailData create(int adType, string detail)
    {
        var data = create();
        (data.userId, data.adType, data.adName) = AdvertPoint.of(adType);
        data.detail = detail;
        return data;
    }
}
