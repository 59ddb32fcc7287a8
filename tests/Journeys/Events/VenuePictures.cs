/*
 * Runs a drag race at every quarter-mile venue and proves from the drawn picture alone that the
 * important things can be seen. One second into the run it stops letting time pass, takes the
 * light from one thing after another and counts the points of the picture that got darker. The
 * drawings form a chain: `picture` holds the latest one, and Darkened replaces it on each call.
 * The order of the checks therefore matters, and whatever was painted black stays black in the
 * checks that follow.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>What a player sees on the starting line must be there, and have light on it.</summary>
public sealed class VenuePictures : EventJourney
{
    private const int Noticeable = 15; // of the 765 that red, green and blue can lose together

    protected override bool IsDrawn => true;

    [Fact]
    public void EveryVenueShowsTheTruckGroundSkyAndStands()
    {
        StartInHub();
        foreach (QuarterMileEventInfo strip in Info.ByType<QuarterMileEventInfo>())
        {
            var mode = new GameModeQuarterMile(strip, Easy(strip), skipIntro: true);
            Enter(() => mode);
            // Both conditions are needed: the phase alone says nothing about which venue is
            // running, and the mode alone may not have reached its start yet.
            WaitUntil(() => GameModeMachine.Mode == mode && ActivePhase is Phases.RaceStart);
            Play("wait 0.5", "submit", "wait phase Drag", "wait 1");

            // While time stands still, one thing after the other is painted black. Where the picture gets darker, the
            // thing was visible.
            Shade(ShadowsType.Off);
            Color32[] picture = Draw();
            Shade(ShadowsType.Hard);
            Check("shadow of the truck alone", 0.002f, Darkened());
            Shade(ShadowsType.Realtime);
            // Drawn afresh without counting, because the other kind of shadows would darken points
            // of its own, and those would be credited to the truck.
            picture = Draw();
            Check("truck", 0.05f, Blacken(static renderer => renderer.GetComponentInParents<Vehicle>() != null));
            Check("ground", 0.25f, Blacken(static renderer => IsDrawnBy(renderer, "Game/Terrain/")));
            int[] crowd = Blacken(static renderer => IsDrawnBy(renderer, "Game/Crowd"));
            // What was blackened earlier now carries a Standard material as well, but it goes from
            // black to black and adds no points here.
            HashSet<int> buildings = [.. Blacken(static renderer => IsDrawnBy(renderer, "Standard"))];
            // A point of the crowd counts only if a building darkened in the same column, one to
            // four rows earlier in the array. In a picture 1000 wide, point 5300 looks for 4300,
            // 3300, 2300 and 1300. Negative numbers, near the array's start, are simply not in the
            // set.
            Check(
                "stands with a crowd",
                0.001f,
                crowd.Where(point => Enumerable.Range(1, 4).Any(row => buildings.Contains(point - row * Window.Width)))
            );
            SceneCamera camera = SceneObject
                .FindAll<SceneCamera>()
                .Single(static camera => camera is { ActiveAndEnabled: true, Target: null, Clear: CameraClear.Sky });
            camera.Clear = CameraClear.Color;
            camera.ClearColor = Color.Black;
            Check("sky", 0.03f, Darkened());

            void Check(string what, float leastShare, IEnumerable<int> points)
            {
                float share = points.Count() / (float)picture.Length;
                Assert.True(
                    share >= leastShare,
                    $"{strip.Key} shows no {what}: {share:0.0000} of the picture, and at least {leastShare} is wanted."
                );
            }

            int[] Blacken(Func<MeshRenderer, bool> isMeant)
            {
                var black = new Material("Standard");
                black.Values.SetColor("_Color", Color.Black);
                black.Values.SetFloat("_Glossiness", 0f);
                foreach (MeshRenderer renderer in SceneObject.FindAll<MeshRenderer>().Where(isMeant))
                    renderer.SharedMaterials = Array.ConvertAll(renderer.SharedMaterials, _ => (Material?)black);
                return Darkened();
            }

            // Returns the indices of the points that lost more than Noticeable since the last
            // drawing: a fall from 300 to 285 is ignored, one to 284 counts.
            int[] Darkened()
            {
                Color32[] before = picture;
                picture = Draw();
                return
                [
                    .. Enumerable
                        .Range(0, picture.Length)
                        .Where(point => Light(before[point]) > Light(picture[point]) + Noticeable),
                ];
            }
        }
    }

    private static void Shade(ShadowsType type)
    {
        // Cloned before the change, since the handler is given the old and the new settings side
        // by side.
        var before = Saves.QualitySettings.Clone();
        Saves.QualitySettings.ShadowType = type;
        new GlobalHolder<GameGlobals>().Global.OnQualityOptionsChanged(
            before,
            Saves.QualitySettings,
            shouldSave: false
        );
        EngineLoop.Frame(0.0);
    }

    private static bool IsDrawnBy(MeshRenderer renderer, string shader) =>
        renderer.SharedMaterial?.Shader.Name.StartsWith(shader, StringComparison.Ordinal) == true;

    private static int Light(Color32 color) => color.r + color.g + color.b;

    private static Color32[] Draw()
    {
        // A frame of no length, so nothing moves between two drawings and a difference can only
        // come from what the test changed.
        EngineLoop.Frame(0.0);
        return EngineLayer.Drawing.ReadScreen();
    }
}
