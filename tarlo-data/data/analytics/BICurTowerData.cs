/*
 * Records a tower run's state; onUse fills in the names of its sprites.
 */
namespace TarloData;

/// <summary>The tower run begins, or ends in one of several ways.</summary>
[BIData(EnumBI.curTower)]
public partial class BICurTowerData
{
    public string spritesName = "";
    public string state = "";

    public static BICurTowerData create(string state)
    {
        var data = create();
        data.state = state;
        return data;
    }

    public override void onUse()
    {
        base.onUse();
        // Emptied first, as the loop appends; without tower data it stays empty.
        spritesName = "";
        if (GPlayer.data.adventure.towerBattleData is not { } tower)
            return;
        // Two sprites A and B give "A,B,"; an id without a row adds only a comma.
        foreach (var team in tower.adventureSpriteDict)
            foreach (var sprite in team)
                spritesName += GSpriteInfoConfig.getG(sprite.spriteCfgId)?.name + ",";
    }
}
