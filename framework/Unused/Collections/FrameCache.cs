using System.Collections.Generic;

namespace JUXFramework;

/// <summary>One shared value, and for each caller the parameters it last asked with: tells whether to compute anew.</summary>
public class FrameCache<T>
{
    private readonly Dictionary<int, int> lookup = [];

    public T? Value { get; private set; }

    /// <summary>True for a caller's first question, and whenever its parameters differ from those last recorded.</summary>
    public bool UpdateRequired(int instanceID, int paramsID)
    {
        if (lookup.TryGetValue(instanceID, out int last)) return last != paramsID;
        lookup.Add(instanceID, paramsID);
        return true;
    }

    public void SetValue(int instanceID, int paramsID, T value)
    {
        lookup.AddOrUpdateValue(instanceID, paramsID);
        Value = value;
    }
}
