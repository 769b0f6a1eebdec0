using Tarlo.Host;

namespace TarloEngine;

/// <summary>A version list: which files belong to a resource version, and how large each is.</summary>
public class VersionSaveData
{
    /// <summary>What belongs into its files, where somebody has told. It lies in a file of its own.</summary>
    public FileDigests digests = FileDigests.none;

    public int appVersion;
    public int resourceVersion;
    /// <summary>The version's name.</summary>
    public string version = "";
    public bool isRelease;
    public SMap<string, ResourceSaveData> resourceDic = new();

    /// <summary>A list from its file's bytes. Null for another format, for damage, and for names that would lead out of the resource folder.</summary>
    public static VersionSaveData? read(BytesReadStream? stream)
    {
        if (stream == null || !stream.checkVersion(TarloGlobal.versionInfoVersion))
            return null;
        var data = new VersionSaveData();
        stream.isStrict = true;
        try
        {
            data.readBytes(stream);
        }
        catch (InvalidDataException e)
        {
            Ctrl.errorLog("[VersionSaveData] " + e.Message);
            return null;
        }
        foreach (ResourceSaveData file in data.resourceDic)
            if (!isPlainPath(file.name))
            {
                Ctrl.errorLog("[VersionSaveData] 资源名不合法:" + file.name);
                return null;
            }
        return data;
    }

    /// <summary>A published list with what belongs into its files; null when either is missing or damaged.</summary>
    public static VersionSaveData? read(byte[]? list, FileDigests? digests)
    {
        if (list == null || digests?.allows(TarloGlobal.versionInfoPath, list) != true || read(new BytesReadStream(list)) is not { } data)
            return null;
        data.digests = digests;
        return data;
    }

    private static bool isPlainPath(string name) =>
        name.Length > 0 && name[0] != '/' && !name.Contains("..", StringComparison.Ordinal) && name.IndexOfAny([':', '\\']) == -1;

    public void write(BytesWriteStream stream)
    {
        stream.writeVersion(TarloGlobal.versionInfoVersion);
        writeBytes(stream);
    }

    public virtual ResourceSaveData createBundleSaveData() => new();

    public virtual void readBytes(BytesReadStream stream)
    {
        appVersion = stream.readInt();
        resourceVersion = stream.readInt();
        version = stream.readUTF();
        isRelease = stream.readBoolean();
        int count = stream.readCount();
        resourceDic = new SMap<string, ResourceSaveData>(count);
        for (; count > 0; count--)
        {
            ResourceSaveData file = createBundleSaveData();
            file.readBytes(stream);
            resourceDic.put(file.name, file);
        }
    }

    public virtual void writeBytes(BytesWriteStream stream)
    {
        stream.writeInt(appVersion);
        stream.writeInt(resourceVersion);
        stream.writeUTF(version);
        stream.writeBoolean(isRelease);
        stream.writeLen(resourceDic.size());
        foreach (ResourceSaveData file in resourceDic)
            file.writeBytes(stream);
    }
}
