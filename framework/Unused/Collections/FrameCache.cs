using System.Collections.Generic;

namespace JUXFramework;

/// <summary>
/// Holds one shared value and the parameters that each caller last used, to tell whether it must be computed again.
/// </summary>
public class FrameCache<T>
{
    private readonly Dictionary<int, int> lookup = [];

    public T? Value { get; private set; }

    /// <summary>
    /// True for a caller's first request, and whenever its parameters differ from those last recorded.
    /// </summary>
    public bool UpdateRequired(int instanceID, int paramsID)
    {
        if (lookup.TryGetValue(instanceID, out int last))
            return last != paramsID;
        lookup.Add(instanceID, paramsID);
        return true;
    }

    public void SetValue(int instanceID, int paramsID, T value)
    {
        lookup.AddOrUpdateValue(instanceID, paramsID);
        Value = value;
    }
}
