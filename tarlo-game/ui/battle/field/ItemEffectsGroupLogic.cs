using Battle;

namespace TarloGame;

/// <summary>Particles over the field.</summary>
public partial class ItemEffectsGroupLogic
{
    /// <summary>A pool for each effect, from its first use on.</summary>
    public readonly EffectPoolContainer poolEffectContainer = new();
    private readonly IntList _loaded = new();

    /// <param name="isTurned">Upside down, for what comes from above.</param>
    public void playEffect(string name, ItemUnitLogic card, bool isTurned = false)
    {
        if (poolEffectContainer.hasPool(name))
        {
            play();
            return;
        }
        int id = LoadControl.getResourceIDByName(name);
        _loaded.add(id);
        LoadControl.loadOne(id, () =>
        {
            if (IsDisposed())
                return;
            if (!poolEffectContainer.hasPool(name))
                poolEffectContainer.registEffectPool(name, id);
            play();
        });

        void play() => poolEffectContainer.playEffect(name)?.initGraph(model, isTurned ? EnumEffectFlipType.verticalFlip : EnumEffectFlipType.none, card.model.x, card.model.y);
    }

    public override void onDispose()
    {
        poolEffectContainer.dispose();
        LoadControl.unloadList(_loaded);
        base.onDispose();
    }
}
