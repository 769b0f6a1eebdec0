namespace TarloData;

// What a table's field names or holds. The packer refuses content that breaks one of these.

/// <summary>Base of the rules that a field carries.</summary>
[AttributeUsage(AttributeTargets.Field)]
public abstract class FieldRuleAttribute : System.Attribute
{
    /// <summary>The field may stay 0 or empty.</summary>
    public bool Optional { get; set; }
}

/// <summary>Keys of the table whose row is T; in an array of rows, those in one column.</summary>
public sealed class RowOfAttribute<T> : RowOfAttribute where T : BaseConfig
{
    public override Type row => typeof(T);
}

/// <summary>Keys of another table's rows.</summary>
public abstract class RowOfAttribute : FieldRuleAttribute
{
    public abstract Type row { get; }

    /// <summary>The place of the key in each inner array.</summary>
    public int Column { get; set; }
}

/// <summary>
/// A picture, written "ui://Package/item". With <see cref="ResourceId"/> the generated companion field, named like
/// this one with a T, holds its resource id.
/// </summary>
public sealed class PictureAttribute : FieldRuleAttribute
{
    /// <summary>The package that every screen has loaded.</summary>
    public const string COMMON = "Common";

    public bool ResourceId { get; set; }

    /// <summary>The package that must hold it; empty for any other than <see cref="COMMON"/>.</summary>
    public string Package { get; set; } = COMMON;

    /// <summary>The names stand without "ui://", which the code puts before them.</summary>
    public bool Bare { get; set; }
}

/// <summary>A sound by resource name; the companion field holds its resource id.</summary>
public sealed class SoundAttribute : FieldRuleAttribute
{
    public bool ResourceId { get; set; } = true;
}

/// <summary>An effect by resource name, without extension.</summary>
public sealed class EffectAttribute : FieldRuleAttribute;

/// <summary>A text that players read.</summary>
public sealed class TextAttribute : FieldRuleAttribute;

/// <summary>
/// A weight for draws: a number in each row, whose sum over the table is above 0, or a list of [value, weight] whose
/// sum in the cell is. With <see cref="Odd"/> that sum must be odd, because the seeded generator's low bits repeat.
/// </summary>
public sealed class WeightAttribute : FieldRuleAttribute
{
    public bool Odd { get; set; }
}

/// <summary>[least, most], the first not above the second.</summary>
public sealed class RangeAttribute : FieldRuleAttribute;

/// <summary>A value, or each value of an array, between two bounds, both included.</summary>
public sealed class WithinAttribute(double least, double most = double.MaxValue) : FieldRuleAttribute
{
    public double least { get; } = least;
    public double most { get; } = most;
}

/// <summary>A value, or each value of an array, above 0.</summary>
public sealed class AboveZeroAttribute : FieldRuleAttribute;

/// <summary>An array with exactly this many entries.</summary>
public sealed class CountAttribute(int least, int most = 0) : FieldRuleAttribute
{
    public int least { get; } = least;
    public int most { get; } = most == 0 ? least : most;
}

/// <summary>
/// A share that rules count in hundredths: two decimals, and neither 0.53 nor 0.59, which come out one too low in
/// single precision.
/// </summary>
public sealed class HundredthsAttribute : FieldRuleAttribute;

/// <summary>A reward [type, id, amount], or rows of them. Only resources and items can be named here.</summary>
public sealed class RewardAttribute : FieldRuleAttribute
{
    /// <summary>The amount comes from elsewhere: [type, id].</summary>
    public bool WithoutAmount { get; set; }
}

/// <summary>Carried in the file, read by nothing: stays 0 or empty.</summary>
public sealed class UnreadAttribute : FieldRuleAttribute;

/// <summary>The packer fills it in from other tables, so files leave it empty.</summary>
public sealed class FilledInAttribute : FieldRuleAttribute;
