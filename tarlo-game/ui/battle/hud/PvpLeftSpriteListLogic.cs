namespace TarloGame;

/// <summary>The sprites of one side of a duel that haven't come in yet. Who they are stays a secret.</summary>
public partial class PvpLeftSpriteListLogic
{
    public void show(int count) => model.leftSpriteList.numItems = count;
}
