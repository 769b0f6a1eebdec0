using Tarlo.Host;
using Tarlo.Layout;

namespace TarloGame;

public partial class SystemMessageData
{
    public string title = "", content = "", confirmStr = "", cancelStr = "";
    public Action? confirmFunc, cancelFunc;
}

/// <summary>The application's messages: agreement, login, what went wrong. They wait for an answer.</summary>
public partial class SystemMessageLogic
{
    private const int _shortText = 110;

    public static int show(string content, string title, string confirmStr, string cancelStr, Action? confirmFunc, Action? cancelFunc) => show(new SystemMessageData
    {
        content = content, title = title, confirmStr = confirmStr, cancelStr = cancelStr, confirmFunc = confirmFunc, cancelFunc = cancelFunc,
    }, null);

    public override void onShow()
    {
        base.onShow();
        if (showData.title != "")
            model.titleLb.text = showData.title;
        model.contentLb.text = showData.content;
        model.contentLb.onClickLink.set(context => Machine.current.openUrl((string)context.data!));
        bool isLong = showData.content.Length > _shortText;
        model.form.selectedPage = isLong ? "large" : "small";
        model.contentLb.align = isLong ? AlignX.Left : AlignX.Center;
        model.button.selectedPage = showData.cancelStr == "" ? "single" : "double";
        if (showData.confirmStr != "")
            model.confirmBtn.title = showData.confirmStr;
        model.cancelBtn.title = showData.cancelStr;
        model.confirmBtn.setClick(_ => close(showData.confirmFunc));
        model.cancelBtn.setClick(_ => close(showData.cancelFunc));
        if (showData.cancelStr == "")
            model.confirmBtn.x = (model.width - model.confirmBtn.width) / 2;
    }

    public override bool onBack() => false;

    private void close(Action? then)
    {
        dispose();
        then?.Invoke();
    }
}
