using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using EngineLayer;

namespace JUXFramework;

/// <summary>Calls a method by its name on every object that is registered for that name.</summary>
public static class Events
{
    private const BindingFlags AnyMethod = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private static readonly Dictionary<string, List<SceneObject>> targets = [];

    static Events()
    {
        SceneList.SceneUnloaded += _ =>
        {
            foreach (var list in targets.Values)
                list.RemoveAll(target => !target.Exists());
        };
        ShutDown.Add(targets.Clear);
    }

    /// <summary>Registers an object for a name. One that is added twice is called twice.</summary>
    public static void Add(SceneObject target, string name) => targets.GetValueOrInsert(name, () => []).Add(target);

    public static void Remove(SceneObject target, string name)
    {
        if (targets.TryGetValue(name, out var list))
            list.Remove(target);
    }

    public static void Remove(SceneObject target)
    {
        foreach (var list in targets.Values)
            list.Remove(target);
    }

    /// <summary>
    /// Calls the method on all components that have it, if any, in the order in which their objects were added.
    /// </summary>
    public static void Send(string name)
    {
        if (!targets.TryGetValue(name, out var list))
            return;
        foreach (SceneObject target in list.ToArray())
            Call(target, name, []);
    }

    /// <summary>Calls the method with an argument, beginning with the object added last.</summary>
    public static void Send(string name, object value)
    {
        if (!targets.TryGetValue(name, out var list))
            return;
        list.RemoveAll(target => !target.Exists());
        foreach (SceneObject target in Enumerable.Reverse(list).ToArray())
            Call(target, name, [value]);
    }

    private static void Call(SceneObject target, string name, object[] arguments)
    {
        if (!target.Exists())
            return;
        foreach (Component component in target.GetComponents<Component>())
            Array
                .Find(component.GetType().GetAllMethods(AnyMethod), method =>
                    method.Name == name && method.GetParameters().Length == arguments.Length
                )
                ?.Invoke(component, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }
}
