using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>A released sprite says goodbye.</summary>
public partial class SpriteFarewellLogic
{
    /// <summary>Like a toy: its key is wound, and it whirrs away.</summary>
    private const string _windsUp = "sound/skill_haste.mp3";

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
        farewell.leave.setHook("wind", static () => MainC.audio.playSound(_windsUp));
        farewell.leave.play(farewell.Dispose);
    }
}
