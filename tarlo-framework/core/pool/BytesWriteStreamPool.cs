namespace TarloEngine;

/// <summary>Write streams of the main thread. Only small ones are kept.</summary>
public class BytesWriteStreamPool : ObjectPool<BytesWriteStream>
{
    private static readonly BytesWriteStreamPool _instance = new();

    private BytesWriteStreamPool() : base(() => new BytesWriteStream(), 256) { }

    public static BytesWriteStream create() => _instance.getOne();

    public static void release(BytesWriteStream stream) => _instance.back(stream);

    public override void back(BytesWriteStream? obj)
    {
        if (obj == null || obj.getBuf().Length <= TarloSetting.bytesWriteStreamPoolKeepSize)
            base.back(obj);
    }
}
