namespace TarloData;

/// <summary>Asks for the daily sign-in reward, for an extra reward of the sign-in streak, or only for a refresh of the sign-in views.</summary>
[SysEventData(10102)]
public partial class EventSignData
{
    public bool onlyRefreshUI;
    public bool isExtra;
    public int days;
}
