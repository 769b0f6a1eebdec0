/*
 * Checks the shipped tables as a started game holds them: single values, the indexes built from
 * them, and whether ability texts agree with the effects they describe. It also reads the table
 * file directly, whole and cut short, to see that a damaged one is refused. The expected figures
 * belong to the shipped data, so a change to the tables may have to be repeated here.
 */
using System.Text.RegularExpressions;

namespace Tarlo.Tests;

/// <summary>The shipped tables in a game that has started.</summary>
public class TableTests(RunningGame running) : RulesTest(running)
{
    [Fact]
    public void TablesConstantsAndIndexesStandAfterTheStart()
    {
        Assert.Equal("灯笼猫", GSpriteInfoConfig.getG(101)!.name);
        Assert.Equal(120, GConstant.maxPowrCount);

        Assert.Equal(6, GAchievementConfigEx.idPageDict.Count(page => page == 1));
        Assert.Equal(4, GAdventurePlaceConfigEx.placeBlessSMap.get(999)![0]);
        Assert.Equal(6, GConstantEx.guideRoomMonsterIDs.size());
        Assert.Equal(5, GGuideConfigEx.getGroupSize(2));
        Assert.Equal(1, GItemConfigEx.typeItemDict.get(1)!.key);
        // The egg tests in SpriteTests take their guarantee from this same entry.
        Assert.Equal(30, GRareTypeConfigEx.rareBaseCount.get(GRareType.S));
        Assert.Equal(9, GSpriteInfoConfigEx.elfSameElementDict.get(GElementType.Flame)!.size());
        Assert.Equal(5, GTowerConfigEx.towerAreaLevelDict.get(1));
        // The battle's attributes: more life comes from attribute 11.
        Assert.True(AttributePackage.raisesOthers(GAttributeType.HpUp));
    }

    /// <summary>A player compares them by what he reads.</summary>
    [Fact]
    public void HigherDifficultiesReadHigherAndSayWhatTheyDo()
    {
        foreach (GAdventureChallengeConfig? challenge in GAdventureChallengeConfig.getGDic())
        {
            // Starts empty for each challenge, so abilities are compared only with earlier ones of
            // the same challenge.
            int[] before = [];
            foreach (int id in challenge?.abblityArr ?? [])
            {
                GBattleAbilityConfig ability = GBattleAbilityConfig.getG(id)!;
                // The numbers standing before a percent sign, in reading order: a text with 20%
                // and then 5% gives 20, 5.
                int[] told = [.. Regex.Matches(ability.abilitydescribe, "([0-9]+)%").Select(match => int.Parse(match.Groups[1].Value))];
                float[] done = [.. ability.resultArr.SelectMany(result => GBattleAbilityResultConfig.getG(result)!.parameterArr)];
                // A parameter may be the value itself or the key of a buff that holds it, so both
                // readings are collected; a key without a buff adds 0. Thus -0.2 becomes 20, as
                // the text gives no sign. Rounding comes before the cast, which would otherwise
                // cut 28.99 down to 28.
                int[] percents = [.. done.Concat(done.Select(key => GBattleBuffConfig.getG((int)key)?.value ?? 0)).Select(value => (int)MathF.Round(100 * MathF.Abs(value)))];
                Assert.All(told, percent => Assert.Contains(percent, percents));
                // Compares number by number with the ability before: 10, 5 may be followed by 15,
                // 5 but not by 8, 5. Zip stops at the shorter list.
                Assert.True(before.Length == 0 || told.Zip(before).All(pair => pair.First >= pair.Second), ability.abilitydescribe);
                before = told;
            }
        }
    }

    [Fact]
    public void AFileThatIsCutShortIsRefused()
    {
        const int cuts = 50;
        byte[] file = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "package", TarloGlobal.configPath));
        // The cuts are made in the unpacked bytes, so it is the table reader that has to notice
        // them and not the unpacking.
        byte[] bytes = BytesUtils.uncompressByteArr(file, 0, file.Length);
        // Spreads the cuts evenly: of 5100 bytes the first drops 100 and the last 5000, so some
        // bytes are always left to read.
        for (int i = 1; i <= cuts; i++)
            Assert.Throws<InvalidDataException>(() => read(bytes[..^(i * bytes.Length / (cuts + 1))]));
        Assert.Throws<InvalidDataException>(() => read(bytes[..^1]));
        // The whole file must pass through the same reader, or the refusals above would prove
        // nothing about the cuts.
        read(bytes);
        game.takeErrors();

        static void read(byte[] part)
        {
            var stream = new BytesReadStream(part);
            stream.checkVersion(TarloGlobal.configVersion);
            // The number itself isn't used, but reading it moves the stream on to where the tables
            // begin.
            stream.readInt();
            new GConfigReadData().readBytes(stream);
        }
    }

    [Fact]
    public void SoundsThatTablesNameAreFoundInThePackage()
    {
        for (int element = 1; element < GElementType.size; element++)
        {
            GElementTypeConfig row = GElementTypeConfig.getG(element)!;
            // The element's number also serves as the key of its adventure area, so both tables
            // need a row for each element.
            Assert.True(row.hitSoundEffectUrlT > 0 && row.recoverSoundEffectUrlT > 0 && GAdventureAreaConfig.getG(element)!.musicUrlT > 0);
            Assert.Equal(-1, row.iconUrlT);
        }
        GBattleSkillPhaseConfig.getGDic().forEachValue(row => Assert.True(row.effectUrlT > 0));
        GAdventureBlessingConfig.getGDic().forEachValue(row => Assert.True(row.effectUrlT > 0));
    }
}
