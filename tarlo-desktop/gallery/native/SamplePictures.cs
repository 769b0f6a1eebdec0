using Tarlo.Host;
using Tarlo.Layout;
using Tarlo.Toolkit;

namespace Tarlo.Desktop;

/// <summary>The game's own pictures as sprites. Without its packages, as in a test, there are none.</summary>
internal static class SamplePictures
{
    private const string _package = "Common";

    private static readonly string[] _creatures = ["teacup-frog", "globe-snail", "bowl-bear", "umbrella-bat", "drum-raccoon", "basket-hedgehog", "chime-jelly"];

    private static readonly string[] _things =
    [
        "icon-gold", "icon-diamond", "icon-energy", "icon-spirit-heart", "essence-fire", "essence-ice", "essence-nature", "essence-earth",
        "essence-lightning", "icon-scroll", "icon-star", "item-gold-bag", "item-peach-basket",
    ];

    private static readonly string[] _kit =
    [
        "panel-well", "panel-sheet", "panel-dark", "button-main", "button-plain", "button-off", "toggle-off", "toggle-on", "slider-knob", "bar-back",
        "bar-fill-exp", "bar-fill-life", "bar-fill-vitality", "bar-fill-energy", "card-frame-nature", "round-plain", "round-main",
    ];

    /// <summary>Asks for all that the samples show; true as soon as it has come.</summary>
    public static bool areThere
    {
        get
        {
            bool isAll = UIPackage.find(_package) != null;
            foreach (string name in (IEnumerable<string>)[.. _kit, .. _things, .. _creatures.Select(name => name + "-card"), .. _creatures.Select(name => name + "-body")])
                isAll &= UIPackage.find(_package)?.getItem(name)?.texture != null;
            return isAll;
        }
    }

    public static Sprite? get(string name)
    {
        if (UIPackage.find(_package)?.getItem(name) is not { texture: { } texture, layout: var layout } picture)
            return null;
        picture.stays = true;
        return new Sprite(texture, new Vector2(layout.width, layout.height), new Rect(0, 0, layout.width, layout.height),
            new System.Numerics.Vector4(layout.gridLeft, layout.gridTop, layout.gridRight, layout.gridBottom));
    }

    public static Sprite? thing(int index) => get(_things[index % _things.Length]);

    public static Sprite? creature(int index) => get(_creatures[index % _creatures.Length] + "-card");

    /// <summary>The file of a picture, as the game's loading knows it.</summary>
    public static string fileOf(string name) => $"automatic_fgui_texture/{_package}/{_package}_{name}.png";

    /// <summary>
    /// The figure of a skeleton: a component in a package of its own, with two animations and three skins.
    /// </summary>
    public static string skeleton
    {
        get
        {
            const string name = "NativeSample";
            if (UIPackage.find(name) is { } known)
                return known.items.First().url;
            ComponentLayout layout = LayoutReader.readComponent("""
                <component id="figure00" size="200,200" capture="false">
                  <controller name="skin" pages="frog,snail,bear"/>
                  <image name="body" file="Common/teacup-frog-body" at="0,0,200,200" pivot="0.5,1"/>
                  <page of="skin:snail"><set child="body" icon="Common/globe-snail-body"/></page>
                  <page of="skin:bear"><set child="body" icon="Common/bowl-bear-body"/></page>
                  <transition name="breathe"><track child="body" of="scale" keys="0:1,1 800:1.03,0.95 1600:1,1" ease="12"/></transition>
                  <transition name="hop">
                    <track child="body" of="scale" keys="0:1,1 120:1.15,0.8 260:0.92,1.1 520:1.12,0.85 640:1,1" ease="12"/>
                    <track child="body" of="place" keys="0:0,0 120:0,0 330:0,-50 520:0,0" ease="12"/>
                  </transition>
                </component>
                """, $"ui/{name}/Figure.xml", []).layout;
            var package = new PackageLayout { name = name, id = "nativesa" };
            package.items.Add(new ItemLayout { id = layout.id, name = "Figure", width = layout.width, height = layout.height, component = layout });
            return UIPackage.add(PackageBytes.write(package, addressOf)).items.First().url;
        }
    }

    private static string addressOf(string address) => address.Split('/') is [var package, var item] && UIPackage.find(package)?.getItem(item) is { } found ? found.url : address;
}
