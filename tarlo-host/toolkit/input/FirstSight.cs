using System.Numerics;

namespace Tarlo.Toolkit;

/// <summary>
/// A quick second tap is meant for what lay there at the first. So what has just opened takes no tap of the player's, nor does anything
/// behind it, and what has just been uncovered takes none on the place of the last one. Scripted fingers aren't held back.
/// </summary>
internal sealed class FirstSight
{
    private const long _time = 300;
    private const float _samePlace = 60;

    private bool _isUnseen, _isEverywhere;
    private long _now, _end;
    private Vector2 _lastTap;

    private bool isOver => !_isUnseen && _now >= _end;

    /// <summary>Something opens, or uncovers what lay below. The frame that builds it may be long, so its time begins with the next one.</summary>
    public void begin(bool isOpened)
    {
        _isEverywhere = isOpened || _isEverywhere && !isOver;
        _isUnseen = true;
    }

    /// <summary>A frame begins: the last one has been on the screen.</summary>
    public void step(long now)
    {
        _now = now;
        if (_isUnseen)
            _end = now + _time;
        _isUnseen = false;
    }

    public bool takes(float x, float y)
    {
        var place = new Vector2(x, y);
        if (!isOver && (_isEverywhere || Vector2.Distance(place, _lastTap) <= _samePlace))
            return false;
        _lastTap = place;
        return true;
    }
}
