using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>A sprite has become rarer. Its sign climbs to S, and whoever is luckier sees it tremble and break once or twice more. A tap goes on to the result.</summary>
public partial class PromotionMomentLogic
{
    /// <summary>How long the result is left to be looked at, from S on.</summary>
    private static readonly int[] _restTimes = [1300, 2200, 4200];

    private int _rare, _timer;
    private Action? _over;

    /// <summary>Plays it over a whole screen.</summary>
    /// <param name="before">The rarity that the sprite had.</param>
    public static void play(Component screen, SpriteData sprite, GSpriteInfoConfig species, int before, Action over)
    {
        PromotionMoment moment = PromotionMoment.create("none")!;
        screen.addChild(moment);
        moment.logic.begin(sprite, species, before, over);
    }

    private void begin(SpriteData sprite, GSpriteInfoConfig species, int before, Action over)
    {
        (_rare, _over) = (sprite.rare, over);
        model.bodyLoader.url = species.bodyUrl;
        model.resultLb.text = species.name + "晋升为" + GRareTypeConfig.getG(_rare)!.name + "级！";
        // Each has to be there at its moment.
        model.keepReady([.. Enumerable.Range(before, _rare - before + 1).Select(getSign), .. Enumerable.Range(GRareType.S, _rare - GRareType.S + 1).Select(getRays)]);
        showSign(before);
        model.begin.play(() =>
        {
            model.setClick(_ => goToResult());
            climb(before + 1);
        });
    }

    private void goToResult()
    {
        foreach (Transition way in (ReadOnlySpan<Transition>)[model.climb, model.burst, model.tremble])
            way.stop();
        reach(_rare);
    }

    private static string getSign(int rare) => "ui://Common/sign-" + ItemSpriteLogic.rarityNames[rare];

    private static string getRays(int rare) => "ui://Common/rays-" + ItemSpriteLogic.rarityNames[rare];

    private void showSign(int rare) => model.sign.url = getSign(rare);

    private void climb(int rare)
    {
        if (rare >= GRareType.S)
        {
            reach(GRareType.S);
            return;
        }
        showSign(rare);
        GameC.fgui.playCommonSound("ui_rise" + (rare - GRareType.D), 1);
        model.climb.play(() => climb(rare + 1));
    }

    private void reach(int rare)
    {
        showSign(rare);
        model.rays.url = model.rays2.url = getRays(rare);
        ScreenEffects.celebrate(model, rare, model.effects);
        model.turn.play(null, -1);
        if (rare < _rare)
        {
            model.burst.play(() => tremble(rare + 1));
            return;
        }
        model.setClick(null);
        model.burst.play(rest);
    }

    private void tremble(int next)
    {
        GameC.fgui.playCommonSound("ui_tremble", 1);
        model.tremble.play(() => reach(next));
    }

    /// <summary>The result stays for a while; a tap ends it.</summary>
    private void rest()
    {
        model.banner.url = GRareTypeConfig.getG(_rare)!.eggOpenTip;
        model.rest.play();
        if (_rare > GRareType.S)
            model.shine.play(null, -1);
        _timer = TimeDriver.instance.setTimeOut(end, _restTimes[_rare - GRareType.S]);
        model.setClick(_ => end());
    }

    private void end()
    {
        stopTimer();
        model.setClick(null);
        model.end.play(() =>
        {
            model.Dispose();
            _over?.Invoke();
        });
    }

    public override void onDispose()
    {
        base.onDispose();
        stopTimer();
    }

    private void stopTimer()
    {
        if (_timer > 0)
            TimeDriver.instance.clearTimeOut(_timer);
        _timer = 0;
    }
}
