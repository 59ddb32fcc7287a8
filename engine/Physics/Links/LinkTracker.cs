/*
 * Runs the registered links through the phases of a step. FinishStep keeps each link that returns
 * a force above zero, and Raise later destroys it and tells its object.
 */
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>All links that hold something at present, and those that have torn.</summary>
internal sealed class LinkTracker
{
    private readonly List<BodyLink> links = [];
    private readonly List<(BodyLink Link, float Force)> torn = [];

    public void Add(BodyLink link) => links.Add(link);

    public void Remove(BodyLink link) => links.Remove(link);

    public void PrepareStep()
    {
        foreach (var link in links)
            link.PrepareStep();
    }

    public void BeforePart(float seconds)
    {
        foreach (var link in links)
            link.BeforePart(seconds);
    }

    public void AfterPart()
    {
        foreach (var link in links)
            link.AfterPart();
    }

    public void FinishStep()
    {
        // Torn links are only noted here, since changing the list of links inside this foreach
        // would make it throw.
        foreach (var link in links)
            if (link.FinishStep() is > 0f and var force)
                torn.Add((link, force));
    }

    public void Raise()
    {
        // Goes by index, so a handler may change the list: if Clear empties it, the loop simply
        // ends.
        for (int i = 0; i < torn.Count; i++)
        {
            var (link, force) = torn[i];
            // A link that is already marked is skipped, and its object gets no call.
            if (link.IsMarked)
                continue;
            var owner = link.SceneObject;
            EngineObject.Destroy(link); // before the calls: they may want to link the bodies anew
            owner.Tell(CallKinds.JointTorn, force, static (component, force) => component.OnJointTorn(force));
        }
        torn.Clear();
    }

    public void Clear()
    {
        links.Clear();
        torn.Clear();
    }
}
