namespace TarloEngine;

/// <summary>
/// A record. A class declares its fields and one attribute; reading, writing, copying, comparing and the dump are generated from them.
/// The full form lies in blocks and is read by older and newer programs; the simple form is the bare fields, for data whose reader always matches.
/// </summary>
public abstract class BaseData : PoolObject
{
    /// <summary>The id that names the record's class in binary data; −1 for none.</summary>
    public virtual int getDataID() => -1;

    // ---- what a record's class supplies; generated from its fields ----

    protected virtual void toReadBytesFull(BytesReadStream stream) { }
    protected virtual void toWriteBytesFull(BytesWriteStream stream) { }
    protected virtual void toReadBytesSimple(BytesReadStream stream) { }
    protected virtual void toWriteBytesSimple(BytesWriteStream stream) { }
    protected virtual void toCopy(BaseData data) { }
    protected virtual void toShadowCopy(BaseData data) { }
    protected virtual bool toDataEquals(BaseData data) => true;
    public virtual string getDataClassName() => "";
    protected virtual void toWriteDataString(DataWriter writer) { }

    /// <summary>Gives the required collections their empty values.</summary>
    public virtual void initDefault() { }

    /// <summary>Prepares derived fields before anything is written or copied from the record.</summary>
    protected virtual void beforeWrite() { }

    /// <summary>Rebuilds derived fields after the record has been read or copied into.</summary>
    protected virtual void afterRead() { }

    public virtual void initListData() { }

    /// <summary>Sets all fields back for the pool.</summary>
    protected virtual void toRelease(DataPool pool) { }

    // ---- the full form: a field that fails is logged, and the stream stays in step ----

    public void writeBytesFull(BytesWriteStream stream)
    {
        runBeforeWrite();
        stream.startWriteObj();
        writeGuarded(stream);
        stream.endWriteObj();
    }

    public void readBytesFull(BytesReadStream stream)
    {
        stream.startReadObj();
        readGuarded(stream);
        stream.endReadObj();
        runAfterRead();
    }

    /// <summary>The full form for a place that has a block around it already.</summary>
    public void writeBytesFullWithoutLen(BytesWriteStream stream)
    {
        runBeforeWrite();
        writeGuarded(stream);
    }

    public void readBytesFullWithoutLen(BytesReadStream stream)
    {
        readGuarded(stream);
        runAfterRead();
    }

    private void writeGuarded(BytesWriteStream stream)
    {
        int depth = stream.depth;
        try
        {
            toWriteBytesFull(stream);
        }
        catch (Exception e)
        {
            Ctrl.errorLog(e);
            while (stream.depth > depth)
                stream.endWriteObj();
        }
    }

    private void readGuarded(BytesReadStream stream)
    {
        int depth = stream.depth;
        try
        {
            toReadBytesFull(stream);
        }
        catch (Exception e)
        {
            Ctrl.errorLog(e);
            while (stream.depth > depth)
                stream.endReadObj();
        }
    }

    // ---- the simple form ----

    public void writeBytesSimple(BytesWriteStream stream)
    {
        beforeWrite();
        toWriteBytesSimple(stream);
    }

    public void readBytesSimple(BytesReadStream stream)
    {
        toReadBytesSimple(stream);
        afterRead();
    }

    // ---- copies and comparison ----

    public bool isSameType(BaseData data) => getDataID() == data.getDataID();

    /// <summary>Makes this record a deep copy of another.</summary>
    public void copy(BaseData data)
    {
        data.runBeforeWrite();
        Guard.run(static (own, data) => own.toCopy(data), this, data);
        runAfterRead();
    }

    /// <summary>Makes this record a copy that shares collections and nested records with the other.</summary>
    public void shadowCopy(BaseData data)
    {
        data.runBeforeWrite();
        Guard.run(static (own, data) => own.toShadowCopy(data), this, data);
        runAfterRead();
    }

    /// <summary>A deep copy, made through the registry of record classes.</summary>
    public BaseData? clone()
    {
        BaseData? data = BytesControl.getDataByID(getDataID());
        data?.copy(this);
        return data;
    }

    public bool dataEquals(BaseData? data)
    {
        if (data == null || !isSameType(data))
            return false;
        try
        {
            return toDataEquals(data);
        }
        catch (Exception e)
        {
            Ctrl.errorLog(e);
            return false;
        }
    }

    // ---- dump ----

    public string toDataString()
    {
        var writer = new DataWriter();
        writeDataString(writer);
        return writer.releaseStr();
    }

    public void writeDataString(DataWriter writer)
    {
        writer.sb.Append(getDataClassName());
        writer.writeEnter();
        writer.writeLeftBrace();
        runBeforeWrite();
        Guard.run(static (own, writer) => own.toWriteDataString(writer), this, writer);
        writer.writeRightBrace();
    }

    // ---- the rest ----

    /// <summary>Reports a required field that is null.</summary>
    protected void nullObjError(string field) => Ctrl.throwError("数据写入时为空,dataName:" + getDataClassName() + "fieldName:" + field);

    /// <summary>Reports a required text that is null, and stands in for it.</summary>
    protected string nullText(string field)
    {
        nullObjError(field);
        return "";
    }

    /// <summary>Resets the record and gives it to a pool.</summary>
    public void release(DataPool pool)
    {
        toRelease(pool);
        pool.releaseData(this);
    }

    private void runBeforeWrite()
    {
        Guard.run(static own => own.beforeWrite(), this);
    }

    private void runAfterRead()
    {
        Guard.run(static own => own.afterRead(), this);
    }
}
