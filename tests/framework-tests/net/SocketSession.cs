/*
 * Keeps the numbers, the token and the last answers of one client, so that it can go on over a new
 * line without loss or repetition. `begin` tells the client its id and token, `onFrame` handles
 * what arrives, and `takeOver` moves the session to another line and repeats the answers the
 * client hasn't got.
 */
namespace Tarlo.Tests;

/// <summary>What the server knows of a client; it outlives its line for a while. Used under the listener's lock.</summary>
internal sealed class SocketSession(SocketListener listener, int id)
{
    private readonly int _token = Random.Shared.Next(1, int.MaxValue);
    /// <summary>
    /// A ring: answer n lies at n &amp; 255, and 256 overwrites 0. The numbers are shorts that run
    /// over from 32767 to -32768, and the slots go on in order there too.
    /// </summary>
    private readonly byte[][] _sent = new byte[256][];
    private short _nextSend;
    private short _nextReceive;
    private Line _line = null!;
    private long _lostTime;
    private bool _ended;

    public readonly int id = id;

    public static byte[] write(int id, params int[] fields) => write(id, null, stream =>
    {
        foreach (int field in fields)
            stream.writeInt(field);
    });

    /// <summary>
    /// Control frames have no number, messages do. The length is known only at the end and is then
    /// put in front.
    /// </summary>
    private static byte[] write(int id, short? number, Action<BytesWriteStream> body)
    {
        var stream = new BytesWriteStream();
        stream.writeRawUnsignedShort(id);
        if (number != null)
            stream.writeRawShort(number.Value);
        body(stream);
        stream.insertLenToPos(0);
        return stream.getByteArray();
    }

    public void begin(Line line)
    {
        _line = line;
        line.send(write(TarloRequestType.SocketConnectSuccess, id, _token));
    }

    /// <summary>The client is back on a new line.</summary>
    public bool takeOver(Line line, int token, short expected)
    {
        // The cast keeps the difference right across the overflow: with next -32768 and expected
        // 32767 it is 1. A negative result would ask for answers not yet given; from 256 on the
        // ring may no longer hold them.
        int missing = (short)(_nextSend - expected);
        bool isLate = _line.isClosed && _lostTime > 0 && Environment.TickCount64 - _lostTime > TarloSetting.socketReConnectKeepTime * 1000;
        if (_ended || isLate || token != _token || missing is < 0 or >= 256)
            return false;
        _line.close();
        _line = line;
        _lostTime = 0;
        // The client first learns which message it has to go on with, then gets the missing
        // answers in their old order, before any new one.
        line.send(write(TarloRequestType.SocketReconnectSuccess, _nextReceive));
        for (short number = expected; number != _nextSend; number++)
            line.send(_sent[number & 255]);
        return true;
    }

    public void onFrame(Line line, int id, BytesReadStream frame)
    {
        switch (id)
        {
            case TarloRequestType.Ping:
                line.send(write(TarloRequestType.RePing, frame.readInt()));
                break;
            case TarloRequestType.SocketClose:
                // After a goodbye the session can't be taken over any more.
                _ended = true;
                listener.goodbyes++;
                line.close();
                break;
            case >= TarloRequestType.count:
                onMessage(line, id, frame);
                break;
        }
    }

    private void onMessage(Line line, int id, BytesReadStream frame)
    {
        var number = (short)frame.readRawShort();
        // A gap or a repetition breaks the line instead of being answered. `_nextReceive` stays,
        // so the next `takeOver` tells the client where to go on.
        if (number != _nextReceive)
        {
            _lostTime = Environment.TickCount64;
            line.close();
            return;
        }
        _nextReceive++;
        byte[] body = frame.readByteArr(frame.bytesAvailable());
        listener.taken.Add((number, frame.readInt()));
        if (listener.isSilent)
            return;
        // The answer has the id behind the question's.
        byte[] answer = write(id + 1, _nextSend, stream => stream.writeByteArr(body));
        // Stored before it is sent, so an answer that is lost with the line can be repeated.
        _sent[_nextSend++ & 255] = answer;
        line.send(answer);
    }
}
