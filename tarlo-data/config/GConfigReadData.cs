namespace TarloData;

/// <summary>The tables of this game. Their fields and operations are generated from the row classes.</summary>
public partial class GConfigReadData : ConfigReadData
{
    public override bool checkConfigVersion(int version) => version == GCodeCheckRecord.configVersion;
}
