/*
 * Leaves still pictures of the venues on the screen for a caller to take. Show spreads a budget of
 * pixels over the matching courses and lets Views step through each, ShowMoments finds its places
 * in the data of the way, and TakePhotos poses a truck and writes the file itself. Expose is their
 * shared still camera, while CourseDrive gives the view from the drive. The sequences are lazy, so
 * a view lasts only until the caller asks for the next.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Text.RegularExpressions;
using EngineLayer;
using FOZ.Content.Levels;
using FOZ.SelfTest;
using FOZ.Tests;
using JUXFramework;

namespace FOZ.Look;

/// <summary>
/// Shows courses as players see them: from the gate camera, from above, and from behind a truck on its way round.
/// </summary>
internal static class CourseSheet
{
    public const string Folder = "Courses/",
        LowFolder = "Courses-Low/";

    /// <summary>These folders are followed by the name of a venue.</summary>
    public const string MomentsFolder = "Moments/",
        LowMomentsFolder = "Moments-Low/",
        PhotosFolder = "Photos/";

    private const int SheetPixels = 2000 * 1200;

    // The paint of the truck in each photo, which stands out from its venue.
    private static readonly uint[] paints = [0x1878D8, 0x10B0A8, 0xF0B810, 0xF06010, 0xD82018, 0xF0B020, 0xE84818];

    /// <summary>Each step leaves one view on the screen.</summary>
    public static IEnumerable<int> Show(Regex pattern)
    {
        // The plain folder wins: low quality is used only if no course matches under it, so a
        // pattern that fits both folders gives the advanced pictures alone.
        bool isLow = !AllVenues.Courses.Any(course => pattern.IsMatch(Folder + course.Venue.SceneOf(course.Kind)));
        (Venue Venue, CourseKind Kind)[] courses =
        [
            .. AllVenues.Courses.Where(course =>
                pattern.IsMatch((isLow ? LowFolder : Folder) + course.Venue.SceneOf(course.Kind))
            ),
        ];
        CourseDrive.UsePreset(isLow ? QualityPreset.Low : QualityPreset.Advanced);
        // With a window of 500 by 300 and two courses, 2,400,000 / (150,000 * 2) gives 8 views
        // each. The Max avoids a division by zero when nothing matches.
        int count = Math.Clamp(SheetPixels / (Window.Width * Window.Height * Math.Max(courses.Length, 1)), 1, 12); // views of each
        // This method is no iterator, so the preset is set at the call, but a course is loaded
        // only when the caller reaches its first view.
        return courses.SelectMany(course => Views(course.Venue, course.Kind, count));
    }

    /// <summary>
    /// Shows what players see most at each venue: start, longest jump, a bend, the same from the stands, and the
    /// deepest mud.
    /// </summary>
    public static IEnumerable<string> ShowMoments(Regex pattern)
    {
        bool isLow = !AllVenues.List.Any(venue => pattern.IsMatch(MomentsFolder + venue.Name));
        CourseDrive.UsePreset(isLow ? QualityPreset.Low : QualityPreset.Advanced);
        foreach (
            var venue in AllVenues.List.Where(venue =>
                pattern.IsMatch((isLow ? LowMomentsFolder : MomentsFolder) + venue.Name)
            )
        )
        {
            CourseDrive.Load(venue.SceneOf(CourseKind.Freestyle));
            Way way = venue.CourseOf(CourseKind.Freestyle).Ways[0];
            // The way must have a jump, or the moments below have no place to read.
            Way.Leg jump = way.Legs.Where(leg => leg.Obstacle is { IsJump: true }).MaxBy(leg => leg.Length)!,
                bend = way.Legs.MaxBy(leg => leg.Bank)!;
            var drive = new CourseDrive(TestTrucks.Middling());
            (float Along, string Name)[] moments =
            [
                (5f, "Start"),
                (jump.From + jump.Length * 0.45f, "Jump"),
                (bend.From + bend.Length * 0.4f, "Bend"),
            ];
            // Sorted by distance, so the truck meets them in driving order, whichever of jump and
            // bend comes first.
            foreach (var (along, name) in moments.OrderBy(moment => moment.Along))
            {
                // SkipTo takes a share of the way: 5 on a way with FinishAt 200 is 0.025.
                drive.SkipTo(along / way.FinishAt);
                drive.Frame(Clock.StepLength);
                yield return name;
                if (name != "Bend")
                    continue;
                Vector3 truck = drive.Truck.Placement.Position;
                Expose(
                    Entity
                        .First<Level>()!
                        .TVCameras.MinBy(camera => Vector3.Distance(camera.Position, truck))!
                        .Position,
                    truck,
                    lens: 45f
                );
                yield return "Television";
            }
            CourseDrive.Load(venue.SceneOf(CourseKind.MudBog));
            way = venue.CourseOf(CourseKind.MudBog).Ways[0];
            drive = new CourseDrive(TestTrucks.Middling());
            Way.Bog deepest = way.Bogs.MaxBy(bog => bog.Depth)!;
            drive.SkipTo((deepest.From + deepest.To) / 2f / way.FinishAt);
            drive.Frame(Clock.StepLength);
            yield return "Mud";
        }
    }

    /// <summary>
    /// Takes the picture by which the screens show a venue: a truck rears up in front of the landmark.
    /// </summary>
    /// <param name="folder">The content folder of the source code.</param>
    /// <returns>False if no venue has such a name.</returns>
    public static bool TakePhotos(Regex pattern, string folder)
    {
        (int Number, Venue Venue)[] venues =
        [
            .. AllVenues.List.Index().Where(entry => pattern.IsMatch(PhotosFolder + entry.Item.Name)),
        ];
        CourseDrive.UsePreset(QualityPreset.Advanced);
        Quality.ShadowMapSize = 4096;
        Quality.RenderScale = 2f;
        foreach (var (number, venue) in venues)
        {
            CourseDrive.Load(venue.SceneOf(CourseKind.MudBog));
            var (from, aim) = venue.Showpiece;
            Quaternion towards = Rotations.Look((aim - from).RemoveY());
            // The number is the venue's place in the whole list, not among the matches, so a venue
            // keeps its tier, seed and paint when it is photographed alone. Number 4 gives tier 1
            // and seed 44.
            Truck model =
                venue == AllVenues.List[^1]
                    ? TruckGenerator.CreateVoziDorud()
                    : SampleTrucks.FromYard(tier: number / 3, seed: 40 + number);
            foreach (var part in model.EquippedParts().OfType<IWearable>())
                part.Wear = 0f;
            foreach (var part in model.EquippedParts().Where(part => part.IsPaintable()))
                part.Paint!.Colour = Color.Hex(paints[number % paints.Length]);
            Vector3 foot = from.RemoveY();
            // The offset turns with the view, 11.5 ahead of the eye and 4.4 to one side, so the
            // landmark stays visible past the truck.
            SampleTrucks
                .Show(model)
                .Placement.SetPose(
                    foot + towards.Rotate(new(4.4f, 0.45f, 11.5f)),
                    towards * Rotations.Euler(-15f, -108f, 0f)
                );

            Vector3 eye = foot + Vector3.UnitY * 1.9f;
            Expose(eye, eye + towards.Rotate(new Vector3(0.13f, 0.15f, 1f)), lens: 42f);
            // The screen still holds the last frame from Expose, so it must be read before another
            // is drawn.
            System.IO.File.WriteAllBytes(
                IOPath.Combine(folder, VenueArt.PhotoFile(venue)),
                PictureFile.EncodeJpeg(Drawing.ReadScreen(), Window.Width, Window.Height, quality: 88)
            );
        }
        return venues.Length > 0;
    }

    private static IEnumerable<int> Views(Venue venue, CourseKind kind, int count)
    {
        CourseDrive.Load(venue.SceneOf(kind));
        // These two views count towards the total. A count of 8 yields 8 and 7 here and leaves 6
        // for the drive, which yields 0 to 5.
        if (count > 4)
        {
            Placement gate = Entity.First<Level>()!.GateCameraPos;
            Expose(gate.Position, gate.Position + gate.Forward, lens: 50f);
            yield return count--;
            Expose(new Vector3(0f, 120f, -105f), new Vector3(0f, 0f, -16f), lens: 60f);
            yield return count--;
        }
        var drive = new CourseDrive(TestTrucks.Middling());
        for (int i = 0; i < count; i++)
        {
            // The 0.3 keeps the first view off the start and the last one short of the finish: six
            // views lie from 0.05 to 0.88 of the way.
            drive.SkipTo((i + 0.3f) / count);
            drive.Frame(Clock.StepLength);
            yield return i;
        }
    }

    /// <summary>
    /// Draws a still with a camera that exists only for it. The frames take no time, so the scene
    /// does not move on, and the picture remains on the screen after the camera is gone.
    /// </summary>
    public static void Expose(Vector3 from, Vector3 aim, float lens)
    {
        var camera = new SceneObject("Photographer").AddComponent<SceneCamera>();
        camera.SceneObject.AddComponent<PostLayer>();
        (camera.FieldOfView, camera.Near) = (lens, 0.3f);
        camera.Placement.SetPose(from, Rotations.Look(aim - from));
        for (int i = 0; i < 2; i++)
            EngineLoop.Frame(0.0); // reflections come with the second frame
        EngineObject.DestroyNow(camera.SceneObject);
    }
}
