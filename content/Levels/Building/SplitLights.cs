/*
 * Works at two separate times. AddMeshes, offered as a content task, builds the meshes of a post
 * and its lamps and stores them under fixed names; Along loads them by the same names while a
 * level is built, and sets up a left and a right post for each split. A post is one loose physics
 * body whose drawn parts are its children, and it starts out yellow.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>The posts beside the splits of a race: makes their meshes, and sets them up along a lane.</summary>
public sealed class SplitLights : IContentMaker
{
    private const string Post = "Props/Split post",
        Yellow = Post + " yellow",
        Green = Post + " green";

    public IEnumerable<ContentTask> Tasks => [new("Split lights", AddMeshes)];

    /// <summary>
    /// Posts are taken two by two in list order, so four posts make two splits. The list must have
    /// an even length, since each pair reads its second post.
    /// </summary>
    internal static DragSplitsPair[] Along(LevelPlan.Line line) =>
        [
            .. line
                .Posts.Chunk(2)
                .Select(posts => new DragSplitsPair { left = MakePost(posts[0]), right = MakePost(posts[1]) }),
        ];

    private static void AddMeshes(Workbench bench)
    {
        // The shaft reaches from -0.3, below the ground, to 1.9, inside the head, which spans 1.8
        // to 3.7. MakeLoose repeats the widths and the head's heights for its boxes, so change
        // them together.
        var post = new Prop()
            .Add(new Coat(LevelMaterials.Paint, Color.Hex(0xD8D4C8)), Block(0f, -0.3f, 0f, 0.14f, 2.2f, 0.14f))
            .Add(
                new Coat(LevelMaterials.Paint, Color.Hex(0x202226), 1f),
                Block(0f, 1.8f, 0f, 0.62f, 1.9f, 0.3f),
                Block(0f, 3.7f, 0.12f, 0.68f, 0.05f, 0.55f)
            );
        bench.AddMesh(Post, post.Joined);
        bench.AddMesh(Yellow, Lamps(0xFFA81E));
        bench.AddMesh(Green, Lamps(0x30F04A));

        // The three balls sit at heights 2.15, 2.73 and 3.31, within the head. Yellow and green
        // lamps take up the same places.
        static Mesh Lamps(uint color) =>
            new Prop()
                .Add(
                    Coat.Lamp(color),
                    Enumerable.Range(0, 3).Select(i => Ball(0.23f, 8).Move(0f, 2.15f + i * 0.58f, 0.1f))
                )
                .Joined;
    }

    private static DragSplitsEntity MakePost(LevelPlan.View place)
    {
        var thing = new SceneObject("Split post");
        // Height is dropped from the direction, so the post stands upright even if its aim is
        // higher or lower.
        thing.Placement.SetPose(place.Position, Rotations.Look((place.Aim - place.Position) with { Y = 0f }));
        MakeLoose(thing);
        Add("Model", Post, LevelMaterials.Paint);
        var post = thing.AddComponent<DragSplitsEntity>();
        post.yellowLights = [Add("Lamps", Yellow, LevelMaterials.Glow, castsShadows: false)];
        post.greenLights = [Add("Lamps", Green, LevelMaterials.Glow, castsShadows: false)];
        post.TurnYellow();
        return post;

        // What is seen has objects of its own, since the layer of loose things is only drawn close by.
        SceneObject Add(string name, string mesh, string material, bool castsShadows = true)
        {
            var part = new SceneObject(name);
            // The part takes its place relative to the post instead of staying where it was
            // created.
            part.Placement.SetParent(thing.Placement, keepWorldPlacement: false);
            LevelBuilder.Show(part, LevelBuilder.Load<Mesh>(mesh), LevelMaterials.Of(material), castsShadows);
            return part;
        }
    }

    // The post is so light that a truck doesn't feel it. Its shaft begins above any unevenness of the ground.
    private static void MakeLoose(SceneObject post)
    {
        post.Layer = LayerTable.Destructable;
        AddBox(foot: 0.4f, top: 1.8f, new Vector2(0.14f));
        AddBox(foot: 1.8f, top: 3.7f, new Vector2(0.62f, 0.3f));
        var body = post.AddComponent<PhysicsBody>();
        body.Mass = 15f;
        body.Drag = 0.4f;
        body.AngularDrag = 0.8f;
        post.AddComponent<SplitPost>();

        void AddBox(float foot, float top, Vector2 size)
        {
            var box = post.AddComponent<BoxCollider>();
            // For the shaft this gives a centre at 1.1 and a height of 1.4.
            box.Center = Vector3.UnitY * (foot + top) / 2f;
            box.Size = new Vector3(size.X, top - foot, size.Y);
        }
    }
}
