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

    /// <summary>One lost request says nothing; a line that stays silent for as long as the service waits has cost the place.</summary>
    [Theory]
    [InlineData(5, "")]
    [InlineData(10, "offline online")]
    [InlineData(40, "offline left own")]
    public void ABrokenLineIsToldWhenItLasts(int seconds, string expected)
    {
        var room = new GRoom();
        int frame = TimeDriver.instance.setFrame(room.update);
        var heard = new List<string>();
        bool isOnline = true;
        room.listenUpate(now =>
        {
            if (now != isOnline)
                heard.Add((isOnline = now) ? "online" : "offline");
        });
        room.listenLeaveRoomEvent(id => heard.Add(id == room.playerId ? "left own" : "left"));
        room.gCreateRoom(new CLDuelRequestData(), static _ => { });
        game.pass(TimeSpan.FromSeconds(1));
        string? address = MainC.mainApp.serviceAddress;
        MainC.mainApp.serviceAddress = "http://127.0.0.1:1";
        wait(seconds);
        MainC.mainApp.serviceAddress = address;
        wait(5);
        TimeDriver.instance.clearFrame(frame);
        room.dispose();
        game.takeErrors();
        Assert.Equal(expected, string.Join(' ', heard));

        void wait(int seconds)
        {
            for (int i = 0; i < 4 * seconds; i++)
                game.pass(TimeSpan.FromMilliseconds(250));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ALostRequestToComeInIsMadeAgain(bool wasOnlyTheAnswerLost)
    {
        if (wasOnlyTheAnswerLost)
            CLHttpServerRequest.requestDuel(new CLDuelRequestData { op = CLDuelRequestData.CREATE }, static _ => { }, static _ => { });
        game.pass(TimeSpan.FromSeconds(1));
        var room = new GRoom();
        var answers = new List<int>();
        string? address = MainC.mainApp.serviceAddress;
        MainC.mainApp.serviceAddress = "http://127.0.0.1:1";
        room.gCreateRoom(new CLDuelRequestData(), reply => answers.Add(reply.result));
        MainC.mainApp.serviceAddress = address;
        for (int i = 0; i < 3; i++)
            game.pass(TimeSpan.FromSeconds(1));
        room.dispose();
        Assert.Equal([0], answers);
        Assert.NotNull(room.roomInfo);
    }

    /// <summary>A changed game may send anything.</summary>
    [Theory]
    [InlineData("[null]", false)]
    [InlineData("[null,{\"proId\":1},{\"proId\":1,\"op\":{\"operateType\":3}}]", true)]
    [InlineData("null", false)]
    public void EmptyCommandsAreDropped(string commands, bool hasOne)
    {
        DYPvpData.shareData.gameing = true;
        new ProfileGameHandler().handleCallback(new PvpPlayerInfo { profile = new PvpPlayerCustomProfile { data = "{\"proId\":1,\"cmdList\":" + commands + "}" } });
        Assert.Equal(hasOne, ProfileGameHandler.hasPvpCmdData());
    }

    private CLDuelResponseData friendAsks(CLDuelRequestData request)
    {
        CLDuelResponseData? reply = null;
        CLHttpServerRequest.request(CLHttpServerRequest.proto_duel, "friend", request, text => reply = Json.read<CLDuelResponseData>(text), static _ => { });
        game.pass(TimeSpan.FromSeconds(1));
        return reply!;
    }
}
