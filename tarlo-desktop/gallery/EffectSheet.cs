/*
 * Builds a contact sheet with a row for each matching effect and a column for each moment of it.
 * draw only collects the cells; the work for a cell sits in its action, which empties the shared
 * Stage and sets it up for one effect at one time. The Common package has to be loaded before
 * those actions run, because show takes its card pictures from there.
 */
using Microsoft.Xna.Framework;
using Tarlo.Host;
using Tarlo.Toolkit;

namespace Tarlo.Desktop;

/// <summary>Draws effects as film strips over a battle card: on the way, right after each of their bursts, and fading.</summary>
internal static class EffectSheet
{
    private const int frame = 240, labelHeight = 30, after = 70;

    /// <summary>False when the package folder has no effect of that name.</summary>
    public static bool draw(Machine machine, DesktopWindow window, string name, string file, Microsoft.Xna.Framework.Color ground)
    {
        string folder = machine.folders.package + "/effects";
        string[] effects = Directory.Exists(folder) ? [.. Directory.GetFiles(folder, "*.prefab").Select(path => Path.GetFileNameWithoutExtension(path)!).Where(effect => name == "" || effect == name).Order()] : [];
        if (effects.Length == 0)
            return false;
        ShippedPackages.load(machine, "Common");
        var cells = new List<(Rectangle area, Action? prepare)>();
        int columns = 0;
        for (int row = 0; row < effects.Length; row++)
        {
            string effect = effects[row];
            int[] moments = momentsOf(File.ReadAllBytes($"{folder}/{effect}.prefab"));
            columns = Math.Max(columns, moments.Length);
            for (int column = 0; column < moments.Length; column++)
            {
                // The action captures this local, which is new in each turn; the loop variable
                // column is shared and would have moved on if it were read later.
                int time = moments[column];
                cells.Add((new Rectangle(column * frame, row * (frame + labelHeight), (int)Stage.width, (int)Stage.height), () => show(machine, effect, time)));
            }
        }
        window.shoot(file, cells, columns * frame, effects.Length * (frame + labelHeight), ground);
        return true;
    }

    private static int[] momentsOf(byte[] effect)
    {
        int[] bursts = [.. EffectFile.readLooks(effect).SelectMany(look => look.bursts.Select(burst => look.delay + burst.at)).Distinct().Order()];
        // Without bursts four fixed moments serve. Bursts at 300 and 500 give 150, 370, 570 and
        // 710: halfway to the first, 70 after each, and 210 after the last. A first burst at 200
        // or earlier gets no halfway picture.
        return bursts.Length == 0 ? [100, 300, 500, 700]
            : [.. bursts[0] > 200 ? new[] { bursts[0] / 2 } : [], .. bursts.Select(burst => burst + after), bursts[^1] + 3 * after];
    }

    private static void show(Machine machine, string effect, int time)
    {
        Stage.root.removeChildren(true);
        Stage.root.addChild(Outline.label($"{effect}  {time} ms", 4, 4, 18, 0xFFFFFFFF));
        Stage.root.addChild(new Loader { url = "ui://Common/card-frame-nature", x = (frame - 146) / 2, y = labelHeight + (frame - 180) / 2 });
        Stage.root.addChild(new Loader { url = "ui://Common/teacup-frog-card", x = (frame - 176) / 2, y = labelHeight + (frame - 180) / 2 - 26 });
        Stage.root.addChild(new NativeHolder { x = frame / 2, y = labelHeight + frame / 2, content = ShippedPackages.playEffect(machine, effect, time) });
        Stage.step(0);
    }
}
