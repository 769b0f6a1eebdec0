namespace TarloEngine;

// Which resources there are, and in which bundle each lies.
public static partial class LoadControl
{
    private static readonly IntObjectMap<ResourceInfoData> _resourceInfoDic = new(TarloSetting.resourceDefaultSize);
    private static readonly SMap<string, int> _resourceNameToIDDic = new(TarloSetting.resourceDefaultSize);
    private static readonly IntIntMap _resourceElementToPackDic = new(TarloSetting.resourceDefaultSize);
    private static readonly IntObjectMap<BundleInfoData> _resourcePackDefineDic = new(TarloSetting.resourceDefaultSize);
    /// <summary>The next id for a name that the graph doesn't know.</summary>
    private static int _resourceCustomID = TarloSetting.resourceAutoIndex;

    public static void clearResourceInfo()
    {
        _resourceInfoDic.clear();
        _resourceNameToIDDic.clear();
        _resourceElementToPackDic.clear();
        _resourcePackDefineDic.clear();
        _resourceCustomID = TarloSetting.resourceAutoIndex;
    }

    public static void registBundleInfo(BundleInfoData data)
    {
        _resourcePackDefineDic.put(data.id, data);
        for (int i = data.assets.Length - 1; i >= 0; i--)
            _resourceElementToPackDic.put(data.assets[i], data.id);
    }

    public static void registResource(string name, int id) => registResource(name, id, ResourceType.getFileResourceType(name));

    public static void registResource(string name, int id, int type)
    {
        if (TarloSetting.openCheck)
        {
            if (_resourceInfoDic.contains(id))
                Ctrl.errorLog("registResource已存在的id", name, id);
            if (_resourceNameToIDDic.contains(name))
                Ctrl.errorLog("registResource已存在的name", name, id, _resourceNameToIDDic.get(name));
            if (name.StartsWith("source/", StringComparison.Ordinal))
                Ctrl.errorLog("还存在source开头的资源", name);
        }
        ResourceInfoData data = ResourceInfoData.create(name, type);
        data.id = id;
        _resourceInfoDic.put(id, data);
        _resourceNameToIDDic.put(name, id);
    }

    /// <summary>The graph is whole; from now on things can be loaded.</summary>
    public static void registBundleOver()
    {
        _version++;
        _ready = true;
    }

    public static ResourceInfoData? getResourceInfoByID(int id) => _resourceInfoDic.get(id);
    public static BundleInfoData? getBundleInfo(int id) => _resourcePackDefineDic.get(id);
    public static IntObjectMap<BundleInfoData> getBundleInfoDic() => _resourcePackDefineDic;
    public static string getResourceNameByID(int id) => _resourceInfoDic.get(id)?.name ?? "";

    /// <summary>A resource's id; a name without any end is that of an effect or another scene object.</summary>
    public static int getResourceIDByName(string? name, bool needCheck)
    {
        if (string.IsNullOrEmpty(name))
            return -1;
        if (!name.Contains('.'))
            name += ".prefab";
        if (TarloSetting.localLoadWithOutBundle)
            return getResourceIDByNameAbs(name);
        int id = findID(name);
        if (id == -1 && needCheck && TarloSetting.openCheck)
            Ctrl.errorLog("找不到该名字的资源编号:" + name);
        return id;
    }

    public static int getResourceIDByName(string? name) => getResourceIDByName(name, true);

    /// <summary>The id of exactly this name; one that nobody knows gets a new id, and its load will tell.</summary>
    public static int getResourceIDByNameAbs(string name)
    {
        if (!_ready)
        {
            if (!TarloSetting.isEditor)
                Ctrl.warnLog(_notReady);
            return -1;
        }
        int id = findID(name);
        if (id == -1)
            registResource(name, id = _resourceCustomID++);
        return id;
    }

    public static int[] getResourceIDsByNames(string[] names) => Array.ConvertAll(names, name => getResourceIDByName(name, true));

    /// <summary>The bundle that an asset lies in, or the id itself.</summary>
    public static int getResourceLoadID(int id) => _resourceElementToPackDic.get(id) is var pack and > 0 ? pack : id;
}
