/*
 * Tests assorted scene behaviours by building small scenes from SceneObject and its components,
 * running a frame where the behaviour needs one, and reading the outcome from components, shader
 * values or the overlay's material. Lights, per-instance values and hidden objects are checked in
 * groups, because there one object must affect the others, or must not.
 */
using System.Linq;
using System.Numerics;
using System.Reflection;
using EngineLayer;
using JUXFramework;
using JUXFramework.Rendering;
using Xunit;

namespace FOZ.UnitTests;

public sealed class BehaviourTests : HeadlessTest
{
    [Fact]
    public void OnlyTheLatestImportantLightShines()
    {
        // ToArray creates the three lights once and in order. Without it each later Select would
        // build new ones. Every new important light switches off the one before, and when the
        // shining one goes, the latest remaining takes over.
        var lights = Enumerable
            .Range(0, 3)
            .Select(i =>
            {
                var thing = new SceneObject($"light {i}");
                var light = thing.AddComponent<SceneLight>();
                thing.AddComponent<ImportantLight>();
                return light;
            })
            .ToArray();
        Assert.Equal([false, false, true], lights.Select(light => light.Enabled));
        lights[2].SceneObject.SetActive(false);
        Assert.Equal([false, true, false], lights.Select(light => light.Enabled));
        EngineObject.DestroyNow(lights[1].SceneObject);
        Assert.True(lights[0].Enabled);
    }

    [Fact]
    public void CopyingALightCopiesEverySetting()
    {
        SceneLight light = new SceneObject("light").AddComponent<SceneLight>(),
            copy = new SceneObject("copy").AddComponent<SceneLight>();
        // Finds the settings by reflection, so a property added to SceneLight itself is tested
        // too; inherited ones are left out.
        var settings = typeof(SceneLight)
            .GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
            .Where(setting => setting.CanWrite)
            .ToArray();
        foreach (var setting in settings)
        {
            // Each value must differ from the default, or a setting that isn't copied would go
            // unnoticed. Types not listed get a colour, so a setting of a new type needs its own
            // case or SetValue throws.
            object other = setting.GetValue(light) switch
            {
                bool isOn => !isOn,
                float value => value + 1f,
                int => 5,
                LightKind => LightKind.Spot,
                _ => Color.Red,
            };
            setting.SetValue(light, other);
        }
        light.CopySettingsTo(copy);
        Assert.Equal(
            settings.Select(setting => (setting.Name, setting.GetValue(light))),
            settings.Select(setting => (setting.Name, setting.GetValue(copy)))
        );
    }

    [Fact]
    public void WindAndInstanceColoursReachTheShaders()
    {
        var wind = new SceneObject("wind").AddComponent<CustomWindZone>();
        wind.mainWind = 2f;
        EngineLoop.Frame(0.02f);
        // The zone isn't turned, so its strength of 2 lies along Z.
        Assert.Equal(new Vector4(0, 0, 2, 0), Shader.Globals.GetVector("_WindDirection"));

        var renderers = new[] { 1f, 2f }
            .Select(scale =>
            {
                var renderer = new SceneObject("x").AddComponent<MeshRenderer>();
                renderer.SceneObject.AddComponent<PerInstanceColor>().color = Color.Red;
                renderer.SceneObject.AddComponent<PerInstanceScaleOffset>().scaleOffset = new Vector4(scale);
                return renderer;
            })
            .ToArray();
        var values = new RendererValues();
        // The second renderer has a scale of 2, which would show up here if the renderers shared
        // their values.
        renderers[0].GetValues(values);
        Assert.Equal((Vector4.One, Color.Red), (values.GetVector("_Instance_ST"), values.GetColor("_InstanceColor")));
    }

    [Fact]
    public void UpdatesPerSecondLimitsHowOftenWorkRuns()
    {
        bool enabled = true;
        var updates = new UpdatesPerSecond(() => enabled, 10);
        bool Next()
        {
            EngineLoop.Frame(0.04f);
            return updates.Update();
        }
        // Ten a second means one every 0.1 seconds. Frames of 0.04 first pass that at 0.12, the
        // third frame, and three more are needed after that.
        Assert.Equal([false, false, true, false, false, true], Enumerable.Range(0, 6).Select(_ => Next()));
        enabled = false;
        Assert.DoesNotContain(true, Enumerable.Range(0, 5).Select(_ => Next()));
        enabled = true;
        // Time ran on while updates were disabled, so one is due in the first frame after.
        Assert.True(Next());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void SceneHiderHidesAllOtherObjectsAndRestoresThem(bool includeChildren)
    {
        SceneObject truck = new("truck"),
            wheel = new("wheel"),
            tree = new("tree"),
            off = new("off");
        wheel.Placement.SetParent(truck.Placement);
        off.SetActive(false);
        var hider = SceneHider.HideAllBut([truck], includeChildren);
        // The wheel is the truck's child and stays visible only if children are included.
        Assert.Equal((true, includeChildren, false), (truck.Active, wheel.Active, tree.Active));
        // Restores what the hider itself hid: the object that was already off must stay off.
        hider.UnhideAll();
        Assert.Equal((true, true, false), (wheel.Active, tree.Active, off.Active));
    }

    [Fact]
    public void AResolutionScalesToAGivenHeight()
    {
        var screen = new Resolution(1920, 1080, 60);
        // The width follows the height, 1920 × 720 / 1080 = 1280, and the refresh rate stays.
        Assert.Equal(new Resolution(1280, 720, 60), screen.ScaleToHeight(720));
        Assert.Equal(screen, screen.ScaleToHeight(1080));
        Assert.Null(GraphicsProfile<string>.GetSystemDefaultProfile()); // the game has none for this record
    }

    [Fact]
    public void AnAnimationCanStartPartWayThrough()
    {
        var animator = new SceneObject("flag").AddComponent<StateAnimator>();
        animator.Plan = new StatePlan(
            "Flag",
            [],
            new MotionLayer(new MotionState("Wave", new MotionClip("Wave", 4f) { Loop = true }))
        );
        var randomizer = animator.SceneObject.AddComponent<AnimationRandomizer>();
        randomizer.forcedOffset = true;
        randomizer.normalizedTimeOffset = 0.5f;
        EngineLoop.Frame(0.02f);
        // Half the clip plus one frame: 0.5 + 0.02 / 4 = 0.505.
        Assert.Equal(0.505f, animator.CurrentState().NormalisedTime, 3);
    }

    [Fact]
    public void ADeveloperPicksAnOverlayPicture()
    {
        Theme.Register();
        var changer = new SceneObject("ground").AddComponent<MapChanger>();
        changer.targetmat = new Material("Standard");
        changer.mattexes[1] = new Texture(1, 1);
        // Visible is static and would carry over into later tests, so the finally block resets it
        // even when the input fails.
        DevOverlay.Visible = true;
        try
        {
            // The point must lie on the overlay's choice for index 1, so a changed layout needs
            // new coordinates.
            DeviceScript.Send("mouse move 45 555");
            DeviceScript.Send("mouse click left");
            // Gives the overlay frames in which to handle the click.
            EngineLoop.Advance(0.1f);
        }
        finally
        {
            DevOverlay.Visible = false;
        }
        Assert.Same(changer.mattexes[1], changer.targetmat.Values.GetTexture("_OverlayMap"));
    }

    [Fact]
    public void AnEmptyCurveObjectHasTheDefaultCurve()
    {
        var read = StoredJson.Read<AnimationCurveObject>("{}");
        // The stored text names no curve, so the object's own default must survive reading: -1 at
        // 0, 1 at 1 and back to 0 by 5.
        Assert.Equal((-1f, 1f, 0f), (read.Curve.Evaluate(0f), read.Curve.Evaluate(1f), read.Curve.Evaluate(5f)));
    }
}
