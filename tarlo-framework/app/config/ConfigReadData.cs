namespace TarloEngine;

/// <summary>Reads the tables of a configuration and puts them in place. The game's reader is generated from its rows.</summary>
public class ConfigReadData
{
    /// <summary>The tables' ids in the order in which they were read.</summary>
    protected readonly IntList list = new();

    /// <summary>Sizes the constants before anything is read.</summary>
    public virtual void makeConstSize() { }

    /// <summary>Whether this program's tables are those of the file.</summary>
    public virtual bool checkConfigVersion(int version) => true;

    protected virtual void readBytesOne(int type, BytesReadStream stream) { }
    protected virtual void setToConfigOne(int type) { }
    protected virtual void addToConfigOne(int type) { }
    protected virtual void refreshDataOne(int type) { }
    protected virtual void afterReadConfigAllOne(int type) { }
    public virtual BaseConfig? readBytesOneSplit(int type, BytesReadStream stream) => null;

    /// <exception cref="InvalidDataException">The file is damaged: none of its tables may be used.</exception>
    public void readBytes(BytesReadStream stream)
    {
        list.clear();
        int count = stream.readLen();
        for (int i = 0; i < count && !stream.isDamaged; i++)
        {
            stream.clearBooleanPos();
            int type = stream.readShort();
            list.add(type);
            readBytesOne(type, stream);
        }
        if (stream.isDamaged)
            throw new InvalidDataException("the configuration is damaged");
    }

    /// <summary>Puts the read tables in the place of the old ones.</summary>
    public void setToConfig() => list.forEach(setToConfigOne);

    /// <summary>Adds the read rows to the tables in place.</summary>
    public void addToConfig() => list.forEach(addToConfigOne);

    public void refreshData() => list.forEach(refreshDataOne);

    /// <summary>Builds the tables' indexes.</summary>
    public virtual void afterReadConfigAll() => list.forEach(afterReadConfigAllOne);
}
