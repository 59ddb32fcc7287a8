namespace JUXFramework;

/// <summary>
/// Marks a type that is written to JSON as a plain object with text keys; see <see cref="IJsonDictionary{T}"/>.
/// </summary>
public interface IJsonEnumerable;
