using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests.CameraWork;

public sealed class CameraDirectorTests : GameTest
{
    [Fact]
    public void QualityReachesTheScenesEffectsAndBehavioursThatJoinLater()
    {
        var lens = SceneLens();
        var quality = QualitySettings.CreateTemp();
        quality.PostProcessingDepthOfField = true;
        var director = new CameraDirector(quality, Still());
        Assert.True(lens.Enabled.Value);

        var poorer = quality.Clone();
        (poorer.PostProcessingDepthOfField, poorer.DrawDistance) = (false, 0.1f);
        director.OnQualityOptionsChanged(quality, poorer, false);
        director.Add(Still());
        director.SelectNext();
        Assert.False(lens.Enabled.Value);
        Assert.Equal(12.5f, director.GetCamera().LayerDistances[LayerTable.Vegetation]);
        Assert.Equal(100f, director.GetCamera().LayerDistances[LayerTable.Trees]);
        Assert.Equal(CameraClear.Sky, director.GetCamera().Clear);
    }

    [Fact]
    public void TheLensComesBackToWhatTheSceneWasMadeWith()
    {
        var lens = SceneLens();
        var quality = QualitySettings.CreateTemp();
        quality.PostProcessingDepthOfField = true;
        var director = new CameraDirector(quality, Still());
        director.ToggleDepthOfFieldOrtho(true);
        director.TransitionDepthOfFieldDistance(2f, 1f, 1f);
        EngineLoop.Advance(0.5f);
        Assert.Equal(9.5f, lens.FocusDistance.Value, 0.05f);
        EngineLoop.Advance(0.6f);
        Assert.Equal((2f, 5f), (lens.FocusDistance.Value, lens.FocalLength.Value));
        director.ResetDepthOfFieldSettings();
        Assert.Equal((10f, 50f), (lens.FocusDistance.Value, lens.FocalLength.Value));
    }

    /// <summary>As long as the picture moves by anything, it is drawn anew.</summary>
    [Fact]
    public void AShiftedPictureComesToRest()
    {
        var director = new CameraDirector(QualitySettings.CreateTemp(), Still()) { Shift = new Vector2(0.2f, 0.1f) };
        EngineLoop.Advance(2f);
        Assert.Equal(director.Shift, director.GetCamera().Shift);
        director.Shift = Vector2.Zero;
        EngineLoop.Advance(2f);
        Assert.Equal(Vector2.Zero, director.GetCamera().Shift);
    }

    private static CameraStatic Still() => new("Still", Vector3.Zero, Quaternion.Identity, 60f);

    private static DepthOfField SceneLens()
    {
        var (profile, lens) = (new EffectProfile(), new DepthOfField());
        profile.Set(lens);
        new SceneObject { Layer = GameLayers.PostProcessingLayer }.AddComponent<PostVolume>().SharedProfile = profile;
        return lens;
    }
}
