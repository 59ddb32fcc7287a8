namespace JUXFramework.IoC;

public enum DefinitionType
{
    /// <summary>A new object for every request.</summary>
    Instance,

    /// <summary>One object, made at the first request.</summary>
    Singleton,
}
