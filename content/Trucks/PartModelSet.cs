using System;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>All models that can take one place on a truck.</summary>
/// <param name="Data">The class of part that they show.</param>
/// <param name="Entity">The component on their roots.</param>
public sealed record PartModelSet(Type Data, Type Entity, PartModel[] Models)
{
    /// <summary>
    /// The neighbours of these parts on a truck, in the space of the parts. They throw shade on them.
    /// </summary>
    public Func<ModelKit, Shape>? Around { get; init; }

    /// <summary>The body that panels are made for.</summary>
    public BodyPlan? Body { get; init; }

    public string Name => Data.Name[..^"Data".Length];

    public bool IsPanel => Data.IsSubclassOf(typeof(PanelData));
}
