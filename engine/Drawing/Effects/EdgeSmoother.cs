using System.Numerics;

namespace EngineLayer;

/// <summary>
/// Smooths jagged edges in a finished picture. Several samples a pixel would look better, but cost far more.
/// </summary>
internal static class EdgeSmoother
{
    private static readonly Material smoother = new("Hidden/Smooth Edges");

    /// <returns>Another texture; the old one goes back to the pool.</returns>
    public static RenderTexture Smooth(RenderTexture picture)
    {
        var result = TargetPool.Take(picture.Width, picture.Height, RenderTextureFormat.Rgba8);
        smoother.Values.SetVector(
            "_Texel",
            new Vector4(1f / picture.Width, 1f / picture.Height, picture.Width, picture.Height)
        );
        Drawing.Picture(picture, result, smoother);
        TargetPool.Return(picture);
        return result;
    }
}
