using System.Text;
using Tarlo.Host;
using Tarlo.Native;
using TarloEngine.Native;

namespace TarloEngine;

/// <summary>The developers' command panel: what was printed, a line to type in, and the lines typed before.</summary>
public class GMCommandUI : NatureUIBase
{
    private const int _printMaxCacheLength = 15000;
    private const int _MAX_CMD_CACHE = 10;

    /// <summary>Around the printed lines.</summary>
    private const float _margin = 12;

    /// <summary>The share of the window's sides in whose corners the opening gesture begins and ends.</summary>
    private const float _corner = 0.1f;

    private readonly SQueue<int> _printQueue = new();
    private readonly StringBuilder _printSb = new();
    private readonly SList<string> _cmdCache = new();
    private int _curCmdCacheIndex;
    private InputField? _inputField;
    private Text? _text;
    /// <summary>A press began in the corner from which the panel is opened.</summary>
    private bool _preShow;

    /// <summary>The print area's text.</summary>
    public string printed => _printSb.ToString();

    // ---- the panel ----

    protected override SceneObject? getPanelObject()
    {
        SceneObject? panel = UIControl.getUIContainer()?.find(GMCommandPanel.name);
        if (panel == null)
            Ctrl.throwError("找不到:gmCommandUI");
        return panel;
    }

    protected override void onInit()
    {
        panelObj!.find("cancelBt")!.add<PointerBehaviour>().onClick = onClickCancel;
        panelObj.find("sendBt")!.add<PointerBehaviour>().onClick = onClickSend;
        panelObj.find("helpTip")!.add<DragBehaviour>().onDrag = (way, _) => scroll(way.y);
        _inputField = panelObj.find("cmdInput")!.get<InputField>();
        _text = panelObj.find("helpTip/txt")!.get<Text>();
        SKeyboardControl.keyFunc += onKey;
        STouchControl.touchOneFunc += onTouchOne;
    }

    protected override void onShow()
    {
        _inputField!.activate();
        _inputField.text = "";
        SKeyboardControl.addKeyDisable();
        refreshText();
    }

    protected override void onHide() => SKeyboardControl.subKeyDisable();

    public void onClickCancel() => hide();

    public void onClickDebugButton() => showOrHide();

    public void onClickSend()
    {
        string line = _inputField!.text;
        if (line == "")
            return;
        _inputField.text = "";
        send(line);
    }

    private void onKey(KeyCode key, bool isDown)
    {
        if (isDown || TarloSetting.isOfficial)
            return;
        if (key == KeyCode.BackQuote)
            showOrHide();
        else if (isShow())
            switch (key)
            {
                case KeyCode.Return or KeyCode.KeypadEnter:
                    Ctrl.print("发送");
                    onClickSend();
                    _inputField!.activate();
                    break;
                case KeyCode.Up: showHistory(-1); break;
                case KeyCode.Down: showHistory(1); break;
            }
    }

    private void showHistory(int step)
    {
        if (_inputField!.isFocused && walkHistory(step) is { } line)
            _inputField.text = line;
    }

    /// <summary>From the left lower corner of the window to the right upper one.</summary>
    private void onTouchOne(bool isDown)
    {
        if (TarloSetting.isOfficial && TarloSetting.isRelease)
            return;
        Vector2 place = STouchControl.mousePosition, window = Machine.current.window.size;
        float x = place.x / window.x, y = place.y / window.y;
        if (isDown)
        {
            _preShow = x <= _corner && y <= _corner;
            return;
        }
        if (_preShow && x >= 1 - _corner && y >= 1 - _corner)
            show();
        _preShow = false;
    }

    // ---- what was printed ----

    /// <summary>Adds a line, and drops the oldest ones beyond the limit.</summary>
    public void onPrint(string text)
    {
        _printQueue.add(text.Length + 1);
        _printSb.Append(text).Append('\n');
        while (_printSb.Length > _printMaxCacheLength)
            _printSb.Remove(0, _printQueue.poll());
        if (isShow())
            refreshText();
    }

    private void refreshText()
    {
        _text!.text = printed.TrimEnd('\n');
        RectTransform place = _text.owner.get<RectTransform>()!;
        place.setSize(place.size.x, _text.textHeight);
        // The newest line stands at the bottom.
        place.anchoredPosition = place.anchoredPosition with { y = _margin };
    }

    private void scroll(float way)
    {
        RectTransform place = _text!.owner.get<RectTransform>()!;
        float hidden = place.size.y + 2 * _margin - panelObj!.find("helpTip")!.get<RectTransform>()!.size.y;
        place.anchoredPosition = place.anchoredPosition with { y = Math.Clamp(place.anchoredPosition.y + way, _margin - Math.Max(0, hidden), _margin) };
    }

    // ---- commands ----

    /// <summary>Runs a typed line and remembers it.</summary>
    public void send(string line)
    {
        if (line.Length == 0)
            return;
        setCmdCache(line);
        if (GameC.clientGm == null)
            onPrint("<color=red>游戏尚未启动</color>");
        else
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
