namespace TarloData;

/// <summary>Qualities of stones, by short code.</summary>
public static class StoneQuality
{
    public const int pt = 1;
    public const int yx = 2;
    public const int jl = 3;
    public const int ss = 4;
    public const int cs = 5;
}
