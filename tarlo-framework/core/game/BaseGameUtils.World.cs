using Tarlo.Host;

namespace TarloEngine;

// The landscape, and the surfaces of pictures.
public static partial class BaseGameUtils
{
    private const float _skyHeight = 200;
    private static readonly Vector3 _down = new(0, -1, 0);

    private static IWorld world => Machine.current.world;

    /// <summary>The height of what lies below a point; false when nothing does.</summary>
    public static bool getHeight(float x, float z, out float y, int layerMask, float fromHeight)
    {
        bool found = world.castRay(new Vector3(x, fromHeight, z), _down, float.PositiveInfinity, layerMask, out Vector3 hit);
        y = found ? hit.y : 0;
        return found;
    }

    /// <summary>The place on the ground under a position.</summary>
    public static Vector3 getTerrainPos(Vector3 position, float fromHeight)
    {
        getHeight(position.x, position.z, out float y, LayerType.TerrainMask, position.y + fromHeight);
        return position with { y = y };
    }

    public static Vector3 getTerrainPos(Vector3 position) => getTerrainPos(position, CommonSetting.findTerrainHeight);

    /// <summary>Puts a position onto the ground under it.</summary>
    public static void makeTerrainPos(ref Vector3 position) => position = getTerrainPos(position);

    /// <summary>Whether one can walk there.</summary>
    public static bool isPosEnabled(int areaMask, Vector3 position) =>
        world.findWalkable(getTerrainPos(position with { y = _skyHeight }), CommonSetting.mapSamplePositionRadius, areaMask, out _);

    /// <summary>The point at a height that a player sees at a place of the screen.</summary>
    public static Vector3 getScreenToTerrainPoint(float screenX, float screenY, float terrainHeight)
    {
        if (CameraControl.mainCamera.camera is not { } camera)
            return Vector3.zero;
        world.getSight(camera, screenX, screenY, out Vector3 from, out Vector3 direction);
        return direction.y == 0 ? Vector3.zero : from + direction * ((terrainHeight - from.y) / direction.y);
    }

    public static void removeMaterial(SceneObject? image)
    {
        if (image != null)
            world.setMaterial(image, null);
    }

    public static void turnGray(SceneObject? image)
    {
        if (CommonSetting.colorGrayMat != "")
            addImageMaterial(image, CommonSetting.colorGrayMat);
    }

    public static void addImageMaterial(SceneObject? image, string materialName)
    {
        if (image == null)
            return;
        LoadControl.loadOne(materialName, () =>
        {
            if (LoadControl.getResource(materialName) is { } material)
                world.setMaterial(image, material);
            else
                Ctrl.print("addImageMaterial material not exist!", materialName);
        });
    }
}
