using Tarlo.Host;

namespace TarloGame;

public partial class SystemRealNameData
{
    /// <summary>Goes on with the login once the name is proved.</summary>
    public Action? overFunc;
}

/// <summary>Asks for the player's real name. What is typed goes to the service and nowhere else.</summary>
public partial class SystemRealNameLogic
{
    private bool isRunning;

    public override void onShow()
    {
        base.onShow();
        SKeyboardControl.isOpen = false;
        (config.isHaveMask, config.isBackDispose, config.isNotFullScreen, config.isCenter) = (true, false, true, true);
        model.authBtn.setClick(_ => onAuth());
        model.exitBtn.setClick(_ => GameC.main.exitGame());
        model.agreeText.text = PrivacyText.createConsent(LocalSetting.config.serverHttpURL);
        model.agreeText.onClickLink.set(context => Machine.current.openUrl((string)context.data!));
    }

    public override void onDispose()
    {
        base.onDispose();
        SKeyboardControl.isOpen = true;
    }

    private void onAuth()
    {
        if (isRunning)
            return;
        string name = model.inputName.text.TrimEnd(), idNumber = model.inputValue.text.TrimEnd();
        string? mistake = name == "" ? "姓名不能为空"
            : idNumber == "" ? "身份证号不能为空"
            : !GameC.realName.checkIDCard(idNumber) ? "身份证号输入错误"
            : !model.agree.selected ? "请您先确认《用户协议》与《隐私协议》"
            : null;
        if (mistake != null)
        {
            model.tips.logic.showTips(mistake);
            return;
        }
        isRunning = true;
        GameC.realName.requestVerify(name, idNumber, result =>
        {
            isRunning = false;
            if (result.code != ResultData.OK)
            {
                SystemMessageLogic.show(ServiceErrors.toText(result.message), "提示", "退出游戏", "", GameC.main.exit, null);
                return;
            }
            showData.overFunc?.Invoke();
            dispose(-1);
        });
    }
}
