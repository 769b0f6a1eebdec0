using System.Text.Unicode;

namespace Tarlo.Packer;

/// <summary>Finds files that an editor has saved in another encoding: their texts would be shipped as question marks.</summary>
public sealed class EncodingStep : IPackStep
{
    private static ReadOnlySpan<byte> _lostCharacter => "\uFFFD"u8;

    public IEnumerable<PackOutput> plan(ContentTree content, List<Problem> problems)
    {
        foreach (string path in content.files("").Where(path => Path.GetExtension(path) is ".csv" or ".xml" or ".json" or ".svg"))
        {
            ReadOnlySpan<byte> bytes = File.ReadAllBytes(path);
            int good = lengthOfUtf8(bytes), lost = bytes.IndexOf(_lostCharacter);
            if (good < bytes.Length)
                report(path, bytes[..good], $"isn't UTF-8: save it {(Path.GetExtension(path) == ".csv" ? "as \"CSV UTF-8\"" : "in the encoding UTF-8")}");
            else if (lost >= 0)
                report(path, bytes[..lost], "a character was lost when the file was saved in another encoding: write it again");
        }
        return [];

        void report(string path, ReadOnlySpan<byte> before, string message) => problems.Add(new Problem(content.nameOf(path), 1 + before.Count((byte)'\n'), message));
    }

    private static int lengthOfUtf8(ReadOnlySpan<byte> bytes)
    {
        Utf8.ToUtf16(bytes, new char[bytes.Length], out int read, out _, replaceInvalidSequences: false);
        return read;
    }
}
