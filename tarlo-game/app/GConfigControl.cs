namespace TarloGame;

public class GConfigControl : ConfigControl
{
    public override void preInit()
    {
        ResourceNames.find = LoadControl.getResourceIDByName;
        base.preInit();
    }

    /// <summary>Raised whenever older saves need an upgrade step.</summary>
    public override int getDBDataVersion() => 6;
}
