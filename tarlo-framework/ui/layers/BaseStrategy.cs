using Tarlo.Toolkit;

namespace TarloEngine;

public interface IStrategy
{
    /// <summary>False refuses the view.</summary>
    bool onBeforeAdd(BaseLogic logic);
    void onAfterAdd(BaseLogic logic);
    void onBeforeRemove(BaseLogic logic);
    void onAfterRemove(BaseLogic logic);
    void forEach(Action<BaseLogic> func);
}

/// <summary>What a layer does with its views.</summary>
public class BaseStrategy(Component root) : IStrategy
{
    /// <summary>The layer.</summary>
    public readonly Component root = root;

    public virtual bool onBeforeAdd(BaseLogic logic) => true;
    public virtual void onAfterAdd(BaseLogic logic) { }
    public virtual void onBeforeRemove(BaseLogic logic) { }
    public virtual void onAfterRemove(BaseLogic logic) { }

    public void forEach(Action<BaseLogic> func)
    {
        foreach (UIObject child in root.children.ToArray())
            if (child is BaseModel { logic: BaseLogic logic })
                func(logic);
    }
}

public sealed class LayerStrategy(Component root) : BaseStrategy(root)
{
    public override bool onBeforeAdd(BaseLogic logic)
    {
        logic.config.isCenter = true;
        return true;
    }
}

/// <summary>A board lies in the middle over the mask, and goes with the back key.</summary>
public sealed class BoardStrategy(Component root) : BaseStrategy(root)
{
    public override bool onBeforeAdd(BaseLogic logic)
    {
        logic.config.isHaveMask = true;
        logic.config.isBackDispose = true;
        logic.config.isNotFullScreen = true;
        logic.config.isCenter = true;
        return true;
    }
}

public sealed class TipsStrategy(Component root) : BaseStrategy(root)
{
    public override bool onBeforeAdd(BaseLogic logic)
    {
        logic.config.isBackDispose = true;
        logic.config.isNotFullScreen = true;
        logic.config.isCenter = true;
        return true;
    }
}
