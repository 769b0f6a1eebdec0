namespace TarloEngine;

/// <summary>What a scene needs before it can be entered.</summary>
public class SceneDefine
{
    /// <summary>The scene's path or name.</summary>
    public string sceneName = "";

    /// <summary>Numbers of the resources that are loaded before it.</summary>
    public readonly IntSet sceneResSet = new();

    /// <summary>Lets go of those resources when the scene is left.</summary>
    public bool isClearResource;

    public void addLoadRes(params int[] ids)
    {
        foreach (int id in ids)
            sceneResSet.add(id);
    }

    public void addLoadRes(params string[] names) => addLoadRes(LoadControl.getResourceIDsByNames(names));

    /// <summary>The scene's name without folder and extension.</summary>
    public string getSceneUseName() => FileUtils.getFileNameWithoutEx(sceneName);
}
