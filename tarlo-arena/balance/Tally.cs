namespace Tarlo.Arena;

/// <summary>How runs of one kind went.</summary>
internal sealed class Tally
{
    private int _runs, _wins, _battles, _rounds;
    private float _life;

    public void addBattle(HeadlessBattle battle)
    {
        _battles++;
        _rounds += battle.rounds;
    }

    /// <param name="life">Share of the team's life that is left after a win.</param>
    public void addRun(bool isWon, float life = 0)
    {
        _runs++;
        _wins += isWon ? 1 : 0;
        _life += isWon ? life : 0;
    }

    public double winRate => 100.0 * _wins / Math.Max(1, _runs);
    public double rounds => (double)_rounds / Math.Max(1, _battles);
    public double lifeLeft => 100.0 * _life / Math.Max(1, _wins);
}
