namespace Tarlo.Host;

/// <summary>How other machines can be reached.</summary>
public static class Reachability
{
    public const int None = 0;
    public const int CarrierData = 1;
    public const int LocalNetwork = 2;
}
