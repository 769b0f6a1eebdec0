using Tarlo.Host;

namespace Tarlo.Toolkit;

/// <summary>
/// Gives back the pictures that nothing on the stage shows any more, though their package stays: who has looked at every lesson and
/// every creature once needn't keep them all. Some may wait for being seen again; who was seen longest ago goes first.
/// </summary>
internal static class UnseenPictures
{
    /// <summary>Milliseconds between two looks.</summary>
    private const float _pause = 5000;

    /// <summary>Bytes of textures: what may wait unseen, and up to where a picture isn't worth being loaded twice.</summary>
    private const int _room = 32 << 20, _small = 100_000;

    private static readonly List<PackageItem> _unseen = [];

    // Made beforehand: a look makes no garbage.
    private static readonly Comparison<PackageItem> _lastSeenFirst = static (a, b) => b.lastSeen.CompareTo(a.lastSeen);
    private static readonly Action<PackageItem> _markSeen = static picture => picture.lastSeen = look;
    private static readonly Func<PackageItem, bool> _isUnseen = static picture => !picture.stays && picture.lastSeen < look - 1 && sizeOf(picture) > _small;

    private static float _time;

    /// <summary>The number of the present look.</summary>
    public static int look { get; private set; }

    public static void step(float milliseconds)
    {
        if ((_time += milliseconds) < _pause)
            return;
        _time = 0;
        look++;
        Stage.root.eachPicture(_markSeen);
        UIPackage.collectPictures(_unseen, _isUnseen);
        _unseen.Sort(_lastSeenFirst);
        long size = 0;
        foreach (PackageItem picture in _unseen)
            if ((size += sizeOf(picture)) > _room)
                picture.giveBack();
        _unseen.Clear();
    }

    /// <summary>With its smaller forms; 0 while it isn't loaded.</summary>
    private static long sizeOf(PackageItem picture) => picture.loaded is Texture texture ? texture.width * texture.height * 16L / 3 : 0;
}
