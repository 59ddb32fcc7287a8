using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A place on the wall for a photo, with a frame for each of three shapes.</summary>
public class PhotoFrameEntity : Entity
{
    public const float RATIO_4_3 = 4f / 3f, RATIO_16_9 = 16f / 9f, RATIO_2_1 = 2f;

    public SceneObject Aspect4_3Holder = null!;
    public MeshRenderer Aspect4_3Renderer = null!;
    public SceneObject Aspect16_9Holder = null!;
    public MeshRenderer Aspect16_9Renderer = null!;
    public SceneObject Aspect2_1Holder = null!;
    public MeshRenderer Aspect2_1Renderer = null!;

    /// <summary>A tie goes to the narrower shape.</summary>
    public static float GetClosestRatio(float imageRatio)
    {
        float closest = MathF.Abs(imageRatio - RATIO_16_9) < MathF.Abs(imageRatio - RATIO_4_3) ? RATIO_16_9 : RATIO_4_3;
        return MathF.Abs(imageRatio - RATIO_2_1) < MathF.Abs(imageRatio - closest) ? RATIO_2_1 : closest;
    }
}
