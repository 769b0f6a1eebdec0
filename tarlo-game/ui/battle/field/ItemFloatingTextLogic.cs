using Battle;

namespace TarloGame;

/// <summary>A number that rises from a card.</summary>
public partial class ItemFloatingTextLogic : IAssetsPoolObject
{
    public string key { get; set; } = "";

    /// <summary>As it was built: its animations leave it turned and faded.</summary>
    public void onUse(AssetsObjectPool pool) => (model.rotation, model.alpha) = (0, 1);

    public void setSpeedUp(float speedRate) => model.hurt.timeScale = model.crit.timeScale = speedRate;

    public void clear() => model.removeFromParent();

    public void destroy() => model.Dispose();
}
