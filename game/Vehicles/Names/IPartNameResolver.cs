namespace FOZ;

/// <summary>Knows which model of a part fits the other parts round it.</summary>
public interface IPartNameResolver
{
    /// <summary>
    /// Returns the name of a template in the package of all parts, without checking that there is one.
    /// </summary>
    /// <exception cref="MissingPartException">The name depends on another part, which isn't there.</exception>
    string ResolveName(PartData? part, int lod);
}
