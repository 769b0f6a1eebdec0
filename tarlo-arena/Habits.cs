namespace Tarlo.Arena;

/// <summary>How somebody plays.</summary>
/// <param name="visits">In a day; each spends the energy that has come back since.</param>
/// <param name="isCareless">Leaves stones, talents and hearts alone.</param>
/// <param name="comparesHands">Each of his runs is played by the other hands too, before he plays it himself.</param>
internal sealed record Habits(int visits = Habits.OFTEN, bool isCareless = false, bool comparesHands = false)
{
    public const int OFTEN = 6, ONCE = 1;
}
