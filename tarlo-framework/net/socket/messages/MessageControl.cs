namespace TarloEngine;

/// <summary>A register of requests and their responses, for a game that fills it.</summary>
public class MessageControl
{
    private readonly IntObjectMap<IntSet> _requestSet = new();

    public void init()
    {
        TimeDriver.instance.setFrame(onFrame);
        generateRegist();
    }

    /// <summary>Registers the game's pairs.</summary>
    protected virtual void generateRegist() { }

    public void registOne(int requestID, params int[] responses)
    {
        var set = new IntSet();
        foreach (int id in responses)
            set.add(id);
        _requestSet.put(requestID, set);
    }

    /// <summary>Any request may go.</summary>
    public bool checkRequest(int requestID) => true;

    private void onFrame(int delay) { }
}
