namespace TarloEngine;

/// <summary>Marks for resources that a tool packs ahead of the others.</summary>
public static class MarkResourceType
{
    public const int FirstLoad = 1;
    public const int FirstSceneLoad = 2;
}
