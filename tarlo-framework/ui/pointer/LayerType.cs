/*
 * Looks layer numbers up by name when the class is initialised and folds some into masks, where
 * bit n stands for layer n.
 */
using Tarlo.Host;

namespace TarloEngine;

/// <summary>The layers that scene objects lie on, by number and as masks.</summary>
public static class LayerType
{
    public static readonly int Default = SceneLayers.numberOf("Default");
    public static readonly int UI = SceneLayers.numberOf("UI");
    public static readonly int Water = SceneLayers.numberOf("Water");
    public static readonly int Terrain = SceneLayers.numberOf("Terrain");
    public static readonly int Navmesh = SceneLayers.numberOf("Navmesh");
    public static readonly int Collider = SceneLayers.numberOf("Collider");
    public static readonly int Unit = SceneLayers.numberOf("Unit");
    public static readonly int Hero = SceneLayers.numberOf("Hero");
    public static readonly int Effect = SceneLayers.numberOf("Effect");
    public static readonly int Building = SceneLayers.numberOf("Building");

    /// <summary>
    /// Static fields are set in textual order, so the masks must stay below the numbers they read;
    /// above them they would be built from zeros.
    /// </summary>
    public static readonly int TerrainMask = getLayerMask(Terrain, Navmesh);
    public static readonly int UnitMask = getLayerMask(Unit);
    public static readonly int MoveMask = getLayerMask(Terrain, Navmesh, Collider);

    /// <summary>
    /// The shift binds before the "and": mask 40 has bits 3 and 5, so layer 3 gives 8 and true,
    /// layer 4 gives 0 and false.
    /// </summary>
    public static bool containLayer(int mask, int layer) => (mask & 1 << layer) != 0;

    public static int layerToMask(int layer) => 1 << layer;

    public static int getLayerMask(params int[] layers) => layers.Aggregate(0, (mask, layer) => mask | 1 << layer);
}
