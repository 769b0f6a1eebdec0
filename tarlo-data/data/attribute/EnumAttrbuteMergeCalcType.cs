/*
 * Names the ways in which one attribute's value can change another's base or cap.
 */
namespace TarloData;

public static class EnumAttrbuteMergeCalcType
{
    public const string mulValue = "mulValue";
    public const string addValue = "addValue";
    public const string subValue = "subValue";
    public const string mulMax = "mulMax";
    public const string addMax = "addMax";
}
