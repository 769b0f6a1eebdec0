using System.Reflection;

namespace TarloEngine;

// The last step: the patches of the code modules, then the game.
public partial class MainLoginControl
{
    protected virtual void stepLoadGame() => toLoadGame(false);

    public void loadGameSync() => toLoadGame(true);

    /// <summary>Loads the patch of each code module, then enters the game.</summary>
    public void toLoadGame(bool isEditor)
    {
        if (!TarloSetting.useHotFix)
        {
            enterGame(isEditor);
            return;
        }
        int waiting = TarloGlobal.assemblyArr.Length;
        foreach (string module in TarloGlobal.assemblyArr)
            loadPatch(module + "." + TarloGlobal.hotFixDllPathExName, isEditor, patch =>
            {
                onLoadPatch(patch);
                if (--waiting == 0)
                    enterGame(isEditor);
            });
    }

    private static void loadPatch(string path, bool isEditor, Action<byte[]?> over)
    {
        if (!ResourceInfoControl.isHaveResource(path))
        {
            Ctrl.warnLog("[MainLoginContrl.toLoadGame] " + path + "不存在!");
            over(null);
            return;
        }
        if (isEditor)
        {
            over(FileUtils.readFileForBytes(ResourceInfoControl.getStreamingAssetsPath(path, false)));
            return;
        }
        var loader = new TarloLoader();
        loader.setCompleteCall(() =>
        {
            byte[]? patch = loader.getBytes();
            loader.unload();
            over(patch);
        });
        loader.setIoErrorCall(() => over(null));
        if (TarloSetting.isRelease)
            loader.loadResource(path);
        else
            loader.loadStreamingAsset(path);
    }

    private void onLoadPatch(byte[]? patch)
    {
        if (patch == null)
            return;
        Ctrl.print("开始载入热跟新patch ...");
        long start = Ctrl.getTimer();
        try
        {
            hotfix.load(patch);
        }
        catch (Exception e)
        {
            Ctrl.errorLog("加载热更资源失败： \n" + e.Message);
        }
        Ctrl.print("载入热更新patch耗时 " + (Ctrl.getTimer() - start) + " ms");
    }

    private void enterGame(bool isEditor)
    {
        stepTool.completeStep(LoadGame);
        doStartGame(isEditor ? "mainForEditor" : "main");
    }

    // The game lies above this project, so it is entered by name.
    private static void doStartGame(string entry)
    {
        if (AssemblyControl.mainAssembly is not { } assembly)
            Ctrl.throwError("找不到G层工程");
        else if (Array.Find(assembly.GetTypes(), type => type.Name == "GGameApp") is not { } app)
            Ctrl.throwError("未加载hotfix工程");
        else if (app.GetMethod(entry, BindingFlags.Public | BindingFlags.Static, []) is not { } main)
            Ctrl.throwError("不能没有入口方法:GGameApp::" + entry);
        else
            LauncherDialog.guard(main.CreateDelegate<Action>())();
    }
}
