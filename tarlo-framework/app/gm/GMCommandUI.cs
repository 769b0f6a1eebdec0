using System.Text;

namespace TarloEngine;

/// <summary>The developers' console without its panel: what was printed, and the lines typed before.</summary>
public class GMCommandUI
{
    private const int _printMaxCacheLength = 15000;
    private const int _MAX_CMD_CACHE = 10;

    private readonly SQueue<int> _printQueue = new();
    private readonly StringBuilder _printSb = new();
    private readonly SList<string> _cmdCache = new();
    private int _curCmdCacheIndex;

    /// <summary>The print area's text.</summary>
    public string printed => _printSb.ToString();

    /// <summary>Adds a line, and drops the oldest ones beyond the limit.</summary>
    public void onPrint(string text)
    {
        _printQueue.add(text.Length + 1);
        _printSb.Append(text).Append('\n');
        while (_printSb.Length > _printMaxCacheLength)
            _printSb.Remove(0, _printQueue.poll());
    }

    /// <summary>Runs a typed line and remembers it.</summary>
    public void onClickSend(string line)
    {
        if (line.Length == 0)
            return;
        setCmdCache(line);
        GameC.clientGm.execute(line);
    }

    private void setCmdCache(string line)
    {
        if (!_cmdCache.removeObj(line) && _cmdCache.size() == _MAX_CMD_CACHE)
            _cmdCache.remove(0);
        _cmdCache.add(line);
        _curCmdCacheIndex = _cmdCache.size();
    }

    /// <summary>A line typed before: the one above (−1) or below (1) the last one shown; null without any.</summary>
    public string? walkHistory(int step)
    {
        if (_cmdCache.isEmpty())
            return null;
        _curCmdCacheIndex = Math.Clamp(_curCmdCacheIndex + step, 0, _cmdCache.size() - 1);
        return _cmdCache.get(_curCmdCacheIndex);
    }
}
