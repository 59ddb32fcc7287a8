namespace JUXFramework;

/// <summary>
/// A <see cref="System.Type"/> that stands for a stored name which no longer leads to one. It is stored again as it
/// was.
/// </summary>
public interface IStandInType
{
    string StoredName { get; }
}
