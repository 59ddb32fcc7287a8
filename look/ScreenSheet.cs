using System;
using System.Linq;
using System.Text.RegularExpressions;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;

namespace FOZ.Look;

/// <summary>Draws screens with the sample values of their templates.</summary>
internal static class ScreenSheet
{
    public const string Folder = "UI/";

    /// <returns>False if no screen has such a name.</returns>
    public static bool Draw(Regex names, string file, LookOptions options)
    {
        ScreenTemplate[] templates = [.. ScreenTemplate.All.Where(template => names.IsMatch(template.Path))];
        if (templates.Length == 0)
            return false;

        ScreenStage.Prepare();
        Language.Current = options.Language;
        if (options.UsesPad)
            UsePad();
        AddScenery();
        var sheet = new Sheet(templates.Length);
        for (int i = 0; i < templates.Length; i++)
        {
            try
            {
                using var stage = new ScreenStage(templates[i]);
                foreach (string fault in stage.Faults())
                    Console.WriteLine($"{templates[i].Path}: {fault}");
                sheet.Keep(i);
            }
            catch (Exception error) when (templates.Length > 1)
            {
                Console.Error.WriteLine($"{templates[i].Path}: {error}");
            }
        }

        sheet.Save(file);
        return true;
    }

    // The game knows the pad from the next frame on, and only then hears its buttons.
    private static void UsePad()
    {
        DeviceScript.Send("pad plug");
        EngineLoop.Frame(0.1);
        DeviceScript.Send("pad press left_stick");
        EngineLoop.Frame(0.1);
    }

    // Stands for a scene, with bright and dark places for texts to be read against.
    private static void AddScenery()
    {
        new SceneObject("Camera").AddComponent<SceneCamera>().Clear = CameraClear.Color;
        var screen = new SceneObject("Scenery", isRect: true).Screen(order: -1000);
        screen.Shape("Sky", Color.Hex(0xD9A56B)).TopColor = Color.Hex(0x4F7499);
        screen.Shape("Ground", Color.Hex(0x3A2D25)).Along(TextAlign.Bottom, 600f).TopColor = Color.Hex(0x8A6848);
        screen.Icon(Icon.Truck, 800f, Color.Hex(0x2A9D9A)).At(TextAlign.Center, 350f, -40f, 800f, 800f);
    }
}
