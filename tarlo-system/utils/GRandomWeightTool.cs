namespace TarloSystem;

/// <summary>Draws from a weighted table (key = weight, value = what is drawn) with the caller's seed: equal seeds draw alike.</summary>
public class GRandomWeightTool(DIntData[] dintArr)
{
    private readonly RandomWeightTool _table = new(dintArr);

    public int random(ref uint seed) => withSeed(ref seed, _table.random);

    /// <summary>Fills the list with the values of different entries.</summary>
    public void randomListNotRepeat(IntList result, int count, ref uint seed) => withSeed(ref seed, draw =>
    {
        _table.randomListNotRepeat(result, count, draw);
        return result.size();
    });

    public GRandomWeightNotResetLogic createNRLogic()
    {
        var logic = new GRandomWeightNotResetLogic();
        logic.init(this);
        return logic;
    }

    private static int withSeed(ref uint seed, Func<Func<int, int>, int> play)
    {
        uint left = seed;
        int result = play(below => LGCRandom.random(0, below, ref left));
        seed = left;
        return result;
    }

    /// <summary>Draws each entry as often as its weight before a new round begins.</summary>
    public class GRandomWeightNotResetLogic
    {
        private RandomWeightTool.RandomWeightNotResetLogic _round = null!;

        public void init(GRandomWeightTool tool) => _round = tool._table.createNRLogic();

        public void newRound() => _round.newRound();

        public int random(ref uint seed) => withSeed(ref seed, _round.random);
    }
}
