/*
 * Reads the wanted name as "package" or "package/component" and turns it into one picture file.
 * The names "effects" and "native" go to their own sheets first and count as a package only if
 * those find nothing. A single component is put on the stage and shot at its own size, while
 * several are laid out in rows as cells whose actions refill the stage one after another. Stage is
 * shared by all of this, so whatever show or showLabel puts there replaces what was there before.
 */
using System.Globalization;
using Microsoft.Xna.Framework;
using Tarlo.Host;
using Tarlo.Layout;
using Tarlo.Toolkit;

namespace Tarlo.Desktop;

/// <summary>Draws components of a package into a picture file, on any of their pages and at any moment of a transition.</summary>
internal sealed class Gallery(Machine machine, DesktopWindow window, StartArguments arguments)
{
    private const int margin = 24, labelHeight = 34, sheetWidth = 2400;

    /// <summary>Light and dark pieces both stand out on it.</summary>
    private static readonly Microsoft.Xna.Framework.Color ground = new(0x8F, 0x88, 0xBC);

    /// <summary>Effects are shown when most of their particles fly.</summary>
    private const int effectTime = 500;

    /// <summary>One component as it is to be drawn.</summary>
    private sealed record Entry(PackageItem item, string label, string? page);

    /// <summary>False when there is nothing of that name.</summary>
    public bool draw()
    {
        string[] names = arguments.gallery!.Split('/');
        ShippedPackages.loadFonts(machine);
        // An empty second name asks for all effects. When the sheet returns false nothing has been
        // drawn, and the search goes on with a package that is really called "effects".
        if (names[0] == "effects" && EffectSheet.draw(machine, window, names.Length == 1 ? "" : names[1], arguments.shot!, ground))
        {
            Console.WriteLine(arguments.shot);
            return true;
        }
        if (names[0] == "native" && new NativeSheet(machine).draw(window, names.Length == 1 ? "" : names[1], arguments.shot!, ground))
        {
            Console.WriteLine(arguments.shot);
            return true;
        }
        if (ShippedPackages.load(machine, names[0]) is not { } package)
        {
            Console.Error.WriteLine($"there is no package \"{names[0]}\"\n" + StartArguments.usage);
            return false;
        }
        List<PackageItem> items = [.. package.items.Where(i => i.kind == ItemKind.Component && (names.Length == 1 || i.name == names[1]))];
        if (items.Count == 0)
        {
            Console.Error.WriteLine($"\"{names[0]}\" has no component \"{names[^1]}\"\n" + StartArguments.usage);
            return false;
        }
        // With all pages asked for, even a single component becomes a sheet, since it can yield
        // several entries.
        if (names.Length == 2 && !arguments.allPages)
            drawOne(items[0]);
        else
            drawSheet([.. items.SelectMany(item => arguments.allPages ? pagesOf(item) : [new Entry(item, item.name, null)])]);
        Console.WriteLine(arguments.shot);
        return true;
    }

    /// <summary>
    /// Each page of each controller is shown by itself, not in combination: controllers with 2 and
    /// 3 pages give 5 entries, not 6. A component without controllers still gets one entry, or it
    /// would be missing from the sheet.
    /// </summary>
    private static IEnumerable<Entry> pagesOf(PackageItem item)
    {
        List<ControllerLayout> controllers = item.layout.component!.controllers;
        if (controllers.Count == 0)
            yield return new Entry(item, item.name, null);
        foreach (ControllerLayout controller in controllers)
            foreach (string page in controller.pages)
                yield return new Entry(item, $"{item.name} {controller.name}={page}", controller.name + "=" + page);
    }

    private void drawOne(PackageItem item)
    {
        var (width, height) = sizeOf(item);
        show(new Entry(item, "", null));
        // No action is needed for this cell, because show has already filled the stage.
        window.shoot(arguments.shot!, [(new Rectangle(0, 0, (int)Stage.width, (int)Stage.height), null)], width, height, ground);
    }

    private void drawSheet(List<Entry> entries)
    {
        var cells = new List<(Rectangle area, Action? prepare)>();
        int x = margin, y = margin, rowHeight = 0, right = 0;
        foreach (Entry entry in entries)
        {
            var (width, height) = sizeOf(entry.item);
            // Components wider than 400 are drawn at half size. One of 600 by 300 takes 300 by 184
            // here, 150 for the picture and 34 for its label; a label wider than the picture
            // widens the cell, so that it doesn't run into the next one.
            int scale = width > 400 ? 2 : 1;
            (width, height) = (Math.Max(width / scale, (int)label(entry.label).textWidth), height / scale + labelHeight);
            // The first entry of a row stays where it is even if it is too wide, as a new row
            // wouldn't help it; the picture then grows beyond sheetWidth.
            if (x > margin && x + width > sheetWidth)
                (x, y, rowHeight) = (margin, y + rowHeight + margin, 0);
            // Label and component are separate cells, because the label keeps its full size while
            // the component may be halved.
            cells.Add((new Rectangle(x, y, (int)Stage.width, (int)Stage.height), () => showLabel(entry.label)));
            cells.Add((new Rectangle(x, y + labelHeight, (int)Stage.width / scale, (int)Stage.height / scale), () => show(entry)));
            (x, rowHeight) = (x + width + margin, Math.Max(rowHeight, height));
            // x already includes the gap after the entry, so the widest row ends with a margin on
            // its right.
            right = Math.Max(right, x);
        }
        window.shoot(arguments.shot!, cells, right, y + rowHeight + margin, ground);
    }

    /// <summary>
    /// At least 1 each way, so that a component laid out with no size still gives a picture;
    /// fractions are cut off.
    /// </summary>
    private static (int width, int height) sizeOf(PackageItem item) => (Math.Max(1, (int)item.layout.width), Math.Max(1, (int)item.layout.height));

    /// <summary>Puts nothing but this component on the stage.</summary>
    private void show(Entry entry)
    {
        Stage.root.removeChildren(true);
        Component component = UIFactory.create(entry.item.url)!;
        Stage.root.addChild(component);
        // The holder's data is taken as the name of an effect. Where no such effect exists,
        // playEffect gives null and the holder stays empty.
        foreach (NativeHolder holder in component.children.OfType<NativeHolder>().Where(holder => holder.data != ""))
            holder.content = ShippedPackages.playEffect(machine, holder.data, effectTime);
        // The entry's own page comes last, so it wins over a page given for the same controller in
        // the arguments. Anything that isn't exactly "name=page", or names a controller this
        // component lacks, is passed over; that lets one list of pages serve a whole sheet.
        foreach (string page in entry.page == null ? arguments.pages : [.. arguments.pages, entry.page])
            if (page.Split('=') is [var name, var wanted] && component.getController(name) is { } controller)
                controller.selectedPage = wanted;
        // Expects "transition:time", with a point as decimal sign whatever the system's language
        // is. The pages are chosen before this, so the transition plays on the wanted page. A
        // component without that transition is shown at rest.
        if (arguments.at?.Split(':') is [var transition, var time] && component.getTransition(transition) is { } found)
        {
            found.play();
            Stage.step(float.Parse(time, CultureInfo.InvariantCulture));
        }
        else
            Stage.step(0);
        // Comes after the step, so that the frames lie where the transition has moved the
        // children.
        if (arguments.outline)
            Outline.draw(component);
    }

    private static TextField label(string text) => Outline.label(text, 0, 0, 20, 0xFFFFFFFF);

    private static void showLabel(string text)
    {
        Stage.root.removeChildren(true);
        Stage.root.addChild(label(text));
    }
}
