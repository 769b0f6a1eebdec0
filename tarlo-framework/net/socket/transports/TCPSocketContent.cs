using System.Net;
using System.Net.Sockets;

namespace TarloEngine;

public class TCPSocketContent(BaseSocket parent, int doIndex) : BaseSocketContent(parent, doIndex)
{
    protected override Socket toCreateSocket(IPAddress address) => new(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp)
    {
        NoDelay = true,
        SendBufferSize = TarloSetting.socketSendBufSize,
        ReceiveBufferSize = TarloSetting.socketReceiveBufSize,
    };

    protected override void onConnectSuccess()
    {
        base.onConnectSuccess();
        _parent.preConnectSuccessForIO();
    }

    protected override bool toReceiveLoopOnce() => _receiveBuffer.readSocketOne(_socket!);

    protected override ArraySegment<byte> beginReceive() => new(_receiveBuffer.getBuf(), _receiveBuffer.getLength(), _receiveBuffer.getSapce());

    protected override bool onReceived(int count) => count > 0 && _receiveBuffer.doReadLength(count);

    protected override void sendLast(byte[] frames)
    {
        _sending.Wait();
        toSend(frames, 0, frames.Length);
    }

    internal override void toSendStream(BytesWriteStream stream) => toSend(stream.getBuf(), 0, stream.length());

    internal override void sendAsyncOnce(byte[] bytes, int off, int length) => toBeginSend(bytes, off, length);
}
