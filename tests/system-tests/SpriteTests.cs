/*
 * Plays the rules for owned sprites through the game's events and reads the outcome from the save:
 * release, level-up, hatching, talent rerolls, promotion. A test first puts sprites or resources
 * into the save with helpers such as addSprite and give, then dispatches an event and compares
 * what changed. Where an event brings something back, the callback passed to dispatch copies it
 * from the event. A refusal is checked twice over, by its error text or a null result and by state
 * that has to stay as it was. Amounts are mostly given exactly, so one unit too many or too few
 * spent shows up.
 */
using System.Text;

namespace Tarlo.Tests;

public class SpriteTests(RunningGame running) : RulesTest(running)
{
    private const int _flame = 101, _otherFlame = 103, _ice = 201, _nature = 301;

    [Fact]
    public void ANewPlayerOwnsTheFirstSprites()
    {
        // Equal compares in sequence, so the order of spriteSerialIdList has to follow
        // baseSpriteArr too, not just its contents.
        Assert.Equal(GConstant.baseSpriteArr, save.sprite.spriteSerialIdList.Select(id => save.sprite.spriteData.get(id)!.spriteCfgId));
        Assert.All(save.sprite.spriteData, sprite => Assert.Equal((GRareType.D, 1, false), (sprite.rare, sprite.talentData.talentSerialIdList.size(), sprite.newSprite)));
        Assert.NotNull(SpriteSystemUtils.getSelectedSprite());
    }

    /// <summary>
    /// Both values are places in the array below. Releasing place 1 selects place 2, the next one
    /// down; releasing place 2, the last, has nobody after it and falls back to place 1.
    /// </summary>
    [Theory]
    [InlineData(1, "2")]
    [InlineData(2, "1")]
    public void ReleasingTheSelectedOneSelectsItsNeighbour(int released, string selected)
    {
        // Highest level first, so that the list is 30, 20, 10.
        SpriteData[] sprites = [addSprite(_ice, level: 30), addSprite(_ice, level: 20), addSprite(_ice, level: 10)];
        // The sprite has to be selected first, since the selection moves only because its own
        // sprite goes.
        EventSpriteSelectData.create(sprites[released].serialID, null).dispatch();
        // The neighbour is expected among these three Ice sprites, although the player also owns
        // the ones he started with.
        EventSpriteReleaseData.create(sprites[released].serialID, GElementType.Ice).dispatch();
        Assert.Equal(sprites[int.Parse(selected)].serialID, save.sprite.selectSpriteSerialId);
    }

    [Fact]
    public void TheLastThreeStayAndKeepTheirStonesAndTheirPlaceInTheDuelTeam()
    {
        // With the three a new player has this makes four, so one release succeeds and the next
        // must be refused.
        SpriteData fourth = addSprite(_flame);
        SList<long> duelists = save.pvp.pvpBattleData.adventureSpriteSerialIdList;
        // Both go into the duel team: the released one has to drop out of it, and the one whose
        // release is refused has to stay.
        duelists.add(fourth.serialID);
        duelists.add(SpriteSystemUtils.getSelectedSprite()!.serialID);
        EventSpriteReleaseData.create(fourth.serialID, 0).dispatch();
        Assert.Equal(3, SpriteSystemUtils.getSpriteCount());
        EventSpriteReleaseData.create(SpriteSystemUtils.getSelectedSprite()!.serialID, 0).dispatch();
        Assert.Equal([SpriteSystemUtils.getSelectedSprite()!.serialID], duelists);

        SpriteData first = SpriteSystemUtils.getSelectedSprite()!;
        // The stone must fit a slot that this sprite really has, so the shape comes from the
        // sprite's own row and the stone's kind is looked up from the shape.
        int shape = GSpriteInfoConfig.getG(first.spriteCfgId)!.stoneShape[0];
        StoneData stone = addStone(kindFor(shape), shape, 1);
        inlay(first, shape, stone);
        // Still only three are owned, so this is refused, and the refusal has to come before any
        // stone is taken out: stoneDict must keep the stone's serial id under its shape.
        EventSpriteReleaseData.create(first.serialID, 0).dispatch();
        Assert.Equal(3, SpriteSystemUtils.getSpriteCount());
        Assert.Equal(stone.serialID, first.stoneDict.get(shape));
    }

    /// <summary>
    /// Takes the first row of the stone table whose shapes include the one asked for; First throws
    /// if no row has it.
    /// </summary>
    internal static int kindFor(int shape) => GStoneConfig.getGDic().First(row => row.shape.Contains(shape)).id;

    [Fact]
    public void ABatchSparesTheLockedAndGivesBackTheCosts()
    {
        // These are B and the player's first sprites are D, so only the two flame sprites below
        // match the batch's rarity C, and of those one is locked.
        for (int i = 0; i < 3; i++)
            addSprite(_ice, GRareType.B);
        SpriteData locked = addSprite(_flame, GRareType.C), grown = addSprite(_flame, GRareType.C, 3);
        locked.isLock = true;
        // Puts the sprite into the duel team, so that the batch has to take it out again along
        // with the sprite.
        EventAddAdventureSpriteData.create(grown.serialID, EnumBattleModeType.pvp, default).dispatch();
        var rares = new IntList();
        rares.add(GRareType.C);
        EventSpriteBatchReleaseData.create(0, rares).dispatch();
        Assert.Null(SpriteSystemUtils.getSpriteDataBySerialId(grown.serialID));
        Assert.NotNull(SpriteSystemUtils.getSpriteDataBySerialId(locked.serialID));
        // Each row of abandonResNum is a resource id followed by an amount; only the gold rows are
        // added up.
        int extra = GRareTypeConfig.getG(GRareType.C)!.abandonResNum.Where(row => row[0] == EnumResId.gold).Sum(row => row[1]);
        // Level 3 was reached by paying row 1 and then row 2, so both come back in full besides
        // the gold for the rarity. The sum is compared with all the gold held, so the player has
        // to start with none.
        Assert.Equal(GSpriteLevelUpConfig.getG(1)!.gold + GSpriteLevelUpConfig.getG(2)!.gold + extra, UserSystemUtils.getGold());
        Assert.DoesNotContain(grown.serialID, save.pvp.pvpBattleData.adventureSpriteSerialIdList);
    }

    [Fact]
    public void ALevelIsPaidWholeOrNotAtAll()
    {
        SpriteData sprite = SpriteSystemUtils.getSelectedSprite()!;
        GSpriteInfoConfig config = GSpriteInfoConfig.getG(sprite.spriteCfgId)!;
        GSpriteLevelUpConfig row = GSpriteLevelUpConfig.getG(1)!;
        // The gold is enough and the essence is one short, so a payment that took resources one by
        // one would lose the gold before it failed.
        give((EnumResId.gold, row.gold), (config.levelUpElement, row.essence - 1));
        EventSpriteUpgradeData.create(sprite.serialID, false).dispatch();
        expectError("资源不足");
        Assert.Equal((1, row.gold), (sprite.level.v, UserSystemUtils.getGold()));

        // Brings the essence to exactly the price, so both resources must stand at 0 after the
        // upgrade.
        give((config.levelUpElement, 1));
        // Read before the upgrade, because the attributes are worked out from the sprite's level
        // at the time of the call.
        float hp = SpriteSystemUtils.createPlayerAttriutePackageData(sprite)[GAttributeType.Hp];
        EventSpriteUpgradeData.create(sprite.serialID, false).dispatch();
        Assert.Equal((2, 0, 0), (sprite.level.v, UserSystemUtils.getGold(), ResUtils.getCount(config.levelUpElement)));
        Assert.True(SpriteSystemUtils.createPlayerAttriutePackageData(sprite)[GAttributeType.Hp] > hp);
        // The event was dispatched twice, but the refused upgrade doesn't count towards the
        // achievement.
        Assert.Equal(1, AchievementSystemUtils.getAchievementProgress(GAchievementType.SpriteUpgrade));
    }

    /// <summary>The same seeds hatch the same sprites, whatever other elements draw in between.</summary>
    [Fact]
    public void ASaveDecidesItsHatches()
    {
        // A copy is needed: hatching moves the seeds on inside the save, and the second run has to
        // begin where the first did.
        uint[] seeds = [.. save.sprite.elementSpriteSeed];
        string first = hatch(false);
        seeds.CopyTo(save.sprite.elementSpriteSeed, 0);
        Assert.Equal(first, hatch(true));

        // Hatches 30 Flame sprites and writes them down as text. With others, an Ice sprite is
        // drawn before each one, which would change the result if the elements shared a seed.
        string hatch(bool withOthers) => string.Join('\n', Enumerable.Range(0, 30).Select(_ =>
        {
            if (withOthers)
                ItemUtils.randomElementSprite(GElementType.Ice, 0);
            SpriteData sprite = ItemUtils.randomElementSprite(GElementType.Flame, 0)!;
            // Sorting by serial id keeps the text independent of the dictionary's order. Talent 12
            // at level 3 is written as 123.
            return $"{sprite.spriteCfgId} {sprite.rare} {string.Join(' ', sprite.talentData.talentDict.getValueList().OrderBy(talent => talent.serialID).Select(talent => talent.cfgId * 10 + talent.level))}";
        }));
    }

    /// <summary>Two copies of a save open the same eggs, the guaranteed sprite among them.</summary>
    [Fact]
    public void CopiesOfASaveHatchAlike()
    {
        int egg = GResConfig.getGDic().First(row => row is { type: EnumResType.eleSpriteEgg, param: GElementType.Ice }).key;
        // Two more than the count at which an S sprite is due; with the table's 30 that makes 32
        // eggs, so the guarantee falls within the run.
        int eggs = GRareTypeConfigEx.rareBaseCount.get(GRareType.S) + 2;
        save.user.adventureLevelData.level = UserSystemUtils.getMaxAdventureLevel();
        give((egg, eggs));
        // Taken after the eggs are given and before one is opened. As text it shares no object
        // with the running save, so the first run can't change it.
        string copy = Json.toText(save);
        string first = openAll();
        game.goOn(Json.read<PlayerData>(copy)!);
        Assert.Equal(first, openAll());
        Assert.Contains(save.sprite.spriteData, sprite => sprite.rare >= GRareType.S);

        // Opens all the eggs, then lists the sprites owned in the order of the serial id list,
        // each as config id times ten plus rarity.
        string openAll()
        {
            for (int i = 0; i < eggs; i++)
                EventOpenSpriteEggData.create(egg).dispatch();
            return string.Join(' ', save.sprite.spriteSerialIdList.Select(id => save.sprite.spriteData.get(id)!).Select(sprite => sprite.spriteCfgId * 10 + sprite.rare));
        }
    }

    /// <summary>
    /// One case wants fewer talents than the five on offer, the other more; 9 wanted still gives 5,
    /// none of them twice.
    /// </summary>
    [Theory]
    [InlineData(2)]
    [InlineData(9)]
    public void TalentDrawsMoveTheSeedAlike(int wanted)
    {
        uint seed = 77, expected = 77;
        int[] kinds = [1, 2, 3, 4, 5];
        SList<int> drawn = SpriteSystemUtils.getRandomSpriteTalentId(kinds, wanted, ref seed)!;
        Assert.Equal(Math.Min(wanted, 5), drawn.Distinct().Count());
        // The seed moves once for each kind on offer, five times here, however many are wanted.
        // Later draws from the same seed therefore don't depend on that number.
        for (int i = 0; i < kinds.Length; i++)
            LGCRandom.random(0, 5, ref expected);
        Assert.Equal(expected, seed);
    }

    [Fact]
    public void AfterManyEggsARareOneIsDue()
    {
        int egg = GResConfig.getGDic().First(row => row is { type: EnumResType.eleSpriteEgg, param: GElementType.Flame }).key;
        // Exactly enough for the first egg, the one that is due and one more; the fourth attempt
        // must find none left.
        give((egg, 3));
        SpriteData first = open();
        Assert.Equal((GConstant.firstOpenEggSpriteId, GConstant.firstOpenEggRare), (first.spriteCfgId, first.rare));

        int[] counts = SpriteSystemUtils.getCurSpriteEggBaseCount(GElementType.Flame);
        // The array is the save's own, so writing to it changes what the next egg does. From 30,
        // 1, 1 the egg leads to 0, 2, 2: the S counter starts over and the other two go up by one.
        counts[0] = GRareTypeConfigEx.rareBaseCount.get(GRareType.S);
        counts[1] = counts[2] = 1;
        var evt = EventOpenSpriteEggData.create(egg);
        SpriteData? other = null;
        // Besides the sprite that joins the player, the event carries a second one offered in
        // exchange, which the callback keeps for the steps below.
        evt.dispatch(() => other = evt.randomSpriteData);
        Assert.Equal([0, 2, 2], counts);
        SpriteData due = save.sprite.spriteData.get(save.sprite.spriteSerialIdList.getLast())!;
        Assert.Equal((GRareType.S, GRareType.S), (due.rare, other!.rare));
        Assert.NotEqual(due.spriteCfgId, other.spriteCfgId);

        // The save holds nobody who hasn't come.
        Assert.DoesNotContain(other.serialID.ToString(), Encoding.ASCII.GetString(GameC.player.getSaveText()));
        // An exchange takes one and gives one, and the second attempt is refused, so this number
        // has to hold through both.
        int owned = SpriteSystemUtils.getSpriteCount();
        EventRefreshSpriteByAdData.create(due, other).dispatch();
        Assert.Null(SpriteSystemUtils.getSpriteDataBySerialId(due.serialID));
        Assert.NotNull(SpriteSystemUtils.getSpriteDataBySerialId(other.serialID));
        // One sprite is exchanged once.
        EventRefreshSpriteByAdData.create(due, other).dispatch();
        expectError("精灵不存在");
        Assert.Equal(owned, SpriteSystemUtils.getSpriteCount());

        open();
        int sprites = SpriteSystemUtils.getSpriteCount();
        EventOpenSpriteEggData.create(egg).dispatch();
        expectError("精灵蛋数量不足");
        // Three eggs were opened and a fourth was refused, so both counters stand at 3.
        Assert.Equal((sprites, 3, 3), (SpriteSystemUtils.getSpriteCount(), save.bag.openEggCount, AchievementSystemUtils.getAchievementProgress(GAchievementType.OpenSpriteEgg)));

        // Relies on a new sprite being added at the end of the serial id list.
        SpriteData open()
        {
            EventOpenSpriteEggData.create(egg).dispatch();
            return save.sprite.spriteData.get(save.sprite.spriteSerialIdList.getLast())!;
        }
    }

    [Fact]
    public void AVideoRerollsOnceAndKeepsTheLevels()
    {
        SpriteData sprite = addSprite(_nature, GRareType.A);
        // Written down in the order of the talent list before the reroll, as the offer has to keep
        // the level at each place while its talents change.
        int[] levels = [.. sprite.talentData.talentSerialIdList.Select(id => sprite.talentData.talentDict.get(id)!.level)];
        TalentData offered = reroll(sprite)!;
        Assert.NotSame(offered, sprite.talentData);
        Assert.Equal(levels, offered.talentSerialIdList.Select(id => offered.talentDict.get(id)!.level));
        // The offer is only an offer until this event; then the very same object becomes the
        // sprite's talents.
        EventSpriteTalentRecreateFinishData.create(sprite.serialID, offered).dispatch();
        Assert.Same(offered, sprite.talentData);
        Assert.Null(reroll(sprite));
        // Finishing with null turns the offer down and leaves the talents as they are.
        EventSpriteTalentRecreateFinishData.create(sprite.serialID, null).dispatch();
        Assert.Same(offered, sprite.talentData);

        SpriteData rare = addSprite(_nature, GRareType.S);
        Assert.Null(reroll(rare));
        expectError("资源不足");
        // Pays for exactly two rerolls at the S price. Neither offer is accepted, yet the second
        // must differ from the first.
        give((EnumResId.spriteRecreateScroll, 2 * GRareTypeConfig.getG(GRareType.S)!.scrollNum));
        Assert.NotEqual(kinds(reroll(rare)!), kinds(reroll(rare)!));

        static string kinds(TalentData talents) => string.Join(' ', talents.talentSerialIdList.Select(id => talents.talentDict.get(id)!.cfgId));

        // Gives the offered talents, or null if the callback never ran or found none on the event.
        static TalentData? reroll(SpriteData sprite)
        {
            var evt = EventSpriteTalentRecreateData.create(sprite.serialID);
            TalentData? talents = null;
            evt.dispatch(() => talents = evt.newTalentData);
            return talents;
        }
    }

    [Fact]
    public void PromotionCostsHeartsAndAddsTalents()
    {
        SpriteData sprite = addSprite(_otherFlame, GRareType.A);
        EventSpritePromotionData.create(sprite.serialID).dispatch();
        expectError("资源不足");
        Assert.Equal(GRareType.A, sprite.rare);
        int hearts = GRareTypeConfig.getG(GRareType.A)!.heartNum;
        give((EnumResId.spriteHeart, hearts));
        EventSpritePromotionData.create(sprite.serialID).dispatch();
        // Looked up by the rarity after the promotion, which isn't fixed here: it need only be one
        // with a heartRate above zero.
        GRareTypeConfig rare = GRareTypeConfig.getG(sprite.rare)!;
        Assert.True(rare.heartRate > 0);
        Assert.Equal(0, ResUtils.getCount(EnumResId.spriteHeart));
        // The promoted sprite has at least four talents: a talentNum of 3 would still ask for 4,
        // while 5 asks for 5.
        Assert.Equal(Math.Max(4, rare.talentNum), sprite.talentData.talentSerialIdList.size());
        Assert.Equal(sprite.talentData.talentDict.size(), sprite.talentData.talentDict.Select(talent => talent.cfgId).Distinct().Count());
    }
}
