using System;
using System.Collections.Generic;
using System.Numerics;
using Jitter2.Dynamics;

namespace EngineLayer;

/// <summary>
/// Turns the library's contact data, one for each pair of shapes, into one <see cref="Contact"/> for each side.
/// </summary>
internal sealed class ContactTracker
{
    // Of the eight bits only these say which points count in this step.
    private const uint PresentPoints = 0b1111;
    private const CallKinds ContactCalls = CallKinds.ContactBegin | CallKinds.ContactStay | CallKinds.ContactEnd;

    private const int UsuallyAtOnce = 64; // more make garbage when they first come together

    private readonly Dictionary<(int Owner, int Other), Contact> known = new(UsuallyAtOnce);
    private readonly List<Contact> live = new(UsuallyAtOnce),
        spare = new(UsuallyAtOnce);
    private readonly List<(Contact? First, Contact? Second)> sides = new(UsuallyAtOnce); // for each contact data of the step
    private readonly List<(Contact Contact, CallKinds Call)> events = new(UsuallyAtOnce);
    private long step;

    public ContactTracker()
    {
        for (int i = 0; i < UsuallyAtOnce; i++)
            spare.Add(new Contact());
    }

    public int Count => live.Count;

    /// <summary>Finds who touches whom, and where, before anything moves.</summary>
    public void BeginStep(ReadOnlySpan<ContactData> contacts)
    {
        step++;
        sides.Clear();
        foreach (ref readonly var data in contacts)
        {
            if (
                (data.UsageMask & PresentPoints) == 0
                || PhysicsWorld.ColliderOf(data.Key.Key1) is not { } first
                || PhysicsWorld.ColliderOf(data.Key.Key2) is not { } second
            )
            {
                sides.Add((null, null));
                continue;
            }
            Vector3 velocity =
                (second.Body?.VelocityBefore ?? Vector3.Zero) - (first.Body?.VelocityBefore ?? Vector3.Zero);
            sides.Add((See(first, second, velocity, data, -1f), See(second, first, -velocity, data, 1f)));
        }
    }

    /// <summary>
    /// Adds up the impulses after each part of the step, as the library only keeps those of one part.
    /// </summary>
    public void AddImpulses(ReadOnlySpan<ContactData> contacts)
    {
        for (int i = 0; i < contacts.Length; i++)
        {
            var (first, second) = sides[i];
            if (first is null && second is null)
                continue;
            ref readonly var data = ref contacts[i];
            float impulse = 0f;
            if ((data.UsageMask & ContactData.MaskContact0) != 0)
                impulse += data.Contact0.Impulse;
            if ((data.UsageMask & ContactData.MaskContact1) != 0)
                impulse += data.Contact1.Impulse;
            if ((data.UsageMask & ContactData.MaskContact2) != 0)
                impulse += data.Contact2.Impulse;
            if ((data.UsageMask & ContactData.MaskContact3) != 0)
                impulse += data.Contact3.Impulse;
            if (first is not null)
                first.Impulse += impulse;
            if (second is not null)
                second.Impulse += impulse;
        }
    }

    /// <summary>Works out what has begun and ended.</summary>
    public void FinishStep()
    {
        foreach (var contact in live)
            contact.OwnBody?.Touching.Clear();
        int kept = 0;
        for (int i = 0; i < live.Count; i++)
        {
            var contact = live[i];
            if (contact.LastSeen != step && !IsResting(contact))
            {
                known.Remove(KeyOf(contact));
                // Ended contacts go back to the spare ones after their call.
                if (contact.HasBegun)
                    events.Add((contact, CallKinds.ContactEnd));
                else
                    Spare(contact);
                continue;
            }
            live[kept++] = contact;
            if (contact.LastSeen == step)
            {
                // A fast body is stopped before it touches: only a push makes it a contact.
                if (!contact.HasBegun && contact.Impulse <= 0f)
                    continue;
                events.Add((contact, contact.HasBegun ? CallKinds.ContactStay : CallKinds.ContactBegin));
                contact.HasBegun = true;
            }
            contact.OwnBody?.Touching.Add(contact);
        }
        live.RemoveRange(kept, live.Count - kept);
    }

    /// <summary>Makes the calls. They may do anything to the objects concerned.</summary>
    public void Raise()
    {
        for (int i = 0; i < events.Count; i++)
        {
            var (contact, call) = events[i];
            if (!contact.Other.IsMarked && IsPresent(contact))
                Call(contact, call);
            if (call == CallKinds.ContactEnd)
                Spare(contact);
        }
        events.Clear();
    }

    public void Clear()
    {
        known.Clear();
        live.Clear();
        sides.Clear();
        events.Clear();
    }

    private static void Call(Contact contact, CallKinds call)
    {
        var owner = OwnerOf(contact);
        if (call == CallKinds.ContactBegin)
            owner.Tell(call, contact, static (component, contact) => component.OnContactBegin(contact));
        else if (call == CallKinds.ContactStay)
            owner.Tell(call, contact, static (component, contact) => component.OnContactStay(contact));
        else
            owner.Tell(call, contact, static (component, contact) => component.OnContactEnd(contact));
    }

    private Contact? See(Collider own, Collider other, Vector3 velocity, in ContactData data, float side)
    {
        // A fixed collider matters only to those who listen.
        if (own.Body is null && !Listens(own.SceneObject))
            return null;
        var key = (own.Body?.Id ?? own.Id, other.Id);
        if (!known.TryGetValue(key, out var contact))
        {
            if (spare.Count > 0)
            {
                contact = spare[^1];
                spare.RemoveAt(spare.Count - 1);
            }
            else
                contact = new Contact();
            contact.Own = own;
            contact.OwnBody = own.Body;
            contact.Other = other;
            contact.HasBegun = false;
            known.Add(key, contact);
            live.Add(contact);
        }
        if (contact.LastSeen != step)
        {
            contact.LastSeen = step;
            contact.OtherBody = other.Body;
            contact.RelativeVelocity = velocity;
            contact.Impulse = 0f;
            contact.PointList.Clear();
        }
        bool isFirst = side < 0f;
        Vector3 from = (isFirst ? data.Body1 : data.Body2).Data.Position.ToVector();
        if ((data.UsageMask & ContactData.MaskContact0) != 0)
            AddPoint(data.Contact0);
        if ((data.UsageMask & ContactData.MaskContact1) != 0)
            AddPoint(data.Contact1);
        if ((data.UsageMask & ContactData.MaskContact2) != 0)
            AddPoint(data.Contact2);
        if ((data.UsageMask & ContactData.MaskContact3) != 0)
            AddPoint(data.Contact3);
        return contact;

        void AddPoint(in ContactData.Contact point) =>
            contact.PointList.Add(
                new ContactPoint(
                    from + (isFirst ? point.RelativePosition1 : point.RelativePosition2).ToVector(),
                    point.Normal.ToVector() * side,
                    own,
                    other
                )
            );
    }

    // Sleeping bodies still touch, though the library no longer looks at them.
    private static bool IsResting(Contact contact) =>
        IsPresent(contact) && contact.Other.IsInWorld && IsStill(contact.OwnBody) && IsStill(contact.Other.Body);

    private static bool IsStill(PhysicsBody? body) => body is null || body.IsAsleep;

    private static bool IsPresent(Contact contact) =>
        contact.OwnBody is { } body ? body.IsInWorld : contact.Own.IsInWorld;

    private static (int, int) KeyOf(Contact contact) => (contact.OwnBody?.Id ?? contact.Own.Id, contact.Other.Id);

    private static SceneObject OwnerOf(Contact contact) => (contact.OwnBody ?? (Component)contact.Own).SceneObject;

    private static bool Listens(SceneObject target)
    {
        var components = target.Components;
        for (int i = 0; i < components.Count; i++)
            if ((components[i].Type.Calls & ContactCalls) != 0)
                return true;
        return false;
    }

    // The contact loses its colliders, which may be the whole ground of a level that is gone.
    private void Spare(Contact contact)
    {
        (contact.Own, contact.Other) = (null!, null!);
        (contact.OwnBody, contact.OtherBody) = (null, null);
        contact.PointList.Clear();
        spare.Add(contact);
    }
}
