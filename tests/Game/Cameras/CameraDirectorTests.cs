/*
 * Checks how CameraDirector passes quality settings to scene effects and cameras, moves depth of
 * field and shifts the picture to frame a truck. Scene effects are placed in the scene before the
 * director is made, and the tests keep a reference to the lens or profile to read what the
 * director wrote. Framing is tested twice: as a movement over time and as plain geometry for
 * several window shapes.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class CameraDirectorTests : GameTest
{
    /// <summary>
    /// Centred 9 units ahead of the still camera, which stands unturned at the origin, and half a
    /// unit below its eye.
    /// </summary>
    private static readonly Bounds truck = new(new Vector3(0f, -0.5f, 9f), new Vector3(6f, 3.4f, 3.6f));

    [Fact]
    public void QualityChangesReachSceneEffectsAndCamerasAddedLater()
    {
        var lens = SceneLens();
        var quality = QualitySettings.CreateTemp();
        quality.PostProcessingDepthOfField = true;
        var director = new CameraDirector(quality, Still());
        Assert.True(lens.Enabled.Value);

        var poorer = quality.Clone();
        poorer.PostProcessingDepthOfField = false;
        poorer.DrawDistance = 0.1f;
        director.OnQualityOptionsChanged(quality, poorer, false);
        // Added only after the change, so its draw distances show that the director keeps the
        // latest settings for cameras to come.
        director.Add(Still());
        director.SelectNext();
        Assert.False(lens.Enabled.Value);
        Assert.Equal(12.5f, director.GetCamera().LayerDistances[LayerTable.Vegetation]);
        Assert.Equal(100f, director.GetCamera().LayerDistances[LayerTable.Trees]);
        Assert.Equal(CameraClear.Sky, director.GetCamera().Clear);
    }

    [Fact]
    public void EnablingPostProcessingTurnsOnEveryEffect()
    {
        // Cloned so that switching effects on alters this copy and not the loaded profile.
        var profile = AssetStore.Load<EffectProfile>(Level.DefaultEffects)!.Clone();
        new SceneObject { Layer = GameLayers.PostProcessingLayer }
            .AddComponent<PostVolume>()
            .SharedProfile = profile;
        var quality = QualitySettings.CreateTemp();
        quality.PostProcessingAll = QualitySettingsData.AllPostProcessingPreset.On;
        _ = new CameraDirector(quality, Still());
        Assert.Equal(7, profile.Settings.Count(effect => effect.Enabled.Value));
    }

    [Fact]
    public void ResettingDepthOfFieldRestoresTheScenesOwnSettings()
    {
        var lens = SceneLens();
        var quality = QualitySettings.CreateTemp();
        quality.PostProcessingDepthOfField = true;
        var director = new CameraDirector(quality, Still());
        director.ToggleDepthOfFieldOrtho(true);
        director.TransitionDepthOfFieldDistance(2f, 1f, 1f);
        EngineLoop.Advance(0.5f);
        // The focus eases in: half way through the second it has covered only 0.5 of the 8 units
        // from 10 to 2, where a steady move would stand at 6.
        Assert.Equal(9.5f, lens.FocusDistance.Value, 0.05f);
        EngineLoop.Advance(0.6f);
        Assert.Equal((2f, 5f), (lens.FocusDistance.Value, lens.FocalLength.Value));
        director.ResetDepthOfFieldSettings();
        Assert.Equal((10f, 50f), (lens.FocusDistance.Value, lens.FocalLength.Value));
    }

    /// <summary>As long as the picture moves at all, it is drawn anew.</summary>
    [Fact]
    public void TheCameraSettlesCompletelyAfterFraming()
    {
        var director = new CameraDirector(QualitySettings.CreateTemp(), Still())
        {
            Framing = new Framing([truck], Still(), [new(900f, 200f, 60f, 200f)]),
        };
        SceneCamera camera = director.GetCamera();
        EngineLoop.Advance(2f);
        // Compared without tolerance, because a movement that only creeps towards its goal would
        // never end.
        Assert.Equal(director.Framing.In(new Vector2(Window.Width, Window.Height)), (camera.Shift, camera.Zoom));
        // Guards against a framing that changes nothing, with which the other checks would pass
        // for no reason.
        Assert.NotEqual((Vector2.Zero, 1f), (camera.Shift, camera.Zoom));
        director.Framing = null;
        EngineLoop.Advance(2f);
        Assert.Equal((Vector2.Zero, 1f), (camera.Shift, camera.Zoom));
    }

    /// <summary>
    /// The unit is the number of pixels to one layout unit, the smaller of width / 2560 and height
    /// / 1440. For 960 × 720 that is 0.375 against 0.5, so the width decides.
    /// </summary>
    [Theory]
    [InlineData(960f, 720f, 0.375f)] // 4:3, where a screen is as wide as the window
    [InlineData(1280f, 720f, 0.5f)]
    [InlineData(1680f, 720f, 0.5f)] // 21:9, where it is as high
    public void AFramedTruckFitsTheFreeAreaInEveryWindowShape(float width, float height, float unit)
    {
        // The checks below measure against the second area, so the framing has to pass over the
        // narrow first one.
        FreePart narrow = new(1250f, 60f, 1250f, 60f),
            free = new(870f, 190f, 60f, 300f);
        var camera = new SceneObject().AddComponent<SceneCamera>();
        (camera.FieldOfView, camera.Aspect) = (60f, width / height);
        (camera.Shift, camera.Zoom) = new Framing([truck], Still(), [narrow, free]).In(new Vector2(width, height));
        for (int i = 0; i < 8; i++)
        {
            // The three bits of i pick the sign on each axis, so 0 to 7 visit all corners: 5 gives
            // (1, -1, 1).
            Vector3 corner = truck.Center + truck.Extents * new Vector3((i & 1) * 2 - 1, (i & 2) - 1, (i & 4) / 2 - 1);
            // Viewport coordinates run from 0 to 1, so they are scaled to pixels and then to
            // layout units. Right and top are margins from the far edges, hence the subtractions
            // below, with one unit of tolerance.
            Vector3 seen = camera.WorldToViewport(corner) * new Vector3(width, height, 1f) / unit;
            Assert.InRange(seen.X, free.Left - 1f, width / unit - free.Right + 1f);
            Assert.InRange(seen.Y, free.Bottom - 1f, height / unit - free.Top + 1f);
        }
    }

    private static CameraStatic Still() => new("Still", Vector3.Zero, Quaternion.Identity, 60f);

    /// <summary>
    /// The returned lens is the very object in the volume's profile, so tests see the director's
    /// changes on it directly.
    /// </summary>
    private static DepthOfField SceneLens()
    {
        var profile = new EffectProfile();
        var lens = new DepthOfField();
        profile.Set(lens);
        new SceneObject { Layer = GameLayers.PostProcessingLayer }
            .AddComponent<PostVolume>()
            .SharedProfile = profile;
        return lens;
    }
}
