using System.Collections.Generic;

namespace JUXFramework;

/// <summary>Lets a type with its own inner form be written as a JSON object and filled from one.</summary>
public interface IJsonDictionary<T> : IJsonEnumerable
{
    IDictionary<string, T> Get();

    /// <summary>Adds one entry; called once for each key that was read.</summary>
    void Set(string key, T value);
}
