/*
 * Renders one picture at several sizes and packs the PNG files into an .ico and an .icns file.
 * write draws each size anew from the vector document rather than shrinking a large one, then
 * hands the results to makeWindows and makeMac, which build the files in memory.
 */
using System.Buffers.Binary;
using System.Text;

namespace Tarlo.Packer;

/// <summary>The window's picture in the forms in which Windows and macOS show a program.</summary>
public static class ProgramIcon
{
    private static readonly int[] _windowsSizes = [16, 24, 32, 48, 64, 256];

    private static readonly (string type, int size)[] _macForms = [("icp4", 16), ("icp5", 32), ("ic07", 128), ("ic08", 256), ("ic09", 512), ("ic10", 1024)];

    public static void write(ContentTree content, string folder)
    {
        // First throws when the start package has no picture of this name, before anything is
        // written.
        Picture picture = content.pictures.Value.ofPackage("start").First(picture => picture.name == "window-icon");
        // The scale comes from the width: a picture 64 wide needs 4 for 256 pixels.
        byte[] draw(int size) => PictureRenderer.render(picture, (float)size / picture.width);
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(Path.Combine(folder, "vaultkin.ico"), makeWindows([.. _windowsSizes.Select(size => (size, draw(size)))]));
        File.WriteAllBytes(Path.Combine(folder, "vaultkin.icns"), makeMac([.. _macForms.Select(form => (form.type, draw(form.size)))]));
    }

    /// <summary>A directory of the pictures, then their PNG files.</summary>
    private static byte[] makeWindows((int size, byte[] png)[] pictures)
    {
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write((short)0);
        writer.Write((short)1);
        writer.Write((short)pictures.Length);
        // The first PNG begins after the header of 6 bytes and 16 bytes for each entry, so at 102
        // for six pictures; each entry moves the place on by its length.
        int place = 6 + 16 * pictures.Length;
        foreach (var (size, png) in pictures)
        {
            // 0 stands for 256.
            writer.Write((byte)size);
            writer.Write((byte)size);
            writer.Write((short)0);
            writer.Write((short)1);
            writer.Write((short)32);
            writer.Write(png.Length);
            writer.Write(place);
            place += png.Length;
        }
        // Must keep the order of the entries above, or their places would point to the wrong
        // pictures.
        foreach (var (_, png) in pictures)
            writer.Write(png);
        return file.ToArray();
    }

    /// <summary>Each picture with its type and length before it, and the same around all.</summary>
    private static byte[] makeMac((string type, byte[] png)[] pictures) => block("icns", [.. pictures.SelectMany(picture => block(picture.type, picture.png))]);

    private static byte[] block(string type, byte[] content)
    {
        // The four zeros keep room for the length, which counts the 8 bytes in front too: 100
        // bytes of content give 108.
        byte[] whole = [.. Encoding.ASCII.GetBytes(type), 0, 0, 0, 0, .. content];
        BinaryPrimitives.WriteInt32BigEndian(whole.AsSpan(4), whole.Length);
        return whole;
    }
}
