namespace TarloEngine;

/// <summary>Hides bytes from casual reading. It is no cipher.</summary>
public static class Encrypt
{
    /// <summary>Scrambles the bytes in place with a repeating key; a second time gives them back.</summary>
    public static void signData(Span<byte> data, byte[] key)
    {
        for (int i = 0, k = 0; i < data.Length; i++, k = k + 1 == key.Length ? 0 : k + 1)
            data[i] ^= key[k];
    }
}
