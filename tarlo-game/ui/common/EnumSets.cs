namespace TarloGame;

// Named numbers that the screens share: pages of controllers, states, and from where a board was opened.

/// <summary>Pages of the advertisement button.</summary>
public static class EnumAdBtnType
{
    public const int normal = 0;
    public const int free = 1;
}

/// <summary>From where the difficulty board was opened.</summary>
public static class EnumAdventureHardOpenType
{
    public const int adventurePlace = 1;
    public const int battle = 2;
    public const int adventureHard = 3;
}

/// <summary>Kinds of animation parameters.</summary>
public static class EnumAnimType
{
    public const int boolType = 1;
    public const int intType = 2;
    public const int triggerType = 3;
    public const int floatType = 4;
}

/// <summary>Reward page of the mail detail board.</summary>
public static class EnumBoardEmailRewardState
{
    public const int getReward = 0;
    public const int normal = 1;
}

/// <summary>State page of the mail detail board.</summary>
public static class EnumBoardEmailState
{
    public const int normal = 0;
    public const int reward = 1;
}

/// <summary>States of a dispatch cell.</summary>
public static class EnumDispatchInfoState
{
    public const int freeState = 1;
    public const int waitState = 2;
    public const int collectState = 3;
    public const int finishState = 4;
}

/// <summary>Subjects of the explain board.</summary>
public static class EnumExplainType
{
    public const int sprite = 1;
    public const int dispatch = 2;
    public const int gameLeveling = 3;
    public const int stone = 4;
    public const int inviteFriend = 5;
    public const int tower = 6;
    public const int pvp = 7;
    public const int adventureArea = 8;
    public const int spriteDrop = 9;
}

/// <summary>Pages of the auto-run board.</summary>
public static class EnumGameLevelingState
{
    public const int none = 0;
    public const int free = 1;
    public const int wait = 2;
    public const int finish = 3;
}

/// <summary>How a tutorial step is presented.</summary>
public static class EnumGuideType
{
    public const int none = 0;
    public const int isTouchable = 1;
    public const int highLightGo = 2;
    public const int centerPosGo = 3;
    public const int centerPosLogic = 4;
}

/// <summary>State pages of a bag resource cell.</summary>
public static class EnumItemBagResStateType
{
    public const int none = 0;
    public const int res = 1;
    public const int shop = 2;
}

/// <summary>Kinds of a bag resource cell.</summary>
public static class EnumItemBagResType
{
    public const int none = 0;
    public const int shop = 1;
    public const int res = 2;
}

/// <summary>Where a blessing cell is shown: a tap explains it in the bag, and chooses it in its room.</summary>
public static class EnumItemBlessingShowType
{
    public const int adventureBag = 1;
    public const int blessingRoom = 2;
}

/// <summary>Pages of the shared resource cell.</summary>
public static class EnumItemCommonResControllerType
{
    public const int none = 0;
    public const int res = 1;
    public const int item = 2;
    public const int stone = 3;
}

/// <summary>Where a resource cell is shown.</summary>
public static class EnumItemCommonResShowType
{
    public const int none = 0;
    public const int bag = 1;
    public const int shop = 2;
    public const int tower = 3;
    public const int dispatch = 4;
    public const int adventure = 5;
    public const int spriteRelease = 6;
    public const int showReward = 7;
}

/// <summary>State pages of a mail cell.</summary>
public static class EnumItemEmailState
{
    public const int read = 0;
    public const int unread = 1;
}

/// <summary>Lock pages of the navigation buttons.</summary>
public static class EnumNavigationState
{
    public const int lockState = 1;
    public const int unlockState = 2;
}

/// <summary>State pages of the egg-opening board.</summary>
public static class EnumOpenSpriteEggType
{
    public const int ok = 0;
    public const int reOpen = 1;
    public const int random = 2;
}

/// <summary>What opened the skill detail board.</summary>
public static class EnumOriginActionType
{
    public const int NONE = 0;
    public const int SkillBtn = 1;
    public const int IntentionBtn = 2;
}

/// <summary>State pages of a duel reward cell.</summary>
public static class EnumPvpRewardState
{
    public const int none = 0;
    public const int noReceive = 1;
    public const int canReceive = 2;
    public const int yesReceive = 3;
}

/// <summary>Normal or quick mode.</summary>
public static class EnumQuickState
{
    public const int normal = 1;
    public const int quick = 2;
}

/// <summary>From where the resource detail board was opened.</summary>
public static class EnumResDetailOpenType
{
    public const int bag = 1;
    public const int battle = 2;
}

/// <summary>Kinds of resource on the resource detail board.</summary>
public static class EnumResDetailTpye
{
    public const int normal = 1;
    public const int egg = 2;
}

/// <summary>Draw levels on the battle field: cards lie below the mask, and a skill's targets over it.</summary>
public static class EnumShowUnitLayerLevel
{
    public const int none = 0;
    public const int move = 1;
    public const int ready = 2;
    public const int action = 3;
    public const int mask = 4;
    public const int beHit = 5;
}

/// <summary>State pages of a sign-in day.</summary>
public static class EnumSignState
{
    public const int none = 0;
    public const int alreadySign = 1;
    public const int canSign = 2;
    public const int noCanSign = 3;
}

/// <summary>From where the element group was opened.</summary>
public static class EnumSpriteEleOpenType
{
    public const int spriteListUI = 1;
    public const int spriteListSelect = 2;
}

/// <summary>Pages of the sprite information.</summary>
public static class EnumSpriteInfoNavType
{
    public const int info = 1;
    public const int upgrade = 2;
    public const int namePlate = 3;
    public const int talent = 4;
}

/// <summary>State pages of a sprite cell.</summary>
public static class EnumSpriteSelectState
{
    public const int none = 0;
    public const int sprite = 1;
    public const int selected = 2;
    public const int unconfig = 3;
}

/// <summary>Where a sprite cell is shown.</summary>
public static class EnumSpriteShowType
{
    public const int uiSprite = 1;
    public const int dispatch = 2;
    public const int adventure = 3;
}

/// <summary>Where a skill list is shown.</summary>
public static class EnumSpriteSkillFrom
{
    public const int spriteInfo = 1;
    public const int spriteDetail = 2;
}

/// <summary>Pages of the talent page.</summary>
public static class EnumSpriteTalentControllerType
{
    public const int none = 0;
    public const int recreateAndPromote = 1;
    public const int recreate = 2;
    public const int promote = 3;
    public const int max = 4;
}

/// <summary>Where a talent cell is shown.</summary>
public static class EnumSpriteTalentFrom
{
    public const int spriteInfo = 1;
    public const int spriteDetail = 2;
    public const int spriteRecreate = 3;
}

/// <summary>Button pages of the stone detail board.</summary>
public static class EnumStoneDetailBtnState
{
    public const int none = 0;
    public const int inlay = 1;
    public const int inlayOnly = 2;
    public const int uninlay = 3;
    public const int uninlayOnly = 4;
    public const int enhance = 5;
}

/// <summary>From where the stone detail board was opened.</summary>
public static class EnumStoneDetailOpenType
{
    public const int spriteInfo = 1;
    public const int bag = 2;
    public const int battle = 3;
    public const int spriteDetailBattleOwn = 4;
    public const int spriteDetail = 5;
    public const int spriteDetailBattleEnemy = 6;
}

/// <summary>Pages of the sprite tab.</summary>
public static class EnumUISpriteModuleType
{
    public const int info = 1;
    public const int upgrade = 2;
    public const int namePlate = 3;
    public const int talent = 4;
}

/// <summary>Pages of a battle unit card's look.</summary>
public static class EnumUnitItemVisualType
{
    public const int none = 0;
    public const int battle = 1;
    public const int selectable = 2;
    public const int other = 3;
}
