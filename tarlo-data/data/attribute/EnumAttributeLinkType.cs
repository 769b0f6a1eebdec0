namespace TarloData;

/// <summary>Where an attribute's links lead.</summary>
public static class EnumAttributeLinkType
{
    /// <summary>To attributes of the same unit.</summary>
    public const string own = "own";
    /// <summary>To attributes of the unit that it is compared with.</summary>
    public const string other = "other";
}
