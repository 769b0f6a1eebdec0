using Tarlo.Host;

namespace TarloGame;

/// <summary>Badges that keys light and put out.</summary>
public partial class BoardTestLogic
{
    private static DYAdventureData flags => DYAdventureData.shareData;

    /// <summary>The first key pressed in a frame counts.</summary>
    private (KeyCode key, Action set, ItemRedPoint badge)[] _keys = [];

    public override void onShow()
    {
        base.onShow();
        Ctrl.print("[BoardTest] model 显示 ...");
        flags.addCoin = flags.secondAddCoin = flags.thirdAddCoin = flags.addDiamond = flags.addCurrency = false;
        bind(model.coinRedPoint, static () => flags.addCoin);
        bind(model.secondcoinRedPoint, static () => flags.secondAddCoin);
        bind(model.thirdcoinRedPoint, static () => flags.thirdAddCoin);
        bind(model.diamondRedPoint, static () => flags.addDiamond);
        bind(model.currencyRedPoint, static () => flags.addCurrency);
        _keys =
        [
            (KeyCode.A, static () => flags.addCoin = true, model.coinRedPoint),
            (KeyCode.S, static () => flags.addCoin = false, model.coinRedPoint),
            (KeyCode.D, static () => flags.addDiamond = true, model.diamondRedPoint),
            (KeyCode.F, static () => flags.addDiamond = false, model.diamondRedPoint),
            (KeyCode.G, static () => flags.addCurrency = true, model.currencyRedPoint),
            (KeyCode.H, static () => flags.addCurrency = false, model.currencyRedPoint),
            (KeyCode.Q, static () => flags.secondAddCoin = true, model.secondcoinRedPoint),
            (KeyCode.W, static () => flags.secondAddCoin = false, model.secondcoinRedPoint),
            (KeyCode.E, static () => flags.thirdAddCoin = true, model.thirdcoinRedPoint),
            (KeyCode.R, static () => flags.thirdAddCoin = false, model.thirdcoinRedPoint),
        ];
        model.emailContentLb.onClickLink.set(static context =>
        {
            string link = (string)context.data!;
            Machine.current.openUrl(link);
            Ctrl.errorLog(link);
        });
    }

    private static void bind(ItemRedPoint badge, Func<bool> isLit)
    {
        badge.logic.addRefreshConditionFunc(() => isLit() ? 1 : 0);
        badge.logic.refreshRed();
    }

    public override void onUpdate(int delay)
    {
        base.onUpdate(delay);
        foreach ((KeyCode key, Action set, ItemRedPoint badge) in _keys)
        {
            if (!Machine.current.input.isPressed(key))
                continue;
            set();
            badge.logic.refreshRed();
            return;
        }
    }
}
