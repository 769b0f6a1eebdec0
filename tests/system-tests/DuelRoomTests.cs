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

    [Fact]
    public void AFriendsStatusAndMessagesComeOnceAndADismissedRoomIsLeft()
    {
        var room = new GRoom();
        int frame = TimeDriver.instance.setFrame(room.update);
        var heard = new List<string>();
        room.listenChangeCustomPlayerStatus(player => heard.Add("status " + player.status));
        room.listenRecvFromClient(message => heard.Add(message.text));
        room.listenDismissRoomEvent(() => heard.Add("dismissed"));
        room.listenLeaveRoomEvent(_ => heard.Add("left"));
        string code = friendAsks(new CLDuelRequestData { op = CLDuelRequestData.CREATE }).room!.id;
        room.gJoinRoom(new CLDuelRequestData { roomId = code }, static _ => { });
        game.pass(TimeSpan.FromSeconds(2));
        friendAsks(new CLDuelRequestData { op = CLDuelRequestData.SEND, message = "你好" });
        game.pass(TimeSpan.FromSeconds(2));
        friendAsks(new CLDuelRequestData { op = CLDuelRequestData.STATUS, status = 3 });
        game.pass(TimeSpan.FromSeconds(2));
        friendAsks(new CLDuelRequestData { op = CLDuelRequestData.DISMISS });
        game.pass(TimeSpan.FromSeconds(2));
        TimeDriver.instance.clearFrame(frame);
        Assert.Equal(["你好", "status 3", "dismissed", "left"], heard);
    }

    private CLDuelResponseData friendAsks(CLDuelRequestData request)
    {
        CLDuelResponseData? reply = null;
        CLHttpServerRequest.request(CLHttpServerRequest.proto_duel, "friend", request, text => reply = Json.read<CLDuelResponseData>(text), static _ => { });
        game.pass(TimeSpan.FromSeconds(1));
        return reply!;
    }
}
