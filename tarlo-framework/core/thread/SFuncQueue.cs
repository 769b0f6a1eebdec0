namespace TarloEngine;

/// <summary>A batch queue of actions.</summary>
public class SFuncQueue : SBatchQueue<Action>
{
    public SFuncQueue() : base(runFunc) { }

    private static void runFunc(Action func)
    {
        try
        {
            func();
        }
        catch (Exception e)
        {
            Ctrl.errorLogForIO(e);
        }
    }
}
