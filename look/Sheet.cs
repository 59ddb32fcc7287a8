using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.SelfTest;

namespace FOZ.Look;

/// <summary>Views side by side, each as large as the window.</summary>
internal sealed class Sheet
{
    public const int TileWidth = 720,
        TileHeight = 480;

    // Angle round the piece, 0 looks at its front; how far the camera looks down.
    private static readonly (float Angle, float Pitch)[] sides =
    [
        (35f, 8f),
        (90f, 3f),
        (0f, 5f),
        (215f, 12f),
        (325f, 35f),
        (150f, -14f),
    ];

    private readonly int columns;
    private readonly Color32[] pixels;
    private readonly int width,
        height;

    public Sheet(int tiles)
    {
        columns = Math.Max(1, (int)MathF.Round(MathF.Sqrt(tiles * 1.2f)));
        (width, height) = (columns * Window.Width, (tiles + columns - 1) / columns * Window.Height);
        pixels = new Color32[width * height];
    }

    public static Sheet OfAllSides(string name, Func<string, SceneObject> make)
    {
        var sheet = new Sheet(sides.Length);
        var piece = make(name);
        var camera = Studio.Prepare();
        for (int i = 0; i < sides.Length; i++)
            sheet.Photograph(i, camera, piece, sides[i].Angle, sides[i].Pitch);
        return sheet;
    }

    public static Sheet OfMany(IReadOnlyList<string> names, Func<string, SceneObject> make)
    {
        var sheet = new Sheet(names.Count);
        var camera = Studio.Prepare();
        for (int i = 0; i < names.Count; i++)
        {
            camera.Enabled = false; // making a piece may take frames, which need not be drawn
            var piece = make(names[i]);
            camera.Enabled = true;
            sheet.Photograph(i, camera, piece, sides[0].Angle, 14f);
            EngineObject.DestroyNow(piece);
        }
        return sheet;
    }

    /// <param name="views">Puts something new on the screen at each step.</param>
    /// <returns>Null when there are none.</returns>
    public static Sheet? Of<T>(IEnumerable<T> views)
    {
        Color32[][] pictures = [.. views.Select(_ => Drawing.ReadScreen())];
        if (pictures.Length == 0)
            return null;
        var sheet = new Sheet(pictures.Length);
        for (int i = 0; i < pictures.Length; i++)
            sheet.Keep(i, pictures[i]);
        return sheet;
    }

    /// <summary>The first mesh of a template, by which those that look alike are recognised.</summary>
    public static object FirstMeshOf(string template)
    {
        var piece = TemplateStore.Make(template);
        object mesh = piece.GetComponent<MeshHolder>()?.SharedMesh ?? (object)template;
        EngineObject.DestroyNow(piece);
        return mesh;
    }

    public void Save(string path) => PictureFile.Save(path, pixels, width, height);

    private void Photograph(int tile, SceneCamera camera, SceneObject piece, float angle, float pitch)
    {
        Studio.Aim(camera, piece, angle, pitch);
        EngineLoop.Frame(1.0 / 60.0);
        EngineLoop.Frame(1.0 / 60.0); // reflections of the place lag by a frame
        Keep(tile);
    }

    public void Keep(int tile) => Keep(tile, Drawing.ReadScreen());

    private void Keep(int tile, Color32[] view)
    {
        int left = tile % columns * Window.Width,
            low = height - (tile / columns + 1) * Window.Height;
        for (int y = 0; y < Window.Height; y++)
            Array.Copy(view, y * Window.Width, pixels, (low + y) * width + left, Window.Width);
    }
}
