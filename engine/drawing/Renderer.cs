/*
 * Draws a frame camera by camera into the shared screen picture and then copies that to the
 * window. For each camera, Draw fills the static draw list through Collect, draws the sun's
 * shadows, fills the frame block, draws the surfaces into a picture from the pool, and lays that
 * picture over the camera's target or hands it to the effect chain. Interface and overlay follow
 * once the cameras are done. The draw list is shared by all cameras, so one Draw has to finish
 * before another begins.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Silk.NET.OpenGL;

namespace EngineLayer;

/// <summary>Draws all cameras and screens of a frame.</summary>
internal static class Renderer
{
    private static readonly List<SceneCamera> cameras = [];
    /// <summary>
    /// List.Sort doesn't keep the order of equals, so the Id settles ties: two cameras of order 0
    /// with Ids 7 and 3 are drawn 3 first, then 7 on top, in every frame.
    /// </summary>
    private static readonly Comparison<SceneCamera> byOrder = static (a, b) =>
        a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Id.CompareTo(b.Id);

    private static readonly DrawList list = new();
    private static readonly Material backdrop = new("Hidden/Backdrop"), layOver = new("Hidden/Lay Over");
    private static RenderTexture? screen;

    /// <summary>The finished picture. It goes to the window when the frame ends.</summary>
    public static RenderTexture Screen
    {
        // Made on first use and made anew whenever the window's size differs, which destroys the
        // former texture. Fetch it each time instead of keeping a reference across frames.
        get
        {
            if (screen.Exists() && screen.Width == Window.Width && screen.Height == Window.Height) return screen;
            EngineObject.DestroyNow(screen);
            return screen = new RenderTexture(Window.Width, Window.Height, depthBits: 24) { Name = "Screen" };
        }
    }

    public static void Start(EngineOptions options)
    {
        if (!EngineLoop.HasWindow) Window.StartWithout(options);
        UiRenderer.Start();
    }

    public static void DrawFrame()
    {
        if (EngineLoop.Paused)
        {
            DevOverlay.Clear();
            return; // minimised: there is nothing to see
        }
        Drawing.SetTarget(null);
        Drawing.Clear(Color.Black);
        // Sorting a copy leaves the order of DrawnObjects.Cameras alone, and a camera that comes
        // or goes during drawing can't upset the loop below.
        cameras.Clear();
        cameras.AddRange(DrawnObjects.Cameras);
        cameras.Sort(byOrder);
        foreach (var camera in cameras)
            if (camera.ActiveAndEnabled) Draw(camera);
        foreach (var window in UiModels.Active) window.Render();
        UiRenderer.DrawScreens();
        UiRenderer.DrawDevOverlay();
    }

    /// <summary>Puts the finished picture into the window.</summary>
    public static void ShowScreen()
    {
        var gl = GraphicsDevice.Gl;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, Screen.FramebufferForReading);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        // Both rectangles have the same size, so Nearest copies pixel for pixel.
        gl.BlitFramebuffer(0, 0, Screen.Width, Screen.Height, 0, 0, Screen.Width, Screen.Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        // The binds above went straight to OpenGL, past GraphicsDevice, so what it remembers as
        // bound no longer holds.
        GraphicsDevice.ForgetFramebuffer();
    }

    public static void Draw(SceneCamera camera)
    {
        // Must come before Collect, which tests bounds against this view.
        camera.UpdateView();
        Collect(camera);
        if (!GraphicsDevice.IsOpen) return;

        FrameMeter.BeginDriver();
        var formerTarget = Drawing.Target;
        ShaderProgram.ForgetCurrent();
        var view = camera.View;
        var frame = new FrameBlock();
        var sun = camera.Studio?.Sun ?? FindSun(camera.LayerMask);
        // A light shines along its Forward, so the way to it is the opposite. Without a sun the
        // direction is still a valid unit vector, and the zero light makes it dark.
        Vector3 toSun = sun is null ? Vector3.UnitY : -sun.Placement.Forward;
        Vector3 sunLight = sun is null ? Vector3.Zero : sun.Light;
        // Has to precede FillFrame, which reads the sky's and the ground's light from SkyPicture.
        SkyPicture.Refresh(toSun, sunLight);

        var shadows = sun is { CastsShadows: true } ? Quality.Shadows : ShadowKind.Off;
        // This writes the light's matrices into the frame block and sends it. FillFrame must
        // therefore come later to put the camera's matrices back, while the shadow values set here
        // stay.
        if (shadows != ShadowKind.Off) SunShadow.Draw(view, toSun, camera.LayerMask, ref frame);

        // A 1920 by 1080 camera at scale 0.75 gets 1440 by 810. The lower bound of 1 keeps tiny
        // viewports from asking for an empty texture and FillFrame from dividing by zero.
        int width = Math.Max(1, (int)(camera.PixelWidth * Quality.RenderScale)), height = Math.Max(1, (int)(camera.PixelHeight * Quality.RenderScale));
        FillFrame(ref frame, camera, toSun, sunLight, width, height);
        LampTable.Fill(view, ref frame);
        frame.Send();

        // Without effects surfaces write finished colours at once, which spares a pass over the whole picture.
        var layer = camera.GetComponent<PostLayer>();
        // Mix is called last, and only on a layer that exists and is active. If it returns false,
        // the camera takes the cheaper path without effects.
        bool hasEffects = layer.Exists() && layer.ActiveAndEnabled && layer.Mix();
        var picture = TargetPool.Take(width, height, hasEffects ? RenderTextureFormat.HalfFloat : RenderTextureFormat.Rgba8, 24,
            Quality.Samples > 1 ? Math.Max(1, camera.Samples) : 1);
        Drawing.SetTarget(picture);
        Color background = camera.Clear == CameraClear.Color ? camera.ClearColor : Color.Clear;
        Drawing.ClearNow(hasEffects ? background.Linear : background, depth: true);

        int flags = (hasEffects ? 0 : ShaderFeatures.WritesScreenColors)
            | (Quality.Haze && Surroundings.HazeDensity > 0f && !camera.IsOrthographic && camera.Studio is null ? ShaderFeatures.HasHaze : 0);
        var features = ShaderFeatures.For(Quality.Step, shadows, flags);
        SkyPicture.Cube.Bind(FrameTextures.Reflection);
        SkyPicture.Cube.Bind(FrameTextures.Sky);
        NoisePicture.Texture.Bind(FrameTextures.Noise);
        ReliefPicture.Texture.Bind(FrameTextures.Relief);
        // Solid surfaces come first, then the backdrop, then transparent surfaces, which need both
        // behind them to blend with.
        list.DrawSolid(features, view.IsMirrored);
        if (camera.Clear == CameraClear.Sky) Drawing.FullScreen(backdrop, flags);
        list.DrawTransparent(features, view.IsMirrored);
        UiRenderer.DrawInWorld(camera, flags);
        // Depth is asked for only when the effect chain follows; laying over needs colours alone.
        picture.Blend(withDepth: hasEffects);

        // With effects the picture is handed to Develop and not touched here again; only the other
        // branch returns it to the pool itself.
        if (hasEffects) EffectChain.Develop(camera, layer!, picture);
        else
        {
            // Limits the full-screen pass to the camera's part of the target, where a picture made
            // at a lower render scale is stretched to full size.
            SetTarget(camera);
            layOver.Values.SetTexture("_MainTex", picture);
            Drawing.FullScreen(layOver);
            TargetPool.Return(picture);
        }
        Drawing.SetTarget(formerTarget);
        FrameMeter.EndDriver();
    }

    public static void Stop()
    {
        EngineObject.DestroyNow(screen);
        screen = null;
        if (!GraphicsDevice.IsOpen) return;
        TargetPool.Release();
        SunShadow.Release();
        SkyPicture.Release();
        Shader.ForgetPrograms();
    }

    /// <summary>Draws into the camera's part of its target from now on.</summary>
    public static void SetTarget(SceneCamera camera)
    {
        Drawing.SetTarget(camera.Target);
        var target = camera.Target ?? Screen;
        // The viewport's corner is a share of the target: X 0.5 on a width of 1280 starts at pixel
        // 640.
        GraphicsDevice.Gl.Viewport((int)MathF.Round(camera.Viewport.X * target.Width), (int)MathF.Round(camera.Viewport.Y * target.Height),
            (uint)camera.PixelWidth, (uint)camera.PixelHeight);
    }

    private static void Collect(SceneCamera camera)
    {
        list.Clear();
        var view = camera.View;
        var renderers = DrawnObjects.Renderers;
        float[] distances = camera.LayerDistances;
        for (int i = 0; i < renderers.Count; i++)
        {
            var renderer = renderers[i];
            int layer = renderer.SceneObject.Layer;
            // The shift binds before the mask, so layer 5 tests bit 32. The cheap test stands
            // first and spares the mesh lookup for hidden layers.
            if ((camera.LayerMask & 1 << layer) == 0 || !renderer.TryGetMesh(out var mesh, out var bounds) || !view.Sees(bounds)) continue;
            // Models in screens show there alone; seen from the world they would be giants.
            if (layer == LayerTable.UI && !ReferenceEquals(UiModels.StageOf(renderer), camera.Studio?.Stage)) continue;
            float distance = Vector3.Distance(bounds.Center, view.Position);
            // Zero means no limit. Half the diagonal is taken off so that large things don't
            // vanish early: with a limit of 100 and a diagonal of 10, a centre at 104 counts as 99
            // and stays.
            if (distances[layer] > 0f && distance - bounds.Size.Length() * 0.5f > distances[layer]) continue;
            list.Add(renderer, mesh, distance);
        }
        list.Sort();
    }

    /// <summary>
    /// Picks the strongest sun that shares a layer with the mask. Of equals the first stays, and
    /// without a match the result is null, which Draw handles.
    /// </summary>
    private static SceneLight? FindSun(int layerMask)
    {
        SceneLight? found = null;
        foreach (var light in DrawnObjects.Lights)
            if (light.Kind == LightKind.Sun && (light.LayerMask & layerMask) != 0 && (found is null || light.Intensity > found.Intensity)) found = light;
        return found;
    }

    private static void FillFrame(ref FrameBlock frame, SceneCamera camera, Vector3 toSun, Vector3 sunLight, int width, int height)
    {
        var view = camera.View;
        (frame.ToClip, frame.ToView) = (view.ToClip, view.ToView);
        Matrix4x4.Invert(view.ToClip, out frame.FromClip);
        frame.CameraPosition = new Vector4(view.Position, Clock.Time);
        frame.CameraForward = new Vector4(view.Forward, camera.Far);
        frame.SunDirection = new Vector4(toSun, 0f);
        frame.SunLight = new Vector4(sunLight, 1f);
        frame.SkyLight = new Vector4(SkyPicture.SkyLight() * Surroundings.AmbientIntensity, 0f);
        frame.GroundLight = new Vector4(SkyPicture.GroundLight(toSun, sunLight) * 0.5f * Surroundings.AmbientIntensity, 0f);
        Vector3 haze = Surroundings.LinearOf(Surroundings.HazeColor) * Surroundings.SkyIntensity;
        frame.HazeColor = new Vector4(haze, Surroundings.HazeDensity);
        // A height of 50 is stored as 0.02; zero or less is stored as 0, which also avoids the
        // division.
        frame.HazeSunColor = new Vector4(haze + sunLight * 0.12f, Surroundings.HazeHeight > 0f ? 1f / Surroundings.HazeHeight : 0f);
        frame.ScreenSize = new Vector4(width, height, 1f / width, 1f / height);
        frame.Picture = new Vector4(Surroundings.Exposure, SkyPicture.Cube.Levels, camera.Near, 0f);
    }
}
