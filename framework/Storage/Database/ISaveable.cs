using System.Collections.Generic;

namespace JUXFramework
{
    /// <summary>A live object that hands over the rows to store for it. It may do so for several tables.</summary>
    public interface ISaveable<T> where T : IIndex
    {
        IEnumerable<T> GetData();
    }
}

namespace JUXFramework.Databases.Saveable
{
    public static class ISaveableExtensions
    {
        /// <summary>Lets the caller name which of an object's tables is meant.</summary>
        public static IEnumerable<T> GetData<T>(this ISaveable<T> saveable) where T : IIndex => saveable.GetData();
    }
}
