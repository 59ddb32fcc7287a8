using System.Collections.Generic;

namespace JUXFramework;

/// <summary>A live object that hands over the rows to store for it. It may do so for several tables.</summary>
public interface ISaveable<T>
    where T : IIndex
{
    IEnumerable<T> GetData();
}
