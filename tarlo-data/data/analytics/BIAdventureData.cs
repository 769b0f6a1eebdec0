namespace TarloData;

/// <summary>An adventure begins, or ends in one of several ways.</summary>
[BIData(EnumBI.adventure)]
public partial class BIAdventureData
{
    public int areaID;
    public int areaLevel;
    public int placeID;
    public string placeSize = "";
    public string spriteName = "";
    public int passRoomCount;
    public string state = "";
}
