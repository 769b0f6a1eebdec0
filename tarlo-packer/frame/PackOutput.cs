using System.Security.Cryptography;
using System.Text;

namespace Tarlo.Packer;

/// <summary>A file to be packed.</summary>
/// <param name="path">Its place in the package folder, with "/".</param>
/// <param name="group">What the log names when it was packed anew, such as "package Start".</param>
/// <param name="key">Changes whenever the file's bytes would.</param>
/// <param name="make">Makes the bytes; runs on any thread.</param>
public sealed record PackOutput(string path, string group, string key, Func<byte[]> make)
{
    /// <summary>A file whose bytes are there already.</summary>
    public static PackOutput of(string path, string group, byte[] bytes) => new(path, group, digest(bytes), () => bytes);

    public static string digest(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes));

    public static string digest(string text) => digest(Encoding.UTF8.GetBytes(text));
}
