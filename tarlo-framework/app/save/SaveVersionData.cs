namespace TarloEngine;

/// <summary>The versions that wrote a save.</summary>
[Data(284)]
public partial class SaveVersionData : BaseData
{
    public int cVersion;
    public int gVersion;
}
