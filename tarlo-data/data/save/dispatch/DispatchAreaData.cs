namespace TarloData;

[JsonRecord]
public partial class DispatchAreaData
{
    /// <summary>Row by row; null marks a place without a cell.</summary>
    public DispatchCellData?[]?[] cellDataMap = new DispatchCellData?[]?[18];
    /// <summary>Cells that sprites work on.</summary>
    public SList<long> dispatchSpriteCellList = new();
    /// <summary>The sprites at work.</summary>
    public SList<long> spriteList = new();
}
