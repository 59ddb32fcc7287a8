/*
 * Draws what the first argument names into the file given by the second. The arguments become a
 * pattern and a table of subjects, of which the first that answers to the name is chosen; other
 * names go to DrawPieces. Only then does the engine start, with the window and size that the
 * subject needs, and the content is loaded before the subject draws. The exit code is 0 for
 * success, 1 if content is faulty or nothing was drawn, and 2 for wrong usage. Called with the
 * helper command, the program makes the pages of a single tour instead.
 */
using System;
using System.Linq;
using System.Text.RegularExpressions;
using EngineLayer;
using FOZ.App;
using FOZ.Content;
using FOZ.Look;
using FOZ.SelfTest;
using FOZ.Tests;

// This check comes first because a helper's arguments have another order: the command, a tour, a
// folder and then any options, of which there may be none.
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
    // Differs from the 1 of a failed drawing, so that a script can tell a wrong call from a wrong
    // name.
    return 2;
}

var (name, file) = (args[0], args[1]);
var pattern = new Regex(
    "^(" + Regex.Escape(name).Replace("\\*", ".*").Replace("\\|", "|") + ")$",
    RegexOptions.IgnoreCase
);
// Judged by the name as typed, not by how many things match, because sizes are needed before the
// engine starts and content can be searched.
bool isMany = name.IndexOfAny(['*', '|']) >= 0;

// The order matters, since the first subject that answers to the name is taken. The functions only
// run at subject.Draw, when the engine and the content are ready. Each returns whether it drew
// something, and those that search by pattern end with TellNearestNames, which explains a miss and
// returns false.
Subject[] subjects =
[
    new(PageTours.Folder, () => PageTours.MakeAll(pattern, file, args[2..], options)) { HasWindow = false },
    new("Sounds/", () => Listening.Draw(pattern, file) || TellNearestNames()) { HasWindow = false },
    new("Songs/", () => Listening.Draw(pattern, file) || TellNearestNames()) { HasWindow = false },
    new(ScreenSheet.Folder, () => ScreenSheet.Draw(pattern, file, options) || TellNearestNames())
    {
        Size = isMany ? (640, 360) : (1280, 720),
    },
    new(CourseSheet.PhotosFolder, () => CourseSheet.TakePhotos(pattern, file) || TellNearestNames())
    {
        Size = (1024, 576),
    },
    new(MarkerViews.Folder, () => Save(Sheet.Of(new MarkerViews().Show(pattern.IsMatch))))
    {
        // Many views share a sheet and are drawn at the size of a tile; a single one gets the
        // whole picture.
        Size = isMany ? (Sheet.TileWidth, Sheet.TileHeight) : (1280, 720),
        IsFine = true,
    },
    .. DrivePictures.All.Select(shot => new Subject("Drives/" + shot.Name, () => Take(shot))
    {
        Size = (1280, 720),
        IsFine = true,
    }),
    new(DecalViews.All, SaveAllDecals),
    new(DecalViews.Name, () => Save(Sheet.Of(DecalViews.Show()))),
    new(DecalViews.Modes, () => Save(Sheet.Of(DecalViews.ShowModes()))),
    new(DressedViews.Name, () => Save(Sheet.Of(DressedViews.Show()))),
    new(DressedViews.Paints, () => Save(Sheet.Of(DressedViews.ShowPaints()))),
    new(DriverViews.Name, () => Save(Sheet.Of(DriverViews.Show()))),
    new(DriverViews.FromTheCab, () => Save(Sheet.Of(DriverViews.ShowFromTheCab()))),
    new(DriverViews.OverTheHood, () => Save(Sheet.Of(DriverViews.ShowOverTheHood()))),
    new(WreckViews.Folder, () => Save(Sheet.Of(WreckViews.Show(pattern.IsMatch)))),
    new(CloseUps.Folder, () => Save(Sheet.Of(CloseUps.Show(pattern.IsMatch)))),
    new(BodyViews.Folder, () => Save(Sheet.Of(BodyViews.Show(name[BodyViews.Folder.Length..])))),
    new(PlaceViews.Folder, () => Save(Sheet.Of(PlaceViews.Show(pattern.IsMatch)))),
    new(CourseSheet.Folder, () => Save(Sheet.Of(CourseSheet.Show(pattern)))),
    new(CourseSheet.LowFolder, () => Save(Sheet.Of(CourseSheet.Show(pattern)))),
    new(CourseSheet.MomentsFolder, () => Save(Sheet.Of(CourseSheet.ShowMoments(pattern)))),
    new(CourseSheet.LowMomentsFolder, () => Save(Sheet.Of(CourseSheet.ShowMoments(pattern)))),
];
// A name that no subject claims may still be a truck, a template or a texture, which DrawPieces
// tries in turn.
Subject subject = Array.Find(subjects, subject => subject.IsCalled(name)) ?? new(name, DrawPieces) { IsFine = true };

// A size given by the user wins over that of the subject.
var (width, height) = options.Size ?? subject.Size;
var saves = System.IO.Directory.CreateTempSubdirectory("foz-look-"); // trucks ask for sound, which opens the saves: never the player's own
EngineLoop.Start(
    new EngineOptions
    {
        Kind = subject.HasWindow ? StartKind.Window : StartKind.Headless,
        Hidden = true,
        Width = width,
        Height = height,
        DataFolder = saves.FullName,
    }
);
// From here on, every way out, the early return included, stops the engine and removes the
// temporary saves.
try
{
    if (!HasContent())
        return 1;
    // Set before drawing, so that a subject which chooses its own quality, as PlaceViews does, has
    // the last word.
    if (subject.IsFine)
        (Quality.ShadowMapSize, Quality.RenderScale) = (4096, 2f);
    return subject.Draw() ? 0 : 1;
}
finally
{
    // The engine has its data in this folder, so it is stopped before the folder is deleted.
    EngineLoop.Stop();
    saves.Delete(recursive: true);
}

// Mistakes in content are what the developer is here for: only what to mend is reported, not where the workshop was.
bool HasContent()
{
    try
    {
        // Start-up gathers its mistakes in one AggregateException, so a single run can list them
        // all. An exception of another kind isn't caught here and ends the program.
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

// Turns a shot into the yes or no that a Subject returns. There is no miss to report, because each
// shot has a subject of its own.
bool Take(DriveShot shot)
{
    DrivePictures.Take(shot, file);
    return true;
}

bool SaveAllDecals()
{
    DecalViews.SaveAll(file);
    return true;
}

// Trucks, templates, or one picture as it is.
bool DrawPieces()
{
    var trucks = SampleTrucks.All();
    // Trucks are asked first, so a name that both a truck and a template had would give the truck.
    SceneObject Make(string piece) =>
        trucks.TryGetValue(piece, out var truck) ? SampleTrucks.Show(truck()) : TemplateStore.Make(piece);
    // Sorting comes before DistinctBy, which keeps the first of those with the same mesh: the name
    // shown is then the first in the alphabet, whatever order the store has.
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
    // The number of matches decides here, not the wildcard: a pattern that finds only one piece
    // still shows it from all sides.
    if (names.Length > 0)
        return Save(names.Length == 1 ? Sheet.OfAllSides(names[0], Make) : Sheet.OfMany(names, Make));
    // Textures aren't searched by pattern: the name is used just as it was typed, so a wildcard
    // finds none of them.
    if (AssetStore.Load<Texture>(name) is not { } picture)
        return TellNearestNames();
    // All pixels are made opaque, so that colours in transparent places can be seen too. They are
    // copies, and the loaded texture keeps its alpha.
    PictureFile.Save(
        file,
        Array.ConvertAll(picture.Pixels, pixel => pixel with { a = 255 }),
        picture.Width,
        picture.Height
    );
    return true;
}

// No sheet means that nothing matched: no file is written, and the user is told the nearest names
// instead.
bool Save(Sheet? sheet)
{
    sheet?.Save(file);
    return sheet is not null || TellNearestNames();
}

// For a name that nothing has.
bool TellNearestNames()
{
    Console.Error.WriteLine(
        $"Nothing is called \"{name}\". The nearest names are:\n  {string.Join("\n  ", KnownNames.Near(name))}"
    );
    // Always false, so that it can stand behind "||" as the last resort and lead to exit code 1.
    return false;
}
