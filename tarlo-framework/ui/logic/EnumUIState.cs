namespace TarloEngine;

/// <summary>Where a view is in its life. Later states have higher numbers.</summary>
public enum EnumUIState
{
    none = 0,
    create = 1,
    loading = 2,
    loaded = 3,
    entering = 4,
    idle = 5,
    exiting = 6,
    exited = 7,
    destroy = 8,
}
