/*
 * Keeps the list of known tags and checks names against it: Check hands a listed tag back
 * unchanged, so that it can stand inside an assignment, and throws for others.
 */
using System;
using System.Collections.Generic;
using System.Linq;

namespace EngineLayer;

/// <summary>The tags that objects may carry. Anything else is a spelling mistake and an error.</summary>
public static class Tags
{
    public const string Untagged = "Untagged";

    public static IReadOnlyList<string> All { get; } =
    [
        Untagged,
        "Car",
        "Mud",
        "Ground",
        "Water",
        "DynamicProps",
        "Fences",
        "Caravan",
        "Truck",
        "Crowd",
        "Particles",
        "Sky",
        "StaticProps",
        "Background",
        "Trees",
        "UI",
    ];

    /// <summary>
    /// Compares exactly, so "car" throws although "Car" is listed.
    /// </summary>
    internal static string Check(string tag) =>
        All.Contains(tag)
            ? tag
            : throw new ArgumentException(
                $"There is no tag \"{tag}\". A new one must be added to {nameof(Tags)}.",
                nameof(tag)
            );
}
