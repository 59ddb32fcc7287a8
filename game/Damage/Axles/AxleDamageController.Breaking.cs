/*
 * Breaks wheels and axles off a truck, keeps track of what is lost, and hangs it back on.
 * RemoveWheel and RemoveAxle both go through BreakWheel, which counts the loss and has the
 * listener supply the object that shows the wheel. A single wheel then rolls free, while those of
 * a broken axle stay hanging on it. The hit and landing code calls in here when damage reaches its
 * limit, and ApplyDamage does so from a record. Repair relies on joint settings copied in the
 * constructor, while the axles still hang on the chassis.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// Wheels and axles coming off, and going back on.
public partial class AxleDamageController
{
    public const float MAX_DEPENETRATION_VELOCITY = 3f;
    private const float LooseAxleAngularDrag = 1.5f;

    private readonly AxelConnects[] connects;
    /// <summary>
    /// By axle. While an entry is true the axle's joint is gone, so UpdateSuspension skips that
    /// axle.
    /// </summary>
    private readonly bool[] axleBroken = new bool[2];
    /// <summary>
    /// Both hold null for what is still on the truck.
    /// </summary>
    private readonly SceneObject?[] wheelGraphics = new SceneObject?[4],
        axleHolders = new SceneObject?[2];
    /// <summary>
    /// Counts wheels lost singly and those that went with an axle, until Repair sets it back to 0.
    /// </summary>
    private int destroyedWheels;

    /// <summary>The object that shows a wheel that has come off.</summary>
    public SceneObject? LostWheel(int index) => wheelGraphics[index];

    public bool IsWheelBroken(int index) => wheels[index].broken;

    public bool IsAxleBroken(int axlePos) => axleBroken[axlePos];

    public bool IsAxleDestroyed(int index) => axleBroken[index];

    public void RemoveWheel(int index)
    {
        if (Indestructible || wheels[index].broken)
            return;
        // Read before the wheel is broken off and disabled, so that the loose one starts with the
        // spin it had.
        float spin = wheels[index].angularVelocity;
        SceneObject graphic = BreakWheel(index, attachedToAxle: false);
        wheels[index].Enabled = false;
        // Two wheels to an axle, so wheel 3 gives 3 / 2 = 1, the rear one.
        LooseWheel.Release(graphic, axles[index / 2].rigidbody, spin).MaxPushOutSpeed = MAX_DEPENETRATION_VELOCITY;
        if (destroyedWheels == wheels.Length)
            listener.OnAllWheelsBroken();
    }

    /// <summary>Breaks an axle off, along with the wheels that it still has.</summary>
    public void RemoveAxle(int axleIndex)
    {
        if (Indestructible || axleBroken[axleIndex])
            return;
        Axle axle = axles[axleIndex];
        SceneObject holder = axleHolders[axleIndex] = new SceneObject("Axle");
        // The holder takes the axle's pose before it becomes the parent. The axle thereby leaves
        // the chassis without moving.
        holder.Placement.SetPose(axle.Placement.Position, axle.Placement.Rotation);
        axle.Placement.SetParent(holder.Placement);

        // The rear axle has wheels 2 and 3. One that was lost earlier is passed over, or it would
        // be counted twice.
        for (int wheel = 2 * axleIndex; wheel < 2 * axleIndex + 2; wheel++)
            if (!wheels[wheel].broken)
                BreakWheel(wheel, attachedToAxle: true).Placement.SetParent(axle.Placement);

        axle.SceneObject.Layer = LayerTable.Default;
        axle.rigidbody.AngularDrag = LooseAxleAngularDrag;
        EngineObject.DestroyNow(axle.joint);
        axleBroken[axleIndex] = true;
        listener.OnAxleBreak(axleIndex == 0);
        // If both front wheels had gone before, the count was 2, and a rear axle that takes its
        // two along makes it 4.
        if (destroyedWheels == wheels.Length)
            listener.OnAllWheelsBroken();
    }

    /// <summary>
    /// Puts another model of a lost wheel in place of the present one, which is about to be destroyed.
    /// </summary>
    public void ReplaceLostWheel(int index, SceneObject graphic)
    {
        // There must be a lost wheel at this index, and its object must still exist, because
        // parent, pose and motion are read from it.
        SceneObject former = wheelGraphics[index]!;
        wheelGraphics[index] = graphic;
        graphic.Placement.SetParent(former.Placement.Parent);
        graphic.Placement.SetPose(former.Placement.Position, former.Placement.Rotation);
        if (former.GetComponent<PhysicsBody>() is not { } rolling)
            return; // it hangs on its axle

        // The spin given here does not matter, since the velocities of the former body are copied
        // over right after.
        PhysicsBody body = LooseWheel.Release(graphic, axles[index / 2].rigidbody, spin: 0f);
        body.MaxPushOutSpeed = MAX_DEPENETRATION_VELOCITY;
        (body.Velocity, body.AngularVelocity) = (rolling.Velocity, rolling.AngularVelocity);
    }

    /// <returns>
    /// True if anything had come off. The objects that showed it are destroyed, and the truck must rebuild its axle
    /// system.
    /// </returns>
    public bool Repair()
    {
        // The wheels alone tell enough: once an axle is off, both of its wheels have been counted,
        // now or earlier.
        bool wasBroken = destroyedWheels > 0;
        for (int axle = 0; axle < axles.Length; axle++)
            if (axleBroken[axle])
                Rejoin(axle);

        for (int i = 0; i < wheels.Length; i++)
        {
            wheels[i].Placement.LocalRotation = Quaternion.Identity;
            wheels[i].broken = false;
            wheels[i].Enabled = true;
            wheels[i].steering = 0f;
            SetTyreSolid(wheels[i], true);
            EngineObject.DestroyNow(wheelGraphics[i]);
        }

        destroyedWheels = 0;
        Array.Clear(wheelGraphics);
        Array.Clear(wheelSteerDamage);
        Array.Clear(suspensionDamage);
        RemoveDamage();
        // RemoveDamage has just done the same for the front axle. Both need the shock damage
        // cleared and the axles rejoined first, and then get their full spring back.
        UpdateSuspension(1);
        return wasBroken;
    }

    /// <param name="existingData">The record to fill, or null for a new one.</param>
    public AxleDamage GetDamageDetail(AxleDamage? existingData)
    {
        AxleDamage detail = existingData ?? new AxleDamage();
        detail.AxleOff = [.. axleBroken];
        // Only RemoveWheel disables a wheel. One that went with its axle is still enabled and so
        // not listed here; AxleOff accounts for it.
        detail.WheelsOff = Array.ConvertAll(wheels, wheel => !wheel.Enabled);
        // Copies, so that later damage does not alter the record.
        detail.wheelDamage = [.. wheelDamage];
        detail.suspensionDamage = [.. suspensionDamage];
        detail.wheelSteerDamage = [.. wheelSteerDamage];
        return detail;
    }

    /// <summary>
    /// Breaks off what a record has lost, the same way as a hit would, and takes the record's arrays as its own.
    /// </summary>
    public void ApplyDamage(AxleDamage dmg)
    {
        if (Indestructible)
            return;
        // Wheels go before axles. With wheel 0 and the front axle both lost, wheel 0 rolls off
        // alone and the axle then takes only wheel 1; the other way round it would take both. The
        // record must have been filled, with four wheels and two axles, as a new one has empty
        // arrays.
        for (int wheel = 0; wheel < wheels.Length; wheel++)
            if (dmg.WheelsOff[wheel])
                RemoveWheel(wheel);
        for (int axle = 0; axle < axles.Length; axle++)
            if (dmg.AxleOff[axle])
                RemoveAxle(axle);

        // Later hits and Repair write into these same arrays, so a caller who wants to keep the
        // record unchanged must pass a copy.
        wheelDamage = dmg.wheelDamage;
        suspensionDamage = dmg.suspensionDamage;
        wheelSteerDamage = dmg.wheelSteerDamage;
    }

    /// <summary>Ends the controller, and destroys what the truck has lost.</summary>
    public void Destroy()
    {
        // Undoes the subscriptions of the constructor, so that the axles no longer report
        // collisions to this controller.
        axles[0].OnCollisionEnterEvent -= OnFrontAxleCollision;
        axles[1].OnCollisionEnterEvent -= OnRearAxleCollision;
        foreach (SceneObject? lost in wheelGraphics.Concat(axleHolders))
            EngineObject.Destroy(lost);
    }

    /// <summary>
    /// Does not check whether the wheel is already off; the callers must. It leaves the wheel
    /// enabled, which RemoveWheel changes afterwards.
    /// </summary>
    private SceneObject BreakWheel(int index, bool attachedToAxle)
    {
        Wheel wheel = wheels[index];
        destroyedWheels++;
        wheel.BreakOff();
        if (attachedToAxle)
            wheel.isPowered = false;
        SetTyreSolid(wheel, false);
        return wheelGraphics[index] = listener.OnWheelBreak(index, attachedToAxle);
    }

    /// <summary>A wheel is only rays; a ball below it stands in for the tyre against walls.</summary>
    private static void SetTyreSolid(Wheel wheel, bool isSolid)
    {
        foreach (Collider ball in wheel.GetComponentsInChildren<Collider>(includeInactive: true))
            ball.Enabled = isSolid;
    }

    /// <summary>
    /// Leaves the wheels alone; Repair restores them afterwards.
    /// </summary>
    private void Rejoin(int axleIndex)
    {
        Axle axle = axles[axleIndex];
        axleBroken[axleIndex] = false;
        // The axle is back in its place before the new joint is added, so the joint starts from
        // the recorded pose.
        connects[axleIndex].PutBack(axle);
        connects[axleIndex].ConfigureJoint(axle.SceneObject.AddComponent<AxleLink>());
        axle.SceneObject.Layer = LayerTable.Axle;
        axle.SceneObject.SetActive(true);
        // PutBack has already moved the axle out of the holder, which can now go without it.
        EngineObject.Destroy(axleHolders[axleIndex]);
        axleHolders[axleIndex] = null;
    }

    /// <summary>How an axle hangs on its chassis: all it takes to hang it there again.</summary>
    public readonly struct AxelConnects(AxleLink joint)
    {
        public readonly Vector3 thisAnchor = joint.Anchor,
            connectedAnchor = joint.ConnectedAnchor,
            targetPosition = joint.TargetPosition;
        /// <summary>
        /// Relative to the parent at the time of copying. PutBack applies it under the connected
        /// body, so that must have been the parent.
        /// </summary>
        public readonly Vector3 localPos = joint.Placement.LocalPosition;
        public readonly Quaternion localRot = joint.Placement.LocalRotation;
        public readonly PhysicsBody connectedBody = joint.ConnectedBody!;
        public readonly LinkMotion xMotion = joint.XMotion,
            yMotion = joint.YMotion,
            zMotion = joint.ZMotion;
        public readonly LinkMotion angularXMotion = joint.AngularXMotion,
            angularYMotion = joint.AngularYMotion,
            angularZMotion = joint.AngularZMotion;
        /// <summary>
        /// The values of an undamaged axle. UpdateSuspension scales spring and maximumForce from
        /// these, so repeated damage does not compound: at strength 0.75 the spring is 0.75 of this
        /// one.
        /// </summary>
        public readonly float spring = joint.Spring,
            damper = joint.Damper,
            maximumForce = joint.MaximumForce,
            linearLimit = joint.Limit;
        private readonly float angularDrag = joint.GetComponent<PhysicsBody>()!.AngularDrag;

        public void ConfigureJoint(AxleLink joint)
        {
            joint.ConnectedBody = connectedBody;
            joint.Anchor = thisAnchor;
            joint.ConnectedAnchor = connectedAnchor;
            joint.TargetPosition = targetPosition;
            joint.Limit = linearLimit;
            joint.Spring = spring;
            joint.Damper = damper;
            joint.MaximumForce = maximumForce;
            joint.XMotion = xMotion;
            joint.YMotion = yMotion;
            joint.ZMotion = zMotion;
            joint.AngularXMotion = angularXMotion;
            joint.AngularYMotion = angularYMotion;
            joint.AngularZMotion = angularZMotion;
        }

        internal void PutBack(Axle axle)
        {
            axle.Placement.SetParent(connectedBody.Placement);
            axle.Placement.LocalRotation = localRot;
            axle.Placement.LocalPosition = localPos;
            axle.rigidbody.AngularDrag = angularDrag;
            // Moving with the chassis from the start, the axle does not tug at its new joint.
            axle.rigidbody.Velocity = connectedBody.Velocity;
            axle.rigidbody.AngularVelocity = connectedBody.AngularVelocity;
        }
    }
}
