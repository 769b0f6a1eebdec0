namespace TarloEngine;

/// <summary>Helpers that games on this framework share.</summary>
public static partial class BaseGameUtils
{
    private const string _modelFolder = "/models/";
    private const string _generatedModelFolder = "/generateModels/";

    // ---- players ----

    /// <summary>The id of a player by area and number in it; −1 when the area is full.</summary>
    public static long makePlayerID(int areaID, int index)
    {
        if (index < CommonSetting.areaRegistMax)
            return (long)areaID * CommonSetting.areaRegistMax + index;
        Ctrl.throwError("没有新角色ID了");
        return -1;
    }

    /// <summary>The id of a player who belongs to no area.</summary>
    public static long makeCustomPlayerID(int type, int index) => makePlayerID(type + CommonSetting.areaMax, index);

    public static int getAreaIDByPlayerID(long playerID) => (int)(playerID / CommonSetting.areaRegistMax);

    // ---- models ----

    public static int getUIModelResourceID(string name, bool needCheck) =>
        LoadControl.getResourceIDByName((TarloSetting.localLoadWithOutBundle ? "ui/models/" : "ui/generateModels/") + name + ".prefab", needCheck);

    /// <summary>The address of a model in the folder that this run loads from.</summary>
    public static string getURLReplace(string url) =>
        TarloSetting.localLoadWithOutBundle ? url.Replace(_generatedModelFolder, _modelFolder) : url.Replace(_modelFolder, _generatedModelFolder);

    // ---- chance ----

    /// <summary>Up to num different elements in an order of chance.</summary>
    public static SList<T> randomDataList<T>(SList<T> list, int num)
    {
        SList<T> left = list.clone();
        var result = new SList<T>();
        while (num-- > 0 && !left.isEmpty())
            result.add(left.remove(MathUtils.randomRange(0, left.size())));
        return result;
    }
}
