namespace TarloEngine;

/// <summary>Data ids of the records that every game on this framework has.</summary>
public static class BaseDataType
{
    public const int off = 200;
    /// <summary>One past the last id.</summary>
    public const int count = 450;

    public const int ClientVersion = 227;
    public const int KeepSave = 248;
    public const int SaveVersion = 284;
}
