using Tarlo.Packer;
using Tarlo.Packer.Checks;
using Tarlo.Packer.Shipping;

namespace Tarlo.Tests;

/// <summary>What would break installed games or players' saves isn't published.</summary>
public sealed class ReleasedTests : IDisposable
{
    private static readonly string _repository = ContentTree.findRoot(AppContext.BaseDirectory)!;

    private static readonly string[] _pictures = ["state-freeze", "sign-s", "door"];

    private readonly string _root = Directory.CreateTempSubdirectory("released").FullName;

    /// <summary>Each reads the pictures anew.</summary>
    private ContentTree _content => new(_root);

    public ReleasedTests()
    {
        foreach (string folder in (string[])["ui", "tables"])
            foreach (string path in Directory.GetFiles(Path.Combine(_repository, "content", folder), "*", SearchOption.AllDirectories))
            {
                string copy = Path.Combine(_content.content, Path.GetRelativePath(Path.Combine(_repository, "content"), path));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(path, copy);
            }
        write("art/common/sheet.svg", "<svg xmlns='http://www.w3.org/2000/svg'>" + string.Concat(_pictures.Select(name => $"<symbol id='{name}' viewBox='0 0 9 9'/>")) + "</svg>");
        foreach (string name in (string[])["sound/music_fire.ogg", "sound/ui_rise2.ogg", "sound/ui_knock.ogg", "effects/skill-row-fire.json"])
            write(name, "");
        write("../tarlo-game/Code.cs", "url = \"ui://Common/sign-\" + name; playCommonSound(\"ui_rise\" + step);");
        Assert.Empty(check());
        Released.write(_content);
        Assert.Empty(check());
    }

    public void Dispose() => Directory.Delete(_root, true);

    private void write(string file, string text)
    {
        string path = Path.Combine(_content.content, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    private List<string> check()
    {
        var problems = new List<Problem>();
        new ReleasedLayouts().run(_content, problems);
        new ReleasedRows().run(_content, problems);
        return [.. problems.Select(problem => $"{problem.file}({problem.line}): {problem.message}")];
    }

    private void change(string file, string old, string changed)
    {
        string path = Path.Combine(_content.content, file), text = File.ReadAllText(path);
        Assert.Contains(old, text);
        File.WriteAllText(path, text.Replace(old, changed));
    }

    [Theory]
    [InlineData("UILoad/UILoad", "name=\"bar\"", "name=\"line\"", "need \"UILoad/UILoad bar\", which is gone")]
    [InlineData("UILoad/UILoad", "<image name=\"bar\"", "<loader name=\"bar\"", "know \"UILoad/UILoad bar\" as image; now it is loader")]
    [InlineData("UILoad/UILoad", "pelb0", "pelb1", "as component vq4i5s3apelb0; now it is component vq4i5s3apelb1")]
    [InlineData("UILoad/UILoad", "transition name=\"hide\"", "transition name=\"leave\"", "need \"UILoad/UILoad transition hide\", which is gone")]
    [InlineData("Battle/ItemBlessingGroup", "hidden,taken,open", "hidden,open,taken", "as pages hidden,taken,open; now it is pages hidden,open,taken")]
    [InlineData("Battle/PvpLeftSpriteList", "item=\"ItemPvpLeftSprite\"", "item=\"OperateBtn\"", "as list of ItemPvpLeftSprite; now it is list of OperateBtn")]
    [InlineData("UIShop/UIShop", "<view of=\"SaleShop\"/>", "", "as list of SaleShop and RechargeShop; now it is list of RechargeShop")]
    [InlineData("UISprite/UISprite", "name=\"guideArea\"", "name=\"lightArea\"", "points at \"UISprite/guideArea\", which no layout has")]
    public void WhatInstalledGamesTakeFromALayoutStays(string component, string old, string changed, string message)
    {
        change($"ui/{component}.xml", old, changed);
        List<string> told = check();
        Assert.Contains(told, line => line.StartsWith($"content/ui/{component}.xml(1): ", StringComparison.Ordinal) && line.EndsWith(message, StringComparison.Ordinal));
        Assert.StartsWith("content/versions.json(1): ", told[^1]);
        // Nobody has such a program any more.
        new Versions { appVersion = 2, leastAppVersion = 2 }.write(_content.versions);
        Assert.Empty(check());
    }

    [Theory]
    [InlineData("<image name=\"logo\"", "<image name=\"sun\" file=\"logo\"/><image name=\"logo\"")]
    [InlineData("<image name=\"track\"", "<image name=\"way\"")]
    public void WhatTheyFindByNameOrNeverLookForMayChange(string old, string changed)
    {
        change("ui/UILoad/UILoad.xml", old, changed);
        change("ui/Battle/ItemBlessingGroup.xml", "hidden,taken,open", "hidden,taken,open,more");
        Assert.Empty(check());
    }

    /// <summary>An update brings layouts and effects, but neither tables nor programs.</summary>
    [Theory]
    [InlineData("art/common/sheet.svg", "state-freeze", "Common/state-freeze")]
    [InlineData("art/common/sheet.svg", "sign-s", "Common/sign-s")]
    [InlineData("art/common/sheet.svg", "door", "")]
    [InlineData("sound/music_fire.ogg", "", "sound/music_fire.mp3")]
    [InlineData("sound/ui_rise2.ogg", "", "ui_rise2")]
    [InlineData("sound/ui_knock.ogg", "", "")]
    [InlineData("effects/skill-row-fire.json", "", "effects/skill-row-fire")]
    public void WhatTablesAndProgramsNameStays(string file, string picture, string needed)
    {
        // Another publication, whose tables and program name nothing of it any more.
        foreach (string table in Directory.GetFiles(Path.Combine(_content.content, "tables")))
            File.WriteAllText(table, File.ReadAllText(table).Replace("state-freeze", "state-cold").Replace("music_fire", "music_warm").Replace("skill-row-fire", "skill-line"));
        File.Delete(Path.Combine(_root, "tarlo-game", "Code.cs"));
        Released.write(_content);
        Assert.Empty(check());

        if (picture == "")
            File.Delete(Path.Combine(_content.content, file));
        else
            change(file, $"'{picture}'", "'other'");
        List<string> told = check();
        Assert.Equal(needed == "" ? [] : [$"content/{file.Split('/')[0]}(1): installed games need \"{needed}\", which is gone"], told.SkipLast(1));
    }

    [Theory]
    [InlineData("SpriteInfo", "\n101,灯笼猫", "\n111,灯笼猫", "(1): 101, 灯笼猫, is gone after this line")]
    [InlineData("SpriteInfo", "\n102,壶象", "\n102,茶象", "(3): 102 is 茶象, and in players' saves it is 壶象")]
    [InlineData("Achievement", "\n2,1,", "\n2,4,", "(3): 2 is 4/")]
    [InlineData("AdventureLevel", "\n40,", "\n35,", "ends at 39, and players may have 40 already")]
    public void WhatSavesNameStays(string table, string old, string changed, string message)
    {
        change($"tables/{table}.csv", old, changed);
        Assert.Contains(check(), line => line.StartsWith($"content/tables/{table}.csv(", StringComparison.Ordinal) && line.Contains(message));
    }
}
