/*
 * Makes the driver's meshes and bone plans with the rest of the content, and at start-up registers
 * a template for each level of detail that turns them into a live figure. AddModels stores each
 * plan under the form's path plus " plan", and Build reads it back by that key, so the content has
 * to be made first. Build then looks up the bones by the names in DriverModel and hands them to
 * the figure, the driver entity and the animator.
 */
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.Content.Models;
using FOZ.Content.Trucks;
using JUXFramework;
using static FOZ.Content.Drivers.DriverModel;

namespace FOZ.Content.Drivers;

/// <summary>The figure at the wheel: its meshes, and the template that gives it joints.</summary>
public sealed class DriverContent : IContentMaker
{
    public const string Path = "Drivers/Default";

    private const float GripSeconds = 0.1f,
        OpenDegrees = -70f;

    // The templates' paths by level of detail. A truck uses the driver of its own level.
    private static readonly string[] forms = [Path, Lod.GetPrefabName(1, Path)];

    public IEnumerable<ContentTask> Tasks => [new(Path, AddModels)];

    /// <summary>
    /// GameStartUp finds this method by its attribute and makes an Action of it, so it has to stay
    /// static, without parameters or result.
    /// </summary>
    [StartUpStep]
    private static void Register()
    {
        foreach (string form in forms)
            TemplateStore.Register(form, root => Build(root, form));
    }

    private static void AddModels(Workbench bench)
    {
        // The index in forms is the level given to the kit, so the order of that array decides
        // which path gets which detail.
        foreach (var (level, form) in forms.Index())
        {
            var (plan, pieces) = PartPlan.Of(Make(new ModelKit(level)), form + " model");
            // Takes all pieces in their places before the first one is baked, so that the bones
            // can shade one another.
            var shade = new Occlusion(pieces.Select(piece => (piece.Mesh, piece.Place)));
            foreach (var piece in pieces)
            {
                shade.Bake(piece.Mesh, piece.Place);
                bench.AddMesh(piece.Path, piece.Mesh);
            }
            bench.AddData(form + " plan", plan);
        }
    }

    private static void Build(SceneObject root, string form)
    {
        SceneObject[] bones = AssetStore
            .Load<PartPlan>(form + " plan")!
            .Build(root, path => AssetStore.Load<Mesh>(path)!, TruckMaterials.Of);
        // Throws if the plan has no bone of that name.
        Placement Bone(string name) => bones.First(bone => bone.Name == name).Placement;
        Limb ArmOf(string side) =>
            new()
            {
                Upper = Bone(side + Arm),
                Lower = Bone(side + Forearm),
                End = Bone(side + Hand),
            };
        Limb LegOf(string side) =>
            new()
            {
                Upper = Bone(side + Thigh),
                Lower = Bone(side + Shin),
                End = Bone(side + Foot),
            };

        root.AddComponent<StateAnimator>().Plan = new StatePlan(
            "Driver",
            [new("leftOpen", ParameterKind.Bool), new("rightOpen", ParameterKind.Bool)],
            Grip("Left", "leftOpen"),
            Grip("Right", "rightOpen")
        );
        var figure = root.AddComponent<Figure>();
        figure.LeftArm = ArmOf("Left");
        figure.RightArm = ArmOf("Right");
        figure.LeftLeg = LegOf("Left");
        figure.RightLeg = LegOf("Right");
        figure.Head = Bone(Head);
        var driver = root.AddComponent<DriverEntity>();
        driver.RootSpineBone = Bone(Spine);
        driver.HeadBone = Bone(Eyes);
    }

    private static MotionLayer Grip(string side, string isOpen)
    {
        return new MotionLayer(Held("Closed", 0f), Held("Open", OpenDegrees))
        {
            Transitions =
            [
                new("Closed", "Open", GripSeconds, 0f, new MotionCondition(isOpen)),
                new("Open", "Closed", GripSeconds, 0f, new MotionCondition(isOpen, ConditionKind.False)),
            ],
        };

        MotionState Held(string name, float degrees)
        {
            // Four constant curves hold one quaternion: -70 degrees about z gives Z = sin(-35°) ≈
            // -0.57 and W = cos(-35°) ≈ 0.82. At 0 degrees the fingers stay as modelled, since
            // their part is added without a turn.
            var turn = Rotations.Euler(0f, 0f, degrees);
            // The path has to follow the nesting of the parts in DriverModel, as in
            // Spine/LeftArm/LeftForearm/LeftHand/LeftFingers.
            var track = new MotionTrack(
                $"{Spine}/{side}{Arm}/{side}{Forearm}/{side}{Hand}/{side}{Fingers}",
                MotionMember.LocalRotation,
                Still(turn.X),
                Still(turn.Y),
                Still(turn.Z),
                Still(turn.W)
            );
            return new MotionState(name, new MotionClip(name, 1f) { Tracks = [track] });
        }

        static KeyCurve Still(float value) => new(new CurveKey(0f, value));
    }
}
