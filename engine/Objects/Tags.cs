using System;
using System.Linq;

namespace EngineLayer;

/// <summary>The tags that objects may carry. Anything else is a spelling mistake and an error.</summary>
public static class Tags
{
    public const string Untagged = "Untagged";

    private static readonly string[] all =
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

    internal static string Check(string tag) =>
        all.Contains(tag)
            ? tag
            : throw new ArgumentException(
                $"There is no tag \"{tag}\". A new one must be added to {nameof(Tags)}.",
                nameof(tag)
            );
}
