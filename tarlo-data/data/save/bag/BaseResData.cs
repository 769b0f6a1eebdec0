namespace TarloData;

/// <summary>An amount of something.</summary>
[JsonRecord]
public partial class BaseResData : BaseSaveData
{
    public int resID;
    public SafeInt count;
    /// <summary>One of <see cref="EnumResType"/>.</summary>
    public int resType;
}
