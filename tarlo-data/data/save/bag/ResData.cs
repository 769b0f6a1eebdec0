/*
 * A resource amount, kept by id in the bag's resDict.
 */
namespace TarloData;

[JsonRecord]
public partial class ResData : BaseResData
{
    /// <summary>
    /// Declaring the other constructor removes the implicit empty one, hence this.
    /// </summary>
    public ResData() { }

    public ResData(SafeInt resID, SafeInt count, SafeInt resType)
    {
        this.resID = resID;
        this.count = count;
        this.resType = resType;
    }
}
