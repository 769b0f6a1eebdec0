/*
 * Reads the bundle graph from its file and fills LoadControl's registry, which makes loading
 * possible. loadBundleInfo fetches the bytes, tryReadBundleInfo checks and reads them, and
 * takeOverCall goes on from there. A missing or unreadable graph goes to leaveBadGraph, which
 * either starts over with the package's version or ends with a dialog.
 */
namespace TarloEngine;

// The bundle graph: which bundle holds what, and which others it needs.
public static partial class ResourceInfoControl
{
    private const string _badGraph = "bundleInfo结构版本检测不对";

    /// <summary>Loads the graph. A stored one that can't be read gives way to the package's own.</summary>
    public static void loadBundleInfo(Action overCall)
    {
        _overCall = overCall;
        if (!isHaveResource(TarloGlobal.bundleInfoPath))
        {
            leaveBadGraph();
            return;
        }
        _loader.setCompleteCall(() =>
        {
            byte[] graph = _loader.getBytes()!;
            _loader.unload();
            if (tryReadBundleInfo(graph))
                takeOverCall();
            else
                leaveBadGraph();
        });
        _loader.loadResource(TarloGlobal.bundleInfoPath);
    }

    private static void leaveBadGraph()
    {
        Ctrl.errorLog(_badGraph);
        // With no other version to fall back on, another try would fail the same way; this also
        // keeps the retry below from going round.
        if (_packVersionData == null || _saveLocalVersionData == _packVersionData)
        {
            LauncherDialog.showEnd(_badPackage);
            return;
        }
        returnToPackage();
        loadBundleInfo(_overCall!);
    }

    private static bool tryReadBundleInfo(byte[] graph)
    {
        var stream = new BytesReadStream(graph) { isStrict = true };
        if (!stream.checkVersion(TarloGlobal.bundleInfoVersion))
            return false;
        try
        {
            // A failure halfway leaves part of the graph registered, but the next read starts by
            // clearing it.
            readBundleInfo(stream);
            return true;
        }
        catch (InvalidDataException e)
        {
            Ctrl.errorLog("[ResourceInfoControl] " + e.Message);
            return false;
        }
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
        // A count larger than the data ends the loop when the bytes run out.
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
        // Comes last, since it opens LoadControl for use and raises the version, which voids
        // references taken under an earlier graph.
        LoadControl.registBundleOver();
    }
}
