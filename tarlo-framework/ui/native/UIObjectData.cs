/*
 * Describes one element as plain data; children of the same type make a description a tree.
 */
namespace TarloEngine.Native;

/// <summary>An element's description.</summary>
[Data(TarloDataType.UIObject)]
public partial class UIObjectData : BaseData
{
    public string name = "";
    public int type;
    public string style = "";
    public SList<UIObjectData?>? children = new();
    public int[]? intArgs;
    public string[]? strArgs;
}
