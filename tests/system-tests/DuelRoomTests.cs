namespace Tarlo.Tests;

public class DuelRoomTests(RunningGame running) : RulesTest(running)
{
    /// <summary>Or whoever waits behind it, such as the way out of the room, would wait for ever.</summary>
    [Fact]
    public void AFaultInOneAnswerLeavesTheNextRequestItsOwn()
    {
        var room = new GRoom();
        int faults = 0;
        var answers = new List<int>();
        room.gGetMyRoom(_ =>
        {
            faults++;
            throw new InvalidOperationException("a fault in the answer");
        });
        room.gGetMyRoom(reply => answers.Add(reply.result));
        game.pass(TimeSpan.FromSeconds(5));
        expectError("a fault in the answer");
        Assert.Equal(1, faults);
        Assert.Equal([0], answers);
    }
}
