using Tarlo.Host;

namespace TarloEngine;

/// <summary>Runs one scene at a time and leads from one to the next. Second stage of every system event.</summary>
public class SceneControl : BaseSystemEventControl
{
    private BaseScene? _scene;
    private BaseScene? _loadScene;
    private SceneDefine _loadSceneDefine = null!;
    private bool _isSwitching;
    private int _frameIndex = -1, _fixedFrameIndex = -1;

    public BaseScene? getScene() => _scene;

    public override void init()
    {
        base.init();
        _frameIndex = TimeDriver.instance.setFrame(onFrame);
        _fixedFrameIndex = TimeDriver.instance.setFixedUpdate(onFixedUpdate);
        Machine.current.scene.loaded += onSceneLoaded;
    }

    public override void dispose()
    {
        base.dispose();
        TimeDriver.instance.clearFrame(_frameIndex);
        TimeDriver.instance.clearFixedUpdate(_fixedFrameIndex);
        Machine.current.scene.loaded -= onSceneLoaded;
    }

    public virtual void onReloadConfig() => _scene?.onReloadConfig();

    // ---- from one scene to the next ----

    public virtual void openScene(BaseScene? scene)
    {
        if (scene?.getDefine() is { } define)
            openSceneWithDefine(scene, define);
        else
            Ctrl.print("参数错误，scene或者define为null");
    }

    public virtual void openSceneByDefine(SceneDefine define) => openSceneWithDefine(null, define);

    /// <summary>Leaves the present scene and enters another: the given one, or one that the factory makes.</summary>
    public virtual void openSceneWithDefine(BaseScene? scene, SceneDefine define)
    {
        if (_isSwitching)
        {
            Ctrl.print("客户端连续切换场景" + define.sceneName);
            return;
        }
        if (_scene != null && _scene.getSceneUseName() == define.getSceneUseName())
        {
            Ctrl.print("当前场景已经是" + define.getSceneUseName() + ",无需切换");
            return;
        }
        _loadSceneDefine = define;
        _loadScene = scene;
        _isSwitching = true;
        step(removeNowScene);
    }

    /// <summary>A scene that fails on its way in or out is told, and another can be opened.</summary>
    private void step(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Ctrl.errorLog(e);
            _isSwitching = false;
        }
    }

    public virtual void removeNowScene()
    {
        if (_scene is { } scene && !scene.isPreRemove())
            scene.preRemove();
        onRemoveNowScene();
    }

    /// <summary>May be put off, behind a cover for example.</summary>
    protected virtual void onRemoveNowScene()
    {
        disposeNowScene();
        enterNextScene();
    }

    private void disposeNowScene()
    {
        if (_scene is not { } old)
            return;
        Guard.run(old.dispose);
        if (old.getDefine() is { isClearResource: true } define)
            LoadControl.unloadSet(define.sceneResSet);
        _scene = null;
    }

    private void enterNextScene()
    {
        BaseScene scene = _scene = _loadScene ?? GameC.factory.createScene();
        _loadScene = null;
        scene.construct();
        scene.initDefine(_loadSceneDefine);
        if (_loadSceneDefine.sceneResSet.isEmpty())
            loadScene();
        else
            LoadControl.loadSet(_loadSceneDefine.sceneResSet, loadScene);
    }

    private void loadScene() => Machine.current.scene.loadLater(_scene!.getSceneUseName()!);

    private void onSceneLoaded(string name)
    {
        if (_isSwitching && _scene?.getSceneUseName() == name)
            step(doSceneLoaded);
    }

    protected virtual void doSceneLoaded()
    {
        _scene!.onSceneLoad();
        _scene.init();
        onEnterScene();
    }

    protected virtual void onEnterScene() => enterSceneOver();

    protected virtual void enterSceneOver() => _isSwitching = false;

    // ---- its steps ----

    private void onFrame(int delay)
    {
        if (_scene is { } scene && scene.isInit())
            scene.onFrame(delay);
    }

    private void onFixedUpdate()
    {
        if (_scene is { } scene && scene.isInit())
            scene.onFixedUpdate();
    }
}
