namespace TarloEngine;

/// <summary>Runs numbered steps, each as soon as the steps before it are complete. A step's owner says when it is.</summary>
public class StepTool
{
    public const int None = 0;
    public const int Doing = 1;
    public const int Complete = 2;

    private readonly IntObjectMap<StepData> _loginSteps = new();
    private int _lastStep = -1;

    public void addStep(int id, Action func, params int[] preIds)
    {
        _loginSteps.put(id, new StepData(id, preIds, func));
        _lastStep = id;
    }

    /// <summary>Adds a step that follows the one added last.</summary>
    public void addNext(int id, Action func)
    {
        if (_lastStep == -1)
            addStep(id, func);
        else
            addStep(id, func, _lastStep);
    }

    public void clearStates()
    {
        foreach (StepData step in _loginSteps)
            step.state = None;
    }

    /// <summary>Starts every step that is ready.</summary>
    public void checkStep()
    {
        foreach (StepData step in _loginSteps)
        {
            if (step.state != None || !Array.TrueForAll(step.preIDs, isComplete))
                continue;
            step.state = Doing;
            step.func();
        }
    }

    /// <summary>Reports a running step complete, which starts what waited for it. Ignored for any other step.</summary>
    public void completeStep(int id)
    {
        if (isDoing(id))
            completeStepAbs(id);
    }

    /// <summary>Marks a step complete whatever its state.</summary>
    public void completeStepAbs(int id)
    {
        getStep(id).state = Complete;
        checkStep();
    }

    public bool isComplete(int id) => getStep(id).state == Complete;

    public bool isDoing(int id) => getStep(id).state == Doing;

    /// <summary>Marks everything before a step complete.</summary>
    public void completeStepPre(int id)
    {
        foreach (int preId in getStep(id).preIDs)
        {
            completeStepPre(preId);
            getStep(preId).state = Complete;
        }
    }

    /// <summary>Jumps to a step.</summary>
    public void doStepAbs(int id)
    {
        completeStepPre(id);
        checkStep();
    }

    /// <summary>Stands at a step as if it had been started.</summary>
    public void setCurrentDoing(int id)
    {
        clearStates();
        completeStepPre(id);
        getStep(id).state = Doing;
    }

    private StepData getStep(int id) => _loginSteps.get(id)!;

    private sealed class StepData(int id, int[] preIDs, Action func)
    {
        public readonly int id = id;
        public readonly int[] preIDs = preIDs;
        public readonly Action func = func;
        public int state;
    }
}
