namespace TarloEngine;

// Nested blocks, and the records in them.
public partial class BytesWriteStream
{
    // ---- blocks ----

    /// <summary>Moves the bytes at the position up, which frees room in front of them.</summary>
    public void insertVoidBytes(int num, int length)
    {
        if (ensureCanWrite(num + length))
            Buffer.BlockCopy(_buf, _position, _buf, _position + num, length);
    }

    /// <summary>Puts the length of what was written since a position in front of it.</summary>
    public void insertLenToPos(int pos) => insertLenToPos(pos, _position - pos);

    public void insertLenToPos(int pos, int len)
    {
        int end = _position;
        int size = getLenSize(len);
        _position = pos;
        insertVoidBytes(size, end - pos);
        writeLen(len);
        _position = end + size;
    }

    public IntList getWriteStack() => _writeStack ??= new IntList();

    /// <summary>How many blocks are open.</summary>
    internal int depth => _writeStack == null ? 0 : _writeStack.size() / (_useBitBoolean ? 3 : 1);

    public void startWriteObj()
    {
        if (!_useBitBoolean)
        {
            getWriteStack().add(_position);
            return;
        }
        getWriteStack().add3(_booleanBufPos, _booleanBitIndex, _position);
        clearBooleanPos();
    }

    public void endWriteObj()
    {
        if (getWriteStack().isEmpty())
        {
            Ctrl.throwError("不该出现的");
            return;
        }
        int start = _writeStack!.pop();
        if (_useBitBoolean)
        {
            _booleanBitIndex = _writeStack.pop();
            _booleanBufPos = _writeStack.pop();
        }
        insertLenToPos(start);
    }

    // ---- records of any class, told by their data id ----

    public void writeDataFull(BaseData? data)
    {
        writeBoolean(data != null);
        if (data != null)
            writeDataFullNotNull(data);
    }

    public void writeDataFullNotNull(BaseData data)
    {
        startWriteObj();
        if (writeDataId(data))
            data.writeBytesFullWithoutLen(this);
        endWriteObj();
    }

    public void writeDataSimple(BaseData? data)
    {
        writeBoolean(data != null);
        if (data != null)
            writeDataSimpleNotNull(data);
    }

    public void writeDataSimpleNotNull(BaseData data)
    {
        if (writeDataId(data))
            data.writeBytesSimple(this);
    }

    private bool writeDataId(BaseData data)
    {
        int id = data.getDataID();
        if (id < 1)
            Ctrl.print("不该找不到dataID", id);
        writeShort(id < 1 ? -1 : id);
        return id >= 1;
    }

    public void throwError(string text) => Ctrl.throwError(text);
}
