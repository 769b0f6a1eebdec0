namespace TarloData;

/// <summary>The first item, by its type.</summary>
public class GItemConfigEx : IConfigEx
{
    public static readonly SMap<int, GItemConfig?> typeItemDict = new();

    public void onInit()
    {
        typeItemDict.clear();
        typeItemDict.put(1, GItemConfig.getG(1));
    }
}
