namespace TarloGame;

/// <summary>Particles over the field.</summary>
public partial class ItemEffectsGroupLogic
{
    /// <param name="isTurned">Upside down, for what comes from above.</param>
    public void playEffect(string name, ItemUnitLogic card, bool isTurned = false) => ScreenEffects.play(model, name, card.model.x, card.model.y, isTurned);
}
