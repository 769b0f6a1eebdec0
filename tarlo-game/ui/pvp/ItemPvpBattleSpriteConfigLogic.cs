namespace TarloGame;

/// <summary>A place in a duelling team. Of the other player's it tells only whether it is taken.</summary>
public partial class ItemPvpBattleSpriteConfigLogic
{
    private const int _empty = 0, _filled = 1;
    private const int _own = 1, _enemy = 2;

    public void render(SList<long> team, int index)
    {
        model.ownController.selectedIndex = _own;
        model.stateController.selectedIndex = index < team.size() ? _filled : _empty;
        if (index >= team.size() || SpriteSystemUtils.getSpriteDataBySerialId(team[index]) is not { } sprite || GSpriteInfoConfig.getG(sprite.spriteCfgId) is not { } config)
            return;
        model.frameLoader.url = ItemSpriteLogic.getCellFrame(sprite.rare);
        model.iconLoader.url = config.headUrl;
        model.eleLoader.url = GElementTypeConfig.getG(config.likeElement)?.iconUrl ?? "";
        model.qualityLoader.url = GRareTypeConfig.getG(sprite.rare)?.iconUrl ?? "";
        model.levelLb.text = "Lv." + sprite.level;
        model.rowBtn.logic.refreshUI(sprite.serialID, PvpSystemUtils.getSpriteRow(sprite.serialID), row => EventPvpSpriteRowData.create(sprite.serialID, row).dispatch());
    }

    public void renderEnemy(int count, int index)
    {
        model.ownController.selectedIndex = _enemy;
        model.stateController.selectedIndex = index < count ? _filled : _empty;
    }
}
