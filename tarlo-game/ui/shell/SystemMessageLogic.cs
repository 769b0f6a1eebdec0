using Tarlo.Host;
using Tarlo.Layout;

namespace TarloGame;

public partial class SystemMessageData
{
    /// <summary>Empty ones keep the layout's.</summary>
    public string title = "", content = "", confirmStr = "", cancelStr = "";
    public Action? confirmFunc, cancelFunc;
    /// <summary>Only the buttons answer.</summary>
    public bool isFirm;
}

/// <summary>The application's messages: agreement, login, what went wrong. They wait for an answer.</summary>
public partial class SystemMessageLogic
{
    private const int _shortText = 110;
    private const float _longHeight = 1120;

    public static int show(string content, string title, string confirmStr, string cancelStr, Action? confirmFunc, Action? cancelFunc, bool isFirm = false) => show(new SystemMessageData
    {
        content = content, title = title, confirmStr = confirmStr, cancelStr = cancelStr, confirmFunc = confirmFunc, cancelFunc = cancelFunc, isFirm = isFirm,
    }, null);

    public override void onShow()
    {
        base.onShow();
        config.isHaveMask = config.isBackDispose = config.isNotFullScreen = config.isCenter = true;
        if (!string.IsNullOrEmpty(showData.title))
            model.titleLb.text = showData.title;
        if (!string.IsNullOrEmpty(showData.content))
            model.contentLb.text = showData.content;
        model.contentLb.onClickLink.set(context => Machine.current.openUrl((string)context.data!));
        bool isLong = model.contentLb.text.Length > _shortText;
        model.contentLb.align = isLong ? AlignX.Left : AlignX.Center;
        bool hasChoice = showData.confirmFunc != null && showData.cancelFunc != null;
        model.button.selectedPage = hasChoice ? "double" : "single";
        if (isLong)
            model.height = _longHeight;
        if (!string.IsNullOrEmpty(showData.confirmStr))
            model.confirmBtn.title = showData.confirmStr;
        if (!string.IsNullOrEmpty(showData.cancelStr))
            model.cancelBtn.title = showData.cancelStr;
        model.confirmBtn.setClick(_ => closeAll(showData.confirmFunc));
        model.cancelBtn.setClick(hasChoice ? _ => closeAll(showData.cancelFunc) : null);
    }

    /// <summary>The back key and a tap beside the window give an answer too: what must be answered can't be put away.</summary>
    public override bool onBack()
    {
        if (showData.isFirm)
            return false;
        (showData.cancelFunc ?? showData.confirmFunc)?.Invoke();
        return base.onBack();
    }

    private static void closeAll(Action? then)
    {
        dispose(-1);
        then?.Invoke();
    }
}
