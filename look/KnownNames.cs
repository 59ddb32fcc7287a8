using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.Content.Levels;
using FOZ.SelfTest;
using FOZ.Tests;
using JUXFramework;

namespace FOZ.Look;

/// <summary>Finds names that can be shown, for a name that was misspelt.</summary>
internal static class KnownNames
{
    private const int Offered = 6;

    // Folders whose views have fixed names are left out: the tool lists them when it gets no name.
    private static IEnumerable<string> All =>
        [
            .. ScreenTemplate.All.Select(template => template.Path),
            .. SampleTrucks.All().Keys,
            .. TemplateStore.Names,
            .. CloseUps.Names,
            .. DrivePictures.All.Select(shot => "Drives/" + shot.Name),
            .. AllVenues.Courses.Select(course => CourseSheet.Folder + course.Venue.SceneOf(course.Kind)),
            .. AllVenues.List.SelectMany(venue =>
                new[] { CourseSheet.MomentsFolder + venue.Name, CourseSheet.PhotosFolder + venue.Name }
            ),
            .. AssetStore.FilesUnder(AssetStore.Resources).Select(file => file[..file.LastIndexOf('.')]), // pictures and sounds
        ];

    /// <summary>
    /// The nearest names: first those that contain the given one, then those that differ in the fewest letters.
    /// </summary>
    public static IEnumerable<string> Near(string name)
    {
        string wanted = name.Replace("*", "").ToLowerInvariant();
        return All.Distinct(StringComparer.OrdinalIgnoreCase)
            .OrderBy(known =>
                known.Contains(wanted, StringComparison.OrdinalIgnoreCase)
                    ? 0
                    : known.ToLowerInvariant().LevenshteinDistance(wanted)
            )
            .ThenBy(known => known.Length)
            .Take(Offered);
    }
}
