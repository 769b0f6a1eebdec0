using System.Globalization;
using System.Text;
using Tarlo.Host;

namespace TarloEngine.Native;

/// <summary>A picture with the characters that it stands for.</summary>
public sealed class SymbolData
{
    public Sprite? sprite;
    public string value = "";

    public Sprite? Sprite => sprite;
    public string Value => value;
}

/// <summary>A picture in a replaced text: the corners of its part of the texture, and where it goes.</summary>
public readonly record struct SymbolSpriteInfo(Vector2[] UV, int Index);

/// <summary>A text in which pictures have taken the place of their characters.</summary>
public readonly record struct ReplacementInfo(SymbolSpriteInfo[] Symbols, string ReplacedText, int ReplacedSpriteLength, string OriginalText);

/// <summary>Pictures of one texture that stand in for characters.</summary>
public sealed class ImageFont : SceneComponent
{
    private SymbolData[] data = [];
    private bool needRebuild = true;
    private DirtWordNode? rootNode;
    private readonly SMap<string, Sprite> mapping = new();
    private Texture? tex;

    public SymbolData[] SymbolData
    {
        get => data;
        set
        {
            data = value;
            needRebuild = true;
        }
    }

    /// <summary>The texture of the first picture; stays, whatever the pictures are later.</summary>
    public Texture? Texture => tex ??= data.Length > 0 ? data[0].sprite?.texture : null;

    protected override void onActive(bool active) => needRebuild |= active;

    public void RebuildMapping()
    {
        needRebuild = false;
        mapping.clear();
        rootNode = new DirtWordNode();
        foreach (SymbolData symbol in data)
        {
            if (symbol.sprite == null || symbol.value == "")
                continue;
            mapping.put(symbol.value, symbol.sprite);
            DirtWordTool.AddDirtWord(symbol.value, rootNode);
        }
    }

    /// <summary>The corners of a picture's part of the texture, from the left upper one clockwise; shares count upwards.</summary>
    public static Vector2[] CalcUV(Sprite sprite)
    {
        System.Numerics.Vector4 part = sprite.source;
        float top = 1 - part.Y, bottom = 1 - part.W;
        return [new(part.X, top), new(part.Z, top), new(part.Z, bottom), new(part.X, bottom)];
    }

    /// <summary>Puts a placeholder in the place of each symbol's characters.</summary>
    /// <param name="imgSize">The font size around a placeholder; 0 keeps the text's own.</param>
    public ReplacementInfo ReplaceText(string text, float imgSize)
    {
        if (needRebuild || rootNode == null)
            RebuildMapping();
        DirtWordTool.ReplaceDirtWord(text, rootNode!, out SList<DirtWordNode> matches);
        string opening = imgSize == 0 ? "" : "<size=" + imgSize.ToString(CultureInfo.InvariantCulture) + ">", closing = imgSize == 0 ? "" : "</size>";
        var symbols = new List<SymbolSpriteInfo>();
        var result = new StringBuilder();
        int read = 0, offset = 0, length = 0;
        foreach (DirtWordNode match in matches)
        {
            Sprite sprite = mapping.get(match.Word)!;
            string quad = string.Create(CultureInfo.InvariantCulture, $"<quad width={sprite.width / sprite.height:0.00}>");
            result.Append(text, read, match.Index - read).Append(opening).Append(quad).Append(closing);
            // A placeholder counts as one character.
            int index = match.Index + offset + opening.Length - read;
            symbols.Add(new SymbolSpriteInfo(CalcUV(sprite), index));
            read = match.Index + match.Word.Length;
            offset = index + 1 + closing.Length;
            length = quad.Length;
        }
        result.Append(text, read, text.Length - read);
        return new ReplacementInfo([.. symbols], result.ToString(), length, text);
    }
}
