namespace TarloGame;

/// <summary>What stands in for screens that aren't built yet.</summary>
internal static class LaterScreens
{
    public static void tell() => TopTextInfoLogic.show("功能暂未开放");
}
