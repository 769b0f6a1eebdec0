namespace TarloGame;

public class GConfigControl : ConfigControl
{
    public override void preInit()
    {
        ResourceNames.find = LoadControl.getResourceIDByName;
        base.preInit();
    }

    public override int getDBDataVersion() => PlayerData.VERSION;
}
