using System;

namespace FOZ;

/// <summary>A participant in an event. Two are equal if they have the same id.</summary>
public abstract class CompetitorData(Truck truck, string name, long id) : IEquatable<CompetitorData>
{
    public Truck Truck => truck;
    public string Name => name;
    public long Id => id;

    public bool Equals(CompetitorData? other) => other?.Id == id;

    public override bool Equals(object? obj) => Equals(obj as CompetitorData);

    public override int GetHashCode() => id.GetHashCode();

    public override string ToString() => $"[ Id: {id}, Name: {name}, Seed {truck?.Seed?.ToString() ?? "null"} ]";
}
