namespace TarloSystem;

/// <summary>The line to the duel rooms. It asks one thing at a time, in order, and between them looks into the room if told to.</summary>
public sealed class GRoom(Func<string> getProfile, Action<CLDuelResponseData> watched)
{
    /// <summary>The result when no answer came.</summary>
    public const int UNREACHABLE = 1;

    private const int _watchInterval = 250;

    private readonly Queue<Action> _waiting = [];
    private bool _isAsking;
    private int _untilWatch;

    public bool isWatching;

    /// <summary>Lets the other player see the new profile without delay.</summary>
    public void publish() => _untilWatch = 0;

    public void update(int delay)
    {
        _untilWatch -= delay;
        if (!isWatching || _isAsking || _untilWatch > 0)
            return;
        _untilWatch = _watchInterval;
        ask(new CLDuelRequestData { op = CLDuelRequestData.WATCH, profile = getProfile() }, reply =>
        {
            if (isWatching)
                watched(reply);
        });
    }

    public void ask(CLDuelRequestData request, Action<CLDuelResponseData> answer)
    {
        if (_isAsking)
        {
            _waiting.Enqueue(() => ask(request, answer));
            return;
        }
        _isAsking = true;
        CLHttpServerRequest.requestDuel(request, end, _ => end(new CLDuelResponseData { result = UNREACHABLE }));

        // A fault in the answer's handler is told as an error of the request: that is no second answer.
        void end(CLDuelResponseData reply)
        {
            if (!_isAsking)
                return;
            _isAsking = false;
            try
            {
                answer(reply);
            }
            finally
            {
                if (_waiting.TryDequeue(out Action? next))
                    next();
            }
        }
    }
}
