using System;
using System.Threading.Tasks;

namespace JUXFramework.IoC;

/// <summary>How a <see cref="Context"/> gets the objects of one bound type.</summary>
public interface IDefinition
{
    DefinitionType DefinitionType { get; }

    /// <summary>Whether it has made an object yet.</summary>
    bool Activated { get; }
    object? GetObject();
    Task<object?> GetObjectAsync();
    Type GetObjectType();
}
