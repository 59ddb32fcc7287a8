using System;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ.Benchmarks;

/// <summary>Draws a truck in white and everything else in black, to count how much of it a camera sees.</summary>
internal sealed class TruckPicture : IDisposable
{
    private const int Width = 160,
        Height = 90,
        OwnLayer = 28; // one that nothing else is on
    private const string Lowest = "_HeightMap_MinHeight",
        Highest = "_HeightMap_MaxHeight"; // between which black turns to white

    private readonly RenderTexture pixels = new(Width, Height, depthBits: 24);
    private readonly SceneCamera lens = new SceneObject("Truck picture").AddComponent<SceneCamera>();
    private readonly SceneObject truck;
    private MeshRenderer[] parts = [];

    public TruckPicture(SceneObject truck)
    {
        this.truck = truck;
        lens.Enabled = false;
        lens.Target = pixels;
        lens.Samples = 1;
        lens.Near = 0.2f;
        lens.Clear = CameraClear.Color;
        lens.ClearColor = Color.Black;
        lens.ReplacementShader = Shader.Find("Game/HeightMap");
        lens.ReplacesByRenderType = true;
        Shader.Globals.SetFloat(Lowest, 1e6f);
        Shader.Globals.SetFloat(Highest, 2e6f);
    }

    /// <param name="Seen">The share of the truck that nothing hides.</param>
    /// <param name="Size">The height of the whole truck, as a share of the picture's height.</param>
    public readonly record struct Shot(float Seen, float Size);

    public Shot Take(Vector3 place, Quaternion rotation, float fieldOfView)
    {
        Whiten();
        lens.Placement.SetPose(place, rotation);
        lens.FieldOfView = fieldOfView;
        var (seen, _) = Count(
            LayerTable.AllLayers
                & ~LayerTable.Mask(LayerTable.Push, LayerTable.Decals, LayerTable.Shadow, LayerTable.UI)
        );
        int[] layers = [.. parts.Select(part => part.SceneObject.Layer)];
        foreach (var part in parts)
            part.SceneObject.Layer = OwnLayer;
        var (all, rows) = Count(1 << OwnLayer);
        foreach (var (part, layer) in parts.Zip(layers))
            part.SceneObject.Layer = layer;
        return new(all == 0 ? 0f : (float)seen / all, (float)rows / Height);
    }

    public void Dispose()
    {
        EngineObject.Destroy(lens.SceneObject);
        EngineObject.Destroy(pixels);
    }

    // Parts that have come off no longer belong to the truck.
    private void Whiten()
    {
        parts =
        [
            .. truck
                .GetComponentsInChildren<MeshRenderer>()
                .Where(part =>
                    part.ActiveAndEnabled
                    && part.SceneObject.Layer != LayerTable.Shadow
                    && part.GetComponent<Collider>() == null
                ),
        ];
        var values = new RendererValues();
        foreach (var part in parts)
        {
            part.GetValues(values);
            if (values.Has(Lowest))
                continue;
            values.SetFloat(Lowest, -2e6f);
            values.SetFloat(Highest, -1e6f);
            part.SetValues(values);
        }
    }

    private (int Pixels, int Rows) Count(int layers)
    {
        lens.LayerMask = layers;
        lens.RenderNow();
        Color32[] picture = pixels.Pixels;
        return (
            picture.Count(IsWhite),
            Enumerable.Range(0, Height).Count(row => picture.AsSpan(row * Width, Width).ToArray().Any(IsWhite))
        );

        static bool IsWhite(Color32 pixel) => pixel.g > 128;
    }
}
