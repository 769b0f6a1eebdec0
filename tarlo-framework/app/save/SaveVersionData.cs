namespace TarloEngine;

/// <summary>The versions that wrote a save.</summary>
[Data(BaseDataType.SaveVersion)]
public partial class SaveVersionData : BaseData
{
    public int cVersion;
    public int gVersion;
}
