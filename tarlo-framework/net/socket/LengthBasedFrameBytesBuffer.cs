using System.Buffers.Binary;
using System.Net.Sockets;

namespace TarloEngine;

/// <summary>
/// Gathers the bytes of a connection and hands out its frames: each is a length and so many bytes. A frame is handed out in place;
/// bytes are moved only when the buffer is full. One thread at a time.
/// </summary>
public class LengthBasedFrameBytesBuffer
{
    /// <summary>The least a frame can hold: the message's id.</summary>
    private const int _bodyMin = 2;

    private readonly bool _plainLength = !TarloSetting.needCustomLengthBasedFrameDecoder;
    private byte[] _buf;
    private int _length;
    private int _position;
    /// <summary>A length comes next, not a body.</summary>
    private bool _isHead = true;
    private int _bodyLen;
    private Action<byte[], int, int>? _pieceCall;
    private Action<string>? _errorCall;

    public LengthBasedFrameBytesBuffer(int capacity) => _buf = new byte[capacity];

    /// <summary>Gets each frame: buffer, position and length.</summary>
    public void setPieceCall(Action<byte[], int, int>? func) => _pieceCall = func;

    /// <summary>Gets the reason why the bytes can't be read any further.</summary>
    public void setErrorCall(Action<string>? func) => _errorCall = func;

    /// <summary>The buffer itself; what is received goes behind its length.</summary>
    public byte[] getBuf() => _buf;
    public int getLength() => _length;
    public int getSapce() => _buf.Length - _length;
    public int bytesAvailable() => _length - _position;

    /// <summary>Takes in bytes that were received straight into the buffer. False if they are no frames.</summary>
    public bool doReadLength(int len)
    {
        _length += len;
        return toRead();
    }

    /// <summary>Waits for bytes of a connection. False at its end.</summary>
    public bool readSocketOne(Socket socket)
    {
        int received;
        try
        {
            received = socket.Receive(_buf, _length, getSapce(), SocketFlags.None);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            return false;
        }
        return received > 0 && doReadLength(received);
    }

    /// <summary>Takes in a copy of the bytes. False if they are no frames.</summary>
    public bool append(byte[] bytes, int off, int len)
    {
        while (len > 0)
        {
            int part = Math.Min(len, getSapce());
            Buffer.BlockCopy(bytes, off, _buf, _length, part);
            off += part;
            len -= part;
            if (!doReadLength(part))
                return false;
        }
        return true;
    }

    /// <summary>Hands out what is whole and makes room for more.</summary>
    public bool toRead()
    {
        if (!read())
            return false;
        if (_length == _buf.Length)
            makeRoom();
        return true;
    }

    private bool read()
    {
        while (true)
        {
            if (_isHead)
            {
                if (!readLen(out bool isWhole))
                    return false;
                if (!isWhole)
                    return true;
                _isHead = false;
            }
            if (bytesAvailable() < _bodyLen)
                return true;
            onePiece(_buf, _position, _bodyLen);
            _position += _bodyLen;
            _isHead = true;
        }
    }

    private void onePiece(byte[] bytes, int pos, int len)
    {
        try
        {
            _pieceCall?.Invoke(bytes, pos, len);
        }
        catch (Exception e)
        {
            Ctrl.errorLogForIO(e);
        }
    }

    // ---- lengths: their first byte tells how many bytes they take ----

    private bool readLen(out bool isWhole)
    {
        isWhole = false;
        if (bytesAvailable() == 0)
            return true;
        int first = _buf[_position];
        if (!_plainLength && first < 0x10)
            return onError("readLen,invalid number:" + first);
        int width = _plainLength ? 2 : first >= 0x80 ? 1 : first >= 0x40 ? 2 : first >= 0x20 ? 4 : 5;
        if (bytesAvailable() < width)
            return true;
        _bodyLen = width switch
        {
            1 => first & 0x7F,
            2 => natureReadUnsignedShort() & (_plainLength ? 0xFFFF : 0x3FFF),
            4 => natureReadInt() & 0x1FFFFFFF,
            _ => readMarkedInt(),
        };
        if (width == 1)
            _position++;
        // Anything larger would let the other side fill this machine's memory.
        if (_bodyLen < _bodyMin || _bodyLen > TarloSetting.msgBufSizeMax)
            return onError("readLen,invalid length:" + _bodyLen);
        isWhole = true;
        return true;
    }

    private int readMarkedInt()
    {
        _position++;
        return natureReadInt();
    }

    private int natureReadUnsignedShort()
    {
        _position += 2;
        return BinaryPrimitives.ReadUInt16BigEndian(_buf.AsSpan(_position - 2));
    }

    private int natureReadInt()
    {
        _position += 4;
        return BinaryPrimitives.ReadInt32BigEndian(_buf.AsSpan(_position - 4));
    }

    private bool onError(string message)
    {
        _errorCall?.Invoke(message);
        return false;
    }

    // ---- room ----

    private void makeRoom()
    {
        clean();
        if (_length < _buf.Length)
            return;
        Ctrl.warnLogForIO("超出预设buffer大小(单包超上限)", _buf.Length);
        grow();
    }

    /// <summary>Moves what isn't handed out yet to the front.</summary>
    private void clean()
    {
        if (_position == 0)
            return;
        _length -= _position;
        Buffer.BlockCopy(_buf, _position, _buf, 0, _length);
        _position = 0;
    }

    private void grow() => Array.Resize(ref _buf, BytesUtils.getCapacitySize(_buf.Length * 2));
}
