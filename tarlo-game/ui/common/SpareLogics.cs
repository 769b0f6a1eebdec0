namespace TarloGame;

// Logics of the screens' families that no layout uses so far. A layout of the name brings the rest of its class.

public class ComRedPoint;

public class TipsAdventureBlessingData : IShowData;
public class TipsAdventureBlessingLogic() : BaseLogic("", "none");

public class guideHandBoardLogic() : ItemLogic("");
public class ItemSpriteExplainAttrLogic() : ItemLogic("");
public class ItemSpriteExplainAttrDescLogic() : ItemLogic("");
public class ItemSpriteAttrDescLogic() : ItemLogic("");
public class ItemSettingLogic() : ItemLogic("");
public class SettingSoundSlide_gripLogic() : ItemLogic("");
public class Common3BtnLogic() : ItemLogic("");
public class Common5BtnLogic() : ItemLogic("");
public class ItemSpriteReleaseResLogic() : ItemLogic("");
public class ItemSpriteReleaseStoneLogic() : ItemLogic("");
public class ItemSpriteReleaseStoneResLogic() : ItemLogic("");
public class itemSpriteEleLogic() : ItemLogic("");
public class SpriteTalentDetailLogic() : ItemLogic("");
public class AdventureAreaLogic() : ItemLogic("");
public class AdventureAreaNameLogic() : ItemLogic("");
public class AdventurePlaceLogic() : ItemLogic("");

public class ItemAdventureSpriteConfigLogic() : ItemLogic("")
{
    public long spriteSerialId;

    public void itemRender(int index) { }
}

public class ItemAdventureSpriteSelectLogic() : ItemLogic("")
{
    public long spriteSerialId;
}

/// <summary>Remembers whose progress it shows.</summary>
public class ItemUnitProgressLogic() : ItemLogic("")
{
    private long spriteId;

    public void setInfo(long spriteId) => this.spriteId = spriteId;

    public long getSpriteId() => spriteId;

    public override void onDispose()
    {
        base.onDispose();
        spriteId = -1;
    }
}
