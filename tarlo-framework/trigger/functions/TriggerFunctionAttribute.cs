namespace TarloEngine;

/// <summary>
/// Makes a static method a function of the trigger language, under its own name. All of its table is generated from its
/// signature; parameters of type <see cref="TriggerExecutor"/> and <see cref="TriggerArg"/> get the run that calls it.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class TriggerFunctionAttribute(int id) : Attribute
{
    /// <summary>The number by which programs name it. It never changes, and the numbers have no gaps.</summary>
    public readonly int id = id;
}

/// <summary>A function that programs can name, with the kind of its result, and that no method runs.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
internal sealed class TriggerNameAttribute(int id, string name, int returnType = STriggerObjectType.Void) : Attribute
{
    public readonly int id = id;
    public readonly string name = name;
    public readonly int returnType = returnType;
}
