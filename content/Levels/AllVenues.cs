/*
 * Lists the venues and derives from that list both the tasks that make their content and the
 * scenes and calls that the game registers at start-up. Each venue is combined with every course
 * kind, so a new venue in the list gets its scenes and tasks without further code. Register loads
 * the calls that the tasks have made, so it can only run once the content exists.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.Content.Sounds;
using JUXFramework;

namespace FOZ.Content.Levels;

/// <summary>
/// The venues of the game: makes their packages, and tells the running game of their scenes and sounds.
/// </summary>
public sealed class AllVenues : IContentMaker
{
    private const float CallLoudness = -17f; // decibels

    /// <summary>The venues in the order in which players get to know them.</summary>
    public static IReadOnlyList<Venue> List { get; } =
    [
        new Homestead(),
        new CopperBowl(),
        new HarbourYard(),
        new PineRidge(),
        new Saltline(),
        new Fairground(),
        new OldQuarry(),
        new Riverbend(),
    ];

    public static IEnumerable<(Venue Venue, CourseKind Kind)> Courses =>
        List.SelectMany(venue => Enum.GetValues<CourseKind>().Select(kind => (venue, kind)));

    public IEnumerable<ContentTask> Tasks => List.SelectMany(TasksOf);

    [StartUpStep]
    public static void Register()
    {
        // The scene number is the venue's number plus ten for each step of the kind: venue 3 with
        // kind 1 gives 13. Numbers stay distinct only while the venues' own differ and span less
        // than ten. A function is passed because a LevelBuilder keeps the assets and smoke of the
        // scene it builds.
        foreach (var (venue, kind) in Courses)
            SceneList.Register(venue.SceneOf(kind), venue.Number + 10 * (int)kind, () => new LevelBuilder(venue, kind));
        foreach (var venue in List)
            SoundGroups.Register(
                new SoundGroup(venue.VoiceOver, [LevelBuilder.Load<SoundClip>(GameSound.Folder + venue.VoiceOver)])
            );
    }

    /// <summary>
    /// Landscape, courses and name board go into the venue's own package, from which LevelAssets
    /// reads. The logo and the call name no package; Register loads the call by path alone. The
    /// call's loudness is set after the filter and the fades, so that these can't shift it.
    /// </summary>
    private static IEnumerable<ContentTask> TasksOf(Venue venue) =>
        [
            new(venue.Name + " landscape", bench => LandMaker.Make(bench, venue), venue.Package),
            .. Enum.GetValues<CourseKind>()
                .Select(kind => new ContentTask(
                    venue.SceneOf(kind),
                    bench => CourseMaker.Make(bench, venue, kind),
                    venue.Package
                )),
            new(venue.Name + " name board", bench => VenueArt.AddNameBoard(bench, venue), venue.Package),
            new(venue.Name + " logo", bench => VenueArt.AddForScreens(bench, venue)),
            new(venue.Name + " call", bench =>
                bench.AddSound(
                    GameSound.Folder + venue.VoiceOver,
                    venue.Call().HighPass(25f).Fade(0.005f, 0.2f).Level(CallLoudness).ToShorts(),
                    Signal.Rate
                )
            ),
        ];
}
