namespace TarloData;

public static class EnumPvpReadyState
{
    public const int unready = 1;
    public const int ready = 2;
    public const int hasReady = 3;
}
