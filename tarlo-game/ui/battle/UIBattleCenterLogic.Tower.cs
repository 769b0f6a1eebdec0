using Battle;

namespace TarloGame;

// A floor of the tower: for each battle the player first places three sprites, of kinds that haven't fought there yet.
public partial class UIBattleCenterLogic
{
    private const int _pause = 500;

    private static SDAdventureData adventure => GPlayer.data.adventure;

    private bool isTower => _battle.mode == EnumBattleModeType.tower;

    private void startTower()
    {
        model.commonGroup.logic.bind(onBack, showBag, leaveChoosingRoom);
        model.commonGroup.bagBtn.visible = false;
        model.backGroundGroup.logic.refreshTowerBackground();
        MainC.audio.playMusic(GConstant.towerMusic, true);
        enterTowerRoom();
    }

    private void enterTowerRoom()
    {
        model.battleGroup.logic.hideBattleUIInfo();
        if (AdventureSystemUtils.getCurRoomData() is not { } room)
        {
            EventExitTowerBattleData.create().dispatch();
            return;
        }
        model.commonGroup.logic.refreshTower(room);
        if (room.type >= EnumAdventureRoomType.battle)
        {
            _battle.modeAdapter!.generatePlayerAdventureSpriteData();
            startBattle(room);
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
        units.onExitAdventure();
        units.initEnemyUnit(true);
        units.refreshTowerSelectUnit();
        units.enemysEnter(null);
    }

    [BindSysEvent]
    private void onTeamChosen(EventSelectTowerSpritesFinishData evt) => model.commonGroup.goBtn.visible = true;

    [BindSysEvent]
    private void onRemoveSprite(EventRemoveAdventureSpriteData evt) => model.commonGroup.goBtn.visible = false;

    private void leaveChoosingRoom()
    {
        recordTeam(AdventureSystemUtils.getCurRoomData()!.ID);
        EventRefreshRoomData.create(EnumAdventureRoomState.pass, EnumBattleModeType.tower).dispatch();
        enterTowerRoom();
    }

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

    private static void askToLeaveTower() => BoardMessageBoxLogic.show("现在离开，这一层就要从头开始。", "离开宝库塔", "离开", "继续", static () =>
    {
        BICurTowerData.create("撤退").sendAndDispose();
        EventExitTowerBattleData.create().dispatch();
    }, static () => { });

    [BindSysEvent]
    private void onExitTower(EventExitTowerBattleData evt) => returnToTown();
}
