namespace TarloEngine;

/// <summary>Creates the game's systems, binds them to the player's save and to their events, and drives them. First stage of every event.</summary>
public class LogicSystemControl : BaseSystemEventControl
{
    private static int _frameIndex = -1;

    private readonly SMap<string, IBSystem> _systemDict = new(10);
    private bool _isInit;

    public override void init()
    {
        if (_isInit)
            return;
        base.init();
        _systemDict.clear();
        _isInit = true;
    }

    /// <summary>Brings up every system over the player's save.</summary>
    public void initSystem(Player player)
    {
        PlayerBaseSaveData? data = player.getData();
        foreach (IBSystem system in findSystems())
            registSystem(system, system.getSaveSection(data));
        foreach (IBSystem system in _systemDict)
            SysEventBinder.bind(this, system, system.addSysRegistersIndex);
        foreach (IBSystem system in _systemDict)
            system.onInitSystem();
    }

    public void registSystem(IBSystem system, BaseSaveData? saveData)
    {
        string name = system.GetType().Name;
        if (_systemDict.contains(name))
        {
            Ctrl.errorLog("不可重复注册系统");
            return;
        }
        _systemDict.put(name, system);
        system.init(saveData);
    }

    /// <summary>A new player has come.</summary>
    public void onRegist()
    {
        foreach (IBSystem system in _systemDict)
            system.onRegist();
    }

    /// <summary>The game starts: from now on the systems run in every frame.</summary>
    public void onStartUpdate()
    {
        foreach (IBSystem system in _systemDict)
            system.onStartUpdate();
        _frameIndex = TimeDriver.instance.setFrame(onFrame);
    }

    public void onFrame(int delay)
    {
        if (!_isInit)
            return;
        foreach (IBSystem system in _systemDict)
            system.onUpdate(delay);
    }

    public override void dispose()
    {
        if (!_isInit)
            return;
        base.dispose();
        foreach (IBSystem system in _systemDict)
            system.onDispose();
        _systemDict.clear();
        if (_frameIndex == -1)
            return;
        TimeDriver.instance.clearFrame(_frameIndex);
        _frameIndex = -1;
    }

    private static IBSystem[] findSystems()
    {
        if (AssemblyControl.systemAssembly != null)
            return AssemblyControl.getTargetInterfaceType<IBSystem>(AssemblyControl.systemAssembly)!;
        Ctrl.throwError("找不到system工程");
        return [];
    }
}
