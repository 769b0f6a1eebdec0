/*
 * Offers an update in which one screen's component is empty, and checks that the game still gets
 * to its opening scene. empty rebuilds the layouts' bundle with that one component stripped, the
 * service offers it as version 2, and the test starts the game twice from one data folder to see
 * which version is played.
 */
using Tarlo.Host;
using Tarlo.Layout;
using Tarlo.Toolkit;

namespace Tarlo.Tests;

/// <summary>An update with screens that this program can't show. No publication of ours has them, but the game must not end there.</summary>
public sealed class UnfitUpdateTests : ServedGameTests
{
    private const string _bundle = "bundles/ui.bundle";

    /// <summary>
    /// Runs before the service is started, but after the base class has made the folder.
    /// </summary>
    public UnfitUpdateTests() => SmallUpdate.release(_folder + "/package");

    /// <summary>The layouts' bundle, in which one component has lost what it holds.</summary>
    private byte[] empty(string package, string component)
    {
        // The bundle begins only after a head of this length. The head is left as zeros while the
        // entries are put together, and the seal is written when everything behind it is final.
        int start = (int)TarloSetting.encryptHeadLen;
        byte[] whole = File.ReadAllBytes(_folder + "/package/" + _bundle);
        byte[] changed = [.. new byte[start], .. BundleFormat.write(BundleFormat.list(whole, start).Select(entry =>
        {
            byte[] bytes = whole[(int)entry.offset..(int)(entry.offset + entry.length)];
            // Entries of other packages go back byte for byte; "Tarlo" finds a name with
            // "tarlo_fui" too, as case doesn't count.
            if (!entry.name.Contains(package + "_fui", StringComparison.OrdinalIgnoreCase))
                return (entry.name, entry.kind, bytes);
            PackageLayout layouts = PackageBytes.read(bytes);
            ItemLayout item = layouts.items.Find(item => item.name == component)!;
            // Id, name and a size remain, so the component is still found, but has nothing in it.
            item.component = new ComponentLayout { id = item.id, name = component, width = 750, height = 1334 };
            return (entry.name, entry.kind, PackageBytes.write(layouts, address => address));
        }))];
        BundleSeal.write(changed, start);
        return changed;
    }

    /// <summary>
    /// The last number is the version that is played: without the first three screens the game goes
    /// back to the package's version 1, while an empty BoardEmail leaves it at 2.
    /// </summary>
    [Theory]
    [InlineData("UILoad", "UILoad", 1)]
    [InlineData("Tarlo", "SystemMessage", 1)]
    [InlineData("UIAdventure", "UIAdventure", 1)]
    [InlineData("BoardEmail", "BoardEmail", 2)]
    public void ThePackagesOwnScreensTakeItsPlace(string package, string component, int played)
    {
        SmallUpdate.publish(_folder + "/cdn", _folder + "/package", 2, "desktop", new() { [_bundle] = empty(package, component) });
        // The second start finds the data of the first and has to come to the same version. The
        // loading screen is really shown here, which the UILoad row needs.
        for (int start = 0; start < 2; start++)
        {
            using var game = new RunningGame(_folder + "/data", _folder + "/package", _service.address, showsLoading: true);
            game.waitFor(() =>
            {
                if (game.sees("用户协议"))
                    RunningGame.answer();
                return Hand.sees("UIGuideOpenScene");
            });
            Assert.Equal(played, ResourceInfoControl.getVersion()!.resourceVersion);
        }
    }
}
