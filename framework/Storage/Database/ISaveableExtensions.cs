using System.Collections.Generic;

namespace JUXFramework.Databases.Saveable;

public static class ISaveableExtensions
{
    /// <summary>Lets the caller name which of an object's tables is meant.</summary>
    public static IEnumerable<T> GetData<T>(this ISaveable<T> saveable) where T : IIndex => saveable.GetData();
}
