using System.Reflection;
using Tarlo.Layout;
using Tarlo.Packer.Ui;
using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

public sealed class AllViewsTests : IDisposable
{
    private readonly RunningUI _ui = new(new GFGUIControl());

    public void Dispose()
    {
        GameC.nativeSdk.dispose();
        _ui.Dispose();
    }

    /// <param name="isUpdated">With the layouts of an update that came after this program: all lies at another number, and there is more of it.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EveryVariantOfEveryViewIsBuiltWithAllItsFields(bool isUpdated)
    {
        // Some items show the player's things as soon as they are built.
        GPlayer.data = new PlayerData();
        GameC.ad = new AdControl();
        GameC.nativeSdk = new NativeSDKControl();
        TarloSetting.openTarloSDK = true;
        GameC.nativeSdk.init();
        string folder = Path.Combine(AppContext.BaseDirectory, "content", "ui");
        using var update = new MovedLayouts(folder);
        LayoutSet content = LayoutSet.read(isUpdated ? update.folder : folder);
        Assert.Empty(content.errors);
        content.packages.ForEach(package => UIPackage.add(package));
        int built = 0;
        foreach (ComponentFile file in content.files.Where(f => f.layout.view != "false"))
        {
            Component view = UIFactory.create($"ui://{file.package}/{file.layout.name}")!;
            Assert.Equal(file.layout.name.Split('@')[0], view.GetType().Name);
            foreach (ViewField field in ViewField.of(file.layout, _ => null))
                Assert.Equal((file.layout.name, field.name, field.element), (file.layout.name, field.name, nameOf(view.GetType().GetField(field.name)!.GetValue(view))));
            checkItems(view);
            if (!isUpdated)
                Assert.Equal((file.layout.name, 0), (file.layout.name, garbageOf(view.GetType().GetMethod("bindChildren", BindingFlags.NonPublic | BindingFlags.Instance)!.CreateDelegate<Action>(view))));
            view.Dispose();
            built++;
        }
        Assert.True(built >= 203);
        Assert.True(_ui.log.errors.Count == 0, string.Join("\n", _ui.log.errors));
    }

    private static long garbageOf(Action action)
    {
        action();
        long before = GC.GetAllocatedBytesForCurrentThread();
        action();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    private static string? nameOf(object? part) => part switch
    {
        UIObject child => child.name,
        Controller controller => controller.name,
        Transition transition => transition.name,
        _ => null,
    };

    /// <summary>Each item's logic is called as its component is called in its parent.</summary>
    private static void checkItems(Component parent)
    {
        foreach (UIObject child in parent.children)
        {
            if (child is BaseModel { logic: ItemLogic logic })
                Assert.Equal(child.name, logic.name);
            if (child is Component component)
                checkItems(component);
        }
    }
}
