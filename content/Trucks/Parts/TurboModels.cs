/*
 * Builds two separate shapes, a turbocharger and the piping around it, which meet only because
 * both take their places from TurboForm. Turbocharger shapes its housings around the origin, then
 * scales and moves them to TurboForm.Middle. Piping starts from the points that TurboForm derives
 * for the same size, so both need the same form, and a moved outlet must change in both places.
 * Each method models the right side and mirrors it where the engine has a pair. The kit's level of
 * detail decides how many small pieces are added.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>Turbochargers and their pipes, in the coordinates of the engine.</summary>
public static class TurboModels
{
    /// <summary>The height above the hat's foot at which the pipes enter it.</summary>
    public const float HatInlet = 0.052f;

    /// <summary>
    /// The point where the air of the right side passes, whatever the turbocharger: the intercooler's hoses end here.
    /// </summary>
    public static readonly Vector3 Junction = new(0.22f, 0.42f, 0.44f);

    /// <summary>
    /// Works at size 1 with the shaft along z: the air side lies towards positive z, the exhaust
    /// side towards negative z. Only the scroll and the air housing take the form's finish.
    /// </summary>
    public static Part Turbocharger(ModelKit kit, TurboForm form)
    {
        Finish finish = form.Finish;
        // The scroll widens along its turn and ends in the outlet.
        int steps = kit.Count(16, 6);
        // The last point is the offset that TurboForm.AirOutlet uses, so the two must change
        // together.
        var scroll = new Route([
            .. Enumerable
                .Range(0, steps + 1)
                .Select(i =>
                {
                    // Runs from 0.33 to 1.25 turns, so the last point lies straight above the
                    // shaft, at (0, 0.085), heading towards negative x. The two points that follow
                    // continue that line without a kink.
                    var (sin, cos) = MathF.SinCos(MathF.Tau * (0.33f + 0.92f * i / steps));
                    return new Vector3(cos, sin, 0f) * (0.06f + 0.025f * i / steps);
                }),
            new(-0.06f, 0.085f, 0f),
            new(-0.11f, 0.085f, 0f),
        ]);
        // The circle grows from 45% to its full size along the route, from 0.018 to 0.04 at the
        // outlet.
        var one = kit.Swept(
            Outline.Circle(0.04f, kit.Count(10, 4)),
            scroll,
            finish,
            t => 0.45f + 0.55f * t,
            Vector3.UnitZ
        );
        // The outline gives distance from the shaft, then z. The paint is meant for the flat floor
        // of the inlet at z 0.05; the limit of 0.06 keeps it off the rim at 0.11, which faces the
        // same way.
        one.Join(
            kit.Turned(
                    Outline.Line(
                        (0f, -0.03f),
                        (0.06f, -0.03f),
                        (0.064f, 0.04f),
                        (0.052f, 0.07f),
                        (0.062f, 0.11f),
                        (0.052f, 0.11f),
                        (0.042f, 0.05f),
                        (0f, 0.05f)
                    ),
                    finish
                )
                .Paint(Metals.Primer, (middle, normal) => normal.Z > 0.99f && middle.Z < 0.06f)
        );
        one.Join(
            kit.Turned(
                Outline.Line(
                    (0f, -0.16f),
                    (0.05f, -0.16f),
                    (0.078f, -0.135f),
                    (0.078f, -0.09f),
                    (0.036f, -0.065f),
                    (0.036f, -0.02f),
                    (0f, -0.02f)
                ),
                Metals.Rusty
            )
        );
        if (kit.HasTrinkets)
        {
            one.Join(
                ModelKit.Ring(
                    kit.Box(0.036f, 0.003f, 0.024f, Metals.Chrome, 0f).Turn(35f, 0f, 0f).Move(0.022f, 0f, 0.065f),
                    9
                ),
                kit.Turned(Outline.Line((0f, 0.05f), (0.012f, 0.05f), (0.01f, 0.078f), (0f, 0.084f)), Metals.Copper, 8)
            );
            // A clamp joins the two housings; bolts hold the one for air, oil comes in from above, and a can opens the
            // gate for too much gas.
            one.Join(
                kit.Turned(
                    Outline.Of((0.066f, -0.04f), (0.084f, -0.04f), (0.084f, -0.026f), (0.066f, -0.026f)),
                    Metals.Steel,
                    20
                ),
                kit.Box(0.03f, 0.02f, 0.024f, Metals.Chrome, 0.003f).Move(0.086f, 0f, -0.033f),
                ModelKit.Ring(kit.Bolt(0.006f, Metals.Chrome).Move(0.057f, 0f, 0.068f), 6),
                kit.Hose(
                    0.008f,
                    true,
                    new(0f, 0.036f, -0.045f),
                    new(0f, 0.09f, -0.05f),
                    new(-0.03f, 0.12f, -0.12f),
                    new(-0.1f, 0.08f, -0.2f)
                ),
                kit.Turned(
                        Outline.Line(
                            (0f, 0f),
                            (0.028f, 0f),
                            (0.03f, 0.006f),
                            (0.03f, 0.03f),
                            (0.02f, 0.045f),
                            (0f, 0.045f)
                        ),
                        Metals.Red,
                        14
                    )
                    .Move(0.105f, -0.045f, -0.03f),
                kit.Rod(new(0.105f, -0.045f, -0.03f), new(0.09f, -0.045f, -0.12f), 0.004f, Metals.Chrome)
            );
        }
        // Scaling comes first, while the origin is still the turbocharger's own middle; after the
        // move it would shift the middle too. TurboForm's points follow the same order: at size
        // 1.2 the air outlet lies 0.132 inwards and 0.102 above the middle.
        one.Scale(form.Size, form.Size, form.Size).Move(TurboForm.Middle);
        return new Part("Turbocharger", shape: form.IsTwin ? one.BothSides() : one);
    }

    /// <summary>
    /// Pipes that lead gas from the cylinders to the turbines, and air from there to the hat. They fit the heads of
    /// both mounts.
    /// </summary>
    public static Part Piping(ModelKit kit, EngineForm engine, TurboForm turbo)
    {
        float hat = EngineForm.IntakeTop + EngineForm.CarburetorHeight + HatInlet;
        // The z of log is only a placeholder, replaced wherever a pipe uses it; x and y set the
        // line of the collecting pipe.
        Vector3 log = new(0.385f, 0.09f, 0f),
            logEnd = log with { Z = EngineForm.Front - 0.06f },
            air = turbo.AirOutlet;
        // Holds what both sides have whatever the number of turbochargers, as it is mirrored in
        // any case.
        var half = Pipe(
            0.036f,
            Metals.Chrome,
            Junction,
            Junction with
            {
                Y = hat,
            },
            new(0.24f, hat, engine.Middle),
            new(0.12f, hat, engine.Middle)
        );
        half.Join(Pipe(0.036f, Metals.HotSteel, log with { Z = engine.ZOf(engine.PerBank - 1) - 0.04f }, logEnd));
        // The coarsest level leaves out the pipes from the single cylinders. Each one meets the
        // collecting pipe 0.02 ahead of its port, towards the turbine.
        for (int cylinder = 0; kit.Level < 2 && cylinder < engine.PerBank; cylinder++)
            half.Join(
                Pipe(0.025f, Metals.HotSteel, engine.PortOf(cylinder), log with { Z = engine.ZOf(cylinder) + 0.02f })
            );
        // Covers the spot where separate tubes end. The air pipe of radius 0.042 times the size
        // stays inside the ball up to a size of about 1.23.
        half.Join(kit.Ball(0.052f, Metals.BlueFitting).Move(Junction));
        if (kit.HasTrinkets) // clamps where the air pipes meet rubber
            foreach (
                var (at, way) in ((Vector3, Vector3)[])
                    [
                        (Junction with { Y = Junction.Y + 0.055f }, Vector3.UnitY),
                        (new(0.15f, hat, engine.Middle), Vector3.UnitX),
                        (new(0.19f, hat, engine.Middle), Vector3.UnitX),
                    ]
            )
                half.Join(
                    kit.Turned(
                            Outline.Of((0.034f, -0.006f), (0.0395f, -0.006f), (0.0395f, 0.006f), (0.034f, 0.006f)),
                            Metals.Steel,
                            14
                        )
                        .Place(at, way, Vectors.AnyPerpendicular(way))
                );

        // Passes below the inlet first, so that the gas enters from underneath; at size 1 it rises
        // from 0.11 to 0.23.
        var feed = Pipe(0.036f, Metals.HotSteel, logEnd, turbo.GasInlet with { Y = 0.11f }, turbo.GasInlet);
        // Starts 0.01 inside the scroll's end and is slightly wider than it, so no gap shows. The
        // far end stays at the junction for every size.
        feed.Join(Pipe(0.042f * turbo.Size, Metals.BlueFitting, air + new Vector3(0.01f, 0f, 0f), Junction));
        var shape = half.BothSides().Join(turbo.IsTwin ? feed.BothSides() : feed);
        // Joined after the mirroring, since these two pipes already span both sides. The upper one
        // links the two junctions; the lower one carries the left bank's gas beneath the engine to
        // the right collecting pipe, where the only feed begins.
        if (!turbo.IsTwin) // one turbocharger serves both banks
            shape.Join(
                Pipe(0.034f, Metals.Chrome, Junction, new(0f, 0.42f, 0.5f), Junction with { X = -Junction.X }),
                Pipe(
                    0.03f,
                    Metals.HotSteel,
                    logEnd,
                    new(0.3f, -0.17f, 0.36f),
                    new(-0.3f, -0.17f, 0.36f),
                    logEnd with
                    {
                        X = -log.X,
                    }
                )
            );
        return new Part("TurboPiping", shape: shape);

        Shape Pipe(float radius, Finish finish, params ReadOnlySpan<Vector3> corners) =>
            kit.Tube(Route.Bent(0.07f, kit.Count(4), corners), radius, finish);
    }
}
