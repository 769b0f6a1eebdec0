namespace TarloEngine;

/// <summary>How a view wants to be treated. The layer's strategy sets some of it before loading, a logic may in its onShow.</summary>
public sealed class LogicConfig
{
    public bool isTypeOnlyOne;
    public bool isGlobalOnlyOne;

    /// <summary>Build the component asynchronously. Nothing sets it; it is then built at once.</summary>
    public bool isAsyncCreator;

    /// <summary>The modal mask lies beneath the view.</summary>
    public bool isHaveMask;

    /// <summary>The back key and a tap on the mask close the view.</summary>
    public bool isBackDispose;

    /// <summary>Not stretched over the screen.</summary>
    public bool isNotFullScreen;

    public bool isCenter;
}
