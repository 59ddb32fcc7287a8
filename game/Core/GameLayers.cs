using EngineLayer;

namespace FOZ;

/// <summary>Layers by number, and sets of them as masks.</summary>
public static class GameLayers
{
    public static readonly int T4mLayer = LayerTable.NumberOf("T4m");
    public static readonly int ShadowLayer = LayerTable.NumberOf("Shadow");
    public static readonly int DynamicLayer = LayerTable.NumberOf("Dynamic");
    public static readonly int PostProcessingLayer = LayerTable.NumberOf("Post Process Volume");

    public static class Masks
    {
        public static readonly int GroundingLayers = LayerTable.Mask("T4m", "Garage");
        public static readonly int PostProcessingLayers = LayerTable.Mask("Post Process Volume");
        public static readonly int VehicleLayers = LayerTable.Mask("Vehicle", "Axle", "NoGround", "DestructableIgnoreAxle");
    }
}
