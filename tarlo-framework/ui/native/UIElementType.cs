/*
 * Holds the integers that tell kinds of elements apart. The element classes set theirs in their
 * constructors, as UIButton does with Button, and UIObject keeps the number in type.
 */
namespace TarloEngine.Native;

/// <summary>The kinds of elements.</summary>
public static class UIElementType
{
    /// <summary>
    /// Also what UIObject.type holds until a constructor sets it, since an int starts at 0.
    /// </summary>
    public const int None = 0;
    public const int Object = 1;
    public const int Container = 2;
    public const int Element = 3;
    public const int Model = 4;
    public const int Button = 5;
    public const int TextField = 6;
    public const int Image = 7;
    public const int RawImage = 8;
    public const int Text = 9;
    public const int BloodBar = 10;
    public const int SScrollView = 11;
    public const int ImageFrameContainer = 12;
    public const int InputField = 13;
    public const int Toggle = 14;
    public const int Slider = 15;
    public const int SkeletonGraphic = 16;
    public const int GuideMask = 17;
    public const int ImageLoader = 18;
    public const int SkeletonGraphicLoader = 19;
    public const int SPageView = 20;
    public const int ScrollBar = 21;
    public const int Dropdown = 22;
    public const int SCustomScrollView = 23;
    public const int I18NText = 24;
    public const int RawImageLoader = 25;
    /// <summary>
    /// The values run from 0 to 26 without a gap; a new kind needs an unused one to stay
    /// distinguishable.
    /// </summary>
    public const int SScrollViewFake3D = 26;
}

/// <summary>Numbers of single instances.</summary>
public static class CUIInstanceType
{
    public const int Bag = 1;
    public const int size = 0;
}

public static class UIInstanceType
{
    public const int size = 0;
}
