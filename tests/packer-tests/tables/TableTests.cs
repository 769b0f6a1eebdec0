/*
 * Feeds short CSV texts to the table reader and checks the typed rows, the packed bytes and the
 * problems that come out. The helper read picks the schema by its row class, and rows casts the
 * entries it gives to that class. Both collect problems in one list, which starts empty because
 * xunit makes a new instance for each test case.
 */
using Tarlo.Packer;
using Tarlo.Packer.Tables;
using TarloData;

namespace Tarlo.Tests;

public class TableTests
{
    private readonly List<Problem> _problems = [];

    private Table read<T>(string csv) => new(TableSchema.all.Single(schema => schema.type == typeof(T)), new CsvFile("t.csv", csv, _problems), _problems);

    private List<T> rows<T>(string csv) where T : class => [.. read<T>(csv).rows.Select(entry => (entry.row as T)!)];

    [Fact]
    public void a_file_is_written_byte_by_byte()
    {
        byte[] bytes = ConfigWriter.write([read<GAchievementTypeConfig>("id\n1")]);
        Assert.Equal("00000001" + "10986503" + "81" + "20A1" + "8182" + "41808080", Convert.ToHexString(bytes));
    }

    [Fact]
    public void cells_are_read_with_quotes_comments_notes_and_arrays()
    {
        var row = Assert.Single(rows<GBattleSkillConfig>("""
            # for people
            key,note,name,describe,skillposition,skillrange
            7,any,火弹,"一、""二"", 三
            四",1; 3,1|2
            """));
        // The raw string takes the line ends of the source file, so the break inside the quoted
        // cell is made \n before it is compared.
        Assert.Equal(("火弹", "一、\"二\", 三\n四", "1|2"), (row.name, row.describe.ReplaceLineEndings("\n"), row.skillrange));
        Assert.Equal([1, 3], row.skillposition);
        // These fields have no column in the text: they come out as 0, an empty text and an empty
        // array, not null.
        Assert.Equal((0, ""), (row.coolround, row.skillIcon));
        Assert.Empty(row.specialArr);
        Assert.Equal([[10f, 12f, 2.4f], [20f]], rows<GSpriteInfoConfig>("id,attributeUp\n1,10/12/2.4;20")[0].attributeUp);
        Assert.Empty(_problems);
    }

    [Fact]
    public void a_curve_fills_the_levels_between_its_rows()
    {
        var levels = rows<GSpriteLevelUpConfig>("""
            level,gold,anima!,mainAttributeRate
            1,10,,0.5
            3,,4,
            5,21,,0.9
            """);
        Assert.Equal([1, 2, 3, 4, 5], levels.Select(row => row.level));
        // Level 3 has no gold, so the line runs from 10 to 21 in steps of 2.75: 12.75, 15.5 and
        // 18.25 become 13, 16 and 18.
        Assert.Equal([10, 13, 16, 18, 21], levels.Select(row => row.gold));
        // The column marked with ! is not filled in: levels without a cell get 0.
        Assert.Equal([0, 0, 4, 0, 0], levels.Select(row => row.anima));
        Assert.Equal([0.5f, 0.6f, 0.7f, 0.8f, 0.9f], levels.Select(row => row.mainAttributeRate));
        // Level 2 is filled number by number: 1/10 and 1/20 give 1/15, 2/0 and 2/10 give 2/5.
        Assert.Equal([[1, 15], [2, 5]], rows<GAdventureAreaLevelConfig>("level,normalStone\n1,1/10;2/0\n3,1/20;2/10")[1].normalStone);
        Assert.Empty(_problems);
    }

    [Theory]
    [InlineData("key,name\n1,a,b", "t.csv", 2, "3 cells for 2 columns; a text with a comma stands in quotes")]
    [InlineData("key,nme\n1,a", "t.csv", 1, "\"nme\" is no field of BattleSkill; did you mean \"name\"?")]
    [InlineData("key\n4\n4", "t.csv", 3, "key 4 stands twice")]
    [InlineData("key\n0", "t.csv", 2, "key must be 1 or more")]
    [InlineData("key,skillposition\n1,1;x", "t.csv", 2, "skillposition: \"1;x\" holds something else than whole numbers")]
    public void a_line_that_cannot_be_read_is_told(string csv, string file, int line, string message)
    {
        read<GBattleSkillConfig>(csv);
        Assert.Equal(new Problem(file, line, message), Assert.Single(_problems));
    }
}
