/*
 * Builds a simple truck for the physics measurements. Make puts together a chassis and two axles
 * joined to it by AxleLink, and gives each axle a Wheels component. On each physics step Wheels
 * casts rays down from both ends of its axle and pushes the axle's body up and against its
 * sliding. The springs of the links carry those forces on to the chassis.
 */
using System.Numerics;
using EngineLayer;

namespace FOZ.Benchmarks;

/// <summary>A chassis on two sprung axles that stand on rays, seven for each wheel.</summary>
internal static class RayTruck
{
    public static PhysicsBody Make(Vector3 position)
    {
        // Starts inactive, so that the bodies and links are fully set up before SetActive wakes
        // the whole truck at the end.
        var truck = new SceneObject("Truck", active: false) { Layer = LayerTable.Vehicle };
        truck.Placement.Position = position;
        truck.AddComponent<BoxCollider>().Size = new Vector3(2f, 0.8f, 5f);
        var chassis = truck.AddComponent<PhysicsBody>();
        chassis.Mass = 3500f;
        chassis.MaySleep = false;
        chassis.Interpolate = true;
        // Runs for -1 and 1 only, which puts the axles at z = -1.7 and z = 1.7.
        for (int end = -1; end <= 1; end += 2)
        {
            var axle = new SceneObject("Axle") { Layer = LayerTable.Axle };
            axle.Placement.SetParent(truck.Placement, keepWorldPlacement: false);
            axle.Placement.LocalPosition = new Vector3(0f, -0.9f, end * 1.7f);
            axle.AddComponent<BoxCollider>().Size = new Vector3(2f, 0.3f, 0.3f);
            var body = axle.AddComponent<PhysicsBody>();
            body.Mass = 550f;
            body.Inertia = new Vector3(230f, 450f, 450f);
            body.MaySleep = false;
            var link = axle.AddComponent<AxleLink>();
            link.ConnectedBody = chassis;
            link.Spring = 120000f;
            link.Damper = 8000f;
            axle.AddComponent<Wheels>();
        }
        truck.SetActive(true);
        return chassis;
    }

    private sealed class Wheels : Component
    {
        private const int Rays = 7;
        private const float Radius = 0.8f,
            Stiffness = 150000f,
            Damping = 6000f,
            Grip = 4000f;

        private static readonly int groundLayers = 1 << LayerTable.T4m;
        private PhysicsBody body = null!;

        protected internal override void OnStarted() => body = GetComponent<PhysicsBody>()!;

        protected internal override void OnStep()
        {
            Stand(-1.2f);
            Stand(1.2f);
        }

        /// <summary>
        /// Acts as one wheel at the given distance along the axle, and applies no force at all if
        /// the ray straight down meets no ground within the radius.
        /// </summary>
        private void Stand(float side)
        {
            Vector3 hub = Placement.Point(new Vector3(side, 0f, 0f)),
                forward = Placement.Forward;
            if (!PhysicsWorld.Raycast(new Ray(hub, -Placement.Up), Radius, out var nearest, groundLayers))
                return;
            // Six more rays lean along the rolling direction, from -0.375 for i = 1 to 0.375 for i
            // = 6. They test only the collider that the first ray found, and the shortest hit
            // wins.
            for (int i = 1; i < Rays; i++)
            {
                var ray = new Ray(hub, forward * ((i - 3.5f) * 0.15f) - Placement.Up);
                if (nearest.Collider.Raycast(ray, Radius, out var hit) && hit.Distance < nearest.Distance)
                    nearest = hit;
            }
            Vector3 speed = body.VelocityAt(nearest.Point);
            // Speed along the ground's normal: below zero while the wheel sinks in, which makes
            // the damping add to the push.
            float up = Vector3.Dot(speed, nearest.Normal);
            // A spring for the depth less a damper: at distance 0.7 and at rest the force is 0.1 *
            // 150,000 = 15,000.
            body.AddForceAt(nearest.Normal * ((Radius - nearest.Distance) * Stiffness - up * Damping), nearest.Point);
            // What is left without the normal part is the sliding along the ground. It is braked
            // alike in all directions, forward too.
            body.AddForceAt((speed - nearest.Normal * up) * -Grip, nearest.Point);
        }
    }
}
