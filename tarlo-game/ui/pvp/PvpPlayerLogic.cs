namespace TarloGame;

/// <summary>A duelling player's plate.</summary>
public partial class PvpPlayerLogic
{
    public void refreshUI(bool isOwn)
    {
        PvpPlayerInfo? enemy = PvpSystemUtils.getEnemyPlayer();
        model.nameLb.text = isOwn ? PvpSystemUtils.getPlayerName() : enemy?.name ?? "";
        string? picture = isOwn ? PvpSystemUtils.getPlayerAvatar() : enemy?.profile?.avatar;
        if (!string.IsNullOrEmpty(picture))
            model.iconLoader.iconLoader.url = picture;
    }
}
