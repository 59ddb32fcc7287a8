using System;
using System.Collections.Generic;
using System.Numerics;
using Silk.NET.OpenGL;

namespace EngineLayer;

/// <summary>Draws all cameras and screens of a frame.</summary>
internal static class Renderer
{
    private static readonly List<SceneCamera> cameras = [];
    private static readonly Comparison<SceneCamera> byOrder = static (a, b) =>
        a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Id.CompareTo(b.Id);

    private static readonly DrawList list = new();
    private static readonly Material backdrop = new("Hidden/Backdrop"),
        copier = new("Hidden/Copy"),
        layOver = new("Hidden/Lay Over");

    public static void Start(EngineOptions options)
    {
        if (!EngineLoop.HasWindow)
            Window.StartWithout(options);
        UiRenderer.Start();
        ShaderWarmUp.Start();
        ParticleEffects.Register();
    }

    public static void Stop()
    {
        ShaderWarmUp.Stop();
        WindowPicture.Stop();
        if (!GraphicsDevice.IsOpen)
            return;
        TargetPool.Release();
        SunShadow.Release();
        LampShadow.Release();
        BodyShade.Release();
        PlaceReflection.Release();
        SkyPicture.Release();
        Shader.ForgetPrograms();
    }

    public static void DrawFrame()
    {
        if (EngineLoop.Paused || !EngineLoop.DrawsFrames)
        {
            DevOverlay.Clear();
            return; // minimised, or nobody is watching
        }
        bool isCovered = Canvas.IsSceneCovered;
        int onScreen = 0;
        cameras.Clear();
        foreach (var camera in DrawnObjects.Cameras)
        {
            if (!camera.ActiveAndEnabled || isCovered && camera.Target is null)
                continue;
            cameras.Add(camera);
            if (camera.Target is null)
                onScreen++;
        }
        cameras.Sort(byOrder);
        var painter =
            GraphicsDevice.IsOpen && onScreen == 1
                ? cameras.Find(static camera => camera.Target is null && camera.PaintsAll)
                : null;
        var savings = WindowPicture.Begin(painter, isAlone: cameras.Count == 1);
        Drawing.SetTarget(null);
        if (painter is null)
            Drawing.Clear(Color.Black); // a camera that paints the whole screen needs no clearing
        bool stays = false;
        foreach (var camera in cameras)
            if (camera.ActiveAndEnabled)
                stays |= Draw(camera, savings); // one camera may have switched off another
        foreach (var window in UiModels.Active)
            window.Render();
        DrawnObjects.TellUnseen();
        TargetPool.Trim();
        if (stays)
        {
            WindowPicture.Keep();
            return;
        }
        UiRenderer.DrawScreens();
        UiRenderer.DrawDevOverlay();
    }

    public static void Stamp(SceneCamera camera, RenderTexture into)
    {
        camera.UpdateView();
        list.Collect(camera.View, camera.LayerMask, camera.LayerDistances);
        if (!GraphicsDevice.IsOpen)
            return;
        using (Drawing.Into(into))
            list.DrawSolid(Drawing.BeginUnlit(camera.View.ToClip), camera.View.IsMirrored);
    }

    /// <param name="savings">What the camera may leave out if it alone paints the frame's picture.</param>
    /// <param name="rehearsal">Also draws what the camera may see later, so that everything is ready by then.</param>
    /// <returns>True if nothing was drawn because the window already shows the same picture.</returns>
    public static bool Draw(SceneCamera camera, WindowPicture.Savings savings = default, Rehearsal? rehearsal = null)
    {
        camera.UpdateView();
        // Objects that push water hold heights instead of colours, and are never visible. Outlines for projected
        // shadows are only for the camera that draws those shadows, which sees nothing else.
        int hidden = 1 << LayerTable.Push;
        if (camera.LayerMask != 1 << LayerTable.Shadow)
            hidden |= 1 << LayerTable.Shadow;
        list.Collect(camera.View, camera.LayerMask & ~hidden, camera.LayerDistances, camera);
        if (!GraphicsDevice.IsOpen)
            return false;

        FrameMeter.BeginDriver();
        var formerTarget = Drawing.Target;
        var layer = PostLayer.AtWorkOn(camera);
        bool stays = false;
        if (layer is null && IsBlank(camera))
        {
            Drawing.SetTarget(camera.Target ?? WindowPicture.Screen);
            Drawing.ClearNow(camera.ClearColor, depth: true);
        }
        else
            stays = DrawScene(camera, layer, savings, rehearsal);
        camera.ChangeImage();
        Drawing.SetTarget(formerTarget);
        FrameMeter.EndDriver();
        camera.TellDone();
        return stays;
    }

    /// <summary>
    /// Directs drawing into the camera's part of its target, which is cleared unless the camera keeps what is there.
    /// </summary>
    public static void SetTarget(SceneCamera camera)
    {
        Drawing.SetTarget(camera.Target);
        var target = camera.Target ?? WindowPicture.Screen;
        var gl = GraphicsDevice.Gl;
        int x = (int)MathF.Round(camera.Viewport.X * target.Width),
            y = (int)MathF.Round(camera.Viewport.Y * target.Height);
        gl.Viewport(x, y, (uint)camera.PixelWidth, (uint)camera.PixelHeight);
        if (camera.Clear is CameraClear.DepthOnly or CameraClear.Nothing)
            return;
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor(x, y, (uint)camera.PixelWidth, (uint)camera.PixelHeight);
        Drawing.ClearNow(Color.Clear, depth: false);
        gl.Disable(EnableCap.ScissorTest);
    }

    private static bool DrawScene(
        SceneCamera camera,
        PostLayer? layer,
        WindowPicture.Savings savings,
        Rehearsal? rehearsal
    )
    {
        if (rehearsal is not { HasShownAll: false })
            PlaceReflection.Refresh(camera);

        bool hasEffects = layer is not null;
        // A rehearsal draws to create whatever is missing, so it must not stop when nothing moves.
        var still = !hasEffects && rehearsal is null && MayRest(camera) ? camera.Still : null;
        bool isResting = still is { IsResting: true };
        var (width, height) = SizeOf(camera, isResting);
        if (isResting)
            camera.View.Shift(still!.Offset * 2f / new Vector2(width, height));
        int flags = FlagsOf(camera, hasEffects);
        var features = ViewLight.Prepare(
            camera.View,
            camera.Near,
            camera.Far,
            camera.LayerMask,
            width,
            height,
            flags,
            camera.Studio?.Sun
        );
        if (still is not null)
            isResting &= still.Continues(PrintOf(camera));
        if (isResting && still!.IsFinished)
            return ShowFinished(still, camera, savings);

        // If the picture needs no further processing, it is drawn directly into its target.
        var target = camera.Target ?? WindowPicture.Screen;
        int samples = Quality.Samples > 1 ? Math.Max(1, camera.Samples) : 1;
        bool isInPlace =
            !hasEffects
            && !isResting
            && !camera.IsFine
            && samples == 1
            && target.HasDepth
            && camera.Clear is not CameraClear.DepthOnly
            && (width, height) == (target.Width, target.Height);
        var picture = isInPlace
            ? target
            : TargetPool.Take(
                width,
                height,
                hasEffects ? RenderTextureFormat.HalfFloat : RenderTextureFormat.Rgba8,
                24,
                samples
            );
        Drawing.SetTarget(picture);
        Color background = camera.Clear == CameraClear.Color ? camera.ClearColor : Color.Clear;
        if (!isInPlace || camera.Clear != CameraClear.Nothing)
            Drawing.ClearNow(hasEffects ? background.Linear : background, depth: true);
        DrawThings(camera, picture, features, flags, rehearsal);
        picture.Blend(withDepth: hasEffects);

        if (isInPlace)
            return false;
        if (hasEffects)
            EffectChain.Develop(camera, layer!, picture);
        else
            Finish(camera, picture, isResting ? still : null, hasStairs: samples == 1, savings);
        return false;
    }

    // A picture gets finer while nothing moves, unless it goes into a texture, shows a screen's models, or lies over
    // another picture.
    private static bool MayRest(SceneCamera camera) => camera is { Target: null, Studio: null, ClearsColors: true };

    private static (int Width, int Height) SizeOf(SceneCamera camera, bool isResting)
    {
        // Models in screens are as sharp as the screens.
        float scale = isResting || camera.Studio is not null || camera.IsFine ? 1f : Quality.RenderScale;
        return (Math.Max(1, (int)(camera.PixelWidth * scale)), Math.Max(1, (int)(camera.PixelHeight * scale)));
    }

    private static int FlagsOf(SceneCamera camera, bool hasEffects)
    {
        // Without effects, surfaces write finished colours directly, which saves a pass over the whole picture.
        int flags = hasEffects ? 0 : ShaderFeatures.WritesScreenColors;
        if (Surroundings.ShowsHaze && !camera.IsOrthographic && camera.Studio is null)
            flags |= ShaderFeatures.HasHaze;
        return flags;
    }

    /// <summary>Shows the finished picture of a view at rest.</summary>
    /// <returns>True if nothing was drawn because the window already shows it.</returns>
    private static bool ShowFinished(StillPicture still, SceneCamera camera, WindowPicture.Savings savings)
    {
        if (savings.MayStay && still.IsOnShow)
            return true;
        LayOver(camera, still.Mean!);
        still.IsOnShow = true;
        return false;
    }

    /// <summary>
    /// Puts a picture without effects into the camera's target. Its texture then returns to the pool.
    /// </summary>
    /// <param name="still">
    /// Set while the view is at rest, when the mean of its pictures is finer than any one of them.
    /// </param>
    private static void Finish(
        SceneCamera camera,
        RenderTexture picture,
        StillPicture? still,
        bool hasStairs,
        WindowPicture.Savings savings
    )
    {
        if (still is not null)
        {
            still.Add(picture);
            LayOver(camera, still.Mean!);
        }
        else if (
            savings.MayWorldWait
            && hasStairs
            && WindowPicture.World is null
            && camera is { Target: null, Clear: CameraClear.Sky }
        )
        {
            SetTarget(camera);
            WindowPicture.World = picture;
            return;
        }
        else
        {
            if (hasStairs)
                picture = EdgeSmoother.Smooth(picture);
            LayOver(camera, picture);
        }
        TargetPool.Return(picture);
    }

    // A plain background, as behind logos and loading screens, needs no sky, light or shadows.
    private static bool IsBlank(SceneCamera camera) =>
        camera is { LayerMask: 0, Clear: CameraClear.Color, Studio: null, PaintsAll: true };

    private static void DrawThings(
        SceneCamera camera,
        RenderTexture picture,
        ShaderFeatures features,
        int flags,
        Rehearsal? rehearsal
    )
    {
        var view = camera.View;
        if (rehearsal is not null && !ShaderWarmUp.DrawEachKind(camera.LayerMask, features, rehearsal))
            return;
        list.DrawSolid(features, view.IsMirrored);
        foreach (var projector in DrawnObjects.Projectors)
            projector.Draw(view, camera.LayerMask, features);
        if (camera.Clear == CameraClear.Sky)
            Drawing.FullScreen(backdrop, flags);
        list.DrawTransparent(features, view.IsMirrored);
        if (ParticleRenderer.HasWork(view, camera.LayerMask) || rehearsal is not null)
            DrawParticles(
                picture,
                features,
                readsDepth: Quality.Step > 0 || camera.NeedsDepthTexture,
                isRehearsal: rehearsal is not null
            );
        UiRenderer.DrawInWorld(camera, flags);
    }

    /// <summary>A fingerprint of everything that the camera sees, including the current light.</summary>
    private static Fingerprint PrintOf(SceneCamera camera)
    {
        var print = ViewLight.Print;
        print.Add(camera.View.Projection);
        print.Add(camera.PixelWidth, camera.PixelHeight);
        print.Add(Texture.SettingsOfAll);
        list.AddTo(ref print, withTime: true);
        foreach (var projector in DrawnObjects.Projectors)
            projector.AddTo(ref print);
        if (ParticleRenderer.HasWork(camera.View, camera.LayerMask) || UiRenderer.HasWorkInWorld(camera))
            print.Add(Clock.FrameCount);
        return print;
    }

    // A picture with a sky covers everything, and needs no blending.
    private static void LayOver(SceneCamera camera, RenderTexture picture)
    {
        SetTarget(camera);
        var finish = camera.Clear is CameraClear.Sky ? copier : layOver;
        finish.Values.SetTexture("_MainTex", picture);
        Drawing.FullScreen(finish);
    }

    private static void DrawParticles(RenderTexture picture, ShaderFeatures features, bool readsDepth, bool isRehearsal)
    {
        if (readsDepth)
        {
            uint depth = picture.CopyDepth();
            Drawing.SetTarget(picture);
            GraphicsDevice.BindTexture(FrameTextures.Depth, depth);
            features = features.With(ShaderFeatures.ReadsDepth);
        }
        if (isRehearsal)
            ParticleRenderer.DrawEachKind(features);
        ParticleRenderer.Draw(features);
    }
}
