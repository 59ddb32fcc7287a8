using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A place on the wall for a photo, with a frame for each of three shapes.</summary>
public class PhotoFrameEntity : Entity
{
    public const float RATIO_4_3 = 4f / 3f,
        RATIO_16_9 = 16f / 9f,
        RATIO_2_1 = 2f;

    public SceneObject Aspect4_3Holder = null!;
    public MeshRenderer Aspect4_3Renderer = null!;
    public SceneObject Aspect16_9Holder = null!;
    public MeshRenderer Aspect16_9Renderer = null!;
    public SceneObject Aspect2_1Holder = null!;
    public MeshRenderer Aspect2_1Renderer = null!;

    private bool ownsScreenshot; // what stands in for a missing file is shared

    public ScreenshotFile? ScreenshotData { get; private set; }
    public Texture? Screenshot { get; private set; }

    /// <summary>The shape that is closest to a picture's. A tie goes to the narrower one.</summary>
    public static float GetClosestRatio(float imageRatio)
    {
        float closest = MathF.Abs(imageRatio - RATIO_16_9) < MathF.Abs(imageRatio - RATIO_4_3) ? RATIO_16_9 : RATIO_4_3;
        return MathF.Abs(imageRatio - RATIO_2_1) < MathF.Abs(imageRatio - closest) ? RATIO_2_1 : closest;
    }

    public void SetTextureData(ScreenshotFile screenshotData)
    {
        Release();
        ScreenshotData = screenshotData;
        Screenshot = screenshotData.LoadIconTexture();
        ownsScreenshot = !screenshotData.IsMissingIcon;

        Show(Aspect4_3Holder, Aspect4_3Renderer, RATIO_4_3);
        Show(Aspect16_9Holder, Aspect16_9Renderer, RATIO_16_9);
        Show(Aspect2_1Holder, Aspect2_1Renderer, RATIO_2_1);
    }

    protected override void OnDestroyEntity()
    {
        base.OnDestroyEntity();
        Release();
    }

    private void Show(SceneObject holder, MeshRenderer picture, float frameRatio)
    {
        float ratio = (float)ScreenshotData!.Width / ScreenshotData.Height;
        holder.SetActive(GetClosestRatio(ratio) == frameRatio);
        if (!holder.Active)
            return;
        Material material = picture.Material!;
        material.Values.SetTexture("_MainTex", Screenshot);
        material.Values.SetTexture("_EmissionMap", Screenshot);
        // A photo of another shape would be squeezed, so the frame shows only its middle.
        var part = new Vector2(MathF.Min(1f, frameRatio / ratio), MathF.Min(1f, ratio / frameRatio));
        material.SetTextureTransform("_MainTex", part, (Vector2.One - part) * 0.5f);
    }

    private void Release()
    {
        if (ownsScreenshot)
            Destroy(Screenshot);
    }
}
