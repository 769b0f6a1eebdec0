using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>A released sprite says goodbye.</summary>
public partial class SpriteFarewellLogic
{
    /// <summary>Plays it over a whole screen.</summary>
    public static void play(Component screen, GSpriteInfoConfig species)
    {
        SpriteFarewell farewell = SpriteFarewell.create("none")!;
        farewell.bodyLoader.url = species.bodyUrl;
        farewell.wordsLb.text = "再见，" + species.name + "！";
        screen.addChild(farewell);
        GameC.fgui.playCommonSound("ui_hatch", 1);
        farewell.leave.play(farewell.Dispose);
    }
}
