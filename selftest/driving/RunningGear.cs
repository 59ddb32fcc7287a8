using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>
/// Dresses a test truck in a finished model: axles and wheels follow the physics, rods and shocks stretch between them.
/// </summary>
public sealed class RunningGear : Component
{
    private readonly List<Strut> struts = [];
    private readonly List<(Placement Hub, Wheel Wheel)> hubs = [];

    /// <param name="template">A whole truck, put together from its parts.</param>
    public void Dress(TestTruck truck, string template)
    {
        var model = TemplateStore.MakeForDisplay(template, Placement).Placement;
        foreach (var (end, isRear) in ((string, bool)[])[("Front", false), ("Rear", true)])
        {
            var mount = Placement.FindChild(end)!.FindChild("Mount")!;
            var axle = Find(model, "Axle_" + end).Children[0];
            axle.SetParent(mount, keepWorldPlacement: false);
            foreach (string side in (string[])["Left", "Right"])
            {
                bool isLeft = side == "Left" != isRear; // the rear axle is the front one, turned round
                var wheel = truck.Wheels[(isRear ? 2 : 0) + (isLeft ? 0 : 1)];
                wheel.modelTransform = Find(axle, side + "WheelPoint").Children[0];
                hubs.Add((Find(axle, side + "Hub"), wheel));

                string truckSide = isLeft ? "Left" : "Right";
                foreach (string height in (string[])["Top", "Bottom"])
                    struts.Add(new Strut(Find(model, end + truckSide + height + "Rod"), Find(axle, "LinkRod" + side + height), isStretched: true));
                var shock = Find(model, $"{end}_{truckSide}_Suspension").Children[0];
                var pins = Find(axle, side + "Suspension").Children[0];
                struts.Add(new Strut(shock, pins, isStretched: false));
                struts.Add(new Strut(pins, shock, isStretched: false));
            }
            struts.Add(new Strut(Find(model, end + "DriveRod"), Find(axle, "DriveTrain"), isStretched: true));
        }
    }

    protected override void OnLateFrame()
    {
        foreach (var (hub, wheel) in hubs) hub.LocalRotation = Rotations.About(Vector3.UnitY, wheel.hubAngle);
        foreach (var strut in struts) strut.Follow(Placement.Up);
    }

    private static Placement Find(Placement part, string name) =>
        part.FindBelow(name) ?? throw new KeyNotFoundException($"The truck model has no point \"{name}\".");

    /// <summary>Something long that always points at its other end.</summary>
    private sealed class Strut(Placement part, Placement end, bool isStretched)
    {
        private readonly float length = Vector3.Distance(part.Position, end.Position);

        public void Follow(Vector3 up)
        {
            Vector3 way = end.Position - part.Position;
            // A rod that stands upright keeps its turn about itself only with an up that isn't along it.
            part.Rotation = Rotations.Look(way, System.MathF.Abs(Vector3.Dot(Vectors.Normalise(way), up)) > 0.9f ? part.Parent!.Root.Right : up);
            if (isStretched) part.LocalScale = new Vector3(1f, 1f, way.Length() / length);
        }
    }
}
