using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Sounds;
using JUXFramework;

namespace FOZ.Content.Levels;

/// <summary>
/// Gives the pieces of one level their behaviour while it is built: mud yields, water ripples, spectators cheer.
/// </summary>
internal sealed class LevelLife(Venue venue, LevelAssets assets)
{
    private readonly GrassManager grass = Meadow();
    private readonly MudGroup mud = new SceneObject("Mud").AddComponent<MudGroup>();
    private readonly StatePlan moods = Moods();
    private readonly SeededRandom random = new(1);
    private TreeManager? trees; // only where there are any

    public void Give(SceneObject thing, LevelPlan.Piece piece)
    {
        switch (piece.Kind)
        {
            case PieceKind.Grass:
                thing.Placement.SetParent(grass.Placement);
                break;
            case PieceKind.Trees:
                thing.Placement.SetParent(TreeGroup(piece.Group));
                break;
            case PieceKind.Spectator:
                MakeSpectator(thing);
                break;
            case PieceKind.Mud:
                MakeMud(thing);
                break;
            case PieceKind.Screen:
                thing.AddComponent<BigScreen>().Still = LevelBuilder.Load<Texture>(venue.Image);
                break;
            case PieceKind.Lightning:
                thing.AddComponent<Lightning>().Every = random.Next(9f, 21f);
                break;
        }
    }

    public void AddPond(LevelPlan.Pond pond)
    {
        var thing = new SceneObject("Pond") { Layer = LayerTable.Water, Tag = "Water" };
        thing.Placement.Position = pond.Position;
        LevelBuilder.Show(
            thing,
            assets.MeshAt(pond.Mesh),
            LevelMaterials.Of(LevelMaterials.Water),
            castsShadows: false
        );
        var box = thing.AddComponent<BoxCollider>();
        box.IsTrigger = true;
        box.Size = pond.Size;

        var water = thing.AddComponent<Water>();
        water.inactiveMesh = assets.MeshAt(pond.Mesh);
        water.maxDepth = pond.Size.Y;
        water.minDepth = 0f;
        Mesh near = thing.GetComponent<MeshHolder>()!.Mesh!;
        near.Colors = Array.ConvertAll(near.Colors, color => color with { r = 255 }); // the water measures its depth, and only ever lowers red
        water.splash = LevelEffects.Splash(thing, venue.Soil);
        water.spray = LevelEffects.Spray(thing, venue.Soil);
        if (venue.Soil.HasReeds)
            LevelEffects.Midges(thing, pond.Size);
        water.audioLowSpeed = LevelBuilder.Load<SoundClip>(GameSound.Folder + "water_loop");
        water.audioHighSpeed = LevelBuilder.Load<SoundClip>(GameSound.Folder + "water_rush_loop");
    }

    /// <summary>Adds the motes in the air. The same few hundred follow the camera everywhere.</summary>
    public void AddMotes(Motes motes)
    {
        Vector3[] places =
        [
            .. Enumerable
                .Range(0, motes.Count)
                .Select(_ => new Vector3(random.NextFloat(), random.NextFloat(), random.NextFloat())),
        ];
        Vector2[] corners = [new(-1f, -1f), new(-1f, 1f), new(1f, 1f), new(1f, -1f)];
        var mesh = assets.Own(
            "Motes",
            new Mesh("Motes")
            {
                Positions = [.. places.SelectMany(place => Enumerable.Repeat(place, 4))],
                Uvs =
                [
                    .. places
                        .Select(_ => random.Next(0.5f, 1f))
                        .SelectMany(size => corners.Select(corner => corner * size)),
                ],
                Colors =
                [
                    .. places.SelectMany(
                        (place, i) =>
                            Enumerable.Repeat(
                                (Color32)motes.Colors[i % motes.Colors.Length].WithAlpha(place.X * 7f % 1f),
                                4
                            )
                    ),
                ],
                Triangles =
                [
                    .. places.SelectMany((_, i) => ((int[])[0, 1, 2, 0, 2, 3]).Select(corner => i * 4 + corner)),
                ],
            }
        );
        mesh.Bounds = new Bounds(Vector3.Zero, new Vector3(1000f)); // they are wherever the camera is
        Material material = LevelMaterials.Of(LevelMaterials.Motes);
        material.Values.SetVector("_Drift", new Vector4(motes.Drift, motes.Size));
        LevelBuilder.Show(new SceneObject("Motes"), mesh, material, castsShadows: false);
    }

    // Grass is sown three times. The patches of the first sowing are 16 m apart, those of the second 11.3 m from them,
    // and those of the third 8 m. Low density differs from medium by how far grass is seen.
    private static GrassManager Meadow()
    {
        var grass = new SceneObject("Grass").AddComponent<GrassManager>();
        grass.low = grass.medium = 12f;
        grass.high = 10f;
        return grass;
    }

    private Placement TreeGroup(int group)
    {
        if (trees == null)
            trees = new SceneObject("Trees").AddComponent<TreeManager>();
        while (trees.trees.Length <= group)
        {
            trees.trees = [.. trees.trees, new SceneObject($"Group {trees.trees.Length}")];
            trees.trees[^1].Placement.SetParent(trees.Placement);
        }
        return trees.trees[group].Placement;
    }

    private void MakeMud(SceneObject thing)
    {
        thing.SetLayerInTree(LayerTable.T4m); // projected shadows also fall on the coarser form
        thing.Tag = "Mud";
        thing.Placement.SetParent(mud.Placement);
        var holder = thing.GetComponent<MeshHolder>()!;
        Mesh solid = thing.AddComponent<MeshCollider>().Mesh = holder.SharedMesh!;
        var patch = thing.AddComponent<Mud>();
        patch.grip = 0.75f;
        patch.drag = 1.5f;
        patch.crumbles = 1f;
        patch.colorMapDefault = (venue.Soil.Mud * 0.7f).WithAlpha(1f);
        patch.colliderSink = 0.45f; // a truck often can't get out of a whole metre
        // A rut is as wide as the tyre, with the displaced mud heaped up along both edges. A wall too steep for the
        // patch's grid would look jagged, and so would a heap that reaches beyond what a press moves.
        const float Rut = -0.8f,
            Ridge = 0.2f;
        patch.verticalDisplacementCurve = new AnimationCurveObject(
            new KeyCurve(new(0f, Rut), new(0.25f, Rut), new(1.05f, Ridge), new(1.45f, 0f), new(1.9f, 0f))
        );
        patch.horizontalDisplacementCurve = new AnimationCurveObject(KeyCurve.Straight((0f, 0f)));

        // The green channel tells the shader how deep a rut is. It starts at the value that the patch gives to
        // untouched mud.
        float level = Numbers.InverseLerp(Rut * patch.depth, Ridge * patch.height, 0f);
        patch.Fine = new FineMud(solid);
        Mesh mesh = holder.Mesh = patch.Fine.Mesh;
        mesh.Colors = Array.ConvertAll(mesh.Colors, color => color with { g = (byte)(level * 255f) });
        thing.GetComponent<MeshRenderer>()!.Material!.Values.SetFloat("_MudLevel", level);

        // How hard a pit is to cross should not show in how wet it looks: water stands in the hollows of all of them.
        const float Puddles = 0.84f * 255f;
        float usual = solid.Colors.Select(color => color.r).Order().ElementAt(solid.VertexCount * 3 / 5);
        foreach (var form in thing.GetComponentsInChildren<MeshRenderer>())
            form.Material!.Values.SetFloat("_MudGain", Puddles / usual);
    }

    private void MakeSpectator(SceneObject figure)
    {
        var spectator = new SceneObject("Spectator") { Tag = "Crowd" };
        spectator.Placement.SetPose(figure.Placement.Position, figure.Placement.Rotation);
        figure.Name = "Figure";
        figure.Placement.SetParent(spectator.Placement);
        var animator = spectator.AddComponent<StateAnimator>();
        animator.Plan = moods;
        animator.RestsUnseen = true;
        spectator.AddComponent<CrowdControl>();
        spectator.AddComponent<AnimOffset>().animSpeed = random.Next(0.8f, 1.25f);
    }

    // Spectators shift from foot to foot, crane their necks, and jump.
    private static StatePlan Moods()
    {
        (int Mood, MotionState State)[] moods =
        [
            (CrowdControl.Idle, State("Idle", 4f, sway: 2f, lean: 0f, hop: 0f)),
            (CrowdControl.Watching, State("Watching", 1.6f, sway: 3f, lean: 5f, hop: 0.04f)),
            (CrowdControl.Cheering, State("Cheering", 0.9f, sway: 7f, lean: -4f, hop: 0.35f)),
        ];
        var layer = new MotionLayer([.. moods.Select(mood => mood.State)])
        {
            Transitions =
            [
                .. from before in moods
                from after in moods
                where before.Mood != after.Mood
                select new MotionTransition(
                    before.State.Name,
                    after.State.Name,
                    0.2f,
                    0f,
                    new MotionCondition(CrowdControl.AnimState, ConditionKind.Equal, after.Mood)
                ),
            ],
        };
        return new StatePlan(
            "Spectator",
            [new(CrowdControl.AnimState, ParameterKind.Int), new(AnimOffset.PlaySpeed, ParameterKind.Float, 1f)],
            layer
        );

        static MotionState State(string name, float seconds, float sway, float lean, float hop)
        {
            KeyCurve Loop(params float[] values) =>
                new([.. values.Select((value, i) => new CurveKey(seconds * i / (values.Length - 1), value))]);
            MotionTrack[] tracks =
            [
                new("Figure", MotionMember.LocalPosition, null, Loop(0f, hop, 0f, hop, 0f)),
                new("Figure", MotionMember.LocalRotation, Loop(lean, lean), null, Loop(-sway, sway, -sway)),
            ];
            return new MotionState(
                name,
                new MotionClip(name, seconds) { Loop = true, Tracks = tracks },
                SpeedParameter: AnimOffset.PlaySpeed
            );
        }
    }
}
