namespace TarloSystem;

/// <summary>The profiles through which the players of a room tell each other everything.</summary>
public sealed class PvpCustomProfileHandler(GRoom room)
{
    private readonly IntObjectMap<IProfileHandler> profileHandlerMap = makeHandlers();

    private static IntObjectMap<IProfileHandler> makeHandlers()
    {
        var handlers = new IntObjectMap<IProfileHandler>();
        handlers.put(EnumPvpPlayerPhase.spriteSelect, new ProfileSpriteHandler());
        handlers.put(EnumPvpPlayerPhase.ready, new ProfileReadyHandler());
        handlers.put(EnumPvpPlayerPhase.readyOver, new ProfileReadyOverHandler());
        var team = new ProfileSpriteDataSyncHandler();
        handlers.put(EnumPvpPlayerPhase.spriteDataSync, team);
        // The team comes with both: the first of the two may have been missed.
        handlers.put(EnumPvpPlayerPhase.enterGame, team);
        handlers.put(EnumPvpPlayerPhase.game, new ProfileGameHandler());
        return handlers;
    }

    public static PvpPlayerCustomProfile make(int phase, string? data = null) =>
        PvpPlayerCustomProfile.buildCustomProfile(phase, data ?? PvpDataUtils.encodeSpriteCountInfo(), PvpSystemUtils.getPlayerAvatar());

    /// <summary>Asks the duel system to tell the room a new profile.</summary>
    /// <param name="data">Null for the size of the team and the duels won and lost.</param>
    public static void publish(int phase, string? data = null) => EventPvpPlayerCustomProfileData.create(Json.toText(make(phase, data)), new ResultInfo()).dispatch();

    public void changeCustomProfile(EventPvpPlayerCustomProfileData evt)
    {
        if (PvpSystemUtils.getOwnPlayerData() is not { playerInfo: { } own })
            return;
        own.profile = Json.read<PvpPlayerCustomProfile>(evt.profile);
        room.gChangeCustomPlayerProfile(evt.profile);
    }

    public void changeCustomPlayerProfileCallback(DuelPlayerInfo changer)
    {
        PvpSystemUtils.updatePvpPlayerInfo(changer);
        if (PvpSystemUtils.getPlayerData(changer.id) is { } player)
            handle(player);
    }

    public void handle(PvpPlayerData player) => profileHandlerMap.get(PvpSystemUtils.getPhase(player))?.handleCallback(player.playerInfo!);

    public void handleGameOp(EventPvpPlayerOperateData evt) => ((ProfileGameHandler)profileHandlerMap.get(EnumPvpPlayerPhase.game)!).handleGameOp(evt);

    /// <summary>Reads what another player has written; null for what isn't this game's.</summary>
    public static T? read<T>(string? text) where T : class
    {
        try
        {
            return string.IsNullOrEmpty(text) ? null : Json.readForeign<T>(text);
        }
        catch (JsonFormatException e)
        {
            Ctrl.warnLog("[PvpCustomProfileHandler] 对方数据无效 " + e.Message);
            return null;
        }
    }
}
