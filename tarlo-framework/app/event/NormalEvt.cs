namespace TarloEngine;

/// <summary>A few arguments for a plain notice. They keep their values between dispatches.</summary>
public class NormalEvt : IEvt
{
    public int int0;
    public int int1;
    public long long0;
    public string? str0;

    public void clear() { }
}
