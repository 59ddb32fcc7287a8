using System;
using System.Linq;
using System.Text.RegularExpressions;
using EngineLayer;
using FOZ.Content;
using FOZ.Look;
using FOZ.SelfTest;
using FOZ.Tests;

// Draws pieces of content into a PNG, without the game: one from all sides, or many on one sheet. Sounds are drawn and measured.
if (args.Length < 2 || LookOptions.Parse(args[2..]) is not { } options)
{
    Console.WriteLine("""
        Usage: <name> <file.png> [1280x720] [German] [pad]
          UI/ConfirmDialog         a screen with sample values, in that size and language, with the hints of a pad; UI/* for many
          Trucks/Pro1              a truck built from its records, from all sides; Trucks/Start*, Tier*, Body-*, Rear-*, Bare-* for many
          Wrecks/*                 one truck hit, wrecked, loaded again, muddied and repaired; Wrecks/Roll for one stage
          Drivers/AtWork           the driver in his seat, going straight and turning
          Decals/LiveAndBaked      the same decals thrown onto a truck, and baked into its paint; Decals/Modes for the ways of colouring, Decals/All
          Dressed/Three            three trucks with paint and decals from the shops; Dressed/Paints for gloss, matte and pearl in the shed
          */Wheel03_LOD0           a template, from all sides
          */Wheel*0|*/Tyre*0       every template that fits one of them, side by side
          Trucks/Gear              a picture
          Drives/Air               the truck at work on the farm; also Gas, Slide, Landing, Mud, Pond, Smash
          Views/Gate               the farm from a camera marker while a truck drives its line; Views/TV* or Views/* for many
          Courses/Saltline Drag    a course from above and from behind a truck; Courses/Saltline* for many, Courses-Low/ as weak machines show it
          Moments/Saltline         a venue at its start, on its longest jump, in a bend and in the mud; Moments-Low/ as weak machines show it
          Photos content 1024x576  takes the venues' own pictures anew, into that folder of the source code
          Places/Shed/*            a garage from its own cameras; also Workshop, Race Shop and Yard
          Bodies/Front             all twelve side by side; also Side, Rear, Tuned, and Shapes for their outlines
          Sounds/crash*            sounds: wave, tones and measures
          Sounds/Drive             the truck's engine on a short drive, also as a .wav beside the picture
        """);
    return 2;
}

bool isHeard = args[0].StartsWith("Sounds/", StringComparison.OrdinalIgnoreCase) || args[0].StartsWith("Songs/", StringComparison.OrdinalIgnoreCase);
var drive = DrivePictures.All.FirstOrDefault(shot => args[0].Equals("Drives/" + shot.Name, StringComparison.OrdinalIgnoreCase));
bool isView = args[0].StartsWith(MarkerViews.Folder, StringComparison.OrdinalIgnoreCase);
bool isScreen = args[0].StartsWith(ScreenSheet.Folder, StringComparison.OrdinalIgnoreCase), isMany = args[0].IndexOfAny(['*', '|']) >= 0;
var (width, height) = options.Size
    ?? (drive is not null || (isView || isScreen) && !isMany ? (1280, 720) : isScreen ? (640, 360) : (Sheet.TileWidth, Sheet.TileHeight));
var saves = System.IO.Directory.CreateTempSubdirectory("foz-look-"); // trucks ask for sound, which opens the saves: never the player's own
EngineLoop.Start(new EngineOptions
{
    Kind = isHeard ? StartKind.Headless : StartKind.Window, Hidden = true, Width = width, Height = height, DataFolder = saves.FullName,
});
try
{
    GameStartUp.Run(progress => Console.WriteLine($"{progress.Done} of {progress.Total}: {progress.Last}"));
    if (drive is not null || isView) (Quality.ShadowMapSize, Quality.RenderScale) = (4096, 2f);
    if (drive is not null)
    {
        DrivePictures.Take(drive, args[1]);
        return 0;
    }
    string name = args[0];
    var pattern = new Regex("^(" + Regex.Escape(name).Replace("\\*", ".*").Replace("\\|", "|") + ")$", RegexOptions.IgnoreCase);
    if (isScreen) return ScreenSheet.Draw(pattern, args[1], options) ? 0 : 1;
    if (isHeard && Listening.Draw(pattern, args[1])) return 0;
    if (name.Equals(DecalViews.Name, StringComparison.OrdinalIgnoreCase))
    {
        Sheet.Of(DecalViews.Show()).Save(args[1]);
        return 0;
    }
    if (name.Equals(DecalViews.Modes, StringComparison.OrdinalIgnoreCase))
    {
        Sheet.Of(DecalViews.ShowModes()).Save(args[1]);
        return 0;
    }
    if (name.Equals(DecalViews.All, StringComparison.OrdinalIgnoreCase))
    {
        DecalViews.SaveAll(args[1]);
        return 0;
    }
    if (name.Equals(DressedViews.Name, StringComparison.OrdinalIgnoreCase) || name.Equals(DressedViews.Paints, StringComparison.OrdinalIgnoreCase))
    {
        Sheet.Of(name.Equals(DressedViews.Name, StringComparison.OrdinalIgnoreCase) ? DressedViews.Show() : DressedViews.ShowPaints()).Save(args[1]);
        return 0;
    }
    if (name.Equals(DriverViews.Name, StringComparison.OrdinalIgnoreCase))
    {
        Sheet.Of(DriverViews.Show()).Save(args[1]);
        return 0;
    }
    if (name.Equals(DriverViews.FromTheCab, StringComparison.OrdinalIgnoreCase))
    {
        Sheet.Of(DriverViews.ShowFromTheCab()).Save(args[1]);
        return 0;
    }
    if (name.StartsWith(WreckViews.Folder, StringComparison.OrdinalIgnoreCase))
    {
        Sheet.Of(WreckViews.Show(pattern.IsMatch)).Save(args[1]);
        return 0;
    }
    if (name.StartsWith(BodyViews.Folder, StringComparison.OrdinalIgnoreCase))
    {
        Sheet.Of(BodyViews.Show(name[BodyViews.Folder.Length..])).Save(args[1]);
        return 0;
    }
    if (name.StartsWith(PlaceViews.Folder, StringComparison.OrdinalIgnoreCase))
    {
        Sheet.Of(PlaceViews.Show(pattern.IsMatch)).Save(args[1]);
        return 0;
    }
    if (name == CourseSheet.Photos)
    {
        CourseSheet.TakePhotos(args[1]);
        return 0;
    }
    if (name.StartsWith("Moments", StringComparison.OrdinalIgnoreCase))
    {
        Sheet.Of(CourseSheet.ShowMoments(pattern)).Save(args[1]);
        return 0;
    }
    if (name.StartsWith("Courses", StringComparison.OrdinalIgnoreCase))
    {
        Sheet.Of(CourseSheet.Show(pattern)).Save(args[1]);
        return 0;
    }
    if (isView)
    {
        var views = new MarkerViews();
        string[] wanted = [.. views.Names.Where(view => pattern.IsMatch(view))];
        if (wanted.Length > 0) Sheet.OfViews(views, wanted).Save(args[1]);
        else Console.Error.WriteLine($"No view is called \"{name}\". There are:\n  {string.Join("\n  ", views.Names)}");
        return wanted.Length > 0 ? 0 : 1;
    }
    var trucks = SampleTrucks.All();
    SceneObject Make(string piece) => trucks.TryGetValue(piece, out var truck) ? SampleTrucks.Show(truck()) : TemplateStore.Make(piece);
    string[] names =
    [
        .. trucks.Keys.Where(candidate => pattern.IsMatch(candidate)),
        // Some templates answer to many names: each is shown once.
        .. TemplateStore.Names.Where(candidate => pattern.IsMatch(candidate)).Order(StringComparer.OrdinalIgnoreCase).DistinctBy(Sheet.FirstMeshOf),
    ];
    (Quality.Samples, Quality.RenderScale, Quality.ShadowMapSize) = (2, 2f, 4096);
    if (names.Length == 1) Sheet.OfAllSides(names[0], Make).Save(args[1]);
    else if (names.Length > 1) Sheet.OfMany(names, Make).Save(args[1]);
    else if (AssetStore.Load<Texture>(name) is { } picture) PictureFile.Save(args[1],
        Array.ConvertAll(picture.Pixels, pixel => pixel with { a = 255 }), picture.Width, picture.Height);
    else
    {
        Console.Error.WriteLine($"Nothing is called \"{name}\". There are the pictures, and these templates:\n  "
            + $"{string.Join("\n  ", TemplateStore.Names.Order())}");
        return 1;
    }
    return 0;
}
finally
{
    EngineLoop.Stop();
    saves.Delete(recursive: true);
}
