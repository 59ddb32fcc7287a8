using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using static FOZ.Content.Trucks.EngineForm;

namespace FOZ.Content.Trucks;

/// <summary>The tower that an engine breathes through: intake or supercharger, carburettor, scoop. Grades count from 0.</summary>
public static class IntakeModels
{
    private const float CarburetorStep = 0.2f;

    /// <summary>A box with a runner to every cylinder.</summary>
    public static Part Intake(ModelKit kit, EngineForm form, bool isDouble)
    {
        float length = isDouble ? CarburetorStep + 0.2f : 0.2f;
        var shape = kit.Box(0.17f, 0.06f, length, Metals.Aluminium, 0.018f).Move(0f, IntakeTop - 0.03f, form.Middle);
        for (int cylinder = 0; kit.Level < 2 && cylinder < form.PerBank; cylinder++)
        {
            Vector3 head = OntoBank.Rotate(new(0.02f - form.HeadWidth / 2f, 0.335f, form.ZOf(cylinder)));
            float z = form.Middle + (head.Z - form.Middle) * (length - 0.04f) / form.Length;
            shape.Join(kit.Tube(Route.Smooth(kit.Count(4), new(0.04f, IntakeTop - 0.035f, z), new(0.12f, 0.365f, (z + head.Z) / 2f), head),
                0.026f, Metals.Aluminium).BothSides());
        }
        shape.Join(kit.Box(0.13f, 0.05f, length - 0.04f, Metals.Iron).Move(0f, ManifoldTop + 0.015f, form.Middle));
        var intake = new Part("Intake", shape: shape);
        intake.Add("CarburetorMount", new(0f, IntakeTop, form.Middle));
        return intake;
    }

    /// <summary>Two rotors in a ribbed case, driven from the crankshaft.</summary>
    /// <param name="grade">From 1; the open intake has the 0.</param>
    public static Part Supercharger(ModelKit kit, EngineForm form, int grade)
    {
        bool isLarge = grade > 1;
        float half = 0.137f + 0.012f * grade, height = 0.19f + 0.02f * grade, length = form.Length - 0.11f, back = form.Middle - length / 2f;
        Outline Section(float more) =>
            Outline.Of((0.04f - half - more, 0.02f - more), (half - 0.04f + more, 0.02f - more), (half + more, height * 0.45f),
            (half * 0.7f + more, height - 0.012f + more), (-half * 0.7f - more, height - 0.012f + more), (-half - more, height * 0.45f))
            .Rounded(0.07f, kit.Count(3)).Move(0f, ManifoldTop);
        var shape = kit.Extruded(Section(0f), length, isLarge ? Metals.OfStage(grade) : Metals.Aluminium).Move(0f, 0f, back);
        for (float z = 0.045f; kit.HasTrinkets && z < length - 0.04f; z += 0.05f)
            shape.Join(kit.Extruded(Section(0.009f), 0.012f, isLarge ? Metals.Chrome : Metals.Aluminium).Move(0f, 0f, back + z));
        foreach (float z in kit.Level == 2 ? [] : (float[])[back - 0.02f, back + length - 0.01f])
            shape.Join(kit.Extruded(Section(0.012f), 0.03f, Metals.Chrome, 0.008f).Move(0f, 0f, z));
        shape.Join(kit.Box(0.26f, 0.03f, length - 0.02f, Metals.Black).Move(0f, ManifoldTop + 0.012f, form.Middle));

        float wheel = isLarge ? 0.075f : 0.06f, width = isLarge ? 0.066f : 0.05f;
        Vector3 pulley = new(0f, ManifoldTop + height * 0.55f, Front + 0.08f);
        shape.Join(kit.Drum(0.045f, 0.14f, Metals.Chrome).Move(pulley with { Z = back + length }));
        shape.Join(kit.Turned(Outline.Line((0f, -0.04f), (wheel + 0.014f, -0.04f), (wheel, -0.034f), (wheel, 0.034f), (wheel + 0.014f, 0.04f),
            (wheel - 0.012f, 0.044f), (wheel - 0.02f, 0.025f), (0.02f, 0.025f), (0.016f, 0.05f), (0f, 0.05f)), isLarge ? Metals.Copper : Metals.Chrome)
            .Move(pulley));
        var supercharger = new Part("Supercharger", shape: shape);
        supercharger.Add("Belt", shape: Belt(kit, pulley with { Y = 0f }, 0.09f, pulley, wheel + 0.005f, width));
        supercharger.Add("CarburetorMount", new(0f, ManifoldTop + height - 0.012f, form.Middle));
        return supercharger;
    }

    /// <summary>A flat belt round two wheels that turn about z.</summary>
    public static Shape Belt(ModelKit kit, Vector3 first, float firstRadius, Vector3 second, float secondRadius, float width)
    {
        int steps = kit.Count(8, 3);
        Vector3 side = Vector3.Cross(Vectors.Normalise(second - first), Vector3.UnitZ);
        var points = new List<Vector3>();
        for (int i = 0; i <= steps; i++) points.Add(first - Arm(i) * firstRadius);
        for (int i = 0; i <= steps; i++) points.Add(second + Arm(i) * secondRadius);
        return kit.Swept(Outline.Box(0.01f, width), new Route(points, isClosed: true), Metals.Belt, up: Vector3.UnitZ);

        Vector3 Arm(int step) => Rotations.About(Vector3.UnitZ, 180f * step / steps).Rotate(side);
    }

    /// <summary>Measured from its own foot.</summary>
    public static Part Carburetor(ModelKit kit, bool isDouble, int grade)
    {
        bool isForRacing = grade > 2;
        var (body, bowls) = (grade == 0 ? Metals.Steel : isForRacing ? Metals.Chrome : Metals.Aluminium, Metals.OfStage(grade));
        var one = kit.Box(0.13f, 0.056f, 0.13f, body, 0.01f).Move(0f, 0.04f, 0f);
        if (kit.Level < 2)
        {
            one.Join(kit.Box(0.045f, 0.046f, 0.1f, bowls, 0.01f).Move(0.085f, 0.042f, 0f).BothSides());
            one.Join(kit.Turned(Outline.Line((0f, 0.06f), (0.062f, 0.06f), (0.066f, CarburetorHeight), (0.056f, CarburetorHeight), (0.05f, 0.072f),
                (0f, 0.072f)), body).Upright());
        }
        float reach = isDouble ? CarburetorStep / 2f : 0f;
        var shape = kit.Box(0.17f, 0.014f, 0.17f + 2f * reach, Metals.Black).Move(0f, 0.007f, 0f).Join(one.Clone().Move(0f, 0f, reach));
        if (isDouble) shape.Join(one.Move(0f, 0f, -reach));
        if (kit.HasTrinkets)
            shape.Join(kit.Tube(Route.Bent(0.025f, 3, new(0.1f, 0.04f, reach), new(0.15f, 0.04f, reach), new(0.15f, 0.04f, -reach - 0.12f),
                new(0.15f, -0.04f, -reach - 0.14f)), 0.008f, isForRacing ? Metals.Red : Metals.Rubber));
        var carburetor = new Part("Carburetor", shape: shape);
        carburetor.Add("BlowerMount", new(0f, CarburetorHeight, 0f));
        carburetor.Add("TurboIntakeMount", new(0f, CarburetorHeight, 0f));
        return carburetor;
    }

    /// <param name="grade">A flat one that fits under the hood, two thin barrels, a tall one with three flaps, two fat barrels, or the widest of all.</param>
    public static Part Scoop(ModelKit kit, int grade)
    {
        const float mouth = 0.29f;
        var (radius, height, spread) = grade switch
        {
            0 => (0.052f, 0.05f, 0.1f),
            1 => (0.066f, 0.2f, 0.072f),
            2 => (0.088f, 0.17f, 0.15f),
            3 => (0.105f, 0.17f, 0.112f),
            _ => (0.11f, 0.18f, 0.2f),
        };
        bool isTwin = grade % 2 == 1;
        Finish finish = grade switch { 0 => Metals.Black, 1 => Metals.Aluminium, 4 => Metals.Copper, _ => Metals.Chrome };
        var shape = isTwin
            ? Barrel(kit, radius, mouth, 0f, finish).Move(spread, height, 0f).BothSides()
            : Barrel(kit, radius, mouth, spread, finish).Move(0f, height, 0f);
        shape.Join(kit.Profile(Outline.Of((-0.17f, 0f), (0.17f, 0f), (0.13f, height * 0.5f), (0.2f, height), (-0.19f, height)), 0.17f,
            isTwin ? Metals.OfStage(grade) : finish, 0.02f));
        var scoop = new Part("Scoop", shape: shape);

        // The flaps turn about the z axis of their shaft, which lies across the truck.
        float[] places = isTwin ? [-spread, spread] : [-spread, 0f, spread];
        float flap = isTwin ? radius - 0.014f : MathF.Min(radius - 0.012f, spread * 0.49f), end = spread + radius + 0.008f;
        var flaps = kit.Rod(new(0f, 0f, -end), new(0f, 0f, end), 0.006f, Metals.Steel);
        foreach (float place in places) flaps.Join(kit.Drum(flap, 0.005f, Metals.Red, 0f).Turn(0f, 90f, 14f).Move(0f, 0f, place));
        scoop.Add("Shaft", new(0f, height, mouth - 0.018f), Rotations.Euler(0f, 90f, 0f)).Add("ButterflyValve", shape: flaps);
        scoop.Add("Rod", shape: kit.HasTrinkets ? kit.Rod(new(end, height, mouth - 0.018f), new(0.1f, 0.01f, 0.05f), 0.005f, Metals.Copper) : null);
        return scoop;
    }

    /// <summary>A tube that is closed and round at the back and dark in its mouth.</summary>
    /// <param name="spread">Its two halves are pulled apart by so much each, most of all at the mouth.</param>
    private static Shape Barrel(ModelKit kit, float radius, float mouth, float spread, Finish finish)
    {
        float inner = radius - 0.008f, floor = mouth - 0.085f;
        var barrel = kit.Turned(Outline.Line((0f, -0.25f), (radius * 0.4f, -0.24f), (radius * 0.68f, -0.19f), (radius * 0.86f, -0.08f),
            (radius * 0.97f, 0.08f), (radius, mouth - 0.04f), (radius + 0.007f, mouth - 0.012f), (radius + 0.002f, mouth), (inner, mouth - 0.004f),
            (inner, floor), (0f, floor)), finish, kit.Level switch { 0 => 22, 1 => 10, _ => 6 });
        barrel.Paint(Metals.Primer, (middle, _) => middle.Z > floor - 0.001f && middle.Z < mouth - 0.02f && middle.AsVector2().Length() < inner);
        // With these numbers of sides, only the two tips lie on the plane that parts the halves.
        return barrel.Warp(point => point.AsVector2() == default ? point
            : point with { X = point.X + Numbers.Sign(point.X) * spread * Numbers.Lerp(0.35f, 1f, Numbers.InverseLerp(-0.25f, 0.1f, point.Z)) });
    }

    /// <summary>A lid for the carburettors, with a stub on either side for the pipes of a turbocharger.</summary>
    public static Part TurboHat(ModelKit kit, bool isDouble)
    {
        float reach = isDouble ? CarburetorStep / 2f : 0.002f;
        var shape = kit.Turned(Outline.Line((0f, 0f), (0.085f, 0f), (0.09f, 0.05f), (0.075f, 0.09f), (0.04f, 0.105f), (0f, 0.108f)), Metals.Chrome,
            kit.Level switch { 0 => 18, 1 => 10, _ => 6 })
                .Warp(point => point.X == 0f ? point : point with { X = point.X + Numbers.Sign(point.X) * reach })
            .Upright().Turn(0f, 90f, 0f);
        shape.Join(kit.Drum(0.046f, 0.08f, Metals.BlueFitting).Turn(0f, 90f, 0f).Move(0.06f, TurboModels.HatInlet, 0f).BothSides());
        return new Part("TurboHat", shape: shape);
    }
}
