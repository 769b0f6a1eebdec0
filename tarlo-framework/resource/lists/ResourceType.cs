/*
 * Maps a file name's ending to a kind number and separates XML and Bin from the kinds that count
 * as assets.
 */
namespace TarloEngine;

/// <summary>Kinds of resources, told by the ends of their names.</summary>
public static class ResourceType
{
    public const int Unknown = 0;
    public const int XML = 1;
    public const int Bundle = 2;
    public const int Prefab = 3;
    public const int Scene = 4;
    public const int Font = 5;
    public const int Texture2D = 6;
    public const int Other = 9;
    public const int Bin = 10;

    /// <summary>
    /// An ending outside the list, such as "ttf", gives Other (9); Unknown and Font are never
    /// returned.
    /// </summary>
    public static int getFileResourceType(string name) => FileUtils.getFileExName(name) switch
    {
        "xml" => XML,
        "bundle" => Bundle,
        "prefab" => Prefab,
        "scene" => Scene,
        "png" or "jpg" => Texture2D,
        "bin" => Bin,
        _ => Other,
    };

    public static bool isAsset(int type) => type is not (XML or Bin);
}
