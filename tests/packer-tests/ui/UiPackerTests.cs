/*
 * Runs the packer over the sample package and over tiny packages written into a temporary folder,
 * and checks the packed layouts or the errors. The small cases write their files with write, pack
 * the folder with no assets and look at the result; good packages are read back from their bytes
 * with PackageBytes.
 */
using Tarlo.Layout;
using Tarlo.Packer.Ui;

namespace Tarlo.Tests;

public class UiPackerTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("ui-packer").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void TheSamplePackageIsPackedWithItsPicturesAndTheSameWayEachTime()
    {
        // The samples are read from the folder of the test build, not from the source tree.
        string samples = Path.Combine(AppContext.BaseDirectory, "content", "ui");
        UiPackResult result = UiPacker.pack(samples, sampleAssets);
        Assert.Empty(result.errors);
        Assert.Equal("automatic_fgui/Sample_fui.bytes", result.files[0].path);

        PackageLayout package = PackageBytes.read(result.files[0].bytes);
        var screen = package.items.Find(i => i.name == "SampleScreen")!.component!;
        Assert.Equal("ui://smplkit1star", screen.children.OfType<ImageLayout>().First().file);
        Assert.Equal("ui://smplkit1btn", screen.children.OfType<ViewLayout>().First().of);
        // A second run must give the same bytes, so nothing that differs between runs, such as a
        // time or a random id, may get into them.
        Assert.Equal(result.files[0].bytes, UiPacker.pack(samples, sampleAssets).files[0].bytes);
    }

    [Theory]
    [InlineData("<image file='gone'/>", "A/One.xml(2,8): error UI: there is no picture \"A/gone\"")]
    [InlineData("<view of='B/Gone'/>", "there is no component \"B/Gone\"")]
    [InlineData("<view of='B/Tow'/>", "there is no component \"B/Tow\"; did you mean \"B/Two\"?")]
    [InlineData("<text bind='the-title'/>", "\"the-title\" can't be a field's name")]
    [InlineData("<view of='B/Two' pages='state:off'/>", "\"Two\" has no page \"state:off\"")]
    [InlineData("<view of='B/Two' name='v'/><transition><track child='v' of='transition'><key value='enter'/></track></transition>", "\"Two\" has no transition \"enter\"")]
    [InlineData("<text name='title' bind='title'/>", "One@big.xml(1,1): error UI: the field \"title\" is loader here and text in \"One\"")]
    [InlineData("<view of='B/Circle'/>", "packages use each other in a circle: A → B → A")]
    public void WhatAFileAsksOfOthersIsChecked(string inside, string message)
    {
        write("A/package.xml", "<package id='aaaaaaaa'/>");
        write("A/One.xml", "<component id='one'>\n" + inside + "</component>");
        // Shares its base name with One, so a field bound in both must be of the same kind. Only
        // the case that binds a text as title clashes with this loader.
        write("A/One@big.xml", "<component id='big'><loader name='title' bind='title'/></component>");
        write("B/package.xml", "<package id='bbbbbbbb'/>");
        write("B/Two.xml", "<component id='two'><controller name='state' pages='on'/></component>");
        // The view back to A is written for the circle case alone. In the others that use B/Two it
        // would close a circle between the packages and add a second error.
        write("B/Circle.xml", "<component id='circle'>" + (inside.Contains("Circle") ? "<view of='A/One@big'/>" : "") + "</component>");

        UiPackResult result = UiPacker.pack(_folder, _ => []);
        // One fault must give one error, without others that follow from it. The backslashes are
        // replaced so that the expected path also fits on Windows.
        Assert.Contains(message, Assert.Single(result.errors).ToString().Replace('\\', '/'));
        // One error holds back the output of all packages, even of B when the fault is in A.
        Assert.Empty(result.files);
    }

    [Fact]
    public void TwoItemsWithOneIdAndABadPackageNameAreRefused()
    {
        write("A_b/package.xml", "<package id='aaaaaaaa'/>");
        write("A_b/One.xml", "<component id='one'/>");
        write("A_b/Two.xml", "<component id='one'/>");
        UiPackResult result = UiPacker.pack(_folder, _ => []);
        Assert.Equal(2, result.errors.Count);
        // The doubled id is the second error; the one before it belongs to the package name.
        Assert.Contains("already has an item with the id \"one\"", result.errors[1].message);
    }

    [Fact]
    public void AComponentThatIsLikeAnotherHasItsLayoutUnderItsOwnIdAndName()
    {
        write("A/package.xml", "<package id='aaaaaaaa'/>");
        write("A/One.xml", "<component id='one' size='30,20'><text name='title'/></component>");
        write("A/One@big.xml", "<component id='big' like='One'/>");
        PackageLayout package = PackageBytes.read(UiPacker.pack(_folder, _ => []).files[0].bytes);
        ComponentLayout big = package.items.Find(i => i.name == "One@big")!.component!;
        // Width 30 and the child title come from One, while id and name are its own.
        Assert.Equal(("big", "One@big", 30f, "title"), (big.id, big.name, big.width, Assert.Single(big.children).name));

        // A chain is refused: One@big only borrows its layout, so nothing can be like it in turn.
        write("A/One@small.xml", "<component id='small' like='One@big'/>");
        Assert.Contains("no component \"One@big\" with a layout of its own", Assert.Single(UiPacker.pack(_folder, _ => []).errors).message);
    }

    private void write(string path, string text)
    {
        path = Path.Combine(_folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    /// <summary>
    /// The names must match those that the sample layouts ask for, or the sample would be packed
    /// with errors.
    /// </summary>
    private static IEnumerable<ItemLayout> sampleAssets(string package) =>
    [
        new() { kind = ItemKind.Picture, name = "button", file = "button.png", width = 120, height = 80, gridLeft = 30, gridTop = 30, gridRight = 30, gridBottom = 36 },
        new() { kind = ItemKind.Picture, name = "star", file = "star.png", width = 96, height = 96 },
        new() { kind = ItemKind.Sound, name = "chime", file = "chime.mp3" },
    ];
}
