using Tarlo.Toolkit;

namespace TarloData;

/// <summary>The page of the sprite information panel changes (information, upgrade, stone plate, talents).</summary>
[SysEventData(10111)]
public partial class EventSpriteInfoNavChangeData
{
    public UIObject? selectBtn;
    public bool playAni = true;
}
