/*
 * Enciphers a text as one block: its UTF-8 bytes become 32-bit words, a length word follows, and
 * the mixed words leave as Base64. Decryption runs the same steps backwards and uses the length
 * word both to drop the filling and to notice a wrong key. Nothing is kept between calls.
 */
using System.Buffers.Binary;
using System.Text;

namespace TarloEngine;

/// <summary>The published block cipher of that name (Corrected Block TEA), over texts.</summary>
public static class XXTEA
{
    private const uint _delta = 0x9E3779B9;

    public static string EncryptToBase64String(string text, string key)
    {
        if (text.Length == 0)
            return "";
        byte[] plain = Encoding.UTF8.GetBytes(text);
        // Rounds up to whole words and adds one for the length: 5 bytes give (5 + 3) / 4 + 1 = 3
        // words.
        uint[] words = new uint[(plain.Length + 3) / 4 + 1];
        toWords(plain, words);
        words[^1] = (uint)plain.Length;
        encrypt(words, keyWords(key));
        return Convert.ToBase64String(toBytes(words));
    }

    /// <exception cref="FormatException">The text wasn't enciphered with this key.</exception>
    public static string DecryptBase64StringToString(string base64, string key)
    {
        if (base64.Length == 0)
            return "";
        byte[] bytes = Convert.FromBase64String(base64);
        // The shortest result has one text word and the length word, so 8 bytes.
        if (bytes.Length < 8 || bytes.Length % 4 != 0)
            throw new FormatException("enciphered text of an impossible length");
        uint[] words = new uint[bytes.Length / 4];
        toWords(bytes, words);
        decrypt(words, keyWords(key));
        // The length word comes from outside: it may only cut off the filling of the last word.
        long length = words[^1];
        // With 3 words the room is 8 bytes, so only lengths 5 to 8 pass.
        long room = (words.Length - 1) * 4L;
        if (length > room || length <= room - 4)
            throw new FormatException("enciphered text with another key or damaged");
        return Encoding.UTF8.GetString(toBytes(words), 0, (int)length);
    }

    private static void encrypt(uint[] v, uint[] k)
    {
        int last = v.Length - 1;
        uint sum = 0, z = v[last];
        // Fewer words get more rounds: 3 words get 6 + 17 = 23, more than 52 get 6.
        for (int rounds = 6 + 52 / v.Length; rounds > 0; rounds--)
        {
            sum += _delta;
            uint e = sum >> 2 & 3;
            for (int p = 0; p <= last; p++)
                z = v[p] += mix(sum, v[p == last ? 0 : p + 1], z, k[p & 3 ^ e]);
        }
    }

    private static void decrypt(uint[] v, uint[] k)
    {
        int last = v.Length - 1;
        // Starts at the sum that encrypt ended with and counts down to 0, undoing rounds and words
        // in reverse order.
        uint sum = (uint)(6 + 52 / v.Length) * _delta, y = v[0];
        for (; sum != 0; sum -= _delta)
        {
            uint e = sum >> 2 & 3;
            for (int p = last; p >= 0; p--)
                y = v[p] -= mix(sum, y, v[p == 0 ? last : p - 1], k[p & 3 ^ e]);
        }
    }

    private static uint mix(uint sum, uint y, uint z, uint key) =>
        (z >> 5 ^ y << 2) + (y >> 3 ^ z << 4) ^ (sum ^ y) + (key ^ z);

    private static uint[] keyWords(string key)
    {
        // Only the key's first 16 bytes count; a shorter key is filled with zeros.
        byte[] bytes = new byte[16];
        byte[] text = Encoding.UTF8.GetBytes(key);
        text.AsSpan(0, Math.Min(16, text.Length)).CopyTo(bytes);
        uint[] words = new uint[4];
        toWords(bytes, words);
        return words;
    }

    private static void toWords(byte[] bytes, uint[] words)
    {
        // Lowest byte first, matching toBytes. Bytes are merged by OR, so the words must start at
        // zero.
        for (int i = 0; i < bytes.Length; i++)
            words[i >> 2] |= (uint)bytes[i] << (i & 3) * 8;
    }

    private static byte[] toBytes(uint[] words)
    {
        byte[] bytes = new byte[words.Length * 4];
        for (int i = 0; i < words.Length; i++)
            BinaryPrimitives.WriteUInt32LittleEndian(bytes.AsSpan(i * 4), words[i]);
        return bytes;
    }
}
