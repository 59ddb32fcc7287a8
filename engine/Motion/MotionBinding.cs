/*
 * Ties the clips of a plan to the objects of one tree. The constructor gives each pair of object
 * and member a slot, and one index addresses that slot in the targets, the own values and the pose
 * spans of the caller. An animator copies Own into a pose, overwrites it with Sample, mixes poses
 * with Blend and writes the result out with Show. Switches bypass the pose, as ApplySwitches acts
 * on the objects directly.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>The values that the clips of one animator move, found once in its tree.</summary>
internal sealed class MotionBinding
{
    private readonly List<(object Target, MotionMember Member)> targets = [];
    /// <summary>
    /// Both arrays run parallel to the clip's own lists. A track holds its slot, or -1 if nothing
    /// was found; a switch holds its target or null.
    /// </summary>
    private readonly Dictionary<MotionClip, (int[] Tracks, object?[] Switches)> clips = [];
    private readonly List<Vector4> own = [];

    public int Count => targets.Count;

    /// <summary>The values without the animator.</summary>
    public ReadOnlySpan<Vector4> Own => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(own);

    public MotionBinding(Placement root, StatePlan plan)
    {
        foreach (var layer in plan.Layers)
        foreach (var state in layer.States)
            if (state.Clip is { } clip && !clips.ContainsKey(clip))
                Bind(root, clip);
    }

    /// <summary>Writes the clip's values into the pose, and leaves the others.</summary>
    public void Sample(MotionClip? clip, float time, Span<Vector4> pose)
    {
        if (clip is null)
            return;
        int[] tracks = clips[clip].Tracks;
        // A number without a curve is filled from the own value, not from what a lower layer has
        // put into the pose.
        for (int i = 0; i < tracks.Length; i++)
            if (tracks[i] >= 0)
                pose[tracks[i]] = clip.Tracks[i].Sample(time, own[tracks[i]]);
    }

    /// <summary>
    /// The result lands in the first span: share 0 keeps its motion, 1 gives the second. Blended
    /// rotations lose unit length, which the setter of LocalRotation restores.
    /// </summary>
    public void Blend(Span<Vector4> from, ReadOnlySpan<Vector4> to, float share)
    {
        for (int i = 0; i < from.Length; i++)
        {
            // Rotations take the shorter way round.
            bool isFar = targets[i].Member == MotionMember.LocalRotation && Vector4.Dot(from[i], to[i]) < 0f;
            from[i] = Vector4.Lerp(isFar ? -from[i] : from[i], to[i], share);
        }
    }

    public void Show(ReadOnlySpan<Vector4> pose)
    {
        for (int i = 0; i < pose.Length; i++)
        {
            var (target, member) = targets[i];
            // A removed object keeps its slot, since the indices of the others must not shift.
            if (target is not EngineObject { IsRemoved: true })
                member.Set(target, pose[i]);
        }
    }

    public void ApplySwitches(MotionClip? clip, float time)
    {
        if (clip is null)
            return;
        var switched = clips[clip].Switches;
        for (int i = 0; i < switched.Length; i++)
            if (switched[i] is EngineObject { IsRemoved: false } target)
                clip.Switches[i].Apply(target, time);
    }

    private void Bind(Placement root, MotionClip clip)
    {
        var tracks = new int[clip.Tracks.Count];
        for (int i = 0; i < tracks.Length; i++)
        {
            var track = clip.Tracks[i];
            object? target = Find(root, track.Path, track.Member.TargetType, clip);
            tracks[i] = target is null ? -1 : Add(target, track.Member);
        }
        var switched = new object?[clip.Switches.Count];
        for (int i = 0; i < switched.Length; i++)
            switched[i] = Find(root, clip.Switches[i].Path, clip.Switches[i].TargetType, clip);
        clips[clip] = (tracks, switched);
    }

    /// <summary>
    /// Tracks of different clips that move the same value must share a slot, or layers could not
    /// cover or blend each other.
    /// </summary>
    private int Add(object target, MotionMember member)
    {
        int known = targets.IndexOf((target, member));
        if (known >= 0)
            return known;
        targets.Add((target, member));
        own.Add(member.Get(target));
        return targets.Count - 1;
    }

    private static object? Find(Placement root, string path, Type type, MotionClip clip)
    {
        var place = root;
        // An empty path yields no names, so the search stays at the root.
        foreach (string name in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            place = place.FindChild(name);
            if (place == null)
                break;
        }
        if (place != null)
        {
            // The scene object is the owner itself and is not looked for among its components.
            if (type == typeof(SceneObject))
                return place.Owner;
            foreach (var component in place.Owner.Components)
                if (type.IsInstanceOfType(component) && !component.IsMarked)
                    return component;
        }
        EngineLog.Warning(
            $"The clip \"{clip.Name}\" moves a {type.Name} at \"{path}\", which \"{root.Name}\" doesn't have."
        );
        return null;
    }
}
