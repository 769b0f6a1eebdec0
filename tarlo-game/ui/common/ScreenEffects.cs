using Tarlo.Host;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>Particles over a screen.</summary>
internal static class ScreenEffects
{
    private const int _scale = 10, _longest = 2500, _pool = 0;

    /// <param name="name">As in "effects/skill-row-fire".</param>
    /// <param name="isTurned">Upside down, for what comes from above.</param>
    public static void play(Component screen, string name, float x, float y, bool isTurned = false)
    {
        int id = LoadControl.getResourceIDByName(name);
        AssetPoolControl.loadOne(_pool, id, () =>
        {
            if (AssetPoolControl.getAsset(_pool, id) is not { } effect)
                return;
            // One that has rested lies beneath the pool's hidden object.
            effect.setParent(null);
            effect.scale = new Vector3(_scale, isTurned ? -_scale : _scale, _scale);
            var holder = new NativeHolder { content = new SceneContent(effect), touchable = false };
            holder.setXY(x, y);
            if (!screen.isDisposed)
                screen.addChild(holder);
            TimeDriver.instance.setTimeOut(() =>
            {
                holder.Dispose();
                AssetPoolControl.unloadOne(_pool, id, effect);
            }, _longest);
        });
    }
}
