namespace TarloData;

public class PvpPlayerReadyData
{
    public int spriteCount;
    public int victoryNum;
    public int failNum;
}
