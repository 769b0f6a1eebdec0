namespace Tarlo.Host;

/// <summary>What reading a <see cref="KeptFile"/> has found.</summary>
public enum KeptState
{
    Whole,
    /// <summary>There has never been one.</summary>
    Missing,
    /// <summary>Something is there, but nothing whole. It is put aside before anything else is written.</summary>
    Damaged,
    /// <summary>It can't be read now, and a later start may read it: nothing is written over it.</summary>
    Locked,
}
