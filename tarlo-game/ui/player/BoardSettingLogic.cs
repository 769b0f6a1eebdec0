using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>Volumes, habits and gift codes; each change counts at once.</summary>
public partial class BoardSettingLogic
{
    private const int _full = 100;
    /// <summary>The service's answer for a code that this player has used.</summary>
    private const string _usedCode = "504";

    /// <summary>In the order of <see cref="EnumSettingSwitchType"/>, which begins with 1.</summary>
    private Button[] btnList => [model.teachSwitchBtn, model.dispatchGetSwitchBtn, model.quickReleaseSwitchBtn, model.battleSpeedSwitchBtn];

    public override void onShow()
    {
        base.onShow();
        model.closeBtn.setClick(_ => dispose(-1));
        onRefreshBtn();
        model.findBtn.setClick(_ => changeAccount());
        model.musicSlide.onChanged.set(onMusicSlideChange);
        model.soundSlide.onChanged.set(onSoundSlideChange);
        Button[] switches = btnList;
        for (int i = 0; i < switches.Length; i++)
        {
            switches[i].selected = isSelect(i + 1);
            switches[i].setClick(onSwitchBtn);
        }
        model.rewardCodeInput.onChanged.set(_ => refreshCodeBtn());
        refreshCodeBtn();
        refreshUI();
        model.accountGroup.visible = false;
    }

    private void refreshUI()
    {
        model.versionLb.setVar("version", LocalSetting.config.gameVersion).flushVars();
        show(model.musicSlide, MainC.audio.musicVolume);
        show(model.soundSlide, MainC.audio.soundVolume);

        static void show(SettingSoundSlide slide, float volume)
        {
            slide.value = volume * _full;
            slide.grey.visible = slide.value <= 0;
        }
    }

    private void onMusicSlideChange(EventContext context) => MainC.audio.musicVolume = readVolume((SettingSoundSlide)context.sender!);

    private void onSoundSlideChange(EventContext context) => MainC.audio.soundVolume = readVolume((SettingSoundSlide)context.sender!);

    /// <summary>The ends are easy to miss by a pixel.</summary>
    private static float readVolume(SettingSoundSlide slide)
    {
        double wanted = slide.value < 1 ? 0 : slide.value > _full - 1 ? _full : slide.value;
        slide.grey.visible = wanted <= 0;
        return (float)wanted / _full;
    }

    private void onSwitchBtn(EventContext context)
    {
        var button = (Button)context.sender!;
        EventSettingSwitchChangeData.create(Array.IndexOf(btnList, button) + 1, button.selected ? 1 : 0).dispatch();
    }

    private static bool isSelect(int type) => GPlayer.data.user.settingData.switchOf(type) == 1;

    // ---- gift codes ----

    private bool hasCode => !string.IsNullOrWhiteSpace(model.rewardCodeInput.text);

    private void refreshCodeBtn() => model.getRewardBtn.greyed = !hasCode;

    /// <summary>Without a code the field asks for one.</summary>
    private void onGetRewardBtnClick()
    {
        if (!hasCode)
        {
            model.rewardCodeInput.requestFocus();
            return;
        }
        string code = model.rewardCodeInput.text;
        if (UserSystemUtils.alreadyGetReceivePack(code))
        {
            TopTextInfoLogic.refuse("兑换码已使用");
            return;
        }
        var request = EventReceivePackRequestData.create(code);
        request.dispatch(() =>
        {
            if (!string.IsNullOrEmpty(request.errorInfo))
                TopTextInfoLogic.refuse(ServiceErrors.readCode(request.errorInfo) switch
                {
                    "" => ServiceErrors.UNREACHABLE,
                    _usedCode => "兑换码已使用",
                    UserSystem.UNKNOWN_PACK => "更新游戏后才能领取",
                    _ => "兑换码无效",
                });
        });
    }
}
