using Tarlo.Packer;
using Tarlo.Packer.Shipping;

namespace Tarlo.Tests;

/// <summary>A development run reads the files that were packed beside it, also in a copy of the repository.</summary>
public sealed class SourceLinkTests : IDisposable
{
    private readonly string _old = Directory.CreateTempSubdirectory("old").FullName;
    private readonly ContentTree _content = new(Directory.CreateTempSubdirectory("link").FullName);

    private string common => Path.Combine(_content.root, "build", "source", "common");

    public SourceLinkTests()
    {
        Directory.CreateDirectory(_content.content);
        Directory.CreateDirectory(_content.package);
        Directory.CreateDirectory(Path.GetDirectoryName(common)!);
        File.WriteAllText(_content.settings, "{\"channel\":\"test\"}");
        File.WriteAllText(Path.Combine(_content.package, "setting.json"), "new");
        File.WriteAllText(Path.Combine(_old, "setting.json"), "old");
    }

    public void Dispose()
    {
        Directory.Delete(_content.root, true);
        Directory.Delete(_old, true);
    }

    [Theory]
    [InlineData("nothing there")]
    [InlineData("a link to the old folder")]
    [InlineData("a link to nowhere")]
    [InlineData("a copied folder")]
    [InlineData("no right to make links")]
    public void it_leads_to_the_own_package(string before)
    {
        if (before.StartsWith("a link", StringComparison.Ordinal))
            Directory.CreateSymbolicLink(common, before.EndsWith("nowhere", StringComparison.Ordinal) ? _old + "/gone" : _old);
        if (before == "a copied folder")
            File.Copy(Path.Combine(_old, "setting.json"), Path.Combine(Directory.CreateDirectory(common).FullName, "setting.json"));
        if (before == "no right to make links")
            File.WriteAllText(common + ".new", "in the way");
        new Shipment(_content).linkSource();
        Assert.Equal("new", File.ReadAllText(Path.Combine(common, "setting.json")));
        Assert.Equal("old", File.ReadAllText(Path.Combine(_old, "setting.json")));
    }
}
