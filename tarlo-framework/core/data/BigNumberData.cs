namespace TarloEngine;

/// <summary>A number too large for one int, in parts.</summary>
[Data(TarloDataType.BigNumber)]
public partial class BigNumberData : BaseData
{
    public IntList values = null!;
}
