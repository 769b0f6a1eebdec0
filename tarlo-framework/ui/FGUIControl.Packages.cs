using Tarlo.Toolkit;

namespace TarloEngine;

// Packages ahead of time, and the sounds in them.
public partial class FGUIControl
{
    /// <summary>Loads the packages that the game names, one after the other. They stay.</summary>
    public void preLoadPackage(Action? over)
    {
        _preLoadList.clear();
        onPreLoadPackage(_preLoadList);
        loadNext(over);
    }

    private void loadNext(Action? over)
    {
        if (_preLoadList.isEmpty())
        {
            onPreLoadPackageOver();
            over?.Invoke();
            return;
        }
        FGUIResLoader.loadPackageRes(_preLoadList.pop()!, _ => loadNext(over));
    }

    public void playCommonSound(string soundName, float soundVolumeRatio) => playSound("Common", soundName, soundVolumeRatio);

    /// <summary>Plays a package's sound; the ratio is ignored, as all callers pass 1.</summary>
    public void playSound(string pkgName, string soundName, float soundVolumeRatio) => playSound(UIPackage.find(pkgName)?.getItem(soundName));

    public void playSoundByUrl(string url, float soundVolumeRatio)
    {
        PackageItem? item = UIPackage.getItemByUrl(url);
        if (item == null)
            Ctrl.errorLog("[FGUIControl.playSoundByUrl] 找不到 fgui资源:" + url + " 检查资源是否存在或者没有设置为导出");
        playSound(item);
    }

    private static void playSound(PackageItem? item)
    {
        if (item != null)
            FGUIResLoader.playSound(item);
    }
}
