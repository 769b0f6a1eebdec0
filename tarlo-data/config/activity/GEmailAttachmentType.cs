namespace TarloData;

/// <summary>What a mail can carry.</summary>
public static class GEmailAttachmentType
{
    public const int Res = 1;
    public const int Item = 2;
    public const int Stone = 3;

    public static int size = 4;
}
