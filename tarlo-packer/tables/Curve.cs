namespace Tarlo.Packer.Tables;

/// <summary>Fills the levels between those that a file gives: every number goes in a straight line to its next value.</summary>
public static class Curve
{
    /// <summary>The value at a level, between two given ones; whole numbers are rounded.</summary>
    /// <exception cref="FormatException">The arrays don't have the same shape.</exception>
    public static object between(object from, object to, float share)
    {
        if (from is int a && to is int b)
            return (int)Math.Round(a + (b - a) * (double)share, MidpointRounding.AwayFromZero);
        if (from is float c && to is float d)
            return (float)Math.Round(c + (d - c) * (double)share, 4);
        if (from is not Array first || to is not Array second)
            return from;
        if (first.Length != second.Length)
            throw new FormatException("a curve goes between arrays of the same length");
        var result = Array.CreateInstance(first.GetType().GetElementType()!, first.Length);
        for (int i = 0; i < first.Length; i++)
            result.SetValue(between(first.GetValue(i)!, second.GetValue(i)!, share), i);
        return result;
    }
}
