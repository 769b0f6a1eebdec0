using Battle;
using Tarlo.Arena;

namespace Tarlo.Tests;

/// <summary>Another player at the same service. In the duel he looks at the player's own battle instead of computing it again.</summary>
internal sealed class Friend
{
    private const int _team = 6;

    private readonly PvpPlayerCustomProfile _profile = new() { data = "6-2-1" };
    private readonly PvpPlayerBattleCustomProfile _commands = new();
    private bool _isAsking;
    private bool _isInRoom;

    public DuelRoomInfo? room { get; private set; }

    public Func<BattleUnit, UnitOperateData> choose = HeadlessBattle.choose;

    /// <summary>He does nothing more by himself.</summary>
    public bool isAway;

    /// <summary>What he sends as his team.</summary>
    public Func<PvpSpriteData> makeTeam = static () => DuelTeam.make(_ => SpriteSystemUtils.createSpriteData(101, GRareType.D, 1), _team);

    public Friend() => TimeDriver.instance.setFrame(_ => update());

    public void create(string? version = null) =>
        enter(new CLDuelRequestData { op = CLDuelRequestData.CREATE, properties = "{\"version\":\"" + (version ?? PvpSystemUtils.getVersion()) + "\"}" });

    public void join(string code) => enter(new CLDuelRequestData { op = CLDuelRequestData.JOIN, roomId = code });

    private void enter(CLDuelRequestData request)
    {
        (request.name, request.profile) = ("朋友", Json.toText(_profile));
        ask(request);
        _isInRoom = true;
    }

    public void leave(string record = "")
    {
        _isInRoom = false;
        ask(new CLDuelRequestData { op = CLDuelRequestData.LEAVE, message = record });
    }

    public void say(string text) => ask(new CLDuelRequestData { op = CLDuelRequestData.SEND, message = text });

    public void setPhase(int phase, string? data = null) => (_profile.phase, _profile.data) = (phase, data ?? _profile.data);

    private void ask(CLDuelRequestData request)
    {
        _isAsking = true;
        CLHttpServerRequest.request(CLHttpServerRequest.proto_duel, "friend", request, text =>
        {
            _isAsking = false;
            CLDuelResponseData reply = Json.read<CLDuelResponseData>(text)!;
            room = reply.room;
            if (!isAway && room?.players.FirstOrDefault(player => player.id != reply.playerId) is { } other)
                answer(Json.readForeign<PvpPlayerCustomProfile>(other.profile)!);
        }, _ => _isAsking = false);
    }

    private void update()
    {
        if (!isAway && Toolkit.Hand.sees("UIBattleCenter") && BattleDriverHandle.getBattleDriver() is { isWaitingForOpponent: true } battle)
            operate(battle);
        if (_isInRoom && !_isAsking)
            ask(new CLDuelRequestData { op = CLDuelRequestData.WATCH, profile = Json.toText(_profile) });
    }

    private void answer(PvpPlayerCustomProfile other)
    {
        if (_profile.phase == EnumPvpPlayerPhase.ready && other.phase >= EnumPvpPlayerPhase.ready)
            setPhase(EnumPvpPlayerPhase.readyOver);
        else if (_profile.phase == EnumPvpPlayerPhase.readyOver && other.phase >= EnumPvpPlayerPhase.readyOver)
            setPhase(EnumPvpPlayerPhase.spriteDataSync, Json.toText(makeTeam()));
        else if (_profile.phase == EnumPvpPlayerPhase.spriteDataSync && other.phase >= EnumPvpPlayerPhase.spriteDataSync)
            setPhase(EnumPvpPlayerPhase.enterGame);
    }

    private void operate(BattleDriver battle)
    {
        int number = ProfileGameHandler.lastProId + 1;
        if (_commands.proId == number)
            return;
        _commands.proId = number;
        _commands.cmdList.clear();
        _commands.cmdList.add(new PvpCmdData { proId = number, op = choose(battle.turnMgr.getCurrUnit()!) });
        setPhase(EnumPvpPlayerPhase.game, Json.toText(_commands));
    }
}
