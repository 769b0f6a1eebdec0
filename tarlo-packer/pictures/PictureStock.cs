using System.Collections.Concurrent;

namespace Tarlo.Packer;

/// <summary>All pictures of <c>content/art/</c>, by package.</summary>
public sealed class PictureStock
{
    public List<Picture> all { get; } = [];
    public List<Problem> problems { get; } = [];

    public IEnumerable<Picture> ofPackage(string package) => all.Where(picture => picture.package.Equals(package, StringComparison.OrdinalIgnoreCase));

    /// <summary>Whether an address such as "ui://Common/particle-star" leads to a picture.</summary>
    public bool has(string address) => all.Any(picture => address.Equals($"ui://{picture.package}/{picture.name}", StringComparison.OrdinalIgnoreCase));

    public static PictureStock read(string folder, string root)
    {
        var stock = new PictureStock();
        if (!Directory.Exists(folder))
            return stock;
        var sheets = new ConcurrentDictionary<string, (List<Picture> pictures, List<Problem> problems)>();
        Parallel.ForEach(Directory.GetFiles(folder, "*.svg", SearchOption.AllDirectories), path =>
        {
            var problems = new List<Problem>();
            string package = Path.GetFileName(Path.GetDirectoryName(path)!);
            string name = Path.GetRelativePath(root, path).Replace('\\', '/');
            sheets[name] = ([.. PictureSheet.read(path, name, package, problems)], problems);
        });
        foreach (var (_, sheet) in sheets.OrderBy(entry => entry.Key, StringComparer.Ordinal))
        {
            stock.all.AddRange(sheet.pictures);
            stock.problems.AddRange(sheet.problems);
        }
        foreach (var same in stock.all.GroupBy(picture => picture.package + "/" + picture.name).Where(group => group.Count() > 1))
            stock.problems.Add(new Problem(same.Last().file, same.Last().line, $"\"{same.Key}\" is also drawn in {same.First().file}"));
        return stock;
    }
}
