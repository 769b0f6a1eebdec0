/*
 * Reads nested, length-prefixed blocks by narrowing _length to the end of the current block and
 * keeping the outer state on a stack. startReadObj and endReadObj must come in pairs, with
 * _useBitBoolean the same at both, since it decides what is pushed and popped. Full records lie in
 * such a block; simple ones have none, so their class must read exactly what was written.
 */
namespace TarloEngine;

// Nested blocks, and the records in them.
public partial class BytesReadStream
{
    // ---- blocks ----

    public IntList getReadStack() => _readStack ??= new IntList();

    /// <summary>How many blocks are open.</summary>
    internal int depth => _readNum;

    public void startReadObj()
    {
        int size = readLen();
        if (_useBitBoolean)
        {
            getReadStack().add2(_booleanBitIndex, _booleanBitValue);
            clearBooleanPos();
        }
        getReadStack().add(_length);
        _readNum++;
        // Summed as long and capped, as position 10 plus a size of int.MaxValue would wrap below
        // zero.
        _length = (int)Math.Min((long)_position + size, int.MaxValue);
    }

    public void endReadObj()
    {
        if (_readNum == 0)
        {
            Ctrl.throwError("不该出现的");
            return;
        }
        _readNum--;
        // Jumps over what was left unread, before the outer _length returns: in a block ending at
        // 30, a reader that stopped at 24 goes on at 30.
        _position = _length;
        _readLock = false;
        _length = _readStack!.pop();
        if (!_useBitBoolean)
            return;
        _booleanBitValue = _readStack.pop();
        _booleanBitIndex = _readStack.pop();
    }

    // ---- records of any class, told by their data id ----

    public BaseData? readDataFull() => readBoolean() ? readDataFullNotNull() : null;

    public BaseData? readDataFullNotNull()
    {
        if (isEmpty())
            return null;
        startReadObj();
        BaseData? data = createById();
        data?.readBytesFullWithoutLen(this);
        endReadObj();
        return data;
    }

    public BaseData? readDataSimple() => readBoolean() ? readDataSimpleNotNull() : null;

    public BaseData? readDataSimpleNotNull()
    {
        if (isEmpty())
        {
            // Running out of data marks damage only when no block is open; inside one it just
            // gives null.
            isDamaged |= _readNum == 0;
            return null;
        }
        BaseData? data = createById();
        data?.readBytesSimple(this);
        return data;
    }

    private BaseData? createById()
    {
        int id = readShort();
        if (isStrict && !BytesControl.hasData(id))
            reportDamage("找不到Data类型," + id);
        if (id >= 1)
            return BytesControl.getDataByID(id);
        Ctrl.print("不该找不到dataID", id);
        return null;
    }

    public void throwError(string text)
    {
        // Thrown while a full record's fields are read, this is caught and logged by
        // BaseData.readGuarded.
        if (isStrict)
            throw new InvalidDataException(text);
        Ctrl.throwError(text);
    }

    /// <summary>A record of one class was read where another was declared, and can't become it.</summary>
    public void throwTypeReadError(Type declared, Type read) => throwError("读取时，类型升级失败" + declared.Name + " " + read.Name);
}
