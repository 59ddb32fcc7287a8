using System.Numerics;

namespace EngineLayer;

/// <summary>Gets sun, shadows, lamps, sky and haze ready for one view, and hands them to the shaders.</summary>
internal static class ViewLight
{
    /// <summary>A fingerprint of the last view's light, regardless of the lens and the size of the picture.</summary>
    public static Fingerprint Print { get; private set; }

    /// <param name="flags">Flags of <see cref="ShaderFeatures"/> for the whole view.</param>
    /// <param name="ownSun">The sun of a view that isn't lit by the world's.</param>
    /// <returns>The shader features that all surfaces of the view share.</returns>
    public static ShaderFeatures Prepare(
        View view,
        float near,
        float far,
        int layerMask,
        int width,
        int height,
        int flags,
        SceneLight? ownSun = null
    )
    {
        ShaderProgram.ForgetCurrent();
        var frame = new FrameBlock();
        var print = new Fingerprint();
        // The sky only follows the world's sun. Models on screens have a sun of their own, which must not cause it to
        // be redrawn each frame.
        var (toSun, sunLight) = Shine(FindSun(~(1 << LayerTable.UI)));
        SkyPicture.Refresh(toSun, sunLight);
        var sun = ownSun ?? FindSun(layerMask);
        (toSun, sunLight) = Shine(sun);

        LampTable.Fill(view, layerMask, ref frame);
        var shadows = Quality.Shadows;
        if (shadows != ShadowKind.Off)
            LampShadow.Draw(view, layerMask, ref frame, ref print);
        if (sun is not { CastsShadows: true })
            shadows = ShadowKind.Off;
        if (shadows != ShadowKind.Off)
            SunShadow.Draw(view, toSun, layerMask, ref frame, ref print);

        if (BodyShade.IsOn)
        {
            BodyShade.Draw(view, layerMask, ref frame, ref print);
            flags |= ShaderFeatures.HasBodyShade;
        }

        frame.ToClip = default;
        frame.ToView = view.ToView;
        frame.CameraPosition = new Vector4(view.Position, 0f);
        frame.CameraForward = new Vector4(view.Forward, far);
        SetLight(ref frame, toSun, sunLight, ownSun is null ? Surroundings.Reflector : 0f);
        var mirror = PlaceReflection.Current ?? SkyPicture.Cube;
        SetMirror(ref frame, mirror);
        frame.Picture = new Vector4(Surroundings.Exposure, mirror.Levels, near, 0f);
        print.Add(frame);
        Print = print;

        frame.ToClip = view.ToClip;
        Matrix4x4.Invert(view.ToClip, out frame.FromClip);
        frame.CameraPosition.W = Clock.SceneTime; // small enough for waves and leaves to move smoothly after hours of play
        frame.ScreenSize = new Vector4(width, height, 1f / width, 1f / height);
        frame.Send();

        mirror.Bind(FrameTextures.Reflection);
        SkyPicture.Cube.Bind(FrameTextures.Sky);
        NoisePicture.Texture.Bind(FrameTextures.Noise);
        ReliefPicture.Texture.Bind(FrameTextures.Relief);
        return ShaderFeatures.For(Quality.Step, shadows, flags);
    }

    /// <summary>Sets the light of the sun, the sky and the ground, and the haze between them.</summary>
    private static void SetLight(ref FrameBlock frame, Vector3 toSun, Vector3 sunLight, float reflector)
    {
        frame.SunDirection = new Vector4(toSun, 0f);
        frame.SunLight = new Vector4(sunLight, 1f);
        Vector3 fill = Surroundings.LinearOf(Surroundings.Fill);
        frame.SkyLight = new Vector4(SkyPicture.SkyLight() * Surroundings.AmbientIntensity + fill, reflector);
        frame.GroundLight = new Vector4(
            SkyPicture.GroundLight(toSun, sunLight) * 0.62f * Surroundings.AmbientIntensity + fill,
            0f
        );
        Vector3 haze = Surroundings.LinearOf(Surroundings.HazeColor) * Surroundings.SkyIntensity;
        frame.HazeColor = new Vector4(haze, Surroundings.ShownHaze);
        frame.HazeSunColor = new Vector4(
            haze + sunLight * 0.24f,
            Surroundings.HazeHeight > 0f ? 1f / Surroundings.HazeHeight : 0f
        );
    }

    // Within a room, mirrors show its walls where they are, not as far away as the sky.
    private static void SetMirror(ref FrameBlock frame, CubeTexture mirror)
    {
        if (
            mirror == SkyPicture.Cube
            || Surroundings.Room is not { } room
            || Surroundings.ReflectionPoint is not { } point
        )
            return;
        frame.RoomLow = new Vector4(room.Min, 1f);
        frame.RoomHigh = new Vector4(room.Max, 0f);
        frame.MirrorPoint = new Vector4(point, 0f);
    }

    private static (Vector3 ToSun, Vector3 Light) Shine(SceneLight? sun) =>
        sun is null ? (Vector3.UnitY, Vector3.Zero) : (-sun.Placement.Forward, sun.Light);

    public static SceneLight? FindSun(int layerMask)
    {
        SceneLight? found = null;
        foreach (var light in DrawnObjects.Lights)
            if (
                light.Kind == LightKind.Sun
                && (light.LayerMask & layerMask) != 0
                && (found is null || light.Intensity > found.Intensity)
            )
                found = light;
        return found;
    }
}
