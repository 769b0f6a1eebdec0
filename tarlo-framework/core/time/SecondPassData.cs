namespace TarloEngine;

/// <summary>Counts the game clock's seconds towards a maximum.</summary>
[Data(TarloDataType.SecondPass)]
public partial class SecondPassData : TimePassData
{
    /// <summary>Milliseconds that don't make a second yet.</summary>
    private int _lastMilli;

    public override void reStart()
    {
        base.reStart();
        _lastMilli = 0;
    }

    protected override void toAddTime(int delay)
    {
        _lastMilli += delay;
        timePass += _lastMilli / 1000;
        _lastMilli %= 1000;
    }
}
