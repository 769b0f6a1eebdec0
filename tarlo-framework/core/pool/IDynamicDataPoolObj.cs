namespace TarloEngine;

/// <summary>A record that lies in a <see cref="DynamicDataPool{T}"/> between its uses.</summary>
public interface IDynamicDataPoolObj
{
    void onRecycle();
    void onUse();
}
