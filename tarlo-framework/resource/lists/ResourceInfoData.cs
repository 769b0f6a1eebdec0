namespace TarloEngine;

/// <summary>A resource that can be loaded by name or id.</summary>
public class ResourceInfoData
{
    public int id;
    public string name = "";
    /// <summary>One of <see cref="ResourceType"/>.</summary>
    public int type;

    private string? _uName;

    public static ResourceInfoData create(string name, int type) => new() { name = name, type = type };

    /// <summary>The name inside its bundle.</summary>
    public string getUName() => _uName ??= FileUtils.getBundleResourceUseName(name);

    public void readBytes(BytesReadStream stream)
    {
        id = stream.readInt();
        name = stream.readUTF();
        type = stream.readByte();
    }

    public void writeBytes(BytesWriteStream stream)
    {
        stream.writeInt(id);
        stream.writeUTF(name);
        stream.writeByte(type);
    }
}
