namespace Battle;

/// <summary>The two seeds of a battle that is to be repeated.</summary>
public struct SeedPackage
{
    public uint seed1, seed2;
}
