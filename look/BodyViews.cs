/*
 * Walks through the truck records and shows one freshly built truck at a time. Show sets up the
 * studio once, then builds, paints and aims at each truck, draws a frame and yields, while Blacken
 * makes a silhouette of it for "Shapes". The caller must take its picture before it asks for the
 * next, since that destroys the truck.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.SelfTest;
using FOZ.Tests;

namespace FOZ.Look;

/// <summary>Shows all bodies from one side, each in a colour of its own or as a black shape.</summary>
internal static class BodyViews
{
    public const string Folder = "Bodies/";

    /// <summary>
    /// Taken in turn by the truck's number modulo 10, so truck 10 gets the same blue as truck 0.
    /// </summary>
    private static readonly uint[] colors =
    [
        0x1F6FC0,
        0x2E8C6A,
        0xD8A818,
        0x08858A,
        0x6A2CA8,
        0xE0561A,
        0x8C1020,
        0x78C020,
        0x16181C,
        0xE8E4D8,
    ];

    /// <param name="view">
    /// "Front", "Side", "Rear" or "Shapes"; "Tuned" and "Tuned rear" have the tallest engine at that end.
    /// </param>
    public static IEnumerable<TruckInfo> Show(string view)
    {
        // "Side" and "Shapes" fall to the last case, as does an unknown name.
        var (angle, pitch) = view switch
        {
            "Front" or "Tuned" => (38f, 10f),
            "Rear" or "Tuned rear" => (215f, 16f),
            _ => (90f, 2f),
        };
        var camera = Studio.Prepare();
        if (view == "Shapes")
        {
            SceneObject.FindByName("Ground")!.SetActive(false);
            Surroundings.HazeDensity = 0f;
            camera.Clear = CameraClear.Color;
            camera.ClearColor = Color.White;
        }
        Quality.Samples = 2;
        Quality.RenderScale = 1.5f;
        Quality.ShadowMapSize = 4096;
        TruckGenerator.Initialize();
        foreach (var (number, info) in Info.ByType<TruckInfo>().Index())
        {
            Truck truck = TruckGenerator.MakeNewTruck(info, addDefaultPanels: true);
            truck.RemoveAll<BullbarData>(includeBound: true);
            if (view.StartsWith("Tuned", StringComparison.Ordinal))
                truck.Tune(view == "Tuned" ? ChassisType.Front : ChassisType.Rear);
            foreach (PartData part in truck.EquippedParts().Where(part => part.IsPaintable()))
                part.Paint!.Colour = part.Paint.PearlColour = Color.Hex(colors[number % colors.Length]);
            SceneObject shown = SampleTrucks.Show(truck);
            if (view == "Shapes")
                Blacken(shown);
            Studio.Aim(camera, shown, angle, pitch);
            EngineLoop.Frame(1.0 / 60.0);
            yield return info;
            EngineObject.DestroyNow(shown);
        }
    }

    private static void Blacken(SceneObject truck)
    {
        var black = new Material("Standard") { Color = Color.Black };
        black.Values.SetFloat("_Metallic", 1f);
        black.Values.SetFloat("_Glossiness", 0f);
        foreach (var renderer in truck.GetComponentsInChildren<MeshRenderer>())
        {
            // Values set on the renderer itself could override the material, so they go first.
            renderer.SetValues(null);
            // Keeps the number of slots: a renderer with three materials gets three references to
            // the one black.
            renderer.SharedMaterials = [.. renderer.SharedMaterials.Select(_ => black)];
        }
    }
}
