namespace FOZ;

/// <summary>Knows which model of a part fits the other parts round it.</summary>
public interface IPartNameResolver
{
    /// <summary>The name of a template in the package of all parts. Whether there is one is not checked.</summary>
    /// <exception cref="MissingPartException">The name depends on another part, which isn't there.</exception>
    string ResolveName(PartData? part, int lod);
}
