/*
 * Copies layer numbers out of the engine's LayerTable once, as static fields, and combines some of
 * them into bit masks.
 */
using EngineLayer;

namespace FOZ;

/// <summary>Layers by number, and sets of them as masks.</summary>
public static class GameLayers
{
    public static readonly int T4mLayer = LayerTable.T4m;
    public static readonly int ShadowLayer = LayerTable.Shadow;
    public static readonly int DynamicLayer = LayerTable.Dynamic;
    public static readonly int PostProcessingLayer = LayerTable.PostProcessVolume;

    /// <summary>
    /// A mask has bit n set for layer n, so layer 3 alone gives 8; a bare layer number cannot stand
    /// in for one.
    /// </summary>
    public static class Masks
    {
        public static readonly int GroundingLayers = LayerTable.Mask(LayerTable.T4m, LayerTable.Garage);
        public static readonly int PostProcessingLayers = 1 << LayerTable.PostProcessVolume;
        public static readonly int VehicleLayers = LayerTable.Mask(
            LayerTable.Vehicle,
            LayerTable.Axle,
            LayerTable.NoGround,
            LayerTable.DestructableIgnoreAxle
        );
    }
}
