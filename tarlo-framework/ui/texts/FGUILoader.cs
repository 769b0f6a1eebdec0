/*
 * Fetches pictures from the network or through LoadControl and hands them to the base loader.
 * LoadExternal picks the way by the address, and both ways end in accept or in a reported failure.
 * A version number marks the latest request, so late answers are dropped. The address of the
 * accepted picture later tells FreeExternal how to give it back.
 */
using Tarlo.Host;
using Tarlo.Toolkit;
using Vector4 = System.Numerics.Vector4;

namespace TarloEngine;

/// <summary>
/// A picture loader that also takes the game's own resources and pictures from the network. Only the latest picture asked for
/// is shown, and each reference goes back to where it was taken.
/// </summary>
public class FGUILoader : Loader
{
    public const string URL_HTTP = "http://";
    public const string URL_HTTPS = "https://";

    /// <summary>The most that a picture from the network may weigh and measure.</summary>
    public const int maxNetBytes = 4 << 20, maxNetPixels = 2048 * 2048;

    /// <summary>Milliseconds that it may take.</summary>
    public const int maxNetTime = 15_000;

    public static bool showLog;

    private Vector4 _scale9Grid;
    private bool _scaleByTile;
    private string? _lastLoadSucessUrl;
    /// <summary>
    /// Raised by each load and each change of address; a callback that holds an older number is
    /// stale.
    /// </summary>
    private int _version;
    private Transfer? _transfer;
    private int _transferFrame = -1;

    public override string url
    {
        get => base.url;
        set
        {
            // Saved before the base takes the new address, so that accept can put them back on the
            // next picture.
            if (texture != null)
                (_scale9Grid, _scaleByTile) = (grid, tile);
            base.url = value;
        }
    }

    public static bool isStartWithHTTP(string url) => url.Length > URL_HTTP.Length && url.StartsWith(URL_HTTP, StringComparison.Ordinal);

    public static bool isStartWithHTTPS(string url) => url.Length > URL_HTTPS.Length && url.StartsWith(URL_HTTPS, StringComparison.Ordinal);

    protected override void LoadExternal()
    {
        int version = ++_version;
        string wanted = url;
        if (isStartWithHTTP(wanted) || isStartWithHTTPS(wanted))
        {
            loadFromNet(wanted, version);
            return;
        }
        LoadControl.loadOne(wanted, () =>
        {
            if (isDisposed || version != _version || LoadControl.getResource(wanted) is not Texture picture)
            {
                // A stale load returns its own reference and reports nothing.
                LoadControl.unloadOne(wanted);
                // Only the current request reports a failure; a stale one would report it against
                // a newer address.
                if (version == _version)
                    onExternalLoadFailed();
                return;
            }
            if (showLog)
                Ctrl.log("[FGUILoader.LoadExternal] 加载FGUI之外图片 " + wanted + " sucess!");
            accept(picture, wanted);
        });
    }

    private void accept(Texture picture, string wanted)
    {
        _lastLoadSucessUrl = wanted;
        onExternalLoadSuccess(picture);
        (grid, tile) = (_scale9Grid, _scaleByTile);
    }

    private void loadFromNet(string wanted, int version)
    {
        endTransfer();
        _transfer = Transfer.startForeign(wanted, maxNetBytes);
        int time = 0;
        // Runs by frame until the transfer is done or the time is up. At 16 ms a call, the 938th
        // reaches 15008 and gives up with null bytes, which decode turns into a failure.
        _transferFrame = TimeDriver.instance.setFrame(delay =>
        {
            time += delay;
            if (_transfer is not { } transfer || !transfer.done && time < maxNetTime)
                return;
            byte[]? bytes = transfer is { done: true, error: null } ? transfer.bytes : null;
            // The bytes are taken before this disposes the transfer, and it comes before any
            // report, so a load started from there is not cut off.
            endTransfer();
            if (isDisposed || version != _version)
                return;
            if (decode(bytes, wanted) is { } picture)
            {
                accept(picture, wanted);
                return;
            }
            // Only the part before "?" is logged, which keeps the query out of the log.
            Ctrl.errorLog("FGUILoader", "加载失败：" + wanted.Split('?')[0]);
            onExternalLoadFailed();
        });
    }

    private static Texture? decode(byte[]? bytes, string name)
    {
        if (bytes == null)
            return null;
        try
        {
            var picture = new Texture(name, bytes);
            // The product alone is limited, so 4096 x 1024 passes. Without the cast to long, 65536
            // x 65536 would overflow to 0 and pass too.
            if ((long)picture.width * picture.height <= maxNetPixels && PngData.fits(bytes, picture.width, picture.height))
                return picture;
            picture.release();
        }
        catch (InvalidDataException) { }
        return null;
    }

    /// <summary>
    /// May be called repeatedly: null and -1 mean that nothing is running.
    /// </summary>
    private void endTransfer()
    {
        _transfer?.Dispose();
        _transfer = null;
        if (_transferFrame != -1)
            TimeDriver.instance.clearFrame(_transferFrame);
        _transferFrame = -1;
    }

    protected override void FreeExternal(Texture texture)
    {
        if (_lastLoadSucessUrl is not { } loaded)
            return;
        // Cleared first, so a second call gives nothing back twice. Network pictures belong to
        // this loader and are released directly; others return to LoadControl by path.
        _lastLoadSucessUrl = null;
        if (isStartWithHTTP(loaded) || isStartWithHTTPS(loaded))
            texture.release();
        else
            LoadControl.unloadOne(loaded);
    }

    /// <summary>Nothing that is still on its way belongs to the new address.</summary>
    protected override void onUrlChanged()
    {
        _version++;
        endTransfer();
    }

    public override void Dispose()
    {
        base.Dispose();
        onUrlChanged();
    }
}
