using Battle;
using Tarlo.Toolkit;

namespace TarloGame;

// A floor of the tower: for each battle the player first places three sprites, of kinds that haven't fought there yet.
public partial class UIBattleCenterLogic
{
    private const string _slotUrl = "ui://Battle/TowerSlot";
    private const int _rows = 3, _teamSize = 3, _pause = 500;

    private static SDAdventureData adventure => GPlayer.data.adventure;

    private bool isTower => _battle.mode == EnumBattleModeType.tower;

    private void startTower()
    {
        model.commonGroup.logic.showTowerCommonInfo();
        model.backGroundGroup.logic.refreshTowerBackground();
        MainC.audio.playMusic(GConstant.towerMusic, true);
        enterTowerRoom();
    }

    private void enterTowerRoom()
    {
        units.clear();
        model.battleGroup.logic.hideBattleUIInfo();
        if (AdventureSystemUtils.getCurRoomData() is not { } room)
        {
            EventExitTowerBattleData.create().dispatch();
            return;
        }
        model.commonGroup.logic.refreshBattleModeCommonUI(false, _battle.mode);
        if (room.type >= EnumAdventureRoomType.battle)
        {
            recordTeam(room.ID - 1);
            _battle.modeAdapter!.generatePlayerAdventureSpriteData();
            startBattle();
            return;
        }
        EventTowerCurRoomMonsterInitData.create(_battle.modeAdapter!.generateMonsterAdventureSpriteData()).dispatch();
        recallTeam(room.ID);
        refreshTowerTeam();
    }

    // ---- placing the team ----

    /// <summary>The team that stood here at the last attempt, as far as it may.</summary>
    private static void recallTeam(int roomID)
    {
        SList<int> usedBefore = AdventureSystemUtilsTowerMode.getFrontRoomSpriteCfgID(roomID);
        foreach (TowerSpriteRoomInfo sprite in adventure.towerRoomSpriteInfoSMap.get(roomID) ?? [])
            if (GPlayer.data.sprite.spriteSerialIdList.contains(sprite.spriteSerialID) && !usedBefore.contains(sprite.spriteCfgID))
                AdventureSystemUtilsTowerMode.addAdventureSprite(sprite.spriteSerialID, (sprite.coorX, sprite.coorY));
    }

    private static void recordTeam(int roomID)
    {
        var team = new SList<TowerSpriteRoomInfo>();
        foreach (AdventureSpriteData sprite in AdventureSystemUtilsTowerMode.getRoomSpriteListByRoomID(roomID) ?? [])
            team.add(new TowerSpriteRoomInfo { spriteSerialID = sprite.spriteSerialID, spriteCfgID = sprite.spriteCfgId, coorX = sprite.row, coorY = sprite.col });
        adventure.towerRoomSpriteInfoSMap.put(roomID, team);
    }

    private void refreshTowerTeam()
    {
        units.clear();
        foreach (AdventureSpriteData monster in adventure.towerBattleData!.curRoomMonsterSpriteDatas)
            units.addUnit(BattleUnitHandle.generateMonsterUnit(monster));
        SList<AdventureSpriteData> team = _battle.modeAdapter!.generatePlayerAdventureSpriteData();
        bool isComplete = team.size() >= _teamSize;
        for (int row = 1; row <= _rows; row++)
        {
            AdventureSpriteData[] inRow = [.. team.Where(sprite => sprite.row == row)];
            int count = inRow.Length + (isComplete ? 0 : 1);
            for (int i = 0; i < count; i++)
            {
                float column = BattleDriver.centerColNum - count + 1 + 2 * i;
                (float x, float y) = ItemUnitLogic.getPosition(row, column, EnumUnitFaction.player);
                AdventureSpriteData? sprite = i < inRow.Length ? inRow[i] : null;
                UIObject card = sprite == null ? model.unitsGroup.addChild(UIFactory.create(_slotUrl)!) : units.addUnit(BattleUnitHandle.generatePlayerUnit(sprite, EnumUnitFaction.player)).model;
                card.setXY(x, y);
                (int row, int column) place = (row, i + 1);
                card.setClick(_ => chooseSprite(sprite, place));
            }
        }
        if (isComplete)
            EventSelectTowerSpritesFinishData.create().dispatch();
        else
            model.commonGroup.logic.hideIdleUI();
    }

    /// <summary>No sprite and no kind fights twice on a floor.</summary>
    private static void chooseSprite(AdventureSpriteData? present, (int row, int column) place)
    {
        var data = new BoardAdventureSpriteSelectData { battleMode = EnumBattleModeType.tower, spriteSerialId = present?.spriteSerialID ?? 0, towerCardCoor = place };
        foreach (AdventureSpriteData chosen in AdventureSystemUtilsTowerMode.getAllSelectedSpriteList())
        {
            if (chosen.spriteSerialID != present?.spriteSerialID)
                data.excludeSpriteSerialIdList.add(chosen.spriteSerialID);
            if (chosen.spriteCfgId != present?.spriteCfgId)
                data.excludeSpriteCfgIdList.add(chosen.spriteCfgId);
        }
        BoardAdventureSpriteSelectLogic.show(data, null);
    }

    [BindSysEvent]
    private void onAddSprite(EventAddAdventureSpriteData evt) => onTeamChanged();

    [BindSysEvent]
    private void onReplaceSprite(EventReplaceAdventureSpriteData evt) => onTeamChanged();

    [BindSysEvent]
    private void onRemoveSprite(EventRemoveAdventureSpriteData evt) => onTeamChanged();

    private void onTeamChanged()
    {
        if (isTower && AdventureSystemUtils.getCurRoomData() is { type: < EnumAdventureRoomType.battle })
            refreshTowerTeam();
    }

    [BindSysEvent]
    private void onClearTeam(EventTowerClearAllSelectedUnitsData evt) => onTeamChanged();

    // ---- after a battle ----

    private void onTowerBattleEnd(bool isWon)
    {
        if (!isWon)
            BoardTowerBattleFailLogic.show(null);
        else if (adventure.towerBattleData is { isPass: true })
            BoardTowerBattleFinishLogic.show(null);
        else
            after(BattleDriverHandle.getTime(_pause), () => GFGUIUtils.showWithTransform(over =>
            {
                enterTowerRoom();
                over(true);
            }));
    }

    [BindSysEvent]
    private void onExitTower(EventExitTowerBattleData evt) => returnToTown();
}
