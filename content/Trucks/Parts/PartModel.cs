using System;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>One model of a part, with the code that makes it at any level of detail.</summary>
/// <param name="Name">Of its template, without the level.</param>
public sealed record PartModel(string Name, Func<ModelKit, Part> Make)
{
    /// <summary>Other names that the game asks for where this model fits as well.</summary>
    public string[] Aliases { get; init; } = [];

    public static string AtLevel(string name, int level) => $"{name}_LOD{level}";
}
