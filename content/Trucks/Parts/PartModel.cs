using System;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>One model of a part, with the code that makes it at any level of detail.</summary>
/// <param name="Name">The name of its template, without the level.</param>
public sealed record PartModel(string Name, Func<ModelKit, Part> Make)
{
    /// <summary>Other names by which the game asks for this model.</summary>
    public string[] Aliases { get; init; } = [];

    public static string AtLevel(string name, int level) => $"{name}_LOD{level}";
}
