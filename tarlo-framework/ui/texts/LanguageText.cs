/*
 * Keeps the source text and parameters apart from what is shown, so updateText can build the shown
 * text anew after either changes or on a language refresh.
 */
using Tarlo.Toolkit;

namespace TarloEngine;

/// <summary>The text behind a text field: translated, with its parameters filled in, and again when the language changes.</summary>
internal sealed class LanguageText(TextField field, Action<string> show)
{
    private string[] _paramArr = [];
    private string _srcText = "";
    /// <summary>
    /// The "$" signs in the latest text, counted before they are filled in; setParams compares its
    /// number of values with this, so the text should be set first.
    /// </summary>
    private int _mergeCount;

    // -1: not registered yet; 0: gone with its field.
    private int _eventSerialID = -1;

    public bool isMultiLanguage = true;

    public void setText(string? text)
    {
        _srcText = text ?? "";
        updateText();
    }

    public void setParams(string[] paramArr)
    {
        _paramArr = paramArr;
        if (paramArr.Length != _mergeCount)
            Ctrl.errorLog("[FGUITextField] 带参数字符串，设置参数个数错误 name:" + field.name);
        updateText();
    }

    public void updateText()
    {
        string shown = isMultiLanguage && _srcText != "" ? FGUIControl.getLanguageStr(_srcText) : _srcText;
        _mergeCount = StringUtils.getCharCount(shown, '$');
        if (_mergeCount > 0)
            shown = StringUtils.replaceWithSign(shown, _paramArr);
        show(shown);
        // Registered once, at the first update; the 0 left by dispose keeps later updates from
        // registering again.
        if (_eventSerialID == -1)
            _eventSerialID = GameC.player.addListener(EnumCommonEvent.refreshLanguage, updateText);
    }

    public bool checkIsMerge()
    {
        // Counts in the field's current text, and so replaces the number that setParams checks
        // against.
        _mergeCount = StringUtils.getCharCount(field.text, '$');
        return _mergeCount > 0;
    }

    public void dispose()
    {
        if (_eventSerialID > 0)
            GameC.player.removeListener(EnumCommonEvent.refreshLanguage, _eventSerialID);
        _eventSerialID = 0;
    }
}
