using System;
using System.Collections.Generic;
using System.Globalization;
using System.Runtime.CompilerServices;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A list of listeners that remembers who added each. If a listener or its owner has been destroyed without being
/// removed, the call fails and names that place.
/// </summary>
public class SafeInvoker<T>
{
    private readonly List<Event> targets = [];

    /// <param name="context">The listener's owner: an engine object or an <see cref="IDestroyable"/>.</param>
    public void AddListener(
        object? context,
        T target,
        [CallerMemberName] string memberName = "Unknown",
        [CallerFilePath] string filePath = "Unknown"
    ) => targets.Add(new Event(target, context, hasContext: true, memberName, filePath));

    public void AddListener(
        T target,
        [CallerMemberName] string memberName = "Unknown",
        [CallerFilePath] string filePath = "Unknown"
    ) => targets.Add(new Event(target, null, hasContext: false, memberName, filePath));

    public void RemoveListener(T target) =>
        targets.RemoveAll(listener => listener.Target is not null && listener.Target.Equals(target));

    public void RemoveContext(object context) =>
        targets.RemoveAll(listener => listener.Context is not null && listener.Context.Equals(context));

    public void Clear() => targets.Clear();

    /// <summary>Calls the listeners in the order they were added, up to the first that fails.</summary>
    /// <param name="invoker">Makes the call on one listener.</param>
    public void Invoke(Action<T> invoker)
    {
        foreach (var listener in targets)
        {
            if (IsGone(listener.Target))
                throw new InvalidOperationException(Complaint(listener, "it is null"));
            if (listener.HasContext && IsGone(listener.Context))
                throw new InvalidOperationException(Complaint(listener, "the supplied context object is null"));
            if (listener.Context is IDestroyable { IsDestroyed: true })
                throw new Exception(Complaint(listener, "the supplied context object is IDestroyable and IsDestroyed"));
            invoker(listener.Target);
        }
    }

    private static bool IsGone(object? target) =>
        target is null || target is EngineObject engineObject && !engineObject.Exists();

    private static string Complaint(Event listener, string reason) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"Unable to invoke listener of type {typeof(T).FullName} as {reason}, listener was Added by [{listener.FilePath}.{listener.Method}] "
                + $"{Clock.RealTime - listener.Created} seconds ago. Please clean up the listener properly to avoid logic errors and this nasty exception."
        );

    public class Event(T target, object? context, bool hasContext, string method, string filePath)
    {
        public T Target { get; } = target;
        public string FilePath { get; } = filePath;
        public string Method { get; } = method;
        public float Created { get; } = Clock.RealTime; // real time since the start
        public object? Context { get; } = context;
        public bool HasContext { get; } = hasContext;
    }
}
