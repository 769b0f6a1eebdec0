using TarloData;
using TarloSystem;

namespace Tarlo.Packer.Tables;

public static partial class TableRules
{
    private const int _easyFloors = 5;

    private static void checkTower(Rules rules)
    {
        int species = rules.rows<GSpriteInfoConfig>().Count(row => row.isOpen == 1);
        int topArea = rules.rows<GAdventureAreaLevelConfig>().Max(row => row.level);
        rules.table<GTowerConfig>(
            () => rules.rows<GTowerConfig>().Select(row => row.key).SequenceEqual(Enumerable.Range(1, GConstant.maxTowerFloor)),
            "needs the floors 1 to maxTowerFloor");
        rules.each<GTowerConfig>(floor =>
        {
            if (AdventureSystemUtilsTowerMode.getKinds(floor) > species)
                return $"roomNum: asks for more species than the {species} that a player can own";
            if (floor.key <= _easyFloors && floor.roomNum != 1)
                return "roomNum: the first five floors have one battle";
            if (floor.key == 1 && floor.spriteNum != 0)
                return "spriteNum: the first floors call for no trained sprites";
            if (floor.maxAreaLevel > topArea)
                return $"maxAreaLevel: areas end at level {topArea}";
            return null;
        });
    }
}
