namespace FOZ;

/// <summary>A part, and what it takes to find its model. Two are equal when they show the same kind of part.</summary>
public class PartResource(PartData? part, IPartNameResolver? nameResolver, int lod)
{
    public PartData? Part { get; } = part;
    public IPartNameResolver? NameResolver { get; } = nameResolver;
    public int Lod { get; } = lod;

    public virtual string GetResourcePath() => ResolveName();

    public string ResolveName() => NameResolver!.ResolveName(Part, Lod);

    public override bool Equals(object? obj) => obj is PartResource other && Part.SafeCompare(other.Part);

    public override int GetHashCode() => Part?.GetHashCode() ?? 0;
}
