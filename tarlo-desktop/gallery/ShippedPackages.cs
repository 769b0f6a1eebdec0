using Tarlo.Host;
using Tarlo.Toolkit;

namespace Tarlo.Desktop;

/// <summary>Reads packages straight from the package folder, without the game's loading.</summary>
internal static class ShippedPackages
{
    /// <summary>Loads a package and all it needs; null when it isn't there.</summary>
    public static UIPackage? load(Machine machine, string name)
    {
        if (UIPackage.find(name) is { } known)
            return known;
        string folder = machine.folders.package + "/", file = folder + "automatic_fgui/" + name + "_fui.bytes";
        if (!File.Exists(file))
            return null;
        UIPackage package = UIPackage.add(File.ReadAllBytes(file), (_, extension, _, item) =>
        {
            string picture = folder + "automatic_fgui_texture/" + name + "/" + name + "_" + item.file;
            if (extension == ".png" && File.Exists(picture))
                item.setAsset(new Texture(item.file, File.ReadAllBytes(picture)));
        });
        foreach (string needed in package.dependencies)
            load(machine, needed);
        return package;
    }

    /// <summary>An effect as it looks after some time; null when it isn't there.</summary>
    public static INativeContent? playEffect(Machine machine, string name, int milliseconds)
    {
        string file = machine.folders.package + "/effects/" + name + ".prefab";
        if (!File.Exists(file))
            return null;
        SceneObject effect = EffectFile.read(name, File.ReadAllBytes(file)).copy();
        effect.scale = new Vector3(10, 10, 10);
        foreach (ParticleSystem system in effect.getAll<ParticleSystem>())
            for (int time = 0; time < milliseconds; time += HeadlessMachine.FRAME)
                system.simulate(HeadlessMachine.FRAME);
        return new SceneContent(effect);
    }

    /// <summary>The fonts of the package folder, or those of the program where it has none.</summary>
    public static void loadFonts(Machine machine)
    {
        string folder = machine.folders.package + "/fonts";
        if (!Directory.Exists(folder))
            folder = machine.folders.application + "/package/fonts";
        if (Directory.Exists(folder))
            foreach (string file in Directory.GetFiles(folder).Where(f => f.EndsWith(".otf", StringComparison.Ordinal) || f.EndsWith(".ttf", StringComparison.Ordinal)).OrderBy(f => f.Contains("digits", StringComparison.Ordinal)))
                Font.regist(Path.GetFileNameWithoutExtension(file), File.ReadAllBytes(file));
    }
}
