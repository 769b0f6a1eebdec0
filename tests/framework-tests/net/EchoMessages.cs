/*
 * Provides the message pair and the client shell with which the socket tests talk to their
 * listener. `EchoServer.send` sends numbered requests; an answer arrives as an `EchoResponse`,
 * whose `execute` hands it to the static `received`, and that fills `echoes` and `lastText`.
 */
namespace Tarlo.Tests;

[Data(id)]
public partial class EchoRequest : BaseRequest
{
    public const int id = 500;

    public int value;
    public string text = "";

    public EchoRequest() => setNeedRelease();
}

[Data(id)]
public partial class EchoResponse : BaseResponse
{
    /// <summary>
    /// One above the request's id, because `SocketSession` answers with id + 1: 500 comes back as
    /// 501.
    /// </summary>
    public const int id = 501;

    /// <summary>
    /// Shared by the whole process and null until an `initMessage` sets it. The server initialised
    /// last gets the echoes.
    /// </summary>
    public static Action<EchoResponse> received = null!;

    public int value;
    public string text = "";

    public EchoResponse() => setNeedRelease();

    protected override void execute() => received(this);
}

/// <summary>A shell that knows the two messages and writes down what happens.</summary>
public sealed class EchoServer : BaseServer
{
    public readonly List<string> calls = [];
    public readonly List<int> echoes = [];
    public string lastText = "";

    /// <summary>
    /// A table with a single entry that begins at the message's own id.
    /// </summary>
    public static DataMaker maker(int id, Func<BaseData> create) => new() { offSet = id, list = [create] };

    protected override void initMessage()
    {
        EchoResponse.received = echo =>
        {
            echoes.Add(echo.value);
            lastText = echo.text;
        };
        addRequestMaker(maker(EchoRequest.id, () => new EchoRequest()));
        addResponseMaker(maker(EchoResponse.id, () => new EchoResponse()));
    }

    public void send(int from, int count)
    {
        for (int i = from; i < from + count; i++)
        {
            EchoRequest request = EchoRequest.create(i, "number " + i);
            // Written ahead, it is the same message.
            if (i % 10 == 0)
                request.write();
            getSocket().send(request);
        }
    }

    protected override void onConnect() => calls.Add("connected");
    protected override void onConnectFailed() => calls.Add("failed");
    protected override void onClose() => calls.Add("closed");
}
