using Tarlo.Host;
using Tarlo.Native;
using Tarlo.Toolkit;

namespace Battle;

/// <summary>Places effects and moving things in a battle's scene: behind the units, in front of them, or among them.</summary>
public sealed class BattleField : SceneComponent
{
    private const int _bool = 1, _integer = 2, _trigger = 3, _float = 4;

    private static long _serialId = 1;

    public SceneObject? backEffect, preEffect, animHolder;

    /// <param name="duration">In seconds; 0 stays.</param>
    /// <returns>Its handle.</returns>
    public long addEffect(string path, float duration, Vector3 pos, Vector3 angle, bool isBack) =>
        place(path, (int)(duration * 1000), pos, angle, isBack ? backEffect : preEffect, effect =>
        {
            foreach (ParticleSystem particles in effect.getAll<ParticleSystem>())
                particles.sortingLayer = isBack ? "backEffect" : "preEffect";
        });

    /// <summary>Places a thing and sets one parameter of its animator.</summary>
    /// <param name="duration">In milliseconds; 0 stays.</param>
    /// <param name="animType">1 sets the bool, 2 the integer, 3 the trigger, 4 the float.</param>
    /// <returns>Its handle.</returns>
    public long playAnim(string path, float duration, Vector3 pos, Vector3 angle, string animName, int animType, bool boolValue, int intValue, float floatValue) =>
        place(path, (int)duration, pos, angle, animHolder, thing =>
        {
            Animator animator = thing.get<Animator>() ?? thing.add<Animator>();
            switch (animType)
            {
                case _bool:
                    animator.setBool(animName, boolValue);
                    break;
                case _integer:
                    animator.setInteger(animName, intValue);
                    break;
                case _trigger:
                    animator.setTrigger(animName);
                    break;
                case _float:
                    animator.setFloat(animName, floatValue);
                    break;
            }
        });

    private static long place(string path, int milliseconds, Vector3 pos, Vector3 angle, SceneObject? holder, Action<SceneObject> prepare)
    {
        int id = LoadControl.getResourceIDByName(path);
        LoadControl.loadOne(id, () =>
        {
            if (LoadControl.getAsset(id) is not { } thing)
                return;
            (thing.position, thing.rotation) = (pos, angle);
            thing.setParent(holder);
            prepare(thing);
            if (milliseconds > 0)
                thing.destroy(milliseconds);
        });
        return _serialId++;
    }
}
