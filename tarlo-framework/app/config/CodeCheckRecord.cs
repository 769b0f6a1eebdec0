namespace TarloEngine;

/// <summary>Ties files to the program that they were made for.</summary>
public static class CodeCheckRecord
{
    public const int configVersion = 43575938;
}
