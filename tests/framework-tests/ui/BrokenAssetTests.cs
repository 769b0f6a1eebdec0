/*
 * Loads files whose content can't be parsed and checks that loadOne still calls back, with a null
 * resource.
 */
namespace Tarlo.Tests;

public sealed class BrokenAssetTests : IDisposable
{
    private readonly RunningUI _ui = new();

    public void Dispose() => _ui.Dispose();

    /// <summary>Whoever has asked would wait for ever.</summary>
    [Theory]
    [InlineData("xml")]
    [InlineData("png")]
    [InlineData("prefab")]
    public void ABrokenFileIsAnsweredToo(string kind)
    {
        // The b tag isn't closed, so this is no well-formed XML, nor is it a PNG.
        _ui.ship("broken." + kind, "<a><b></a>"u8.ToArray());
        bool isAnswered = false;
        LoadControl.loadOne("broken." + kind, () => isAnswered = true);
        _ui.run(1000);
        Assert.Equal((true, null), (isAnswered, LoadControl.getResource("broken." + kind)));
    }
}
