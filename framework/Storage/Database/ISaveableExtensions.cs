using System.Collections.Generic;

namespace JUXFramework.Databases.Saveable;

public static class ISaveableExtensions
{
    /// <summary>Lets the caller choose between an object's tables.</summary>
    public static IEnumerable<T> GetData<T>(this ISaveable<T> saveable)
        where T : IIndex => saveable.GetData();
}
