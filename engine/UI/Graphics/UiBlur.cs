namespace EngineLayer;

/// <summary>
/// A pane of frosted glass: it shows what lies behind out of focus, tinted by its colour, and takes the pointer.
/// </summary>
public sealed class UiBlur : Graphic
{
    private const int Steps = 3; // each doubles the blur

    internal override bool DrawsAlone => true;

    protected override void Fill(UiMesh mesh, Rect rect) =>
        mesh.AddPicture(rect, default, new Color32(255, 255, 255), UiVertexKind.Behind);

    /// <summary>The screen as drawn so far, out of focus. Give it back to the pool.</summary>
    internal static RenderTexture TakeBackground()
    {
        // Shrinking by halves and growing again spreads each pixel softly, for little work.
        RenderTexture blurred = Step(WindowPicture.Finished, 0.5f, isOwn: false);
        for (int i = 1; i < Steps; i++)
            blurred = Step(blurred, 0.5f, isOwn: true);
        for (int i = 1; i < Steps; i++)
            blurred = Step(blurred, 2f, isOwn: true);
        return blurred;
    }

    private static RenderTexture Step(RenderTexture source, float scale, bool isOwn)
    {
        int width = System.Math.Max(1, (int)(source.Width * scale)),
            height = System.Math.Max(1, (int)(source.Height * scale));
        var target = TargetPool.Take(width, height, RenderTextureFormat.Rgba8);
        Drawing.Picture(source, target);
        if (isOwn)
            TargetPool.Return(source);
        return target;
    }
}
