namespace TarloData;

/// <summary>How the last battle of an adventure ended.</summary>
[DynamicData(EnumDynamicType.adventure)]
public partial class DYAdventureData
{
    [Kept] public bool addCoin;
    [Kept] public bool secondAddCoin;
    [Kept] public bool thirdAddCoin;
    [Kept] public bool addDiamond;
    [Kept] public bool addCurrency;

    /// <summary>The battle goes on after the game was closed during it.</summary>
    public bool dropOut { get; private set; }

    public bool isWin { get; private set; }

    public void setEndData(bool isWin, bool isDropOut) => (this.isWin, dropOut) = (isWin, isDropOut);
}
