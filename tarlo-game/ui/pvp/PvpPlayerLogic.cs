namespace TarloGame;

/// <summary>A duelling player's plate.</summary>
public partial class PvpPlayerLogic
{
    public void refreshUI(bool isOwn)
    {
        model.nameLb.text = isOwn ? PvpSystemUtils.getPlayerName() : PvpSystemUtils.getEnemyName();
        string picture = isOwn ? PvpSystemUtils.getPlayerAvatar() : PvpSystemUtils.getEnemyAvatar();
        if (picture != "")
            model.iconLoader.picture.iconLoader.url = picture;
    }
}
