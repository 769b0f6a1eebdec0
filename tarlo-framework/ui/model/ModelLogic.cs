namespace TarloEngine;

/// <summary>What the components of all kinds share, since each derives from a class of the toolkit.</summary>
internal static class ModelLogic
{
    /// <summary>A component keeps its first logic.</summary>
    public static void bind(ref ILogic? bound, ILogic logic)
    {
        if (bound != null && bound != logic)
            Ctrl.errorLog("TODO:暂不支持更换绑定的logic");
        else
            bound = logic;
    }
}
