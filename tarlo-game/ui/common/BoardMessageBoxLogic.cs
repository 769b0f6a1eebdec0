namespace TarloGame;

public partial class BoardMessageBoxData
{
    public string title = "", content = "", confirmStr = "", cancelStr = "";
    public Action? confirmFunc, cancelFunc;
}

/// <summary>Asks or tells something. With two actions it has two buttons; empty texts keep those of the layout.</summary>
public partial class BoardMessageBoxLogic
{
    public static int show(string content, string title, string confirmStr, string cancelStr, Action? confirmFunc, Action? cancelFunc) => show(new BoardMessageBoxData
    {
        content = content, title = title, confirmStr = confirmStr, cancelStr = cancelStr, confirmFunc = confirmFunc, cancelFunc = cancelFunc,
    }, null);

    public override void onShow()
    {
        base.onShow();
        if (!string.IsNullOrEmpty(showData.title))
            model.titleLb.text = showData.title;
        if (!string.IsNullOrEmpty(showData.content))
            model.contentLb.text = showData.content;
        if (!string.IsNullOrEmpty(showData.confirmStr))
            model.confirmBtn.title = showData.confirmStr;
        if (!string.IsNullOrEmpty(showData.cancelStr))
            model.cancelBtn.title = showData.cancelStr;

        bool hasChoice = showData.confirmFunc != null && showData.cancelFunc != null;
        model.button.selectedPage = hasChoice ? "double" : "single";
        model.cancelBtn.setClick(hasChoice ? _ => closeAll(showData.cancelFunc) : null);
        model.confirmBtn.setClick(_ => closeAll(showData.confirmFunc));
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
