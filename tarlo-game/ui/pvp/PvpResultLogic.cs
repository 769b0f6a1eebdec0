using Battle;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>Both teams after a duel, in the order in which they came in.</summary>
public partial class PvpResultLogic
{
    private const int _standing = 1, _out = 2;

    /// <summary>The player has read the result: the duel is over for this side.</summary>
    public static void endDuel() => EventExitPvpBattleData.create(true, DYPvpData.shareData.ownPlayerId ?? "").dispatch();

    public void refreshUI()
    {
        model.enemyPvpPlayer.logic.refreshUI(false);
        model.ownPvpPlayer.logic.refreshUI(true);
        spriteRender(model.ownSpriteList, DYPvpData.shareData.selfEnterBattleOrder, EnumUnitFaction.player);
        spriteRender(model.enemySpriteList, DYPvpData.shareData.enemyEnterBattleOrder, EnumUnitFaction.monster);
    }

    private static void spriteRender(PvpSpriteResult row, SList<long> order, int faction)
    {
        if (BattleDriverHandle.getBattleDriver()?.modeAdapter is not PvPModeAdapter duel)
            return;
        PvPBattleUnitCtrl side = duel.getRoster(faction);
        SList<long> fallen = side.getAllDeadVimSerialIDs();
        ItemPvpSpriteResult[] cells = [row.itemSprite1, row.itemSprite2, row.itemSprite3, row.itemSprite4, row.itemSprite5, row.itemSprite6];
        for (int i = 0; i < cells.Length && i < order.size(); i++)
            if (side.getSpriteDataByVimSerialID(order[i]) is { } sprite && GSpriteInfoConfig.getG(sprite.spriteCfgId) is { } config)
                itemSpriteRender(cells[i], sprite, config, fallen.contains(order[i]));
    }

    private static void itemSpriteRender(ItemPvpSpriteResult cell, SpriteData sprite, GSpriteInfoConfig config, bool hasFallen)
    {
        cell.stateController.selectedIndex = hasFallen ? _out : _standing;
        cell.kuang.url = ItemSpriteLogic.getCellFrame(sprite.rare);
        cell.iconLoader.url = config.headUrl;
        cell.eleLoader.url = GElementTypeConfig.getG(config.likeElement)?.iconUrl ?? "";
        cell.qualityLoader.url = GRareTypeConfig.getG(sprite.rare)?.iconUrl ?? "";
        cell.levelLb.text = "lv." + sprite.level;
        foreach (UIObject part in (ReadOnlySpan<UIObject>)[cell.iconLoader, cell.eleLoader, cell.kuang, cell.qualityLoader])
            CommonUtils.changeUISaturation(part, hasFallen ? -1 : 0);
    }
}
