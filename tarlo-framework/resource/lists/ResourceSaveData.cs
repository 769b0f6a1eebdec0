namespace TarloEngine;

/// <summary>One file of a version list.</summary>
public class ResourceSaveData
{
    /// <summary>Its path below the resource root.</summary>
    public string name = "";
    public int size;
    public int version;
    /// <summary>One of <see cref="ResourceSaveType"/>.</summary>
    public int saveType;
    /// <summary>One of <see cref="ResourceSaveStateType"/>.</summary>
    public int state;
    /// <summary>Met while two lists are merged.</summary>
    public bool dided;

    private int _type = -1;

    /// <summary>One of <see cref="ResourceType"/>.</summary>
    public int getType() => _type == -1 ? _type = ResourceType.getFileResourceType(name) : _type;

    public virtual void readBytes(BytesReadStream stream)
    {
        name = stream.readUTF();
        size = stream.readInt();
        version = stream.readInt();
        saveType = stream.readInt();
        state = stream.readInt();
    }

    public virtual void writeBytes(BytesWriteStream stream)
    {
        stream.writeUTF(name);
        stream.writeInt(size);
        stream.writeInt(version);
        stream.writeInt(saveType);
        stream.writeInt(state);
    }
}
