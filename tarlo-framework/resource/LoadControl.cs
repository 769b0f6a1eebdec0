using Tarlo.Host;

namespace TarloEngine;

/// <summary>
/// Loads the shipped files by name and counts who uses them. For now it reads them straight from the package folder;
/// versions, bundles and priorities come with the resource system, behind the same calls.
/// </summary>
public static class LoadControl
{
    private sealed class Node
    {
        public int count;
        public Asset? asset;
        public List<Action>? waiting = [];
    }

    private static readonly Dictionary<string, Node> _nodes = [];

    private static readonly List<string> _names = [""];
    private static readonly Dictionary<string, int> _ids = [];

    /// <summary>The number under which a name is known; −1 for no name.</summary>
    public static int getResourceIDByName(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return -1;
        if (!_ids.TryGetValue(name, out int id))
        {
            _ids.Add(name, id = _names.Count);
            _names.Add(name);
        }
        return id;
    }

    public static string getResourceNameByID(int id) => id > 0 ? _names[id] : "";

    /// <summary>Grows whenever all references have become void.</summary>
    public static int getVersion() => _version;

    private static int _version;

    public static void loadOne(int id, Action? callback, int priority = -1) => loadOne(getResourceNameByID(id), callback, priority);
    public static void unloadOne(int id) => unloadOne(getResourceNameByID(id));
    public static Asset? getResource(int id) => getResource(getResourceNameByID(id));

    /// <summary>Adds a reference; the callback runs when the resource is there, at once when it already is. A failed load calls back too.</summary>
    public static void loadOne(string? name, Action? callback, int priority = -1)
    {
        if (string.IsNullOrEmpty(name))
        {
            callback?.Invoke();
            return;
        }
        if (!_nodes.TryGetValue(name, out Node? node))
        {
            _nodes.Add(name, node = new Node());
            Node loading = node;
            TimeDriver.instance.callLater(() => finish(name, loading));
        }
        node.count++;
        if (node.waiting == null)
            callback?.Invoke();
        else if (callback != null)
            node.waiting.Add(callback);
    }

    /// <summary>Gives a reference back; with the last one the resource goes.</summary>
    public static void unloadOne(string? name)
    {
        if (string.IsNullOrEmpty(name) || !_nodes.TryGetValue(name, out Node? node) || --node.count > 0)
            return;
        _nodes.Remove(name);
        node.asset?.release();
    }

    /// <summary>The loaded asset; null while it isn't there, and after a failed load.</summary>
    public static Asset? getResource(string name) => _nodes.GetValueOrDefault(name)?.asset;

    /// <summary>The number of references that are held.</summary>
    public static int getRefCount(string name) => _nodes.GetValueOrDefault(name)?.count ?? 0;

    private static void finish(string name, Node node)
    {
        if (node.count > 0)
            node.asset = read(name);
        List<Action> waiting = node.waiting!;
        node.waiting = null;
        waiting.ForEach(callback => callback());
    }

    private static Asset? read(string name)
    {
        string root = Machine.current.folders.package + "/";
        string path = Path.GetFullPath(root + name).Replace('\\', '/');
        if (!path.StartsWith(root, StringComparison.Ordinal) || !File.Exists(path))
        {
            Ctrl.errorLog("找不到资源:" + name);
            return null;
        }
        try
        {
            byte[] bytes = File.ReadAllBytes(path);
            return Path.GetExtension(name) switch
            {
                ".png" => new Texture(name, bytes),
                ".mp3" => new SoundClip(name, bytes),
                ".ttf" or ".otf" => new FontAsset(name, bytes),
                _ => new DataAsset(name, bytes),
            };
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Ctrl.errorLog("资源读取失败:" + name + " " + e.Message);
            return null;
        }
    }

    /// <summary>Forgets everything, as for a new machine.</summary>
    public static void clearAllResource()
    {
        _nodes.Clear();
        _version++;
    }
}
