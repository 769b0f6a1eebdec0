namespace TarloEngine;

/// <summary>All programs, by id and by group.</summary>
public static class TriggerConfig
{
    private const int _sharedGroup = 0;

    private static readonly IntObjectMap<IntObjectMap<IntObjectMap<TriggerConfigData>>> _groupDic = new();
    private static IntObjectMap<TriggerConfigData> _dic = new();

    /// <summary>Reads the programs that are shipped with the game. A damaged file is reported, and the game goes on without programs.</summary>
    public static void load()
    {
        setDic(tryRead(TarloGlobal.triggersPath) ?? new());
        afterReadConfigAll();
    }

    private static IntObjectMap<TriggerConfigData>? tryRead(string name)
    {
        if (!ResourceInfoControl.isHaveResource(name))
            return null;
        try
        {
            return read(FileUtils.readFileForBytes(ResourceInfoControl.getResourceSavePath(name)) ?? throw new FileNotFoundException(name));
        }
        catch (Exception e)
        {
            Ctrl.errorLog("[TriggerConfig] " + name, e);
            return null;
        }
    }

    /// <summary>A count, then the programs in their simple form.</summary>
    private static IntObjectMap<TriggerConfigData> read(byte[] bytes)
    {
        var dic = new IntObjectMap<TriggerConfigData>();
        var stream = new BytesReadStream(bytes) { isStrict = true };
        for (int left = stream.readCount(); left > 0; left--)
        {
            var config = new TriggerConfigData();
            config.readBytesSimple(stream);
            dic.put(config.id, config);
        }
        return stream.isDamaged || !stream.isEmpty() ? throw new InvalidDataException("长度不对") : dic;
    }

    /// <summary>Takes the place of all programs that were there; call <see cref="afterReadConfigAll"/> afterwards.</summary>
    public static void setDic(IntObjectMap<TriggerConfigData> dic) => _dic = dic;

    /// <summary>Sorts the programs into their groups.</summary>
    public static void afterReadConfigAll()
    {
        _groupDic.clear();
        _dic.forEachValue(config => _groupDic
            .computeIfAbsent(config.groupType, _ => new())!
            .computeIfAbsent(config.groupID, _ => new())!
            .put(config.id, config));
        _groupDic.forEachValue(groups =>
        {
            if (groups.get(_sharedGroup) is { } shared)
                groups.forEach((id, group) =>
                {
                    if (id != _sharedGroup)
                        group.putAll(shared);
                });
        });
    }

    /// <summary>The programs of a group with those that belong to every group of its type; null if it has none of its own.</summary>
    public static IntObjectMap<TriggerConfigData>? getGroupDic(int groupType, int groupID) => _groupDic.get(groupType)?.get(groupID);
}
