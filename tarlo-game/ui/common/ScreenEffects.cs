using Tarlo.Host;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>Particles over a screen.</summary>
internal static class ScreenEffects
{
    private const int _scale = 10, _pool = 0, _longestFeast = 6000;

    private static readonly string[] _feasts = ["promotion", "promotion-ss", "promotion-sss"], _feastSounds = ["ui_promote", "ui_promote_ss", "ui_promote_sss"];

    /// <summary>A sprite of S or more has come: the rarer, the greater.</summary>
    public static void celebrate(Component screen, int rare, UIObject at)
    {
        GameC.fgui.playCommonSound(_feastSounds[rare - GRareType.S], 1);
        play(screen, "effects/" + _feasts[rare - GRareType.S], at, _longestFeast);
    }

    /// <param name="name">As in "effects/skill-row-fire".</param>
    /// <param name="at">One of the screen's own things; they come from its middle.</param>
    /// <param name="longest">The milliseconds after which it has surely ended.</param>
    public static void play(Component screen, string name, UIObject at, int longest = 2500)
    {
        int id = LoadControl.getResourceIDByName(name);
        AssetPoolControl.loadOne(_pool, id, () =>
        {
            if (AssetPoolControl.getAsset(_pool, id) is not { } effect)
                return;
            // One that has rested lies beneath the pool's hidden object.
            effect.setParent(null);
            effect.scale = new Vector3(_scale, _scale, _scale);
            var holder = new NativeHolder { content = new SceneContent(effect), touchable = false };
            holder.setXY(at.x + at.width / 2, at.y + at.height / 2);
            if (!screen.isDisposed)
                screen.addChild(holder);
            TimeDriver.instance.setTimeOut(() =>
            {
                holder.Dispose();
                AssetPoolControl.unloadOne(_pool, id, effect);
            }, longest);
        });
    }
}
