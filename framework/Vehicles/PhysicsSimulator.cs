using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Lets a freshly placed truck settle on its springs before anybody sees it.</summary>
public static class PhysicsSimulator
{
    /// <summary>Runs the physics steps of the given number of seconds at once, for every body in the world.</summary>
    public static void SimulatePhysics(float time)
    {
        var participants = new List<IPhysicsSimulate>();
        foreach (var root in GetAllRootObjects())
            root.GetComponentsInChildren(participants);
        Step(time, participants);
    }

    /// <summary>
    /// Runs physics steps for one vehicle alone: all other moving bodies wait where they are, and move on afterwards.
    /// </summary>
    public static void SimulatePhysics(float time, SceneObject vehicle)
    {
        var waiting = SceneObject
            .FindAll<PhysicsBody>()
            .Where(body => !body.IsKinematic && !body.IsAsleep && !body.Placement.IsBelow(vehicle.Placement))
            .Select(body => (Body: body, body.Velocity, body.AngularVelocity))
            .ToArray();
        foreach (var (body, _, _) in waiting)
        {
            body.Velocity = body.AngularVelocity = Vector3.Zero;
            body.IsKinematic = true;
        }
        try
        {
            Step(time, vehicle.GetComponentsInChildren<IPhysicsSimulate>());
        }
        finally
        {
            foreach (var (body, velocity, angularVelocity) in waiting.Where(held => held.Body.Exists()))
            {
                body.IsKinematic = false;
                (body.Velocity, body.AngularVelocity) = (velocity, angularVelocity);
            }
        }
    }

    public static IEnumerable<SceneObject> GetAllRootObjects() => SceneList.Loaded.SelectMany(scene => scene.Roots);

    private static void Step(float time, IReadOnlyList<IPhysicsSimulate> participants)
    {
        PhysicsWorld.AutoStep = false;
        try
        {
            for (float elapsed = 0f; time > elapsed; elapsed += Clock.StepLength)
            {
                PhysicsWorld.StepNow();
                foreach (var participant in participants)
                    participant.SimulateFixedUpdate();
            }
        }
        finally
        {
            PhysicsWorld.AutoStep = true;
        }
    }
}
