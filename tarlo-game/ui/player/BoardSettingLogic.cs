using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>Volumes, habits and gift codes; each change counts at once.</summary>
public partial class BoardSettingLogic
{
    private const int _full = 100;
    /// <summary>The service's answer for a code that this player has used.</summary>
    private const string _usedCode = "504", _codeField = "code:";

    public override void onShow()
    {
        base.onShow();
        model.closeBtn.setClick(_ => dispose(-1));
        model.versionLb.text = "版本 " + LocalSetting.config.gameVersion;
        bindVolume(model.musicSlide, MainC.audio.musicVolume, volume => MainC.audio.musicVolume = volume);
        bindVolume(model.soundSlide, MainC.audio.soundVolume, volume => MainC.audio.soundVolume = volume);
        SettingData setting = GPlayer.data.user.settingData;
        bindSwitch(model.teachSwitchBtn, EnumSettingSwitchType.teach, setting.teachHideSwitch);
        bindSwitch(model.dispatchGetSwitchBtn, EnumSettingSwitchType.dispatchGet, setting.dispatchGetSwitch);
        bindSwitch(model.quickReleaseSwitchBtn, EnumSettingSwitchType.quickRelease, setting.quickRelease);
        bindSwitch(model.battleSpeedSwitchBtn, EnumSettingSwitchType.battleSpeedUp, setting.battleSpeedUp);
        onRefreshBtn();
        model.findBtn.setClick(_ => changeAccount());
        model.accountGroup.visible = false;
    }

    private static void bindVolume(SettingSoundSlide slide, float volume, Action<float> change)
    {
        slide.value = volume * _full;
        slide.grey.visible = slide.value <= 0;
        slide.onChanged.set(_ =>
        {
            // The ends are easy to miss by a pixel.
            double wanted = slide.value < 1 ? 0 : slide.value > _full - 1 ? _full : slide.value;
            slide.grey.visible = wanted <= 0;
            change((float)wanted / _full);
        });
    }

    private static void bindSwitch(Button button, int type, int value)
    {
        button.selected = value == 1;
        button.setClick(_ => EventSettingSwitchChangeData.create(type, button.selected ? 1 : 0).dispatch());
    }

    // ---- gift codes ----

    private void sendCode()
    {
        string code = model.rewardCodeInput.text.TrimEnd();
        if (code == "")
            return;
        if (UserSystemUtils.alreadyGetReceivePack(code))
        {
            TopTextInfoLogic.show("兑换码已使用");
            return;
        }
        var request = EventReceivePackRequestData.create(code);
        request.dispatch(() =>
        {
            if (!string.IsNullOrEmpty(request.errorInfo))
                TopTextInfoLogic.show(readCode(request.errorInfo) switch { "" => "网络异常，请查看当前网络状态！", _usedCode => "兑换码已使用", _ => "兑换码无效" });
        });
    }

    /// <summary>The number that the service has answered with, as in "code:504 msg:…"; empty when it couldn't be reached.</summary>
    private static string readCode(string error) => error.StartsWith(_codeField, StringComparison.Ordinal) ? error[_codeField.Length..].Split(' ')[0] : "";
}
