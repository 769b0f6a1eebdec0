namespace TarloData;

public static class EnumPvpReadyStatus
{
    public const int unReady = 1;
    public const int ready = 2;
}
