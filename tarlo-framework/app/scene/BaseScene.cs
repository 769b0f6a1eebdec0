namespace TarloEngine;

/// <summary>A scene that <see cref="SceneControl"/> runs: it hands every step of its life to its logics.</summary>
public class BaseScene : BaseEventScene
{
    private const int _second = 1000;

    private readonly IntObjectMap<BaseSceneLogic> _logicDict = new();
    private SceneDefine? _sceneDefine;
    private bool _inited, _preRemoved, _pause;
    private int _secondTimeTick;

    // ---- what it holds ----

    /// <summary>Adds a logic and answers its number.</summary>
    public int addLogic<L>() where L : BaseSceneLogic, new()
    {
        var logic = new L();
        logic.setScene(this);
        _logicDict.put(logic.serialID, logic);
        return logic.serialID;
    }

    public void removeLogic(int serialID)
    {
        BaseSceneLogic? logic = _logicDict.remove(serialID);
        if (logic == null)
        {
            Ctrl.errorLog("[BaseScene.removeLogic] 不该找不到 指定 serialID 的 logic : " + serialID);
            return;
        }
        if (!_preRemoved && logic.enabled)
            logic.preRemove();
        logic.dispose();
    }

    /// <summary>Here a scene adds its logics.</summary>
    public virtual void registLogics() { }

    public virtual void initDefine(SceneDefine define) => _sceneDefine = define;
    public virtual SceneDefine? getDefine() => _sceneDefine;
    public virtual string? getSceneName() => _sceneDefine?.sceneName;
    public virtual string? getSceneUseName() => _sceneDefine?.getSceneUseName();

    public bool isInit() => _inited;
    public bool isPreRemove() => _preRemoved;
    public bool isPause() => _pause;

    /// <summary>A paused scene gets neither frames nor fixed steps.</summary>
    public void pause(bool value) => _pause = value;

    public long getTimeMillis() => DateControl.getTimeMillis();

    // ---- its life ----

    public override void construct()
    {
        base.construct();
        registLogics();
        foreach (BaseSceneLogic logic in _logicDict)
            logic.construct();
    }

    public virtual void onSceneLoad() => each(static logic => logic.onSceneLoad());

    public override void init()
    {
        _inited = true;
        each(static logic => logic.init());
    }

    public virtual void preRemove()
    {
        if (_preRemoved)
            return;
        _preRemoved = true;
        each(static logic => logic.preRemove());
    }

    /// <summary>Ends the enabled logics. The others only stop listening, and are enabled for the next time.</summary>
    public override void dispose()
    {
        unbind();
        foreach (BaseSceneLogic logic in _logicDict)
            logic.leave();
        _inited = false;
    }

    public virtual void onReloadConfig() { }

    // ---- its steps ----

    public override void onFrame(int delay)
    {
        if (!_pause)
            doFrame(delay);
    }

    public virtual void doFrame(int delay)
    {
        _secondTimeTick += delay;
        if (_secondTimeTick > _second)
        {
            _secondTimeTick = 0;
            onSecond();
        }
        foreach (BaseSceneLogic logic in _logicDict)
        {
            if (!logic.enabled)
                continue;
            Guard.run(static (logic, delay) => logic.onFrame(delay), logic, delay);
        }
    }

    public virtual void onSecond() => eachGuarded(static logic => logic.onSecond());

    public virtual void onFixedUpdate()
    {
        if (!_pause)
            eachGuarded(static logic => logic.onFixedUpdate());
    }

    private void each(Action<BaseSceneLogic> step)
    {
        foreach (BaseSceneLogic logic in _logicDict)
            if (logic.enabled)
                step(logic);
    }

    /// <summary>One logic's failure costs the others nothing.</summary>
    private void eachGuarded(Action<BaseSceneLogic> step)
    {
        foreach (BaseSceneLogic logic in _logicDict)
        {
            if (!logic.enabled)
                continue;
            Guard.run(step, logic);
        }
    }
}
