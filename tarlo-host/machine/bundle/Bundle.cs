namespace Tarlo.Host;

/// <summary>An open bundle. It gives out one object for each asset, however often it is asked.</summary>
public sealed class Bundle
{
    private readonly BundleShelf _shelf;
    private readonly IBundleSource _source;
    private readonly Dictionary<string, BundleEntry> _entries;
    private readonly Dictionary<string, Asset> _assets = [];

    /// <summary>The file's name without its folder.</summary>
    public string name { get; }

    public bool isOpen { get; private set; } = true;

    internal Bundle(BundleShelf shelf, string name, IBundleSource source, List<BundleEntry> entries)
    {
        _shelf = shelf;
        this.name = name;
        _source = source;
        _entries = entries.ToDictionary(entry => entry.name);
    }

    /// <summary>The asset of that name in lower case, at once; null when it isn't there or can't be read.</summary>
    public Asset? load(string assetName)
    {
        if (!isOpen || !_entries.TryGetValue(assetName, out var entry))
            return null;
        return find(assetName) ?? keep(entry, _shelf.guard(assetName, () => read(entry)));
    }

    /// <summary>The same, read beside the frames.</summary>
    public Pending<Asset> loadAsync(string assetName)
    {
        if (!isOpen || !_entries.TryGetValue(assetName, out var entry))
            return Pending<Asset>.finished(null);
        return find(assetName) is { } known
            ? Pending<Asset>.finished(known)
            : _shelf.run(assetName, () => read(entry), asset => keep(entry, asset));
    }

    /// <summary>Closes it; with <paramref name="withAssets"/> all that came from it is released.</summary>
    public void unload(bool withAssets)
    {
        if (!isOpen)
            return;
        isOpen = false;
        _source.Dispose();
        _shelf.forget(this);
        if (withAssets)
            foreach (var asset in _assets.Values)
                asset.release();
        _assets.Clear();
    }

    private Asset? find(string assetName) => _assets.TryGetValue(assetName, out var asset) && !asset.released ? asset : null;

    private Asset? keep(BundleEntry entry, Asset? asset)
    {
        if (asset == null)
            return null;
        // Closed meanwhile, or asked for twice.
        Asset? known = find(entry.name);
        if (!isOpen || known != null)
        {
            asset.release();
            return known;
        }
        if (asset is Texture picture)
            _shelf.show(picture);
        return _assets[entry.name] = asset;
    }

    private Asset read(BundleEntry entry)
    {
        byte[] bytes = _source.read(entry.offset, entry.length);
        return entry.kind switch
        {
            AssetKind.Texture => _shelf.prepare(new Texture(entry.name, bytes)),
            AssetKind.Sound => new SoundClip(entry.name, bytes),
            AssetKind.Font => new FontAsset(entry.name, bytes),
            AssetKind.Xml => new XmlAsset(entry.name, bytes),
            AssetKind.Template => new TemplateAsset(entry.name, _shelf.readTemplate(entry.name, bytes)),
            _ => new DataAsset(entry.name, bytes),
        };
    }
}
