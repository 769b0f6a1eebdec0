namespace TarloGame;

/// <summary>The states of the battle screen. What is expected first in each is told by the room that is entered.</summary>
public static class EnumBattleCenterState
{
    public const int load = 0;

    /// <summary>A quiet room: the team waits until the player goes on.</summary>
    public const int init = 1;
    public const int battle = 2;
    public const int blessing = 4;

    /// <summary>A room is over: what it brought, and the way on.</summary>
    public const int end = 5;
}

/// <summary>The screen's states, with what each mode does in them.</summary>
public sealed class UIBattleCenterStateHelper : ASingleStateHelper<UIBattleCenterLogic>
{
    public UIBattleCenterStateHelper(UIBattleCenterLogic screen, int mode) : base(screen)
    {
        switch (mode)
        {
            case EnumBattleModeType.normal or EnumBattleModeType.guide:
                initNormalModel();
                break;
            case EnumBattleModeType.tower:
                initTowerModel();
                break;
            case EnumBattleModeType.pvp:
                initPvpModel();
                break;
        }
    }

    private void initNormalModel()
    {
        addStateObject(EnumBattleCenterState.load, new BattleCenterLoadStateObj(new NormalModeLoadStateObj()));
        addStateObject(EnumBattleCenterState.init, new BattleCenterInitStateObj(new NormalModeInitStateObj()));
        addStateObject(EnumBattleCenterState.battle, new BattleCenterBattleStateObj(new NormalModeBattleStateObj()));
        addStateObject(EnumBattleCenterState.end, new BattleCenterEndStateObj(new NormalModeEndStateObj()));
        addStateObject(EnumBattleCenterState.blessing, new BattleCenterBlessingStateObj(null));
    }

    private void initTowerModel()
    {
        addStateObject(EnumBattleCenterState.load, new BattleCenterLoadStateObj(new TowerModeLoadStateObj()));
        addStateObject(EnumBattleCenterState.init, new BattleCenterInitStateObj(new TowerModeInitStateObj()));
        addStateObject(EnumBattleCenterState.battle, new BattleCenterBattleStateObj(new TowerModeBattleStateObj()));
        addStateObject(EnumBattleCenterState.end, new BattleCenterEndStateObj(new TowerModeEndStateObj()));
    }

    private void initPvpModel()
    {
        addStateObject(EnumBattleCenterState.load, new BattleCenterLoadStateObj(new PvpModeLoadStateObj()));
        addStateObject(EnumBattleCenterState.battle, new BattleCenterBattleStateObj(new PvpModeBattleStateObj()));
        addStateObject(EnumBattleCenterState.end, new BattleCenterEndStateObj(new PvpModeEndStateObj()));
    }
}
