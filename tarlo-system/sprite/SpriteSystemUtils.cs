namespace TarloSystem;

/// <summary>Rules of the player's sprites: the collection and the selected one.</summary>
public static partial class SpriteSystemUtils
{
    private static SDSpriteData save => GPlayer.data.sprite;

    public static SpriteData? getSpriteDataBySerialId(long serialId) => serialId == 0 ? null : save.spriteData.get(serialId);

    /// <summary>The selected sprite; the first one of all if the selection leads nowhere.</summary>
    public static SpriteData? getSelectedSprite()
    {
        if (getSpriteDataBySerialId(save.selectSpriteSerialId) is { } selected)
            return selected;
        Ctrl.errorLog("[SpriteSystemUtils.getSelectedSprite] 获得当前选中精灵失败，随机选取一个");
        if (save.spriteSerialIdList.isEmpty())
            return null;
        save.selectSpriteSerialId = save.spriteSerialIdList[0];
        return getSpriteDataBySerialId(save.selectSpriteSerialId);
    }

    public static void onSpriteSelect(long spriteSerialId)
    {
        if (save.spriteSerialIdList.contains(spriteSerialId))
            save.selectSpriteSerialId = spriteSerialId;
    }

    /// <summary>The sprites of an element (0 for all), in the order of the sprite screen.</summary>
    public static SList<long> getSpriteSerialIdListByEle(int ele)
    {
        var ids = new SList<long>();
        foreach (long id in save.spriteSerialIdList)
            if (getSpriteDataBySerialId(id) is { } sprite && GSpriteInfoConfig.getG(sprite.spriteCfgId) is { } config && (ele == 0 || config.likeElement == ele))
                ids.add(id);
        return sortSpriteSerialId(ids);
    }

    /// <summary>Sorts in place: the team of the adventure first, then by level, rarity and kind.</summary>
    public static SList<long> sortSpriteSerialId(SList<long> serialIdList)
    {
        SList<long>? team = GPlayer.data.adventure.curAreaBattleData?.adventureSpriteSerialIdList;
        serialIdList.sort((a, b) => getSpriteDataBySerialId(a) is { } first && getSpriteDataBySerialId(b) is { } second ? compare(first, second, team) : 0);
        return serialIdList;
    }

    private static int compare(SpriteData a, SpriteData b, SList<long>? team)
    {
        if (team != null && team.contains(a.serialID) is var inTeam && inTeam != team.contains(b.serialID))
            return inTeam ? -1 : 1;
        int byLevel = b.level - a.level;
        return byLevel != 0 ? byLevel : b.rare != a.rare ? b.rare - a.rare : a.spriteCfgId - b.spriteCfgId;
    }

    public static void addSprite(SpriteData sprite)
    {
        if (save.spriteData == null || save.spriteSerialIdList == null)
        {
            Ctrl.errorLog("[SpriteSystemUtils.addSprite] 添加精灵失败");
            return;
        }
        save.spriteData.put(sprite.serialID, sprite);
        save.spriteSerialIdList.add(sprite.serialID);
    }

    public static void removeSprite(long spriteSerialID)
    {
        if (!save.spriteSerialIdList.removeObj(spriteSerialID))
            Ctrl.errorLog("[SpriteSystemUtils.removeSprite] 删除精灵失败！id：" + spriteSerialID);
        if (save.spriteData.remove(spriteSerialID) == null)
            Ctrl.errorLog("[SpriteSystemUtils.removeSprite] 删除精灵失败！id：" + spriteSerialID);
    }
}
