/*
 * Marks loading as done on the first entry, and only logs an error when it is entered again.
 */
namespace TarloGame;

/// <summary>Gets the screen ready, once.</summary>
public sealed class BattleCenterLoadStateObj(BaseBattleModelObj? modelObj) : BaseBattleCenterStateObj(modelObj)
{
    public bool isLoadFinish { get; private set; }

    public override void doEnter()
    {
        base.doEnter();
        if (isLoadFinish)
            Ctrl.errorLog("[不该进入加载状态]");
        isLoadFinish = true;
    }
}
