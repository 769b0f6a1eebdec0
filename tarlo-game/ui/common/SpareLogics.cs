using TarloEngine;

namespace TarloGame;

// Logics that have no view yet.

public sealed class ComRedPoint;

public sealed class TipsAdventureBlessingData : IShowData;

public sealed class TipsAdventureBlessingLogic() : BaseLogic("", "none")
{
    public override string getModelName() => "";
    public override string getModelUUID() => "";
    public override int getViewType() => EnumViewType.Tips;
    public override string getPackageName() => "";
}

public sealed class guideHandBoardLogic() : ItemLogic("");

public sealed class ItemSpriteExplainAttrLogic() : ItemLogic("");

public sealed class ItemSpriteExplainAttrDescLogic() : ItemLogic("");

public sealed class ItemSpriteAttrDescLogic() : ItemLogic("");

public sealed class Common3BtnLogic() : ItemLogic("");

public sealed class Common5BtnLogic() : ItemLogic("");
