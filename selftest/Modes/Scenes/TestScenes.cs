/*
 * Describes scenes in code and enters them in the scene list by name. Register must run before one
 * of them is loaded; it stores only the build actions, and a Builder runs the action once the
 * scene is being built. AddShape and Mark are helpers for placing objects, open to other tests
 * too.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework.Testing;

namespace FOZ.Tests;

/// <summary>The small scenes that only tests and test modes load.</summary>
public static class TestScenes
{
    public const string Empty = "Empty",
        Ground = "Test",
        LightingA = "LVL_TEST_LIGHTING_A",
        LightingB = "LVL_TEST_LIGHTING_B";
    private const int NoNumber = -1;

    /// <summary>Where the ground's flat lane begins.</summary>
    public static readonly Vector3 Start = new(107f, 0f, -34f);

    public static void Register()
    {
        Add(Empty, static () => { });
        Add(Ground, BuildGround);
        Add(LightingA, static () =>
        {
            Studio.Prepare().Placement.SetPose(new Vector3(0f, 2f, -7f), Rotations.Euler(12f, 0f, 0f));
            AddShape(MeshShapes.Box, new Vector3(-1f, 0.5f, 0f));
        });
        Add(LightingB, static () =>
        {
            // This scene adds just a sun and a shape. The sphere is at x = 1 and the box of the
            // other scene at x = -1, so they stand apart when both scenes are loaded together.
            Studio.AddSun(50f, -60f).Color = Color.Hex(0x7FA0FF);
            AddShape(MeshShapes.Sphere, new Vector3(1f, 0.5f, 0f));
        });
    }

    /// <summary>A grey shape without a collider.</summary>
    public static SceneObject AddShape(Mesh mesh, Vector3 position, string name = "Shape")
    {
        var shape = new SceneObject(name);
        shape.Placement.Position = position;
        shape.AddComponent<MeshHolder>().SharedMesh = mesh;
        // Each shape has a material of its own, so recolouring one leaves the others grey.
        shape.AddComponent<MeshRenderer>().SharedMaterial = new Material("Standard") { Color = Color.Grey };
        return shape;
    }

    /// <summary>Marks a line of three places ahead of a point.</summary>
    public static T Mark<T>(Vector3 start, Vector3 ahead)
        where T : TestLevel, new()
    {
        var level = new SceneObject("Test Level").AddComponent<T>();
        // The offsets are metres only if ahead has length 1. For the ground, which starts at z =
        // -34 and runs along z, the places are at z = -34, -4 and 16.
        level.first = At(0f);
        level.second = At(30f);
        level.third = At(50f);
        return level;

        Placement At(float metres) =>
            new SceneObject("Marker") { Placement = { Position = start + ahead * metres } }.Placement;
    }

    private static void BuildGround()
    {
        Surroundings.Reset();
        Studio.AddSun(28f, 120f);
        ProvingGround.Make().Placement.Position = Start;
        Mark<TestLevel>(Start + Vector3.UnitY * 0.2f, Vector3.UnitZ);
        var overlay = new SceneObject("Quick overlay").AddComponent<QUITest>();
        overlay.buttonNames = ["Test button"];
        overlay.sliderNames = ["Test slider"];
        overlay.sliderValues = [0.5f];
    }

    /// <summary>
    /// The list gets a factory, so each build has a new Builder while the action is shared.
    /// </summary>
    private static void Add(string name, Action build) => SceneList.Register(name, NoNumber, () => new Builder(build));

    private sealed class Builder(Action build) : ISceneBuilder
    {
        public IEnumerable<float> Build(Scene scene)
        {
            // As this is an iterator, nothing is built until the first value is requested. The
            // whole scene is then made in that one step.
            build();
            yield return 1f;
        }
    }
}
