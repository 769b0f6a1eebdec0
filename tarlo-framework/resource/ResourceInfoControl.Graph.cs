namespace TarloEngine;

// The bundle graph: which bundle holds what, and which others it needs.
public static partial class ResourceInfoControl
{
    private const string _badGraph = "bundleInfo结构版本检测不对";

    public static void loadBundleInfo(Action overCall)
    {
        _overCall = overCall;
        if (!isHaveResource(TarloGlobal.bundleInfoPath))
        {
            TarloSetup.exit(_badGraph);
            return;
        }
        _loader.setCompleteCall(() =>
        {
            BytesReadStream? stream = _loader.getBytesRead();
            if (stream == null || !stream.checkVersion(TarloGlobal.bundleInfoVersion))
            {
                TarloSetup.exit(_badGraph);
                return;
            }
            readBundleInfo(stream);
            _loader.unload();
            takeOverCall();
        });
        _loader.loadResource(TarloGlobal.bundleInfoPath);
    }

    /// <summary>Reads the package's graph at once, for tools.</summary>
    public static void loadBundleInfoSync()
    {
        if (FileUtils.readFileForBytesReadStream(getStreamingAssetsPath(TarloGlobal.bundleInfoPath, false)) is { } stream && stream.checkVersion(TarloGlobal.bundleInfoVersion))
            readBundleInfo(stream);
    }

    public static void readBundleInfo(BytesReadStream stream)
    {
        LoadControl.clearResourceInfo();
        for (int left = stream.readInt(); left > 0 && stream.bytesAvailable() > 0; left--)
        {
            var bundle = new BundleInfoData();
            bundle.readBytes(stream);
            LoadControl.registBundleInfo(bundle);
        }
        for (int left = stream.readInt(); left > 0 && stream.bytesAvailable() > 0; left--)
        {
            var resource = new ResourceInfoData();
            resource.readBytes(stream);
            LoadControl.registResource(resource.name, resource.id, resource.type);
        }
        LoadControl.registBundleOver();
    }
}
