namespace TarloEngine;

/// <summary>Binds a method with one event parameter as the handler of that event.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class BindSysEventAttribute : Attribute;
