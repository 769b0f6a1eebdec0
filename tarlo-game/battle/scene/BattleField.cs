using Tarlo.Host;

namespace Battle;

/// <summary>Places effects and moving things in a battle's scene: behind the units, in front of them, or among them.</summary>
public sealed class BattleField : SceneComponent
{
    private static long _serialId = 1;

    public SceneObject? backEffect, preEffect, animHolder;

    /// <param name="duration">In seconds; 0 stays.</param>
    /// <returns>Its handle.</returns>
    public long addEffect(string path, float duration, Vector3 pos, Vector3 angle, bool isBack) =>
        place(path, (int)(duration * 1000), pos, angle, isBack ? backEffect : preEffect);

    /// <param name="duration">In milliseconds; 0 stays.</param>
    /// <returns>Its handle.</returns>
    public long playAnim(string path, float duration, Vector3 pos, Vector3 angle) => place(path, (int)duration, pos, angle, animHolder);

    private static long place(string path, int milliseconds, Vector3 pos, Vector3 angle, SceneObject? holder)
    {
        int id = LoadControl.getResourceIDByName(path);
        LoadControl.loadOne(id, () =>
        {
            if (LoadControl.getAsset(id) is not { } thing)
                return;
            (thing.position, thing.rotation) = (pos, angle);
            thing.setParent(holder);
            if (milliseconds > 0)
                thing.destroy(milliseconds);
        });
        return _serialId++;
    }
}
