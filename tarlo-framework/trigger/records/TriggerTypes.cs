namespace TarloEngine;

/// <summary>Who runs a program.</summary>
public static class TriggerGroupType
{
    public const int off = 1;
    public const int count = 3;

    public const int Scene = 1;
    public const int Guide = 2;
}

/// <summary>What can start a program. The numbers are those of the functions that stand for the events in a program.</summary>
public static class TriggerEventType
{
    public const int off = 1;
    public const int count = 142;

    public const int OnInit = TriggerFunctionType.OnInit;
    /// <summary>Comes again and again; its argument is the time between, in milliseconds.</summary>
    public const int OnInterval = TriggerFunctionType.OnInterval;
    public const int OnTriggerGMCommand = TriggerFunctionType.OnTriggerGMCommand;
    public const int OnGameStart = TriggerFunctionType.OnGameStart;
    public const int OnSceneStart = TriggerFunctionType.OnSceneStart;
    public const int OnUnitMove = TriggerFunctionType.OnUnitMove;
    public const int OnUnitBeDamage = TriggerFunctionType.OnUnitBeDamage;
}

/// <summary>Kinds of game objects that functions answer, after those of <see cref="STriggerObjectType"/>.</summary>
public static class TriggerObjectType
{
    public const int off = 20;
    public const int count = 23;

    public const int Dir = 20;
    public const int Pos = 21;
    public const int Unit = 22;
}
