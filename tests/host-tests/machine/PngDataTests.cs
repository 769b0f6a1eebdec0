using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Tarlo.Tests;

public sealed class PngDataTests
{
    /// <summary>A header of 8 × 8 points, then these rows.</summary>
    private static byte[] make(int unpacked, int missing = 0)
    {
        using var packed = new MemoryStream();
        using (var stream = new ZLibStream(packed, CompressionLevel.Optimal, true))
            stream.Write(new byte[unpacked]);
        using var png = new MemoryStream();
        png.Write([0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A]);
        write("IHDR", [0, 0, 0, 8, 0, 0, 0, 8, 8, 6, 0, 0, 0]);
        write("IDAT", packed.ToArray());
        write("IEND", []);
        return png.ToArray()[..^missing];

        void write(string name, byte[] content)
        {
            byte[] number = new byte[4];
            BinaryPrimitives.WriteInt32BigEndian(number, content.Length);
            png.Write([.. number, .. Encoding.ASCII.GetBytes(name), .. content, 0, 0, 0, 0]);
        }
    }

    [Theory]
    [InlineData(8 * (8 * 4 + 1), 0, true)]
    [InlineData(5_000_000, 0, false)]
    [InlineData(8 * (8 * 4 + 1), 20, false)]
    public void OnlyAPictureThatUnpacksToItsOwnSizeFits(int unpacked, int missing, bool fits) =>
        Assert.Equal(fits, Host.PngData.fits(make(unpacked, missing), 8, 8));
}
