using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content.Levels;

/// <summary>Everything that breaks, for all venues: makes the meshes, and builds the templates from them.</summary>
public sealed class Breakables : IContentMaker
{
    private const float Gap = 0.05f; // metres; pieces that overlap would burst apart when they come loose
    private const int CaravanStands = 500; // newton seconds: a truck at walking speed pushes it, a faster one goes through

    public static readonly Breakable Cone = new(
        "Cone",
        LevelMaterials.Paint,
        0.3f,
        BuildCone,
        new Breakable.Piece("Cone", 6f, BreakableModels.Cone)
    );
    public static readonly Breakable Hurdle = new(
        "Hurdle",
        LevelMaterials.Wood,
        1.2f,
        BuildHurdle,
        new Breakable.Piece("Hurdle", 30f, BreakableModels.Hurdle)
    );
    public static readonly Breakable Barrel = new(
        "Barrel",
        LevelMaterials.Paint,
        0.4f,
        BuildTrifle,
        new Breakable.Piece("Barrel", 25f, BreakableModels.Barrel)
    );
    public static readonly Breakable Arrows = new(
        "Arrows",
        LevelMaterials.Paint,
        1.2f,
        BuildHurdle,
        new Breakable.Piece("Arrows", 30f, BreakableModels.Arrows)
    );
    public static readonly Breakable MudPole = new(
        "Mud pole",
        LevelMaterials.Paint,
        0.2f,
        BuildPole,
        new Breakable.Piece("Pole", 8f, BreakableModels.MudPole)
    );
    public static readonly Breakable Privy = new(
        "Privy",
        LevelMaterials.Boards,
        0.7f,
        BuildShed,
        BreakableModels.Privy()
    );
    public static readonly Breakable Stall = new(
        "Stall",
        LevelMaterials.Wood,
        1.2f,
        BuildShed,
        BreakableModels.Stall()
    );
    public static readonly Breakable BaleWall = new(
        "Bale wall",
        LevelMaterials.Straw,
        3f,
        BuildShed,
        BreakableModels.BaleWall()
    );
    public static readonly Breakable Crates = new(
        "Crates",
        LevelMaterials.Boards,
        2f,
        BuildShed,
        BreakableModels.Crates()
    );

    public static readonly Breakable[] Caravans =
    [
        .. ((uint[])[0x3E8E94, 0xD98A2B, 0xA8402E]).Select(
            (paint, i) =>
                new Breakable(
                    $"Caravan {i + 1}",
                    LevelMaterials.Paint,
                    1.2f,
                    BuildCaravan,
                    BreakableModels.Caravan(Color.Hex(paint))
                )
        ),
    ];

    // These score nothing: they stand wherever a course leaves room, and must not stop a truck.
    public static readonly Breakable BaleStack = Heap("Bale stack", LevelMaterials.Straw, BreakableModels.BaleStack()),
        HayWagon = Heap("Hay wagon", LevelMaterials.Straw, BreakableModels.HayWagon()),
        TyrePiles = Heap("Tyre piles", LevelMaterials.Paint, BreakableModels.TyrePiles()),
        PinkBooth = Heap("Pink booth", LevelMaterials.Boards, Rides.BoothPieces(0xB81E78)),
        TealBooth = Heap("Teal booth", LevelMaterials.Boards, Rides.BoothPieces(0x1C8C9C)),
        Striker = Heap("Striker", LevelMaterials.Boards, Rides.Striker()),
        LampPost = Heap("Lamp post", LevelMaterials.Paint, Rides.LampPost()),
        Windsock = Heap("Windsock", LevelMaterials.Paint, Airfield.Windsock()),
        GiantDuck = Giant("Giant duck", 50f, Curios.GiantDuck),
        Teddy = Giant("Teddy", 50f, Curios.Teddy);

    // These score nothing either: players knock them over just for fun.
    public static readonly Breakable MilkChurn = Trifle("Milk churn", 15f, Trifles.MilkChurn),
        Duck = Trifle("Duck", 6f, Trifles.Duck, LevelMaterials.Concrete),
        RustyDrum = Trifle("Rusty drum", 20f, () => Trifles.OilDrum(0xA85428)),
        TealDrum = Trifle("Teal drum", 20f, () => Trifles.OilDrum(0x1C8C86)),
        Skittle = Trifle("Skittle", 10f, Trifles.Skittle),
        ChoppingBlock = Trifle("Chopping block", 40f, Trifles.ChoppingBlock, LevelMaterials.Wood),
        RedSuitcase = Trifle("Red suitcase", 12f, () => Trifles.Suitcase(0xB8382A)),
        BlueSuitcase = Trifle("Blue suitcase", 12f, () => Trifles.Suitcase(0x2C6CA8)),
        Sacks = Trifle("Sacks", 40f, Trifles.Sacks, LevelMaterials.Concrete);

    private static IEnumerable<Breakable> All =>
        [
            Cone,
            Barrel,
            Hurdle,
            Arrows,
            MudPole,
            Privy,
            Stall,
            BaleWall,
            Crates,
            .. Caravans,
            BaleStack,
            HayWagon,
            TyrePiles,
            PinkBooth,
            TealBooth,
            Striker,
            LampPost,
            Windsock,
            GiantDuck,
            Teddy,
            MilkChurn,
            Duck,
            RustyDrum,
            TealDrum,
            Skittle,
            ChoppingBlock,
            RedSuitcase,
            BlueSuitcase,
            Sacks,
        ];

    public IEnumerable<ContentTask> Tasks => [new("Things that break", AddMeshes)];

    [StartUpStep]
    public static void Register()
    {
        foreach (var thing in All)
            TemplateStore.Register(thing.Template, root => thing.Build(root, thing));
    }

    private static Breakable Trifle(
        string name,
        float mass,
        Func<Prop> model,
        string material = LevelMaterials.Paint
    ) => new(name, material, 0.45f, BuildTrifle, new Breakable.Piece(name, mass, model));

    private static Breakable Heap(string name, string material, Breakable.Piece[] pieces) =>
        new(name, material, 1.2f, BuildHeap, pieces);

    // A toy as high as a truck, which tumbles away in one piece.
    private static Breakable Giant(string name, float mass, Func<Prop> model) =>
        Heap(name, LevelMaterials.Concrete, [new Breakable.Piece(name, mass, model)]);

    private static void AddMeshes(Workbench bench)
    {
        foreach (var thing in All)
        {
            foreach (var (mesh, _, pieces) in thing.Wholes)
                bench.AddMesh(mesh, Breakable.Join(pieces).Joined);
            if (thing.Pieces.Length > 1)
                foreach (var piece in thing.Pieces)
                    bench.AddMesh(thing.MeshOf(piece), piece.Model().Joined);
        }
    }

    private static void BuildCone(SceneObject root, Breakable cone)
    {
        MakeWhole(root, cone, "DynamicProps").CentreOfMass = new Vector3(0f, 0.2f, 0f);
        root.AddComponent<MeshCollider>();
        root.AddComponent<DestructableCone>();
    }

    private static void BuildTrifle(SceneObject root, Breakable thing)
    {
        MakeWhole(root, thing, "DynamicProps").CentreOfMass = new Vector3(0f, 0.35f, 0f);
        root.AddComponent<MeshCollider>();
        root.AddComponent<Destructable>();
    }

    // A pole's collider ends above the mud, whose rise and fall would push it over.
    private static void BuildPole(SceneObject root, Breakable pole)
    {
        MakeWhole(root, pole, "DynamicProps");
        var shaft = root.AddComponent<BoxCollider>();
        shaft.Center = new Vector3(0f, 2.2f, 0f);
        shaft.Size = new Vector3(0.24f, 3.6f, 0.24f);
        root.AddComponent<MudBoggingPole>();
    }

    private static void BuildHurdle(SceneObject root, Breakable hurdle)
    {
        MakeWhole(root, hurdle, "Fences").CentreOfMass = new Vector3(0f, 0.4f, 0f);
        root.AddComponent<MeshCollider>();
        root.AddComponent<DestructableFence>();
    }

    private static void BuildCaravan(SceneObject root, Breakable thing)
    {
        MakeWhole(root, thing, "Caravan");
        var shell = root.AddComponent<BoxCollider>();
        shell.Center = new Vector3(0f, 1.26f, 0f);
        shell.Size = new Vector3(2.1f, 2.52f, 4.5f);
        shell.Friction = 0.2f;
        foreach (var piece in thing.Pieces)
        {
            var part = MakePiece(root, thing, piece, LayerTable.DestructableIgnoreAxle).SceneObject;
            part.AddComponent<Bursting>().Outwards = Vectors.Normalise(part.Placement.LocalPosition with { Y = 0f });
            part.SetActive(false);
        }
        var caravan = root.AddComponent<DestructableCaravan>();
        caravan.breakImpulseMagnitude = CaravanStands;
        caravan.audioClipGroup = GameAudio.Clips.CaravanSmash;
        caravan.onBreak = LevelEffects.Smash(root, 1f);
        caravan.onHit = LevelEffects.Smash(root, 0.25f);
    }

    // A heap hovers: feeling the ground under all that lies in it would hold up the loading of a level. It can be as high
    // as a house, so unlike smaller things it is drawn however far away it is.
    private static void BuildHeap(SceneObject root, Breakable thing)
    {
        const float Clearance = 0.35f, // metres; rims and bumpers are higher
            Thin = 0.11f; // wheels would press such a piece into the ground
        root.Layer = LayerTable.Destructable;
        root.Tag = "DynamicProps";
        var outline = new SceneObject("Outline") { Layer = LayerTable.Trees }; // stops cameras, but no truck
        outline.Placement.SetParent(root.Placement, keepWorldPlacement: false);
        foreach (var (mesh, material, _) in thing.Wholes)
        {
            var model = new SceneObject("Model");
            model.Placement.SetParent(root.Placement, keepWorldPlacement: false);
            Show(model, mesh, material);
        }
        AddBody(root, thing.Pieces.Sum(piece => piece.Mass)).HasGravity = false;
        foreach (var piece in thing.Pieces.Where(static piece => piece.Mass > 0f))
        {
            Bounds box = LevelBuilder.Load<Mesh>(thing.MeshOf(piece)).Bounds;
            bool isThin = MathF.Min(box.Size.X, MathF.Min(box.Size.Y, box.Size.Z)) < Thin;
            int layer = isThin ? LayerTable.DestructableIgnoreAxle : LayerTable.Destructable;
            var part = MakePiece(root, thing, piece, layer, rolls: true).SceneObject;
            if (thing.Pieces.Length == 1) // as it can't fall apart, a truck would push it along for ever
                part.AddComponent<Bursting>().Outwards = Vectors.Normalise(new Vector3(1f, 0f, 1f));
            part.SetActive(false);
            var edge = outline.AddComponent<BoxCollider>();
            (edge.Center, edge.Size) = (box.Center, box.Size);
            float low = MathF.Max(box.Min.Y, Clearance),
                height = box.Max.Y - low;
            if (height < Gap)
                continue;
            var side = root.AddComponent<BoxCollider>();
            side.Center = box.Center with { Y = low + height / 2f };
            side.Size = box.Size with { Y = height };
        }
        var heap = root.AddComponent<Heap>();
        heap.dust = LevelEffects.Smash(root, 0.5f);
        if (thing.Pieces.Any(piece => thing.MaterialOf(piece) is LevelMaterials.Wood or LevelMaterials.Boards))
            heap.audioClipGroup = "crash_wood";
    }

    // Every piece is linked to the first one. Pieces linked to the same one don't collide with each other while the
    // links hold.
    private static void BuildShed(SceneObject root, Breakable thing)
    {
        root.Tag = "DynamicProps";
        PhysicsBody[] pieces =
        [
            .. thing.Pieces.Select(piece => MakePiece(root, thing, piece, LayerTable.Destructable)),
        ];
        // Each link is solved alone: a first piece that turns as easily as the others would shake them all off.
        pieces[0].Inertia = new Vector3(
            pieces.Sum(piece => piece.Mass * piece.Placement.LocalPosition.LengthSquared())
        );
        foreach (var piece in pieces)
        {
            if (piece != pieces[0])
                piece.SceneObject.AddComponent<FixedLink>().ConnectedBody = pieces[0];
            piece.SceneObject.AddComponent<JointBreakListener>();
            piece.SceneObject.AddComponent<JointDestructableLayerSwap>().attachedCollider =
                piece.GetComponent<Collider>()!;
        }
        var shed = root.AddComponent<JointDestructible>();
        shed.sleepOnAwake = true;
        shed.unbreakableOnAwake = true;
        shed.audioClipGroup = "crash_wood";
    }

    // The layer is one that wheels don't feel: they would stand on a roof without ever pressing it in.
    private static PhysicsBody MakeWhole(SceneObject root, Breakable thing, string tag)
    {
        root.Layer = LayerTable.Destructable;
        root.Tag = tag;
        Show(root, thing.Whole, thing.Material);
        return AddBody(root, thing.Pieces.Sum(piece => piece.Mass));
    }

    /// <param name="rolls">Whether it has its true shape rather than that of a box.</param>
    private static PhysicsBody MakePiece(
        SceneObject root,
        Breakable thing,
        Breakable.Piece piece,
        int layer,
        bool rolls = false
    )
    {
        // The layers of loose things are only drawn close by. Heaps are drawn from afar, and so is what they leave behind.
        var model = new SceneObject("Model") { Layer = rolls ? LayerTable.Default : layer };
        Show(model, thing.MeshOf(piece), thing.MaterialOf(piece));
        Bounds box = model.GetComponent<MeshHolder>()!.SharedMesh!.Bounds;

        var part = new SceneObject(piece.Name) { Layer = layer };
        part.Placement.SetParent(root.Placement, keepWorldPlacement: false);
        model.Placement.SetParent(part.Placement, keepWorldPlacement: false);
        (part.Placement.LocalPosition, model.Placement.LocalPosition) = (box.Center, -box.Center);
        if (rolls)
        {
            var shape = new SceneObject("Shape") { Layer = layer };
            shape.Placement.SetParent(model.Placement, keepWorldPlacement: false);
            var collider = shape.AddComponent<MeshCollider>();
            collider.Mesh = model.GetComponent<MeshHolder>()!.SharedMesh;
            collider.Friction = Destructable.LooseFriction;
        }
        else
            part.AddComponent<BoxCollider>().Size = Vector3.Max(box.Size - new Vector3(Gap), new Vector3(Gap));
        var body = AddBody(part, piece.Mass);
        if (!rolls)
            part.AddComponent<DestructableSurface>().drag = 0.5f;
        return body;
    }

    private static void Show(SceneObject thing, string mesh, string material) =>
        LevelBuilder.Show(thing, LevelBuilder.Load<Mesh>(mesh), LevelMaterials.Of(material));

    // The air soon slows such light and wide things.
    private static PhysicsBody AddBody(SceneObject thing, float mass)
    {
        var body = thing.AddComponent<PhysicsBody>();
        body.Mass = mass;
        body.Drag = 0.4f;
        body.AngularDrag = 0.8f;
        return body;
    }
}
