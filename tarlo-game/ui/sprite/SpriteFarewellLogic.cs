using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>A released sprite says goodbye.</summary>
public partial class SpriteFarewellLogic
{
    /// <summary>Lets a sprite go, whichever one the sprite tab shows. A refused release leaves it where it is.</summary>
    /// <param name="eleType">The element of the grid; the next selected sprite comes from there.</param>
    public static void release(SpriteData sprite, int eleType)
    {
        EventSpriteReleaseData.create(sprite.serialID, eleType).dispatch();
        if (SpriteSystemUtils.getSpriteDataBySerialId(sprite.serialID) == null && GSpriteInfoConfig.getG(sprite.spriteCfgId) is { } species)
            play(species);
    }

    /// <summary>Over all screens: the board of the next egg may be open.</summary>
    private static void play(GSpriteInfoConfig species)
    {
        SpriteFarewell farewell = SpriteFarewell.create("none")!;
        farewell.bodyLoader.url = species.bodyUrl;
        farewell.wordsLb.text = "再见，" + species.name + "！";
        Stage.root.addChild(farewell);
        farewell.leave.setHook("go", static () => GameC.fgui.playCommonSound("ui_goodbye", 1));
        farewell.leave.play(farewell.Dispose);
    }
}
