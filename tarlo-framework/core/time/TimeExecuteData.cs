namespace TarloEngine;

/// <summary>A time-out or interval that waits.</summary>
internal sealed class TimeExecuteData
{
    public int index;
    public Action? func;
    public Action<int>? intFunc;
    public int intArg;
    public int time;
    public int timeMax;
    /// <summary>Repeats.</summary>
    public bool isGoOn;
    /// <summary>Gets the passed time and starts from 0 each time.</summary>
    public bool isCut;
    public bool pause;

    /// <summary>Counts the passed time; true when it is due.</summary>
    public bool count(int delay)
    {
        if (pause)
            return false;
        time += delay;
        if (time < timeMax)
            return false;
        intArg = time;
        time = isCut ? 0 : time - timeMax;
        return true;
    }

    public void run()
    {
        if (isCut)
            intFunc!(intArg);
        else
            func!();
    }
}
