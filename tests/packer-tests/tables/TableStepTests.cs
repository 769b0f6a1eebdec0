using Tarlo.Packer;
using Tarlo.Packer.Checks;
using Tarlo.Packer.Tables;
using TarloData;

namespace Tarlo.Tests;

/// <summary>The game's own tables, whole and with one thing wrong at a time.</summary>
public sealed class TableStepTests : IDisposable
{
    private static readonly string _shipped = Path.Combine(ContentTree.findRoot(AppContext.BaseDirectory)!, "content", "tables");

    // Without pictures and sounds: what tables name is then only listed as open.
    private readonly ContentTree _content = new(Directory.CreateTempSubdirectory("tables").FullName);
    private readonly List<Problem> _problems = [];

    public TableStepTests()
    {
        Directory.CreateDirectory(folder);
        foreach (string path in Directory.GetFiles(_shipped))
            File.Copy(path, Path.Combine(folder, Path.GetFileName(path)));
    }

    public void Dispose() => Directory.Delete(_content.root, true);

    private string folder => Path.Combine(_content.content, "tables");

    private List<PackOutput> plan()
    {
        _problems.Clear();
        return new TableStep().plan(_content, _problems).ToList();
    }

    /// <summary>Writes a cell anew; without a column, takes the whole line out. Answers the line's number.</summary>
    private int change(string table, string key, string column, string value)
    {
        string path = Path.Combine(folder, table + ".csv");
        var lines = File.ReadAllLines(path).ToList();
        int head = lines.FindIndex(line => !line.StartsWith('#'));
        if (column != "" && !lines[head].Split(',').Contains(column))
            for (int i = head; i < lines.Count; i++)
                lines[i] += i == head ? "," + column : ",";
        string[] columns = lines[head].Split(',');
        int line = lines.FindIndex(line => line.StartsWith(key + ",", StringComparison.Ordinal));
        Assert.True(line >= 0, $"{table} has no row {key}");
        if (column == "")
            lines.RemoveAt(line);
        else
        {
            string[] cells = lines[line].Split(',');
            cells[Array.IndexOf(columns, column)] = value;
            lines[line] = string.Join(',', cells);
        }
        File.WriteAllLines(path, lines);
        return line + 1;
    }

    /// <summary>"(line)" is the changed one's number.</summary>
    [Theory]
    [InlineData("Achievement", "1", "reward", "3;1;5", "Achievement.csv(line): reward: a table can only give resources (1) and items (2), not 3")]
    [InlineData("Achievement", "1", "reward", "1;10009;5", "Achievement.csv(line): reward: no Res 10009")]
    [InlineData("AchievementTab", "1", "achievementId", "1;2;3;4;5", "AchievementTab.csv(line): achievementId: a page shows 6 achievements")]
    [InlineData("AchievementType", "1", "name", "x", "AchievementType.csv(line): name: nothing reads this field, so it stays empty")]
    [InlineData("ActivitySign", "2", "continueReward", "1;10001", "ActivitySign.csv(line): continueReward: only the days 3, 5 and 7 can have one: another would pay without end")]
    [InlineData("AdventureArea", "1", "attributeType", "2", "AdventureArea.csv(line): attributeType: areas 1 to 5 have the number of their element")]
    [InlineData("AdventureArea", "1", "essenceWeight", "40001/0", "AdventureArea.csv(line): essenceWeight: needs value/weight, with a weight above 0")]
    [InlineData("AdventureBlessing", "1", "effectType", "2", "AdventureBlessing.csv(line): heals (effectType 1, attributeId 1): it is always the middle card")]
    [InlineData("AdventureChallenge", "1", "abblityArr", "301;302", "AdventureChallenge.csv(line): abblityArr: 2 entries instead of 3")]
    [InlineData("AdventureLevel", "20", "maxSpriteLevel", "40", "AdventureLevel.csv(line): level 21: the three caps never fall")]
    [InlineData("AdventureLevel", "1", "signResNumArr", "1/10001/225", "AdventureLevel.csv(line): signResNumArr: a curve goes between arrays of the same length")]
    [InlineData("AdventurePlace", "101", "spriteId", "101;604", "AdventurePlace.csv(line): spriteId: no SpriteInfo 604")]
    [InlineData("AdventurePlace", "999", "", "", "AdventurePlace.csv(1): area 999 needs its place")]
    [InlineData("AdventurePlace", "999", "blessingWeight", "4/34;1/33;2/33", "Constant.csv(68): guideSelfSpriteArr: the place 999 must bless exactly the elements of this team, or the right card may be locked")]
    [InlineData("AdventurePlace", "101", "backName", "Common/fire-day;BgFireDusk/fire-dusk", "AdventurePlace.csv(line): backName: \"Common/fire-day\" must lie in a package of its own")]
    [InlineData("AdventurePlace", "101", "enemyAbility", "", "AdventurePlace.csv(line): enemyAbility: needs an entry")]
    [InlineData("AdventurePlaceSize", "2", "power", "121", "AdventurePlaceSize.csv(line): power: is more energy than a player can have")]
    [InlineData("AdventureRoom", "1", "type", "2", "AdventureRoom.csv(line): type: room 1 is the way in (0)")]
    [InlineData("AdventureRoom", "5", "type", "2", "AdventurePlaceSize.csv(2): roomNum: the last room must be a leader's")]
    [InlineData("AdvertType", "4", "param", "", "AdvertType.csv(line): param: is the energy that it gives")]
    [InlineData("Attribute", "1", "valueMax", "1", "Attribute.csv(line): must have valueMin 0, valueMax -1 and mergeType 1")]
    [InlineData("Attribute", "8", "linkTargets", "6", "Attribute.csv(6): linkTargets: a target has links of its own, and chains don't come off exactly")]
    [InlineData("BattleAbility", "121", "timingArr", "3", "BattleAbility.csv(line): conditionArr: conditions on the skill need the timings 1, 2 or 21")]
    [InlineData("BattleAbility", "111", "timingArr", "21", "BattleAbility.csv(line): resultArr: results 1 to 3 need the timings 1 or 2")]
    [InlineData("BattleAbility", "91", "type", "1", "BattleAbility.csv(line): resultArr: type 2 goes with result 201 and nothing else")]
    [InlineData("BattleAbilityResult", "1", "type", "4", "BattleAbilityResult.csv(line): type: no rule carries out this result")]
    [InlineData("BattleAbilityResult", "10", "parameterArr", "77", "BattleAbilityResult.csv(line): parameterArr: names a buff that doesn't exist")]
    [InlineData("BattleBuff", "2", "value", "-1.2", "BattleBuff.csv(1): all debuffs on attribute 12 together must stay above -1")]
    [InlineData("BattleSkill", "101", "name", "火", "BattleSkill.csv(line): name: the close-up has room for 2 to 4 characters")]
    [InlineData("BattleSkill", "101", "skillrange", "1>2&3", "BattleSkill.csv(line): skillrange: names different rows 1 to 3 with one kind of sign between them")]
    [InlineData("BattleSkill", "104", "buffKey", "1", "BattleSkill.csv(line): buffKey: goes to the targets, so a debuff belongs to hits and a buff to heals")]
    [InlineData("BattleSkill", "101", "talentArr", "11", "BattleSkill.csv(line): talentArr: the packer fills this in, so it stays empty")]
    [InlineData("BattleSkill", "103", "attributescale", "2.9", "BattleSkill.csv(line): describe: says 重击 exactly if the skill is a heavy blow, which monsters mark in red: this one is not")]
    [InlineData("BattleSkillPhase", "16", "damageNode", "0.35/0.3;0.5/0.3", "BattleSkillPhase.csv(line): damageNode: the shares must add up to 1")]
    [InlineData("BattleSkillPhase", "11", "skilltime", "400", "BattleSkillPhase.csv(line): skilltime: must end after the last hit")]
    [InlineData("Constant", "guideSelfSpriteArr", "value", "401;101;102", "Constant.csv(line): guideSelfSpriteArr: the tutorial's team stands in the rows 1, 2 and 3")]
    [InlineData("Constant", "guideEnemySpriteArr", "value", "302/202;202/402/502;402/302/202", "Constant.csv(line): guideEnemySpriteArr: a monster can push, imprison or silence, and the next step of the tutorial would be out of reach")]
    [InlineData("Constant", "guideEnemySpriteArr", "value", "922/921;923/922/921;922/923/922", "Constant.csv(line): guideEnemySpriteArr: the steps answer a heavy blow on row 1 in the second battle, and one on row 3 in the third: each needs a monster with no other skill")]
    [InlineData("Constant", "guideBattleRoomDrop2", "value", "10001/300", "Constant.csv(73): guideBattleRoomDrop1: the three battles together must give an egg")]
    [InlineData("Constant", "diamondRefreshTime", "value", "12", "Constant.csv(line): diamondRefreshTime: must be 24: the day's count of videos starts anew with it")]
    [InlineData("Constant", "baseSpriteArr", "value", "202;302;203", "Constant.csv(line): baseSpriteArr: a new player owns three species of three elements")]
    [InlineData("Constant", "spriteWishRate", "value", "0.531", "Constant.csv(line): spriteWishRate: 0.531: needs two decimals, and neither 0.53 nor 0.59")]
    [InlineData("DispatchGridLevel", "1", "resNumArr", "1/10001/54", "DispatchGridLevel.csv(line): resNumArr: a curve goes between arrays of the same length")]
    [InlineData("ElementType", "1", "skillNameColor", "FFDB7E", "ElementType.csv(line): skillNameColor is a colour with its \"#\", like #FFDB7E")]
    [InlineData("ElementType", "5", "", "", "AdventureArea.csv(6): attributeType: no ElementType 5")]
    [InlineData("Explain", "4", "", "", "Explain.csv(1): the help board 3 has no section")]
    [InlineData("Guide", "201", "time", "0", "Guide.csv(line): time: must be 2; 2 holds a unit's turn")]
    [InlineData("Guide", "407", "", "", "Guide.csv(1): step 407 is missing")]
    [InlineData("Guide", "203", "isHand", "0", "Guide.csv(line): isTouch, isHand: 0 and 1 or 2: the player uses the thing itself")]
    [InlineData("IslandGift", "2", "count", "2", "IslandGift.csv(line): count: must rise")]
    [InlineData("Item", "3", "param", "9", "Item.csv(line): param: types 1 and 2 need an element, type 3 a shape")]
    [InlineData("Language", "noMoveCauseOfLast", "en_US", "", "Language.csv(line): all three languages are filled: an empty text counts as found")]
    [InlineData("LockType", "2", "type", "2", "LockType.csv(line): type must be 1: it opens at a level")]
    [InlineData("LockType", "2", "param", "1", "LockType.csv(line): its first content comes with a level change, so it can't open before level 2")]
    [InlineData("RareType", "1", "rareWeight", "401", "RareType.csv(1): rareWeight: the weights add up to 1002; they must be above 0 and odd")]
    [InlineData("RareType", "5", "heartRate", "0.835", "RareType.csv(1): heartRate: players read their chance there, and the draw takes whole hundredths: let these be 99 together, and write each one's share of them, as in 0.8384 for 83")]
    [InlineData("RareType", "6", "heartRate", "0.14", "RareType.csv(1): heartRate: the whole hundredths add up to 100; an even sum spoils the draws, so change one by 1")]
    [InlineData("RareType", "7", "scrollNum", "0", "RareType.csv(line): from S on it needs a scrollNum and a baseCount")]
    [InlineData("Recharge", "6", "adCount", "11", "Recharge.csv(line): adCount: is above dayAdMaxCount, which no day can reach")]
    [InlineData("RedPoint", "1", "parentID", "9", "RedPoint.csv(line): parentID: its parents form a ring")]
    [InlineData("Res", "80003", "order", "99", "Res.csv(7): order: eggs come first in the bag, because the tutorial taps the first cell")]
    [InlineData("Res", "40002", "param", "1", "Res.csv(1): needs the essence 40002 with the param 2")]
    [InlineData("Res", "70001", "getWayDescribe", "冒险;宝库塔", "Res.csv(line): getWayDescribe: \"宝库塔\" doesn't give it")]
    [InlineData("Res", "90001", "getWayDescribe", "遣散精灵、派遣;签到、成就;杂货店", "Res.csv(line): getWayDescribe: \"决胜岛\" gives it, too")]
    [InlineData("ShopWares", "22", "", "", "Item.csv(10): can be had nowhere")]
    [InlineData("ShopWares", "1", "param", "99", "ShopWares.csv(line): param: there is no item 99")]
    [InlineData("SpriteInfo", "201", "", "", "AdventurePlace.csv(8): spriteId: no SpriteInfo 201")]
    [InlineData("SpriteInfo", "101", "likeElement", "x", "SpriteInfo.csv(line): likeElement: \"x\" is no whole number")]
    [InlineData("SpriteInfo", "101", "skillArr", "101;103", "SpriteInfo.csv(line): skillArr: three buttons need three skills")]
    [InlineData("SpriteInfo", "101", "talentArr", "1;2;3;4;5;6;7;8", "SpriteInfo.csv(line): talentArr: needs 7 or 9 different talents: with other numbers the draws repeat")]
    [InlineData("SpriteInfo", "103", "talentArr", "1;2;3;4;5;6;26", "SpriteInfo.csv(line): talentArr: 26, 幸运, acts on none of its skills")]
    [InlineData("BattleSkill", "101", "coolround", "1", "SpriteInfo.csv(2): skillArr: needs a damage skill without cooldown, from every row, with the range \"1>2>3\", or a battle may never end")]
    [InlineData("SpriteInfo", "101", "levelUpElement", "40002", "SpriteInfo.csv(line): levelUpElement: must be the essence of its element")]
    [InlineData("SpriteInfo", "101", "headUrl", "ui://Battle/x", "SpriteInfo.csv(line): headUrl: \"ui://Battle/x\" must lie in the package Common, which is loaded by then")]
    [InlineData("SpriteInfo", "101", "headUrl", "", "SpriteInfo.csv(line): headUrl: needs a picture")]
    [InlineData("SpriteInfo", "102", "attributeUp", "10/12/2.4", "SpriteInfo.csv(line): attributeUp: goes in bands of ten levels, up to 50")]
    [InlineData("SpriteInfo", "101", "name", "", "SpriteInfo.csv(line): name: needs a text")]
    [InlineData("SpriteInfo", "101", "speed", "0", "SpriteInfo.csv(line): speed: must be above 0")]
    [InlineData("SpriteInfo", "101", "isOpen", "2", "SpriteInfo.csv(line): isOpen: 2 isn't between 0 and 1")]
    [InlineData("SpriteLevelUp", "10", "isPromote!", "0", "SpriteLevelUp.csv(line): level 10: isPromote: every tenth level, and no other, is a promotion")]
    [InlineData("SpriteLevelUp", "1", "", "", "SpriteLevelUp.csv(line): the levels must start at 1")]
    [InlineData("SpriteTalentBreach", "12", "", "", "SpriteTalentBreach.csv(1): needs the rows 1 to 12: a missing one makes the break-through free")]
    [InlineData("SpriteTalentLevel", "12", "paramArr", "3;5", "SpriteTalent.csv(1): each talent needs an attribute of its own: of two on the same, a sprite uses only the later one")]
    [InlineData("SpriteTalentLevel", "13", "", "", "SpriteTalent.csv(2): has not 3 levels like the others")]
    [InlineData("Stone", "1", "shape", "1", "Stone.csv(line): shape: needs two, or the set bonus can't be reached")]
    [InlineData("StoneLevel", "5", "atk", "6", "StoneLevel.csv(3): level 3: atk, hp: must rise with each level, or an enhancement is paid for nothing")]
    [InlineData("StoneQuality", "2", "color", "#FFFFFF", "StoneQuality.csv(line): color: is a colour without \"#\", like FFDB7E")]
    [InlineData("StoneQuality", "2", "addRange", "0.05;0.02", "StoneQuality.csv(line): addRange: is least;most")]
    [InlineData("Teach", "601", "isLock", "0", "Teach.csv(line): isLock: is 0 for the pages that a new player has, and 1 for those that battles bring")]
    [InlineData("Tower", "6", "roomNum", "99", "Tower.csv(line): roomNum: asks for more species than the ")]
    [InlineData("Tower", "20", "", "", "Tower.csv(1): needs the floors 1 to maxTowerFloor")]
    public void a_mistake_is_told_with_its_place(string table, string key, string column, string value, string message)
    {
        int line = change(table, key, column, value);
        Assert.Empty(plan());
        Assert.Contains(errors, error => error.StartsWith(message.Replace("(line)", $"({line})"), StringComparison.Ordinal));
    }

    /// <summary>Whatever else the shop sells.</summary>
    [Fact]
    public void an_even_sum_of_wares_is_told()
    {
        Assert.NotEmpty(plan());
        change("ShopWares", "1", "weight", (GShopWaresConfig.getG(1)!.weight + 1).ToString());
        Assert.Empty(plan());
        Assert.Matches(@"^ShopWares\.csv\(1\): weight: the wares of shop level 5 add up to \d+; an even sum spoils the draws, .*; likewise at level 10, ", Assert.Single(errors));
    }

    [Theory]
    [InlineData("BattleAbilityCondition", "1", "typeparameter", "", "BattleAbilityCondition.csv(2): typeparameter: this condition needs 2 or more numbers, parted by \";\"")]
    [InlineData("LockType", "2", "param", "three", "LockType.csv(3): param: \"three\" is no whole number")]
    [InlineData("LockType", "id", "param", "parm", "LockType.csv(1): \"parm\" is no field of LockType; did you mean \"param\"?")]
    public void what_only_follows_from_a_mistake_is_not_told(string table, string key, string column, string value, string message)
    {
        change(table, key, column, value);
        plan();
        Assert.Equal([message], errors);
    }

    [Fact]
    public void all_mistakes_are_told_at_once()
    {
        change("SpriteInfo", "101", "hp", "many");
        change("Guide", "407", "", "");
        File.Delete(Path.Combine(folder, "Item.csv"));
        File.WriteAllText(Path.Combine(folder, "Other.csv"), "key");
        plan();
        foreach (string message in new[] { "SpriteInfo.csv(2): hp: \"many\" is no whole number", "Guide.csv(1): step 407 is missing", "Item.csv(1): the file is missing", "Other.csv(1): no table has this name" })
            Assert.Contains(message, errors);
    }

    [Fact]
    public void the_games_tables_are_packed_and_read_as_they_stand_in_the_files()
    {
        var packed = Assert.Single(plan());
        Assert.Equal("config.bin", packed.path);
        Assert.Empty(errors);
        Assert.Equal("灯笼猫", GSpriteInfoConfig.getG(101)!.name);
        Assert.Equal([1, 3], GAdventurePlaceConfig.getG(999)!.blessingWeight.Select(row => row[0]).Intersect([1, 3]).Order());
        Assert.Equal((120, "sound/music_main.mp3"), (GConstant.maxPowrCount, GConstant.mainMusic));

        // Pursuit, thorns and snare act on quick hits; luck on slow ones, first aid on heals. The sled moose has one of its own (31).
        int[] known = [11, 12, 22, 23, 26, 31];
        Assert.Equal([[11, 12, 23, 31], [11, 26, 31], [22]], new[] { 101, 103, 104 }.Select(skill => GBattleSkillConfig.getG(skill)!.talentArr.Intersect(known)));

        // Between two shop levels a ware's numbers go in a straight line.
        Assert.Equal([[5, 6, 17, 0.5f], [10, 7, 19, 0.5f]], GShopWaresConfig.getG(5)!.levelInfoArr.Take(2));

        // Where a line stands changes nothing.
        string path = Path.Combine(folder, "SpriteInfo.csv");
        string[] lines = File.ReadAllLines(path);
        File.WriteAllLines(path, [lines[0], .. lines.Skip(1).Reverse()]);
        Assert.Equal(packed.key, Assert.Single(plan()).key);
    }

    [Fact]
    public void what_has_no_file_yet_is_open_and_its_picture_gets_a_placeholder()
    {
        change("SpriteInfo", "101", "headUrl", "*");
        Assert.Single(plan());
        Assert.Contains(_problems, problem => problem.isWarning && problem.message == "open: no sheet has the picture \"Common/spriteinfo-head-101\" yet");
        Assert.Contains(_content.pictures.Value.all, picture => picture is { package: "common", name: "spriteinfo-head-101" });
        // It would be wrong to call it unused as well.
        _problems.Clear();
        new UnusedPictures().run(_content, _problems);
        Assert.Empty(_problems);
    }

    private IEnumerable<string> errors => _problems.Where(problem => !problem.isWarning).Select(problem => $"{Path.GetFileName(problem.file)}({problem.line}): {problem.message}");
}
