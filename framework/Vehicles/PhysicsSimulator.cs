using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

/// <summary>Lets a freshly placed truck settle on its springs before anybody sees it.</summary>
public static class PhysicsSimulator
{
    /// <summary>Makes the physics steps of so many seconds at once. Every body of the world moves on.</summary>
    public static void SimulatePhysics(float time)
    {
        var participants = new List<IPhysicsSimulate>();
        foreach (var root in GetAllRootObjects()) root.GetComponentsInChildren(participants);
        PhysicsWorld.AutoStep = false;
        try
        {
            for (float elapsed = 0f; time > elapsed; elapsed += Clock.StepLength)
            {
                PhysicsWorld.StepNow();
                foreach (var participant in participants) participant.SimulateFixedUpdate();
            }
        }
        finally
        {
            PhysicsWorld.AutoStep = true;
        }
    }

    public static IEnumerable<SceneObject> GetAllRootObjects() => SceneList.Loaded.SelectMany(scene => scene.Roots);
}
