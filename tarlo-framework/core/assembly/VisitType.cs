namespace TarloEngine;

/// <summary>Who may see a member of a class.</summary>
public static class VisitType
{
    public const int None = 0;
    public const int Public = 1;
    public const int Private = 2;
    public const int Protected = 3;

    public static int getTypeByName(string? name) => name switch
    {
        "public" => Public,
        "private" => Private,
        "protected" => Protected,
        _ => None,
    };
}
