using Battle;

namespace TarloGame;

/// <summary>A number that rises from a card.</summary>
public partial class ItemFloatingTextLogic : IAssetsPoolObject
{
    public string key { get; set; } = "";

    public void initGraph(float x, float y) => model.setXY(x, y);

    /// <summary>As it was built, at the battle's present speed.</summary>
    public void onUse(AssetsObjectPool pool)
    {
        model.alpha = 1;
        GFGUIUtils.transitionAddBattleSpeedUp(model.hurt, model.crit);
    }

    public void setSpeedUp(float speedRate) { }

    public void clear() => model.removeFromParent();

    public void destroy() => model.Dispose();
}
