namespace TarloSystem;

/// <summary>Takes in the other player's profiles of one phase.</summary>
public interface IProfileHandler
{
    void handleCallback(PvpPlayerInfo sender);
}
