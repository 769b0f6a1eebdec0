namespace Tarlo.Packer;

/// <summary>Files that are shipped as they are.</summary>
public sealed class PlainFileStep : IPackStep
{
    public IEnumerable<PackOutput> plan(ContentTree content, List<Problem> problems)
    {
        foreach (string path in content.files("fonts").Where(path => Path.GetExtension(path) is ".otf" or ".ttf"))
            yield return PackOutput.of("fonts/" + Path.GetFileName(path), "fonts", File.ReadAllBytes(path));
        // Whatever lies in content/files/ can be loaded by its path there.
        foreach (string path in content.files("files"))
            yield return PackOutput.of(Path.GetRelativePath(Path.Combine(content.content, "files"), path).Replace('\\', '/'), "files", File.ReadAllBytes(path));
    }
}
