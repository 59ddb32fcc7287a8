using System.Collections.Generic;

namespace EngineLayer;

// The values that the game sets. For those set in every frame, a name can be turned into a number once.
public sealed partial class StateAnimator
{
    private static readonly Dictionary<string, int> ids = [];
    private static readonly List<string> names = [];

    /// <summary>The number of a parameter, which is the same for the whole run.</summary>
    public static int IdOf(string parameter)
    {
        if (ids.TryGetValue(parameter, out int id))
            return id;
        names.Add(parameter);
        return ids[parameter] = names.Count - 1;
    }

    public bool GetBool(string name) => Get(name) != 0f;

    public bool GetBool(int id) => Get(names[id]) != 0f;

    public void SetBool(string name, bool value) => Set(name, value ? 1f : 0f);

    public void SetBool(int id, bool value) => Set(names[id], value ? 1f : 0f);

    public int GetInteger(string name) => (int)Get(name);

    public int GetInteger(int id) => (int)Get(names[id]);

    public void SetInteger(string name, int value) => Set(name, value);

    public void SetInteger(int id, int value) => Set(names[id], value);

    public float GetFloat(string name) => Get(name);

    public float GetFloat(int id) => Get(names[id]);

    public void SetFloat(string name, float value) => Set(name, value);

    public void SetFloat(int id, float value) => Set(names[id], value);

    /// <summary>Sets a trigger, which stays set until a transition uses it up.</summary>
    public void SetTrigger(string name) => Set(name, 1f);

    public void SetTrigger(int id) => Set(names[id], 1f);

    public void ResetTrigger(string name) => Set(name, 0f);

    public void ResetTrigger(int id) => Set(names[id], 0f);

    private float Get(string name)
    {
        int place = Find(name);
        return place < 0 ? 0f : parameters[place];
    }

    private void Set(string name, float value)
    {
        int place = Find(name);
        if (place >= 0)
            parameters[place] = value;
    }

    private int Find(string name)
    {
        Prepare();
        if (Plan != null)
        {
            for (int i = 0; i < Plan.Parameters.Count; i++)
                if (Plan.Parameters[i].Name == name)
                    return i;
        }
        EngineLog.Warning($"The animator of \"{Name}\" has no parameter \"{name}\".");
        return -1;
    }
}
