using System;
using System.Collections.Generic;
using System.Globalization;
using System.Runtime.CompilerServices;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// An event for a static field, which connects objects that don't know each other. A listener with an owner lasts as
/// long as that component, one without until the next scene has been loaded.
/// </summary>
public class GlobalEventHandler<Sender, Arguments>
{
    private readonly List<(Owner Owner, Action<Sender, Arguments> Action)> actions = [];

    public GlobalEventHandler()
    {
        SceneList.SceneLoaded += (_, _) => CleanListeners();
        ShutDown.Add(actions.Clear);
    }

    public void AddListener(
        Component? ownerComponent,
        Action<Sender, Arguments> action,
        [CallerMemberName] string memberName = "",
        [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0
    ) => actions.Add((new Owner(ownerComponent, memberName, sourceFilePath, sourceLineNumber), action));

    public void AddListener(
        Action<Sender, Arguments> action,
        [CallerMemberName] string memberName = "",
        [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0
    ) => actions.Add((new Owner(null, memberName, sourceFilePath, sourceLineNumber), action));

    /// <summary>Removes an owner's listeners. Null means all listeners without a living owner.</summary>
    public void RemoveListener(Component? owner) => actions.RemoveAll(entry => entry.Owner.ownerComponent == owner);

    public void RemoveListener(Component? owner, Action<Sender, Arguments> action) =>
        actions.RemoveAll(entry => entry.Owner.ownerComponent == owner && entry.Action == action);

    /// <summary>
    /// Calls the listeners in the order they were added. The first error ends that and reaches the caller.
    /// </summary>
    public void Invoke(Sender sender, Arguments arguments)
    {
        bool hasLostOwners = false;
        foreach (var (owner, action) in actions)
        {
            if (owner.IsLost)
            {
                hasLostOwners = true;
                EngineLog.Error("Action will be removed due to null monobehaviour - Added from-> " + owner.Place);
                continue;
            }
            try
            {
                action(sender, arguments);
            }
            catch
            {
                EngineLog.Error("Exception thrown - from action added by-> " + owner.Place);
                throw;
            }
        }
        if (hasLostOwners)
            actions.RemoveAll(static entry => entry.Owner.IsLost);
    }

    private void CleanListeners() => actions.RemoveAll(static entry => !entry.Owner.ownerComponent.Exists());

    /// <summary>The owner of a listener, and the place in the code where it was added.</summary>
    public readonly struct Owner(Component? m, string memberName, string sourceFilePath, int sourceLineNumber)
    {
        public readonly Component? ownerComponent = m;
        public readonly bool monoType = m.Exists(); // whether it had a living owner when it was added
        public readonly string memberName = memberName;
        public readonly string sourceFilePath = sourceFilePath;
        public readonly int sourceLineNo = sourceLineNumber;

        internal bool IsLost => monoType && !ownerComponent.Exists();
        internal string Place =>
            string.Create(CultureInfo.InvariantCulture, $"{memberName} {sourceFilePath} Line:{sourceLineNo}");
    }
}
