namespace TarloEngine;

/// <summary>A file and the digest of its content.</summary>
public record struct FileMd5Info(string filePath, string md5);

/// <summary>What a tool remembers of the tables that it has exported.</summary>
public class SyncInfoData
{
    /// <summary>The exported files by their paths.</summary>
    public readonly SMap<string, FileMd5Info> md5Info = new();
    public int excelCount;
    public int toolsVersionCode;
}
