/*
 * Carries one bundle's id, the ids of the bundles it needs and those of its assets through a
 * binary stream; reading and writing must keep the same field order, as nothing in the data names
 * a field.
 */
namespace TarloEngine;

/// <summary>A bundle of the graph, all by resource ids.</summary>
public class BundleInfoData
{
    public int id;
    /// <summary>The bundles that must be open first.</summary>
    public int[] depends = [];
    public int[] assets = [];

    public void readBytes(BytesReadStream stream)
    {
        id = stream.readInt();
        depends = readIds(stream);
        assets = readIds(stream);
    }

    public void writeBytes(BytesWriteStream stream)
    {
        stream.writeInt(id);
        writeIds(stream, depends);
        writeIds(stream, assets);
    }

    private static int[] readIds(BytesReadStream stream)
    {
        // The count comes before the ids, so an empty list reads back as an empty array.
        int[] ids = new int[stream.readCount()];
        for (int i = 0; i < ids.Length; i++)
            ids[i] = stream.readInt();
        return ids;
    }

    private static void writeIds(BytesWriteStream stream, int[] ids)
    {
        stream.writeLen(ids.Length);
        foreach (int id in ids)
            stream.writeInt(id);
    }
}
