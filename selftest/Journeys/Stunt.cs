using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Tests;

namespace FOZ.SelfTest;

/// <summary>
/// The first moment of a trick. The player's truck is put there as if it had arrived by driving, and the rest is left
/// to the game. So a trick that takes a good driver and some luck can be seen at will.
/// </summary>
internal sealed class Stunt
{
    // In metres and degrees; speed, flip, roll and spin are per second.
    private readonly Dictionary<string, float> values = new()
    {
        ["x"] = float.NaN,
        ["z"] = float.NaN,
        ["heading"] = float.NaN, // the truck's current place and heading, unless given
        ["height"] = 0f,
        ["speed"] = 0f,
        ["flip"] = 0f,
        ["roll"] = 0f,
        ["spin"] = 0f,
    };

    /// <param name="text">Alternating names and values, such as "height 7 flip 300".</param>
    /// <exception cref="FormatException">A name is unknown, or its value is missing or not a number.</exception>
    public static Stunt Parse(string text)
    {
        var stunt = new Stunt();
        foreach (string[] pair in text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Chunk(2))
        {
            if (pair is not [var name, var number] || !stunt.values.ContainsKey(name))
                throw new FormatException();
            stunt.values[name] = float.Parse(number, NumberStyles.Float, CultureInfo.InvariantCulture);
        }
        return stunt;
    }

    public void Begin(VehicleTruck truck)
    {
        Vector3 place = truck.Placement.Position;
        if (!float.IsNaN(values["x"]))
            place.X = values["x"];
        if (!float.IsNaN(values["z"]))
            place.Z = values["z"];
        float heading = float.IsNaN(values["heading"]) ? truck.Placement.EulerAngles.Y : values["heading"];
        truck.Move(DrivePictures.OnGround(place) + Vector3.UnitY * values["height"], Rotations.Euler(0f, heading, 0f));
        truck.SetRolling(values["speed"]);

        Vector3 turn =
            truck.Placement.Rotation.Rotate(new Vector3(-values["flip"], values["spin"], -values["roll"]))
            * Numbers.DegreesToRadians;
        Vector3 middle = CentreOf(truck.rigidbody);
        foreach (var body in truck.GetComponentsInChildren<PhysicsBody>())
        {
            body.AngularVelocity = turn;
            body.Velocity += Vector3.Cross(turn, CentreOf(body) - middle); // or the axles would hold the body back
        }

        static Vector3 CentreOf(PhysicsBody body) =>
            body.Placement.Position + body.Placement.Direction(body.CentreOfMass);
    }
}
