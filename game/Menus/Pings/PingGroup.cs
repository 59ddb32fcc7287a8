using System;
using EngineLayer;

namespace FOZ;

/// <summary>Pings that go together.</summary>
public class PingGroup(params SceneObject[] markers)
{
    private SceneObject[] pings = markers;

    public static implicit operator PingGroup(SceneObject marker) => new(marker);

    public static implicit operator PingGroup(SceneObject[] markers) => new(markers);

    public void Add(params SceneObject[] markers) => pings = [.. pings, .. markers];

    /// <summary>Destroys the pings, of which some may have gone with their screen already.</summary>
    public void Destroy()
    {
        foreach (SceneObject ping in Array.FindAll(pings, ping => ping.Exists()))
            EngineObject.Destroy(ping);
    }
}
