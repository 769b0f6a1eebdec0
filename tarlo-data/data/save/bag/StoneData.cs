using System.Globalization;
using System.Text;

namespace TarloData;

/// <summary>A spirit stone.</summary>
[JsonRecord]
public partial class StoneData : BaseSaveData
{
    public int stoneCfgId;
    public SafeInt level;
    public int quality;
    public int shape;
    public AttributeItemData? mainAttribute;
    /// <summary>By attribute type.</summary>
    public SMap<int, AttributeItemData> secondAttrPackage = null!;
    /// <summary>The types in the order in which they were gained.</summary>
    public SList<int> secondAttrList = null!;
    /// <summary>The sprites that wear it.</summary>
    public SList<long> spriteSerialIdList = new();

    /// <summary>The attributes as a text for the log.</summary>
    public string attr
    {
        get
        {
            var text = new StringBuilder();
            if (mainAttribute != null)
                append(text, mainAttribute);
            if (secondAttrPackage != null)
                foreach (var attribute in secondAttrPackage)
                    append(text.Append(','), attribute);
            return text.ToString();
        }
    }

    private static void append(StringBuilder text, AttributeItemData attribute) =>
        text.Append(attribute.tag).Append('-').Append(attribute.srcValue.ToString(CultureInfo.InvariantCulture));
}
