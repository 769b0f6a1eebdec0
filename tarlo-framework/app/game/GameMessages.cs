namespace TarloEngine;

/// <summary>Base of what the game sends to its server. A game for one player sends nothing.</summary>
public abstract class GameRequest : BaseRequest
{
    protected GameRequest() => setNeedFullWrite(TarloSetting.clientMessageUseFull);

    public void send() => send(true);

    public void send(bool needLog)
    {
        if (!CommonSetting.isSingleGame)
            GameC.server.getSocket().send(this, needLog);
    }
}

/// <summary>Base of what the game gets from its server.</summary>
public abstract class GameResponse : BaseResponse
{
    protected readonly Player me = GameC.player;

    protected GameResponse() => setNeedFullRead(TarloSetting.clientMessageUseFull);
}
