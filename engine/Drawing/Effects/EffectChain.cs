/*
 * Develop takes a camera's light through the effects in a fixed order. Occlusion, reflections,
 * focus and motion blur each replace the light with a new pooled texture, while bloom and exposure
 * only prepare inputs for the last material, which draws into the camera's target. The materials
 * and the bloom steps are static, so one picture must be finished before the next begins. Textures
 * taken here go back to the pool, except the exposure, which the layer keeps for its next picture.
 */
using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>Turns a camera's light into the finished picture, by way of its effects.</summary>
internal static class EffectChain
{
    private const int MostBloomSteps = 6;

    private static readonly Material occlusion = new("Hidden/Occlusion"),
        applyOcclusion = new("Hidden/Occlusion Apply"),
        reflections = new("Hidden/Screen Reflections"),
        applyReflections = new("Hidden/Reflections Apply"),
        depthOfField = new("Hidden/Depth Of Field"),
        motionBlur = new("Hidden/Motion Blur"),
        firstBloom = new("Hidden/Bloom First"),
        nextBloom = new("Hidden/Bloom Down"),
        backBloom = new("Hidden/Bloom Up"),
        exposure = new("Hidden/Exposure"),
        copier = new("Hidden/Copy"),
        developer = new("Hidden/Develop");

    /// <summary>
    /// Filled by Spread, which returns all but the first to the pool; Develop returns that one once
    /// it has been drawn.
    /// </summary>
    private static readonly RenderTexture[] bloomSteps = new RenderTexture[MostBloomSteps];

    private static readonly int mainTexture = Shader.IdOf("_MainTex"),
        texel = Shader.IdOf("_Texel"),
        lens = Shader.IdOf("_Lens"),
        lensShift = Shader.IdOf("_LensShift");

    /// <summary>Draws into the camera's target. The light is used up and goes back to the pool.</summary>
    public static void Develop(SceneCamera camera, PostLayer layer, RenderTexture light)
    {
        SetLens(camera);
        GraphicsDevice.BindTexture(FrameTextures.Depth, light.DepthHandle);
        // Kept until the end: the effects read its depth, which isn't possible while drawing into it.
        var first = light;
        // Darken doesn't return its input, which is still the first texture here. After another
        // effect, that effect's result would be lost to the pool.
        if (layer.Get<AmbientOcclusion>() is { Enabled.Value: true } corners)
            light = Darken(light, corners);
        if (layer.Get<ScreenReflections>() is { Enabled.Value: true } mirrors)
        {
            // The world's upward direction as the camera sees it; as a normal, it is turned but
            // not moved.
            reflections.Values.SetVector(
                "_Up",
                new Vector4(Vector3.TransformNormal(Vector3.UnitY, camera.View.ToView), 0f)
            );
            light = Mirror(light, mirrors, first);
        }
        if (layer.Get<DepthOfField>() is { Enabled.Value: true } focus)
            light = Focus(light, focus, first);
        // A layer without a former matrix, as before its first picture, gets no motion blur.
        if (layer.Get<MotionBlur>() is { Enabled.Value: true } shutter && layer.FormerToClip is { } former)
        {
            // Vectors are rows, so the product reads from left to right: from the view to the
            // world, then to where that point lay in the former picture.
            Matrix4x4.Invert(camera.View.ToView, out var toWorld);
            motionBlur.Values.SetMatrix("_ViewToFormerClip", toWorld * former);
            motionBlur.Values.SetFloat("_Shutter", shutter.Shutter.Value);
            light = Pass(motionBlur, light, first);
        }
        // Stored even while motion blur is off, so that turning it on finds the matrix of the last
        // picture and not an old one.
        layer.FormerToClip = camera.View.ToClip;

        var values = developer.Values;
        var glow = layer.Get<Bloom>();
        developer.Keywords.Set("BLOOM", glow.Enabled.Value);
        if (glow.Enabled.Value)
        {
            values.SetTexture("_Bloom", Spread(light, glow));
            values.SetFloat("_BloomIntensity", glow.Intensity.Value);
        }
        var eye = layer.Get<AutoExposure>();
        developer.Keywords.Set("AUTO_EXPOSURE", eye.Enabled.Value);
        if (eye.Enabled.Value)
            values.SetTexture("_ExposureTex", Adapt(layer, light, eye));
        Grade(layer.Get<ColorGrading>());
        values.SetTexture(mainTexture, light);

        // Spread and Adapt leave the target set to their own textures, so the camera's can only be
        // set after them.
        Renderer.SetTarget(camera);
        Drawing.FullScreen(developer);
        // Only now, as the material that has just been drawn reads it.
        if (glow.Enabled.Value)
            TargetPool.Return(bloomSteps[0]);
        // Without any effect that replaces the light, both are the same texture, which must not go
        // back twice.
        if (light != first)
            TargetPool.Return(light);
        TargetPool.Return(first);
    }

    private static void SetLens(SceneCamera camera)
    {
        // The reciprocals turn a place in the picture into a direction in view space. For a
        // vertical view of 60 degrees, M22 is 1.732 and its reciprocal 0.577, the tangent of half
        // the angle. M31 and M32 hold the shift of an off-centre projection.
        Matrix4x4 projection = camera.View.Projection;
        var value = new Vector4(1f / projection.M11, 1f / projection.M22, camera.Near, camera.Far);
        foreach (
            var material in (ReadOnlySpan<Material>)
                [occlusion, applyOcclusion, reflections, applyReflections, depthOfField, motionBlur]
        )
        {
            material.Values.SetVector(lens, value);
            material.Values.SetVector(lensShift, new Vector4(projection.M31, projection.M32, 0f, 0f));
        }
    }

    /// <summary>
    /// Draws the light through a material into a new texture. The old one returns to the pool unless it is the first.
    /// </summary>
    private static RenderTexture Pass(Material material, RenderTexture light, RenderTexture first)
    {
        var result = TargetPool.Take(light.Width, light.Height, RenderTextureFormat.HalfFloat);
        Into(result, material, light);
        if (light != first)
            TargetPool.Return(light);
        return result;
    }

    private static void Into(RenderTexture target, Material material, RenderTexture source)
    {
        // The texel size is that of the source and not of the target, which matters where the two
        // differ, as in the steps of bloom.
        material.Values.SetTexture(mainTexture, source);
        material.Values.SetVector(
            texel,
            new Vector4(1f / source.Width, 1f / source.Height, source.Width, source.Height)
        );
        Drawing.SetTarget(target);
        Drawing.FullScreen(material);
    }

    private static RenderTexture Darken(RenderTexture light, AmbientOcclusion settings)
    {
        occlusion.Values.SetFloat("_Radius", settings.Radius.Value);
        occlusion.Values.SetFloat("_Intensity", settings.Intensity.Value);
        // Half the size needs a quarter of the pixels; the lower limit keeps a side of one pixel
        // from becoming zero.
        var open = TargetPool.Take(
            Math.Max(1, light.Width / 2),
            Math.Max(1, light.Height / 2),
            RenderTextureFormat.SingleChannel
        );
        Into(open, occlusion, light);
        var result = TargetPool.Take(light.Width, light.Height, RenderTextureFormat.HalfFloat);
        // The material that applies the occlusion is given only the occlusion, so the light must
        // already lie in the result for it to blend with.
        Into(result, copier, light);
        Into(result, applyOcclusion, open);
        TargetPool.Return(open);
        return result;
    }

    private static RenderTexture Mirror(RenderTexture light, ScreenReflections settings, RenderTexture first)
    {
        reflections.Values.SetFloat("_Distance", settings.Distance.Value);
        reflections.Values.SetFloat("_Waves", settings.Waves.Value);
        applyReflections.Values.SetFloat("_Intensity", settings.Intensity.Value);
        // Into sets the main texture to the reflected images, so the light needs a name of its
        // own.
        applyReflections.Values.SetTexture("_Light", light);
        var images = TargetPool.Take(
            Math.Max(1, light.Width / 2),
            Math.Max(1, light.Height / 2),
            RenderTextureFormat.HalfFloat
        );
        Into(images, reflections, light);
        var result = TargetPool.Take(light.Width, light.Height, RenderTextureFormat.HalfFloat);
        Into(result, applyReflections, images);
        TargetPool.Return(images);
        if (light != first)
            TargetPool.Return(light);
        return result;
    }

    private static RenderTexture Focus(RenderTexture light, DepthOfField settings, RenderTexture first)
    {
        // The lens equation, for a picture 24 mm high.
        float focal = settings.FocalLength.Value * 0.001f,
            distance = MathF.Max(settings.FocusDistance.Value, focal * 1.1f);
        // The radius, in pixels, of the blur of a very distant point. At 50 mm, f/5.6, a focus of
        // 10 m and 1080 rows: 0.0025 / (5.6 * 9.95) is 0.000045 m on the sensor, or 0.19 % of its
        // height, which gives about 1 pixel. The limits on distance and aperture keep the divisor
        // above zero.
        float blur =
            focal
            * focal
            / (MathF.Max(settings.Aperture.Value, 0.1f) * (distance - focal))
            / 0.024f
            * light.Height
            * 0.5f;
        depthOfField.Values.SetVector("_Focus", new Vector4(distance, blur, light.Height * 0.012f, 0f));
        return Pass(depthOfField, light, first);
    }

    private static RenderTexture Spread(RenderTexture light, Bloom settings)
    {
        firstBloom.Values.SetFloat("_Threshold", settings.Threshold.Value);
        // A radius of 0 gives 2 steps and 0.6 gives 5; 1 would give 7 and is held to 6, the length
        // of the array.
        int steps = Math.Clamp((int)MathF.Round(2f + settings.Radius.Value * 5f), 2, MostBloomSteps),
            width = light.Width,
            height = light.Height;
        var source = light;
        // Each step is half the size of the one before: 1080 rows become 540, 270, 135 and so on.
        // Only the first applies the threshold.
        for (int i = 0; i < steps; i++)
        {
            width = Math.Max(1, width / 2);
            height = Math.Max(1, height / 2);
            bloomSteps[i] = TargetPool.Take(width, height, RenderTextureFormat.HalfFloat);
            Into(bloomSteps[i], i == 0 ? firstBloom : nextBloom, source);
            source = bloomSteps[i];
        }
        // Goes back from the smallest, so that each step already contains all smaller ones when it
        // is added to the next larger.
        for (int i = steps - 1; i > 0; i--)
        {
            Into(bloomSteps[i - 1], backBloom, bloomSteps[i]); // blends additively
            TargetPool.Return(bloomSteps[i]);
        }
        return bloomSteps[0];
    }

    private static RenderTexture Adapt(PostLayer layer, RenderTexture light, AutoExposure settings)
    {
        // From 64 pixels, six even halvings lead to a single one that averages the picture.
        var small = TargetPool.Take(64, 64, RenderTextureFormat.HalfFloat, mipmaps: true);
        Into(small, copier, light);
        small.MakeMipmaps(0);
        var former = layer.Exposure;
        bool isFirst = former is null;
        // Taken before the former one is returned, or the pool might hand out the very texture
        // that the shader reads.
        layer.Exposure = TargetPool.Take(1, 1, RenderTextureFormat.HalfFloat);
        exposure.Values.SetTexture("_PreviousTex", former);
        // The share of the way to the new exposure, which adds up alike at any frame rate. At a
        // speed of 1.5 and 60 pictures a second it is 1 - exp(-0.025), about 2.5 %. The first
        // picture has nothing to adapt from and takes 1.
        float share = isFirst ? 1f : 1f - MathF.Exp(-settings.Speed.Value * Clock.UnscaledDelta);
        exposure.Values.SetVector("_Range", new Vector4(settings.Minimum.Value, settings.Maximum.Value, share, 0f));
        Into(layer.Exposure, exposure, small);
        TargetPool.Return(small);
        if (former is not null)
            TargetPool.Return(former);
        return layer.Exposure;
    }

    private static void Grade(ColorGrading settings)
    {
        var values = developer.Values;
        bool isOn = settings.Enabled.Value;
        developer.Keywords.Set("GRADING", isOn);
        // Set even when grading is off, since the exposure of the surroundings still applies. One
        // stop doubles it.
        values.SetFloat("_Exposure", Surroundings.Exposure * (isOn ? MathF.Pow(2f, settings.Exposure.Value) : 1f));
        if (!isOn)
            return;
        // The three factors always add up to 3, so grey keeps its mean: full warmth alone gives
        // 1.25, 1 and 0.75, full tint alone 1.1, 0.8 and 1.1.
        float warm = settings.Temperature.Value * 0.25f,
            magenta = settings.Tint.Value * 0.2f;
        values.SetVector(
            "_Balance",
            new Vector4(1f + warm + magenta * 0.5f, 1f - magenta, 1f - warm + magenta * 0.5f, 1f)
        );
        values.SetVector(
            "_Grading",
            new Vector4(
                settings.Contrast.Value,
                settings.Saturation.Value,
                settings.Split.Value,
                settings.Vignette.Value
            )
        );
    }
}
