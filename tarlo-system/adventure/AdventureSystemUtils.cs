namespace TarloSystem;

/// <summary>Rules that all kinds of adventures share: the team.</summary>
public static partial class AdventureSystemUtils
{
    private static SDAdventureData save => GPlayer.data.adventure;

    public static void initAdventureBattleData()
    {
        save.curAreaBattleData ??= new AreaBattleData();
        save.curAreaBattleData.adventureSpriteSerialIdList ??= new SList<long>();
        save.curAreaBattleData.adventureSpriteDict ??= new SMap<long, AdventureSpriteData>();
    }

    /// <summary>The team that a mode's list keeps, with the rows chosen; null for the tower, whose rooms have teams of their own.</summary>
    private static (SList<long> team, SMap<long, int> rows)? getTeam(int mode) => mode switch
    {
        EnumBattleModeType.normal or EnumBattleModeType.guide => (save.curAreaBattleData.adventureSpriteSerialIdList, save.curAreaBattleData.rowMap),
        EnumBattleModeType.pvp => (GPlayer.data.pvp.pvpBattleData.adventureSpriteSerialIdList, GPlayer.data.pvp.pvpBattleData.rowMap),
        _ => null,
    };

    /// <summary>Whether a sprite goes on ordinary adventures.</summary>
    public static bool isInTeam(long spriteSerialID) => save.curAreaBattleData?.adventureSpriteSerialIdList?.contains(spriteSerialID) == true;

    public static void addAdventureSprite(long spriteSerialID, int mode) => getTeam(mode)?.team.add(spriteSerialID);

    public static void removeAdventureSprite(long spriteSerialID, int mode)
    {
        if (getTeam(mode) is not var (team, rows))
            return;
        rows.remove(spriteSerialID);
        team.removeObj(spriteSerialID);
    }

    /// <summary>Puts a sprite into another one's place in the team.</summary>
    public static void replaceAdventureSprite(long oldSpriteSerialID, long spriteSerialID, int mode)
    {
        if (getTeam(mode) is not var (team, rows))
            return;
        rows.remove(mode == EnumBattleModeType.pvp ? spriteSerialID : oldSpriteSerialID);
        int position = team.indexOf(oldSpriteSerialID);
        if (position != -1)
            team.set(position, spriteSerialID);
    }

    /// <summary>Takes sprites that are gone out of the team.</summary>
    public static void initAdventureSpriteData()
    {
        SList<long> team = save.curAreaBattleData.adventureSpriteSerialIdList;
        for (int i = team.size() - 1; i >= 0; i--)
            if (SpriteSystemUtils.getSpriteDataBySerialId(team[i]) == null)
                team.remove(i);
    }

    /// <summary>A unit's record in the present run or duel.</summary>
    public static AdventureSpriteData? getAdventureSpriteByIDWithMode(int mode, long saveID)
    {
        AdventureSpriteData? sprite = mode switch
        {
            EnumBattleModeType.normal or EnumBattleModeType.guide => save.curAreaBattleData.adventureSpriteDict?.get(saveID),
            EnumBattleModeType.tower => findInTower(saveID),
            EnumBattleModeType.pvp => DYPvpData.shareData.playerInBattleAdvSpriteDatas.get(saveID) ?? DYPvpData.shareData.enemyInBattleAdvSpriteDatas.get(saveID),
            _ => null,
        };
        if (sprite == null)
            Ctrl.errorLog("[AreaBattleUtils.getAdventureSpriteByID] 获取冒险精灵失败！不存在该精灵：" + saveID);
        return sprite;
    }

    private static AdventureSpriteData? findInTower(long id)
    {
        foreach (AdventureSpriteData sprite in AdventureSystemUtilsTowerMode.getAllSelectedSpriteList())
            if (sprite.spriteSerialID == id)
                return sprite;
        return null;
    }

    public static int getAdventureSpriteCfgIDBySaveID(int mode, long spriteSerialID) => getAdventureSpriteByIDWithMode(mode, spriteSerialID)?.spriteCfgId ?? 0;

    public static (SMap<long, AdventureSpriteData>? team, SList<long>? order) getAdventureSpriteDataByBattleMode(int mode) =>
        mode is EnumBattleModeType.normal or EnumBattleModeType.guide
            ? (save.curAreaBattleData?.adventureSpriteDict, save.curAreaBattleData?.adventureSpriteSerialIdList)
            : (null, null);

    /// <summary>Whether a saved battle of that mode can go on.</summary>
    public static bool checkValiableCurMode(int mode) => mode != EnumBattleModeType.normal || save.curAreaBattleData?.placeID > 0;

    public static int getNoLookTeachCount()
    {
        int count = 0;
        save.adventureTeachDataMap.forEach((_, isLook) => count += isLook ? 0 : 1);
        return count;
    }

    /// <summary>The first teaching page that the player hasn't looked at; 0 for none.</summary>
    public static int getNoLookTeachID()
    {
        int first = 0;
        save.adventureTeachDataMap.forEach((id, isLook) =>
        {
            if (!isLook && (first == 0 || id < first))
                first = id;
        });
        return first;
    }

    public static void onEnterAdventure() { }
}
