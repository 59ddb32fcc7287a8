using System;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using System.Threading;

namespace EngineLayer;

/// <summary>
/// Base of everything that can be destroyed. A destroyed object equals null, but the reference is still there:
/// <c>is null</c>, <c>?.</c> and <c>??</c> don't notice, <c>==</c> and <see cref="EngineObjectExtensions.Exists"/> do.
/// Engine objects belong to the main thread.
/// </summary>
public abstract class EngineObject
{
    private static int lastId;

    /// <summary>A number that is never used again in the same run.</summary>
    public int Id { get; } = Interlocked.Increment(ref lastId);

    public virtual string Name { get; set; } = "";

    /// <summary>Whether the object is destroyed, but still there until the frame ends.</summary>
    internal bool IsMarked { get; private protected set; }

    internal bool IsRemoved { get; private protected set; }

    /// <summary>
    /// Removes the object at the end of the frame. Until then it can still be used, but takes no part in anything.
    /// </summary>
    public static void Destroy(EngineObject? target)
    {
        if (target is null || target.IsMarked || target.IsRemoved)
            return;
        if (EngineLoop.Playing)
            Removals.Mark(target);
        else
            Removals.RemoveNow(target);
    }

    /// <summary>Removes the object at once, within this call.</summary>
    public static void DestroyNow(EngineObject? target)
    {
        if (target is not null && !target.IsRemoved)
            Removals.RemoveNow(target);
    }

    /// <summary>Destroys the object after this many seconds of game time.</summary>
    public static void DestroyAfter(EngineObject? target, float seconds)
    {
        if (target is not null && !target.IsRemoved)
            Removals.MarkAfter(target, seconds);
    }

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        bool noA = a is null || a.IsRemoved,
            noB = b is null || b.IsRemoved;
        return noA || noB ? noA && noB : ReferenceEquals(a, b);
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    // By reference, so that a collection still finds a key whose object has been destroyed.
    public sealed override bool Equals(object? obj) => ReferenceEquals(this, obj);

    public sealed override int GetHashCode() => Id;

    public override string ToString() => $"{Name} ({GetType().Name})";

    /// <summary>Marks the object, which must then leave physics, drawing and input at once.</summary>
    internal virtual void Mark() => IsMarked = true;

    /// <summary>Removes the object for good.</summary>
    internal virtual void Remove()
    {
        IsMarked = IsRemoved = true;
        WhenRemoved();
    }

    /// <summary>Frees what the object holds outside the managed heap.</summary>
    private protected virtual void WhenRemoved() { }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private protected void CheckNotRemoved()
    {
        if (IsRemoved)
            ThrowRemoved();
    }

    [DoesNotReturn]
    private void ThrowRemoved() =>
        throw new ObjectDisposedException(GetType().Name, $"\"{Name}\" ({GetType().Name}) has been destroyed.");
}
