namespace TarloGame;

/// <summary>The tower's next floor: its monsters, its rewards, and the way in.</summary>
public partial class BoardSpaceTowerPlaceDetailLogic
{
    /// <summary>A floor that is further ahead than so many levels is hardly won.</summary>
    private const int _harmlessLead = 1;

    private static ResData cost => new(EnumResId.energy, GConstant.towerPowerCost, EnumResType.none);

    private static int floor => GPlayer.data.adventure.towerLayer;

    public override void onShow()
    {
        base.onShow();
        model.iconLoader.url = GConstant.towerShowUrl;
        model.powerLb.text = "-" + GConstant.towerPowerCost;
        markCost();
        model.descLb.text = GConstant.towerDescribe;
        model.closeBtn.setClick(_ => dispose());
        model.goBtn.setClick(_ => onGo());
        model.explainBtn.setClick(_ => BoardExplainLogic.open(EnumExplainType.tower));
        refreshUI();
    }

    /// <param name="best">The level of the player's best sprite.</param>
    internal static bool isFarAhead(GTowerConfig row, out int best)
    {
        best = GPlayer.data.sprite.spriteData.Select(static sprite => sprite.level.v).DefaultIfEmpty().Max();
        return row.spriteLevel > best + _harmlessLead;
    }

    private void refreshUI()
    {
        model.nameLb.setVar("num", floor.ToString()).flushVars();
        if (floor > AdventureSystemUtilsTowerMode.getMaxTowerLayer() || GTowerConfig.getG(floor) is not { } row)
        {
            model.floor.selectedPage = "none";
            return;
        }
        model.roomNumLb.setVar("num", row.roomNum.ToString()).flushVars();
        model.monsterLevelLb.setVar("num", row.spriteLevel.ToString()).flushVars();
        model.bestLb.visible = isFarAhead(row, out int best);
        model.bestLb.setVar("num", best.ToString()).flushVars();
        model.teamLb.setVar("num", AdventureSystemUtilsTowerMode.getKinds(row).ToString()).flushVars();
        model.rewardTitle.text = row.maxAreaLevel > 0 ? $"通过后各区域能升到{row.maxAreaLevel}级，并获得" : "通过后获得";
        SList<RewardData> rewards = getRewards(floor);
        model.rewardList.itemRenderer = (index, cell) => ((ItemCommonRes)cell).logic.setInfo(rewards[index], EnumItemCommonResShowType.tower);
        model.rewardList.numItems = rewards.size();
    }

    /// <summary>What a floor brings, in the order in which rewards lie in lists.</summary>
    internal static SList<RewardData> getRewards(int floor)
    {
        var rewards = new SList<RewardData>();
        foreach (int[] reward in GTowerConfig.getG(floor)?.rewardArr ?? [])
            rewards.add(new RewardData { rewardType = reward[0], resID = reward[1], count = reward[2] });
        AdventureSystemUtilsNormalMode.sortAdventureRoomReward(rewards);
        return rewards;
    }

    /// <summary>A video may have brought some.</summary>
    [BindSysEvent]
    private void onEnergy(EventGetMoreEnergyByAdData evt) => markCost();

    [BindSysEvent]
    private void onRecovery(EventUpdateEnergyData evt) => markCost();

    private void markCost()
    {
        Costs.mark(model.powerLb, cost);
        Costs.mark(model.goBtn, cost);
    }

    private void onGo()
    {
        if (floor > AdventureSystemUtilsTowerMode.getMaxTowerLayer())
            TopTextInfoLogic.refuse("暂未开启");
        else if (GTowerConfigEx.spriteCountLimitSMap.contains(floor))
            BoardMessageBoxLogic.show("如果想要进行挑战，你需要准备至少" + GTowerConfigEx.spriteCountLimitSMap.get(floor) + "个经过培养的精灵才能应对，是否继续？", "", "", "", enterTowerBattle, static () => { });
        else
            enterTowerBattle();
    }

    private void enterTowerBattle()
    {
        int kinds = GPlayer.data.sprite.spriteData.Select(sprite => sprite.spriteCfgId).Distinct().Count();
        if (kinds < AdventureSystemUtilsTowerMode.getKinds(GTowerConfig.getG(floor)!))
        {
            TopTextInfoLogic.refuse("精灵种类不足，无法进行探索");
            return;
        }
        if (!ResUtils.isResDataEnough(cost))
        {
            UIAdUtils.askForEnergy();
            return;
        }
        EventUseResData.create(cost).dispatch();
        EventInitTowerBattleData.create().dispatch();
        dispose(-1);
    }
}
