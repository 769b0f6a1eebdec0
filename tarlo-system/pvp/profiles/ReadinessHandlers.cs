namespace TarloSystem;

/// <summary>The other player chooses his team.</summary>
public sealed class ProfileSpriteHandler : IProfileHandler
{
    public void handleCallback(PvpPlayerInfo sender) => EventPvpPlayerCustomProfileSpriteData.create(sender.id!).dispatch();
}

/// <summary>The other player is ready, and may still change his mind.</summary>
public sealed class ProfileReadyHandler : IProfileHandler
{
    public void handleCallback(PvpPlayerInfo sender) => EventPvpPlayerCustomProfileReadyData.create(sender.id!).dispatch();
}

/// <summary>The other player has seen that both are ready.</summary>
public sealed class ProfileReadyOverHandler : IProfileHandler
{
    public void handleCallback(PvpPlayerInfo sender) => EventPvpPlayerCustomProfileReadyOverData.create(sender.id!).dispatch();
}
