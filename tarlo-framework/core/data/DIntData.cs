namespace TarloEngine;

/// <summary>Two numbers that belong together, such as an id and an amount.</summary>
[Data(TarloDataType.DInt)]
public partial class DIntData : BaseData
{
    public int key = -1;
    public int value;

    public static DIntData create(int key, int value) => new() { key = key, value = value };

    public bool isEmpty() => key < 1 && value < 1;
}
