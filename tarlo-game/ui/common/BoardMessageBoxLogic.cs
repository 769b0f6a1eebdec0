using Tarlo.Toolkit;

namespace TarloGame;

public partial class BoardMessageBoxData
{
    public string title = "", content = "", confirmStr = "", cancelStr = "";
    public Action? confirmFunc, cancelFunc;
    /// <summary>Confirming gives something up: its button is red, and the harmless answer is the main one.</summary>
    public bool isWarning;
}

/// <summary>Asks or tells something. With two actions it has two buttons; empty texts keep those of the layout.</summary>
public partial class BoardMessageBoxLogic
{
    public static int show(string content, string title, string confirmStr, string cancelStr, Action? confirmFunc, Action? cancelFunc) => show(new BoardMessageBoxData
    {
        content = content, title = title, confirmStr = confirmStr, cancelStr = cancelStr, confirmFunc = confirmFunc, cancelFunc = cancelFunc,
    }, null);

    /// <summary>Asks before something is given up.</summary>
    public static int warn(string content, string confirmStr, string cancelStr, Action confirmFunc, string title = "", Action? cancelFunc = null) => show(new BoardMessageBoxData
    {
        content = content, title = title, confirmStr = confirmStr, cancelStr = cancelStr, confirmFunc = confirmFunc, cancelFunc = cancelFunc ?? (static () => { }), isWarning = true,
    }, null);

    public override void onShow()
    {
        base.onShow();
        if (!string.IsNullOrEmpty(showData.title))
            model.titleLb.text = showData.title;
        if (!string.IsNullOrEmpty(showData.content))
            model.contentLb.text = showData.content;
        (Button confirm, Button cancel) = showData.isWarning ? (model.dangerBtn, model.confirmBtn) : (model.confirmBtn, model.cancelBtn);
        if (!string.IsNullOrEmpty(showData.confirmStr))
            confirm.title = showData.confirmStr;
        if (!string.IsNullOrEmpty(showData.cancelStr))
            cancel.title = showData.cancelStr;

        bool hasChoice = showData.confirmFunc != null && showData.cancelFunc != null;
        model.button.selectedPage = showData.isWarning ? "warning" : hasChoice ? "double" : "single";
        cancel.setClick(hasChoice ? _ => closeAll(showData.cancelFunc) : null);
        confirm.setClick(_ => closeAll(showData.confirmFunc));
    }

    /// <summary>The back key and a tap beside the box choose the harmless answer, and close this box only.</summary>
    public override bool onBack()
    {
        (showData.cancelFunc ?? showData.confirmFunc)?.Invoke();
        return base.onBack();
    }

    private static void closeAll(Action? then)
    {
        dispose(-1);
        then?.Invoke();
    }
}
