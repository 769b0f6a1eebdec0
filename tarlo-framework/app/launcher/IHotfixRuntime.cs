namespace TarloEngine;

/// <summary>Takes a patch that replaces code of a module while the game runs.</summary>
public interface IHotfixRuntime
{
    void load(byte[] patch);
}

/// <summary>Refuses every patch: this program runs no code that it has downloaded.</summary>
public sealed class NoHotfixRuntime : IHotfixRuntime
{
    public void load(byte[] patch) => throw new NotSupportedException("本程序不支持热更新代码");
}
