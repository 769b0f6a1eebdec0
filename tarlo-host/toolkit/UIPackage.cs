using Tarlo.Host;
using Tarlo.Layout;

namespace Tarlo.Toolkit;

/// <summary>Asks for a picture or sound of a package: name, extension, type, and the item that waits for it.</summary>
public delegate void AssetLoader(string name, string extension, Type type, PackageItem item);

/// <summary>A UI package that is in memory, and the registry of all of them.</summary>
public sealed class UIPackage
{
    private static readonly Dictionary<string, UIPackage> _byName = [], _byId = [];

    private readonly Dictionary<string, PackageItem> _items = [], _itemsByName = [];
    private readonly PackageLayout _layout;

    private UIPackage(PackageLayout layout, AssetLoader? loader)
    {
        _layout = layout;
        this.loader = loader;
        foreach (ItemLayout item in layout.items)
        {
            var entry = new PackageItem(this, item);
            _items[item.id] = entry;
            _itemsByName.TryAdd(item.name, entry);
        }
    }

    public string name => _layout.name;

    public string id => _layout.id;

    public IEnumerable<PackageItem> items => _layout.items.Select(item => _items[item.id]);

    /// <summary>The names of the packages it needs.</summary>
    public IReadOnlyList<string> dependencies => _layout.dependencies;

    internal AssetLoader? loader { get; }

    /// <summary>Takes back a texture that a package no longer needs: the very object that the loader had answered.</summary>
    public static Action<Texture>? textureReleaser;

    /// <summary>The same for sounds; there may be several.</summary>
    public static event Action<SoundClip>? soundReleased;

    /// <summary>Adds those of all packages' items that fulfil a condition to a list.</summary>
    internal static void collectPictures(List<PackageItem> list, Func<PackageItem, bool> isWanted)
    {
        foreach (var (_, package) in _byName)
            foreach (var (_, item) in package._items)
                if (item.kind == ItemKind.Picture && isWanted(item))
                    list.Add(item);
    }

    internal static void release(Asset asset)
    {
        if (asset is Texture texture)
            textureReleaser?.Invoke(texture);
        else if (asset is SoundClip sound)
            soundReleased?.Invoke(sound);
    }

    /// <summary>Adds a package; throws when the bytes aren't one. A package of the same name stays.</summary>
    public static UIPackage add(byte[] bytes, AssetLoader? loader = null) => add(PackageBytes.read(bytes), loader);

    public static UIPackage add(PackageLayout layout, AssetLoader? loader = null)
    {
        if (_byName.TryGetValue(layout.name, out UIPackage? known))
            return known;
        var package = new UIPackage(layout, loader);
        _byName.Add(package.name, package);
        _byId[package.id] = package;
        return package;
    }

    public static UIPackage? find(string name) => _byName.GetValueOrDefault(name);

    public static void remove(string name)
    {
        if (!_byName.Remove(name, out UIPackage? package))
            return;
        _byId.Remove(package.id);
        foreach (PackageItem item in package._items.Values)
            item.destroy();
    }

    public static void removeAll()
    {
        foreach (string name in _byName.Keys.ToArray())
            remove(name);
    }

    /// <summary>The item with a name; null when there is none.</summary>
    public PackageItem? getItem(string name) => _itemsByName.GetValueOrDefault(name);

    /// <summary>The item behind "ui://" + package id + item id, or "ui://Package/Item"; null while its package isn't loaded.</summary>
    public static PackageItem? getItemByUrl(string url)
    {
        // Asked for in every frame by lists: without a text of its own for each part.
        ReadOnlySpan<char> rest = url.AsSpan();
        if (!rest.StartsWith("ui://", StringComparison.Ordinal))
            return null;
        rest = rest[5..];
        int slash = rest.IndexOf('/');
        if (slash > 0)
            return look(_byName, rest[..slash]) is { } named ? look(named._itemsByName, rest[(slash + 1)..]) : null;
        return rest.Length > 8 && look(_byId, rest[..8]) is { } package ? look(package._items, rest[8..]) : null;
    }

    private static T? look<T>(Dictionary<string, T> all, ReadOnlySpan<char> key) where T : class =>
        all.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(key, out T? found) ? found : null;
}

