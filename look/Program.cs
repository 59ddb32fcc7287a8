using System;
using System.Linq;
using System.Text.RegularExpressions;
using EngineLayer;
using FOZ.App;
using FOZ.Content;
using FOZ.Look;
using FOZ.SelfTest;
using FOZ.Tests;

if (args is [Helper.Command, var tour, var folder, .. var words])
{
    Helper.EndWithStarter();
    return PageTours.Make(tour, folder, LookOptions.Parse(words)!);
}

// Draws pieces of content into a PNG: one from all sides, or many on one sheet. Sounds are drawn and measured. The game
// is only played to show its pages.
if (args.Length < 2 || LookOptions.Parse(args[2..]) is not { } options)
{
    Console.WriteLine(
        """
        Usage: <name> <file.png> [1280x720] [German] [pad]
          Pages/* folder           plays the game and takes a picture of every page; Pages/first-parts for those of one tour. After the folder, there may also be
                                   a quality (medium), how many tours run at once (4), and a folder of earlier pictures to list those that differ
          UI/ConfirmDialog         a screen with sample values, in the given size and language, with gamepad hints; UI/* for many
          Trucks/Pro1              a truck built from its records, from all sides; Trucks/Start*, Tier*, Body-*, Rear-*, Bare-* for many
          Wrecks/*                 one truck hit, wrecked, reloaded, muddied and repaired; Wrecks/Roll for one stage
          Drivers/AtWork           the driver at the wheel, going straight and turning; Drivers/FromTheCab and Drivers/OverTheHood for the driver's view
          Decals/LiveAndBaked      the same decals projected on a truck and baked into its paint; Decals/Modes for colour modes, Decals/All for icons
          Dressed/Three            three trucks with paint and decals from the shops; Dressed/Paints for gloss, matte and pearl in the shed
          CloseUps/Block *         all parts of a kind, as the garage's shop shows them; CloseUps/Block 3 for one by its id, or CloseUps/ and its name
          */Wheel03_LOD0           a template, from all sides
          */Wheel*0|*/Tyre*0       every template that fits one of them, side by side
          Trucks/Gear              a picture
          Drives/Air               the truck at work on the farm; also Gas, Slide, Landing, Mud, Pond, Smash
          Views/Gate               the farm from a camera marker while a truck drives its line; Views/TV* or Views/* for many
          Courses/Saltline Drag    a course from above and from behind a truck; Courses/Saltline* for many, Courses-Low/ for low quality
          Moments/Saltline         a venue at its start, on its longest jump, in a bend and in the mud; Moments-Low/ for low quality
          Photos/Saltline content  retakes a venue's picture and saves it in that folder of the source code
          Places/Shed/*            a garage from its own cameras; also Workshop, Race Shop and Yard
          Bodies/Front             all twelve bodies side by side; also Side, Rear, Tuned, and Shapes for their outlines
          Sounds/crash*            sounds: waveform, spectrogram and measurements
          Sounds/Drive             each kind of engine on a short drive, also saved as a .wav next to the picture
        """
    );
    return 2;
}

var (name, file) = (args[0], args[1]);
var pattern = new Regex(
    "^(" + Regex.Escape(name).Replace("\\*", ".*").Replace("\\|", "|") + ")$",
    RegexOptions.IgnoreCase
);
bool IsIn(string folder) => name.StartsWith(folder, StringComparison.OrdinalIgnoreCase);

// A name that ends in a slash is a folder: what follows it says what to show.
(string Name, Func<Sheet?> Draw)[] sheets =
[
    (DecalViews.Name, () => Sheet.Of(DecalViews.Show())),
    (DecalViews.Modes, () => Sheet.Of(DecalViews.ShowModes())),
    (DressedViews.Name, () => Sheet.Of(DressedViews.Show())),
    (DressedViews.Paints, () => Sheet.Of(DressedViews.ShowPaints())),
    (DriverViews.Name, () => Sheet.Of(DriverViews.Show())),
    (DriverViews.FromTheCab, () => Sheet.Of(DriverViews.ShowFromTheCab())),
    (DriverViews.OverTheHood, () => Sheet.Of(DriverViews.ShowOverTheHood())),
    (WreckViews.Folder, () => Sheet.Of(WreckViews.Show(pattern.IsMatch))),
    (CloseUps.Folder, () => Sheet.Of(CloseUps.Show(pattern.IsMatch))),
    (BodyViews.Folder, () => Sheet.Of(BodyViews.Show(name[BodyViews.Folder.Length..]))),
    (PlaceViews.Folder, () => Sheet.Of(PlaceViews.Show(pattern.IsMatch))),
    (CourseSheet.Folder, () => Sheet.Of(CourseSheet.Show(pattern))),
    (CourseSheet.LowFolder, () => Sheet.Of(CourseSheet.Show(pattern))),
    (CourseSheet.MomentsFolder, () => Sheet.Of(CourseSheet.ShowMoments(pattern))),
    (CourseSheet.LowMomentsFolder, () => Sheet.Of(CourseSheet.ShowMoments(pattern))),
    (MarkerViews.Folder, () => Sheet.Of(new MarkerViews().Show(pattern.IsMatch))),
];

var drive = DrivePictures.All.FirstOrDefault(shot =>
    name.Equals("Drives/" + shot.Name, StringComparison.OrdinalIgnoreCase)
);
bool isHeard = IsIn("Sounds/") || IsIn("Songs/"),
    isView = IsIn(MarkerViews.Folder),
    isScreen = IsIn(ScreenSheet.Folder);
bool arePages = IsIn(PageTours.Folder);
bool isPhoto = IsIn(CourseSheet.PhotosFolder);
bool isMany = name.IndexOfAny(['*', '|']) >= 0;
var (width, height) = options.Size
    ?? (
        isPhoto ? (1024, 576)
        : drive is not null || (isView || isScreen) && !isMany ? (1280, 720)
        : isScreen ? (640, 360)
        : (Sheet.TileWidth, Sheet.TileHeight)
    );
var saves = System.IO.Directory.CreateTempSubdirectory("foz-look-"); // trucks ask for sound, which opens the saves: never the player's own
EngineLoop.Start(
    new EngineOptions
    {
        Kind = isHeard || arePages ? StartKind.Headless : StartKind.Window,
        Hidden = true,
        Width = width,
        Height = height,
        DataFolder = saves.FullName,
    }
);
try
{
    return HasContent() && Draw() ? 0 : 1;
}
finally
{
    EngineLoop.Stop();
    saves.Delete(recursive: true);
}

// Mistakes in content are what the developer is here for: only what to mend is reported, not where the workshop was.
bool HasContent()
{
    try
    {
        GameStartUp.Run(progress => Console.WriteLine($"{progress.Done} of {progress.Total}: {progress.Last}"));
        return true;
    }
    catch (AggregateException slips)
    {
        foreach (var slip in slips.InnerExceptions)
            Console.Error.WriteLine(slip.Message);
        return false;
    }
}

bool Draw()
{
    if (arePages)
        return PageTours.MakeAll(pattern, file, args[2..], options);
    if (drive is not null || isView)
        (Quality.ShadowMapSize, Quality.RenderScale) = (4096, 2f);
    if (drive is not null)
        DrivePictures.Take(drive, file);
    else if (isPhoto)
        return CourseSheet.TakePhotos(pattern, file) || Save(null);
    else if (name.Equals(DecalViews.All, StringComparison.OrdinalIgnoreCase))
        DecalViews.SaveAll(file);
    else if (isScreen)
        return ScreenSheet.Draw(pattern, file, options) || Save(null);
    else if (Array.Find(sheets, IsMeant).Draw is { } draw)
        return Save(draw());
    else
        return isHeard && Listening.Draw(pattern, file) || DrawPieces();
    return true;

    bool IsMeant((string Name, Func<Sheet?> Draw) sheet) =>
        sheet.Name.EndsWith('/') ? IsIn(sheet.Name) : name.Equals(sheet.Name, StringComparison.OrdinalIgnoreCase);
}

// Trucks, templates, or one picture as it is.
bool DrawPieces()
{
    var trucks = SampleTrucks.All();
    SceneObject Make(string piece) =>
        trucks.TryGetValue(piece, out var truck) ? SampleTrucks.Show(truck()) : TemplateStore.Make(piece);
    string[] names =
    [
        .. trucks.Keys.Where(candidate => pattern.IsMatch(candidate)),
        // Some templates answer to many names: each is shown once.
        .. TemplateStore
            .Names.Where(candidate => pattern.IsMatch(candidate))
            .Order(StringComparer.OrdinalIgnoreCase)
            .DistinctBy(Sheet.FirstMeshOf),
    ];
    Quality.Samples = 2;
    Quality.RenderScale = 2f;
    Quality.ShadowMapSize = 4096;
    if (names.Length > 0)
        return Save(names.Length == 1 ? Sheet.OfAllSides(names[0], Make) : Sheet.OfMany(names, Make));
    if (AssetStore.Load<Texture>(name) is not { } picture)
        return Save(null);
    PictureFile.Save(
        file,
        Array.ConvertAll(picture.Pixels, pixel => pixel with { a = 255 }),
        picture.Width,
        picture.Height
    );
    return true;
}

bool Save(Sheet? sheet)
{
    sheet?.Save(file);
    if (sheet is null)
        Console.Error.WriteLine(
            $"Nothing is called \"{name}\". The nearest names are:\n  {string.Join("\n  ", KnownNames.Near(name))}"
        );
    return sheet is not null;
}
