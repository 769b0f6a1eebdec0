namespace TarloGame;

public partial class BoardAdventureHardData
{
    public int placeId;
    /// <summary>The area's level, which opens the harder ones.</summary>
    public int areaLevel;
    /// <summary>One of <see cref="EnumAdventureHardOpenType"/>; from a battle it can only be read.</summary>
    public int openType;
}

/// <summary>Makes a place harder, for more essence.</summary>
public partial class BoardAdventureHardLogic
{
    private const float _lockedAlpha = 0.45f;
    private static readonly string[] _titles = ["挑战-未开启", "挑战-初级", "挑战-中级", "挑战-高级"];

    /// <summary>By challenge. The mirrors of the five elements come last and share a picture.</summary>
    private static readonly string[] _pictures = ["fury", "armour", "swift", "thick-fog", "no-healing", "narrow-path", "slow-mud", "twins", "clock", "mirror"];

    private GAdventureChallengeConfig _challenge = null!;

    private AdventurePlaceData? place => GPlayer.data.adventure.placeData.get(showData.placeId);

    private bool isOn => place is { hard: not 0 };

    public override void onShow()
    {
        base.onShow();
        bool isEditable = showData.openType == EnumAdventureHardOpenType.adventureHard;
        ItemAdventureHard[] buttons = [model.hard1Btn, model.hard2Btn, model.hard3Btn];
        for (int i = 0; i < buttons.Length; i++)
        {
            int level = i + 1;
            buttons[i].touchable = isEditable;
            buttons[i].alpha = showData.areaLevel < GConstant.challengeOpenLevelArr[i] ? _lockedAlpha : 1;
            buttons[i].logic.setInfo(showData.placeId, level, showData.areaLevel, EnumAdventureHardOpenType.adventureHard);
            buttons[i].setClick(_ => check(level));
        }
        model.tip.visible = !isEditable;
        model.startBtn.visible = isEditable;
        if (place is not { } saved || GAdventureChallengeConfig.getG(saved.challengeId) is not { } challenge)
            return;
        _challenge = challenge;
        model.challengeLoader.url = "ui://Common/challenge-" + _pictures[Math.Min(challenge.id, _pictures.Length) - 1];
        refresh(saved.hard);
        model.stateController.onChanged.set(_ => onPage());
        model.startBtn.setClick(_ => set(isOn ? 0 : model.stateController.selectedIndex));
    }

    /// <summary>The tap has turned the page already; a locked level turns it back.</summary>
    private void check(int level)
    {
        int needed = GConstant.challengeOpenLevelArr[level - 1];
        if (showData.areaLevel >= needed)
            return;
        tellLocked(needed);
        model.stateController.selectedIndex = model.stateController.previousIndex;
    }

    internal static void tellLocked(int areaLevel) =>
        TopTextInfoLogic.refuse("区域等级达到【$1】开启", areaLevel.ToString());

    /// <summary>While the challenge is on, another level counts at once, if it is open.</summary>
    private void onPage()
    {
        int level = model.stateController.selectedIndex;
        if (isOn && showData.areaLevel >= GConstant.challengeOpenLevelArr[level - 1])
            set(level);
        else
            refresh(level);
    }

    private void set(int level)
    {
        EventAdventureHardData.create(showData.placeId, level).dispatch();
        refresh(level);
    }

    private void refresh(int level)
    {
        model.titleLb.text = _titles[isOn ? level : 0];
        (model.startBtn.selected, model.startBtn.title) = (isOn, isOn ? "关闭" : "开启");
        level = Math.Max(1, level);
        model.stateController.selectedIndex = level;
        model.abilityLb.descLb.text = GBattleAbilityConfig.getG(_challenge.abblityArr[level - 1])?.abilitydescribe ?? "";
        model.rewardLb.descLb.text = "元素精华掉落提升" + CommonUtils.toHundredths(GConstant.challengeEssenceRateArr[level - 1]) + "%";
    }
}

/// <summary>Shows how hard a place is made, or stands for one of the levels.</summary>
public partial class ItemAdventureHardLogic
{
    private int _placeId, _hard, _areaLevel, _openType = EnumAdventureHardOpenType.adventurePlace;

    /// <param name="openType">One of <see cref="EnumAdventureHardOpenType"/>; a level's button on the difficulty board keeps its look.</param>
    public void setInfo(int placeID, int hard, int areaLevel, int openType)
    {
        (_placeId, _hard, _areaLevel, _openType) = (placeID, hard, areaLevel, openType);
        if (_openType != EnumAdventureHardOpenType.adventureHard)
            model.stateController.selectedIndex = hard;
    }

    /// <summary>Makes the place one level harder; after the hardest level that is open, easy again.</summary>
    public void onHard()
    {
        int levels = AdventureSystemUtils.getHardLevel(_areaLevel);
        if (levels < 1)
        {
            BoardAdventureHardLogic.tellLocked(GConstant.challengeOpenLevelArr[0]);
            return;
        }
        _hard = _hard >= levels ? 0 : _hard + 1;
        EventAdventureHardData.create(_placeId, _hard).dispatch();
        model.stateController.selectedIndex = _hard;
    }
}
