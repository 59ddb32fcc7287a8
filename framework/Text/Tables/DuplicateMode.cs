namespace JUXFramework;

/// <summary>How a table treats a row whose key it already has.</summary>
public enum DuplicateMode
{
    Override = 0,
    Exception = 1,
}
