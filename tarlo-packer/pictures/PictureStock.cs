/*
 * Gathers the pictures of the SVG files below a folder, together with what is wrong with them.
 * read lets PictureSheet read the files in parallel, joins the results in the order of their
 * paths, adds the pictures that UI packages borrow, and last looks for names used twice. The
 * problem lists of the sheets are kept rather than copied, because PictureSheet goes on adding to
 * them while documents are made; problems is therefore complete only after that.
 */
using System.Collections.Concurrent;
using System.Xml.Linq;
using Tarlo.Layout;

namespace Tarlo.Packer;

/// <summary>All pictures of <c>content/art/</c>, by package.</summary>
public sealed class PictureStock
{
    /// <summary>
    /// Found by the stock itself: names drawn twice, and borrowed pictures that don't exist.
    /// </summary>
    private readonly List<Problem> _problems = [];
    private readonly List<List<Problem>> _problemsOfSheets = [];

    public List<Picture> all { get; } = [];

    /// <summary>What is wrong with the sheets. A reference that leads nowhere is only found when its picture's document is made.</summary>
    public IEnumerable<Problem> problems => _problemsOfSheets.SelectMany(sheet => sheet).Concat(_problems);

    public IEnumerable<Picture> ofPackage(string package) => all.Where(picture => picture.package.Equals(package, StringComparison.OrdinalIgnoreCase));

    /// <summary>Whether an address such as "ui://Common/particle-star" leads to a picture.</summary>
    public bool has(string address) => all.Any(picture => address.Equals($"ui://{picture.package}/{picture.name}", StringComparison.OrdinalIgnoreCase));

    /// <summary>Stands in for a picture that nobody has drawn yet, and can't be overlooked.</summary>
    public void addPlaceholder(string package, string name, string file, int line) => all.Add(new Picture(package, name, file, line, 96, 96, null, () => XElement.Parse("""
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96" width="96" height="96">
          <rect x="6" y="6" width="84" height="84" rx="16" fill="#FFC12E" stroke="#2A1448" stroke-width="6" stroke-dasharray="12 8"/>
          <path d="M34 38a14 14 0 1 1 20 13q-6 3-6 11" fill="none" stroke="#2A1448" stroke-width="8" stroke-linecap="round"/>
          <circle cx="48" cy="74" r="5" fill="#2A1448"/>
        </svg>
        """)) { isPlaceholder = true });

    public static PictureStock read(string folder, string root)
    {
        var stock = new PictureStock();
        if (!Directory.Exists(folder))
            return stock;
        var sheets = new ConcurrentDictionary<string, (List<Picture> pictures, List<Problem> problems)>();
        Parallel.ForEach(Directory.GetFiles(folder, "*.svg", SearchOption.AllDirectories), path =>
        {
            // A list for each file, since the files are read on several threads and a List can't
            // take additions from more than one at a time.
            var problems = new List<Problem>();
            string package = Path.GetFileName(Path.GetDirectoryName(path)!);
            string name = Path.GetRelativePath(root, path).Replace('\\', '/');
            sheets[name] = ([.. PictureSheet.read(path, name, package, problems)], problems);
        });
        // The threads finish in any order; sorting by path makes the result the same on each run,
        // and with it which picture counts as the first or last of a name.
        foreach (var (_, sheet) in sheets.OrderBy(entry => entry.Key, StringComparer.Ordinal))
        {
            stock.all.AddRange(sheet.pictures);
            stock._problemsOfSheets.Add(sheet.problems);
        }
        // Needs the pictures of all sheets in place, and comes before the search for doubles so
        // that borrowed copies are checked as well.
        stock.borrow(Path.Combine(root, "content", "ui"), root);
        foreach (var same in stock.all.GroupBy(picture => picture.package + "/" + picture.name).Where(group => group.Count() > 1))
            stock._problems.Add(new Problem(same.Last().file, same.Last().line, $"\"{same.Key}\" is also drawn in {same.First().file}"));
        return stock;
    }

    /// <summary>A package that must work alone brings pictures of others along; they are still drawn only once.</summary>
    private void borrow(string ui, string root)
    {
        if (!Directory.Exists(ui))
            return;
        foreach (string path in Directory.GetFiles(ui, "package.xml", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            PackageLayout package = LayoutReader.readPackage(File.ReadAllText(path), path, []);
            foreach (string wanted in package.pictures)
            {
                string[] parts = wanted.Split('/');
                // "common/particle-star" has two parts; the package is matched in any case, the
                // picture's name exactly. FirstOrDefault has ended its walk through the list
                // before Add changes it. The copy differs only in its package and shares the
                // document function.
                if (parts.Length == 2 && ofPackage(parts[0]).FirstOrDefault(picture => picture.name == parts[1]) is { } found)
                    all.Add(found with { package = package.name.ToLowerInvariant() });
                else
                    _problems.Add(new Problem(Path.GetRelativePath(root, path).Replace('\\', '/'), 1, $"there is no picture \"{wanted}\""));
            }
        }
    }
}
