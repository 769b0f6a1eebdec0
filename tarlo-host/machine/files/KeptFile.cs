using System.Security.Cryptography;

namespace Tarlo.Host;

/// <summary>
/// A file that outlives whatever happens to it. Its bytes are its owner's; a second copy with their length and sum lies beside
/// it and is written first. Reading answers the newest whole one. What can't be read now is never written over, and what is
/// damaged, or gives way to a file that somebody else has put there, is put aside. For one thread at a time.
/// </summary>
/// <param name="makesSense">Tells the owner's bytes from others, for files that no second copy answers for.</param>
/// <param name="hasOwnSum">The test finds nearly all damage: what passes it and differs from the copy is another content.</param>
public sealed class KeptFile(string path, Predicate<byte[]> makesSense, bool hasOwnSum = false)
{
    // Damage changes a few bytes, another content most of them.
    private const int _damagedShare = 16;

    private readonly SealedCopy _copy = new(path);
    private readonly List<string> _useless = [];

    /// <summary>The sum of what the file holds.</summary>
    private readonly byte[] _held = new byte[SHA256.HashSizeInBytes];
    private KeptState? _state;
    private bool _isLocked, _isBehind;

    public string path { get; } = path;

    /// <summary>What is wrong with the file or its copy; "" when all is well.</summary>
    public string fault { get; private set; } = "";

    /// <summary>Where the last write has put aside what somebody else had put there since the one before; "" if nobody had.</summary>
    public string replacement { get; private set; } = "";

    /// <summary>Reads the newest whole one; the bytes are empty if there is none.</summary>
    public KeptState read(out byte[] bytes)
    {
        KeptState copyState = _copy.read(out byte[] copied, out string copyFault);
        if (copyState == KeptState.Whole && !makesSense(copied))
            (copyState, copyFault) = (KeptState.Damaged, "a newer program's, or none of its kind");
        KeptState state = WholeFile.read(path, bytes => copyState == KeptState.Whole && isKnown(SHA256.HashData(bytes)) || makesSense(bytes), out byte[] own, out string ownFault);
        fault = state is KeptState.Whole or KeptState.Missing ? copyState is KeptState.Whole or KeptState.Missing ? "" : copyFault : ownFault;
        (_isLocked, _isBehind) = (state == KeptState.Locked, false);
        _useless.Clear();
        if (copyState == KeptState.Whole && !(state == KeptState.Whole && isFromElsewhere(own, copied)))
        {
            bytes = copied;
            if (_isLocked)
                (_copy.isAlone ? _copy.sumBefore : _copy.sum).CopyTo(_held);
            else
                SHA256.HashData(own, _held);
            if (state != KeptState.Missing && !_isLocked && !isKnown(_held))
                _useless.Add(path);
            return answer(KeptState.Whole);
        }
        bytes = state == KeptState.Whole ? own : [];
        SHA256.HashData(own, _held);
        if (state == KeptState.Whole)
        {
            _useless.Add(_copy.path);
            return answer(state);
        }
        if (_isLocked || copyState == KeptState.Locked)
            return answer(KeptState.Locked);
        _useless.AddRange([path, _copy.path]);
        if (WholeFile.read(path + WholeFile.UNFINISHED, makesSense, out byte[] unfinished, out _) == KeptState.Whole)
        {
            // The very first write was cut off just before its end.
            bytes = unfinished;
            return answer(KeptState.Whole);
        }
        _useless.Add(path + WholeFile.UNFINISHED);
        return answer(state == KeptState.Missing ? copyState : state);
    }

    /// <summary>Done when at least one of the two holds the bytes.</summary>
    public FileState write(ReadOnlySpan<byte> bytes, out string error)
    {
        if (_state == null)
            read(out _);
        if (_state == KeptState.Locked)
        {
            error = fault;
            return FileState.Failed;
        }
        foreach (string useless in _useless)
            if (useless == _copy.path)
                _copy.putAside();
            else
                WholeFile.putAside(useless);
        _useless.Clear();
        replacement = "";
        FileState copied = _copy.write(bytes, _held, _isLocked || _isBehind, out error);
        // A file that is newer than its copy would pass for a damaged one.
        if (copied == FileState.DiskFull || _isLocked)
            return copied;
        _isBehind = WholeFile.write(path, bytes, out string ownError, makePlace) != FileState.Done;
        if (_isBehind)
            return copied;
        _copy.sum.CopyTo(_held);
        return FileState.Done;
    }

    /// <summary>
    /// Puts aside what isn't this owner's, also a file that is still being copied there. Its time would tell nothing: copies keep that of
    /// their source. False while it can't be touched.
    /// </summary>
    private bool makePlace()
    {
        switch (WholeFile.read(path, bytes => SHA256.HashData(bytes).AsSpan().SequenceEqual(_held), out _, out _))
        {
            case KeptState.Damaged:
                replacement = WholeFile.putAside(path);
                return replacement != "";
            case KeptState.Locked:
                return false;
            default:
                return true;
        }
    }

    /// <summary>Its owner can't use what was read: both are put aside, and there is none.</summary>
    public void putAside()
    {
        WholeFile.putAside(path);
        _copy.putAside();
        _state = null;
    }

    private bool isKnown(ReadOnlySpan<byte> sum) => sum.SequenceEqual(_copy.sum) || sum.SequenceEqual(_copy.sumBefore);

    /// <summary>Neither what the copy tells of, nor that cut or with some damage: an older program or a person wrote it.</summary>
    private bool isFromElsewhere(byte[] own, byte[] copied)
    {
        if (isKnown(SHA256.HashData(own)))
            return false;
        int both = Math.Min(own.Length, copied.Length), different = 0;
        for (int i = 0; i < both; i++)
            if (own[i] != copied[i])
                different++;
        return different > (hasOwnSum ? 1 : Math.Max(1, both / _damagedShare));
    }

    private KeptState answer(KeptState state)
    {
        _state = state;
        return state;
    }
}
