using Battle;

namespace TarloGame;

public partial class BoardAdventurePlaceDetailData
{
    public int placeId;
}

/// <summary>The last step before a run: the place, its cost and the team.</summary>
public partial class BoardAdventurePlaceDetailLogic
{
    private const int maxConfigSpriteNum = 3;

    /// <summary>The plate under the opponents' heads: its word and rounded ends, and what each head adds.</summary>
    private const int _plateEnds = 86, _headWidth = 54;

    /// <summary>The size of the place that is shown.</summary>
    internal int shownSize { get; private set; }

    private GAdventurePlaceConfig _place = null!;
    private GAdventurePlaceSizeConfig _size = null!;

    private static SDAdventureData adventure => GPlayer.data.adventure;

    private static SList<long> team => adventure.curAreaBattleData.adventureSpriteSerialIdList;

    public override void onShow()
    {
        base.onShow();
        model.closeBtn.setClick(_ => dispose());
        AdventureSystemUtils.initAdventureSpriteData();
        if (GAdventurePlaceConfig.getG(showData.placeId) is not { } place || adventure.placeData.get(showData.placeId) is not { } adventurePlaceData
            || adventure.areaData.get(place.area) is not { } area)
            return;
        _place = place;
        shownSize = adventurePlaceData.placeSize;
        _size = GAdventurePlaceSizeConfig.getG(adventurePlaceData.placeSize)!;
        model.titleBgLoader.url = GAdventureAreaConfig.getG(place.area)!.headlineUrl;
        model.nameLb.text = place.name + "（" + PlaceSizes.nameOf(adventurePlaceData.placeSize) + "型）";
        model.iconLoader.url = place.icon;
        model.descLb.text = place.desc;
        model.roomNumLb.setVar("num", _size.roomNum.ToString()).flushVars();
        model.monsterLevelLb.setVar("num", area.level.ToString()).flushVars();
        model.powerLb.text = "-" + _size.power;
        model.enhanceLb.text = "这些精灵攻击和生命+" + CommonUtils.toPercent(GConstant.advEnhanceRate) + "，\n灰的没带，得不到它的祝福";
        showEnemies();
        markCost();
        model.goBtn.setClick(_ => go());
        model.superAdventureBtn.onChanged.set(_ => offerSuperAdventure(adventurePlaceData));
        model.superAdventureBtn.selected = adventurePlaceData.isSuperAdventure;
        model.hardBtn.logic.setInfo(adventurePlaceData.placeId, adventurePlaceData.hard, area.level, EnumAdventureHardOpenType.adventurePlace);
        model.hardBtn.greyed = AdventureSystemUtils.getHardLevel(area.level) < 1;
        model.hardBtn.setClick(_ => chooseHard(area.level));
        refreshTeam();
    }

    /// <summary>Who waits here. Whom the areas' boards still hide stays a riddle here, too.</summary>
    private void showEnemies()
    {
        // Chests may hide the region's own monster anywhere.
        int[] kinds = [.. _place.spriteId.Append(GAdventureAreaConfig.getG(_place.area)!.chestMonsterId).Distinct()];
        model.enemyList.itemRenderer = (index, cell) =>
        {
            var enemy = (ItemEnemyHead)cell;
            GSpriteInfoConfig kind = GSpriteInfoConfig.getG(kinds[index])!;
            // Some have come over from another area.
            bool isFound = new[] { _place.area, kind.likeElement }.Any(id => AdventureSystemUtils.getAdventureAreaData(id) is { } area && ItemAdventureSpriteLogic.isFound(area, kinds[index]));
            enemy.stateController.selectedPage = isFound ? "discovered" : "hidden";
            enemy.head.picture.iconLoader.url = isFound ? kind.headUrl : "";
            TipsWordLogic.explain(cell, () => isFound ? kind.name + "，" + GElementTypeConfig.getG(kind.likeElement)!.describe : "还未发现这只精灵");
        };
        model.enemyList.numItems = kinds.Length;
        model.enemyPlate.width = _plateEnds + kinds.Length * _headWidth;
    }

    private void refreshTeam()
    {
        if (_place == null)
            return;
        model.spriteList.itemRenderer = (index, cell) =>
        {
            ItemSpriteLogic card = ((ItemSprite)cell).logic;
            card.onItemRender(index, team, EnumSpriteShowType.adventure);
            card.setRowInfo();
            cell.setClick(_ => choose(card.spriteSerialId));
        };
        model.spriteList.numItems = maxConfigSpriteNum;
        model.rowTip.text = team.isEmpty() ? "点空位，选精灵上阵" : "点卡片右上的圆牌，换前排、中排或后排";
        var elements = new HashSet<int>();
        foreach (long id in team)
            if (SpriteSystemUtils.getSpriteDataBySerialId(id) is { } sprite)
                elements.Add(GSpriteInfoConfig.getG(sprite.spriteCfgId)!.likeElement);
        model.eleList.itemRenderer = (index, cell) =>
        {
            int element = (int)_place.blessingWeight[index][0];
            GElementTypeConfig row = GElementTypeConfig.getG(element)!;
            ((ItemSpriteEle)cell).eleLoader.url = row.iconUrl;
            TipsWordLogic.explain(cell, () => row.describe + "精灵在这里攻击和生命+" + CommonUtils.toPercent(GConstant.advEnhanceRate) + (elements.Contains(element) ? "" : "，队伍里还没有"));
            cell.greyed = !elements.Contains(element);
        };
        model.eleList.numItems = _place.blessingWeight.Length;
    }

    private static void choose(long spriteSerialId)
    {
        var data = new BoardAdventureSpriteSelectData { spriteSerialId = spriteSerialId, battleMode = EnumBattleModeType.normal };
        foreach (long id in team)
            if (id != spriteSerialId)
                data.excludeSpriteSerialIdList.add(id);
        BoardAdventureSpriteSelectLogic.show(data, null);
    }

    private void chooseHard(int areaLevel)
    {
        if (AdventureSystemUtils.getHardLevel(areaLevel) > 0)
            BoardAdventureHardLogic.show(new BoardAdventureHardData { placeId = showData.placeId, areaLevel = areaLevel, openType = EnumAdventureHardOpenType.adventureHard }, null);
        else
            BoardAdventureHardLogic.tellLocked(GConstant.challengeOpenLevelArr[0]);
    }

    [BindSysEvent]
    private void onHard(EventAdventureHardData evt)
    {
        if (adventure.placeData.get(showData.placeId) is { } adventurePlaceData)
            model.hardBtn.stateController.selectedIndex = adventurePlaceData.hard;
    }

    // ---- super adventure ----

    /// <summary>A video doubles the place's rewards, once: a second one would gain nothing.</summary>
    private void offerSuperAdventure(AdventurePlaceData adventurePlaceData)
    {
        model.superAdventureBtn.selected = adventurePlaceData.isSuperAdventure;
        if (adventurePlaceData.isSuperAdventure)
            TopTextInfoLogic.refuse("本次冒险的奖励已翻倍");
        else if (GameC.ad.haveTimes(GAdvertType.SuperAdventure) < 1)
            TopTextInfoLogic.refuse("今日次数已用尽");
        else
            BoardNormalAdLogic.offer(GAdvertType.SuperAdventure, () => EventSuperAdventureByAdData.create(showData.placeId).dispatch());
    }

    [BindSysEvent]
    private void onSuperAdventure(EventSuperAdventureByAdData evt) =>
        model.superAdventureBtn.selected = adventure.placeData.get(showData.placeId)?.isSuperAdventure == true;

    // ---- into the run ----

    private void go()
    {
        if (team.isEmpty())
            TopTextInfoLogic.refuse("还未上阵精灵");
        else if (team.size() < maxConfigSpriteNum)
            ask("还有空余的上阵位置，确定进入冒险吗？");
        else if (!BattleDriverHandle.isUnitSkillFullAllRows())
            ask("当前精灵无法攻击到所有站位，这可能导致冒险无法完成，是否继续？");
        else
            enter();
    }

    private ResData cost => new() { resID = EnumResId.energy, count = _size.power };

    private void markCost()
    {
        if (_size == null)
            return;
        Costs.mark(model.powerLb, cost);
        Costs.mark(model.goBtn, cost);
    }

    /// <summary>A video may have brought some.</summary>
    [BindSysEvent]
    private void onEnergy(EventGetMoreEnergyByAdData evt) => markCost();

    [BindSysEvent]
    private void onRecovery(EventUpdateEnergyData evt) => markCost();

    private void ask(string question) => BoardMessageBoxLogic.show(question, "", "", "", enter, () => { });

    private void enter()
    {
        ResData cost = this.cost;
        if (!ResUtils.isResDataEnough(cost))
        {
            UIAdUtils.askForEnergy();
            return;
        }
        EventUseResData.create(cost).dispatch();
        EventInitAreaBattleData.create(showData.placeId).dispatch();
    }

    [BindSysEvent]
    private void onAdd(EventAddAdventureSpriteData evt) => refreshTeam();

    [BindSysEvent]
    private void onRemove(EventRemoveAdventureSpriteData evt) => refreshTeam();

    [BindSysEvent]
    private void onReplace(EventReplaceAdventureSpriteData evt) => refreshTeam();
}
