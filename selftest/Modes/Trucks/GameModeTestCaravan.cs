/*
 * Adds caravans to the test ground as obstacles and remembers them so that they can be destroyed
 * together. The base class spawns the truck and finds the level whose markers give the places.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Tests;

/// <summary>
/// Space or the left Alt key puts two caravans in the truck's way; the left Control key clears them all away.
/// </summary>
public sealed class GameModeTestCaravan : GameModeTestTruck
{
    private readonly List<SceneObject> caravans = [];
    private Template resource = null!;

    public override void Open()
    {
        EngineLog.Log($"{DateTime.UtcNow}");
        // Looked up before base.Open, so that a missing template stops the mode before a truck is
        // spawned.
        resource = TemplateStore.Find("Props/Caravan 1")
            ?? throw new InvalidOperationException("There is no template for a caravan.");
        base.Open();
    }

    public override void Update()
    {
        if (Devices.WentUp(EngineLayer.Key.Space) || Devices.WentUp(EngineLayer.Key.LeftAlt))
        {
            // base.Open sets level; the scene must contain a TestLevel for this.
            AddCaravan(level!.second);
            AddCaravan(level.third);
        }
        if (Devices.WentDown(EngineLayer.Key.LeftControl))
            caravans.ForEach(EngineObject.Destroy);
    }

    private void AddCaravan(Placement marker)
    {
        // The template needs a Destructable at its root.
        var caravan = resource.Make().GetComponent<Destructable>()!;
        caravan.SetAudio(Global.Audio);
        caravan.Place(marker.Position, Quaternion.Identity);
        caravans.Add(caravan.SceneObject);
    }
}
