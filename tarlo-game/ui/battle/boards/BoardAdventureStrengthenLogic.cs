using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>Explains which elements a place strengthens, and which of them the team has.</summary>
public partial class BoardAdventureStrengthenLogic
{
    public override void onShow()
    {
        base.onShow();
        AreaBattleData run = GPlayer.data.adventure.curAreaBattleData;
        int[][] elements = GAdventurePlaceConfig.getG(run.placeID)?.blessingWeight ?? [];
        HashSet<int> liked = [.. run.adventureSpriteDict.Select(sprite => GSpriteInfoConfig.getG(sprite.spriteCfgId)?.likeElement ?? 0)];
        Button[] sockets = [model.element1, model.element2, model.element3];
        for (int i = 0; i < sockets.Length; i++)
        {
            sockets[i].visible = i < elements.Length;
            if (i >= elements.Length || GElementTypeConfig.getG(elements[i][0]) is not { } element)
                continue;
            (sockets[i].icon, sockets[i].selectedIcon) = (element.spriteElementDisable, element.spriteElementEnable);
            sockets[i].selected = liked.Contains(element.id);
            sockets[i].greyed = !sockets[i].selected;
        }
        model.descLb.text = "攻击和生命提升" + CommonUtils.toPercent(GConstant.advEnhanceRate) + "。";
    }
}
