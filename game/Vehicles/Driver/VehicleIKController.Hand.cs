using System.Numerics;
using EngineLayer;

namespace FOZ;

public partial class VehicleIKController
{
    /// <summary>
    /// One hand on the wheel. It holds on for the first degrees, lets go, reaches round and takes a new grip: over the
    /// top when the wheel turns to its side, across when it turns away. Where it is follows from the wheel's angle
    /// alone.
    /// </summary>
    /// <param name="side">1 is the right hand; the left one, -1, is its mirror image.</param>
    /// <param name="curve">The hand's path over the top.</param>
    /// <param name="overGrip">Where it takes hold again after that.</param>
    /// <param name="passing">A point that the hand passes on its way across.</param>
    /// <param name="acrossGrip">Where it takes hold again after that.</param>
    private sealed class Hand(
        float side,
        Placement target,
        Placement[] curve,
        Placement overGrip,
        Placement passing,
        Placement acrossGrip
    )
    {
        private readonly Grip rest = new(target),
            overRest = new(overGrip),
            acrossRest = new(acrossGrip);

        public Placement Target => target;
        public bool IsOpen { get; private set; }

        public void Follow(float wheelAngle)
        {
            float turn = side * wheelAngle; // degrees to its own side

            // The wrist rolls on the rim before the hand lets go.
            float roll = Numbers.Clamp((turn < -190f ? -280f : -40f) - turn, 0f, 40f);
            Quaternion wrist = Rotations.Euler(-roll, 0f, side * roll / 2f);
            rest.Put(target, new Vector3(0f, 0f, -side * 0.0013f * roll), wrist);
            IsOpen = turn is > 40f and <= 110f or < -110f and >= -190f;

            if (turn > 200f)
            {
                float back = Numbers.Clamp(turn - 260f, -60f, 0f);
                overRest.Put(
                    target,
                    new Vector3(0f, -0.0013f * back, 0f),
                    Rotations.Euler(back - (back / 60f + 1f) * 30f, 0f, -side * back / 2f)
                );
            }
            else if (turn > 110f)
                overRest.Put(target, new Vector3(0f, 0.078f, 0f), Rotations.Euler(-60f, 0f, side * 30f));
            else if (turn > 40f)
                ReachOver((turn - 40f) / 70f);

            if (turn < -110f)
                MoveTowards(passing, -turn / 50f - 2f);
            if (turn < -150f)
                MoveTowards(acrossGrip, -turn / 50f - 3f);
            if (turn < -190f)
                acrossRest.Put(acrossGrip, new Vector3(0f, -0.0016f * roll, 0f), wrist);
        }

        public void Rest()
        {
            if (target == null)
                return;
            rest.Put(target, Vector3.Zero, Quaternion.Identity);
            acrossRest.Put(acrossGrip, Vector3.Zero, Quaternion.Identity);
        }

        private void ReachOver(float t) =>
            target.SetPose(
                Vectors.Lerp(
                    target.Position,
                    BezierPoint(curve[0].Position, curve[1].Position, curve[2].Position, t),
                    t
                ),
                BezierRotation(curve[0].Rotation, curve[1].Rotation, curve[2].Rotation, t)
            );

        private void MoveTowards(Placement goal, float t) =>
            target.SetPose(
                Vectors.Lerp(target.Position, goal.Position, t),
                Rotations.Nlerp(target.Rotation, goal.Rotation, Numbers.Clamp01(t))
            );
    }

    /// <summary>A place on the wheel as it was modelled.</summary>
    private readonly struct Grip(Placement point)
    {
        private readonly Vector3 position = point.LocalPosition;
        private readonly Quaternion rotation = point.LocalRotation;

        public void Put(Placement target, Vector3 offset, Quaternion turn) =>
            (target.LocalPosition, target.LocalRotation) = (position + offset, rotation * turn);
    }
}
