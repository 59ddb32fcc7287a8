using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content.Levels;

/// <summary>
/// A landscape or a course while it is put together on the workbench: each mesh goes into the package, and the plan
/// says where it stands. Props face along -x, so one with the heading 0 stands east of what it looks at, -90 north, 180
/// west and 90 south.
/// </summary>
/// <param name="path">The path of the plan; all meshes lie below it.</param>
public sealed partial class Site(Workbench bench, string path, Venue venue, Ground ground)
{
    private readonly Dictionary<Mesh, string> files = [];
    private readonly Scenery things = new(ground.Area == Grounds.Land ? 110f : 64f),
        crowd = new(26f, tall: 0f);
    private readonly List<(Mesh, Matrix4x4)> heaps = [];
    private readonly Scenery[] trees = [new(130f), new(180f, oneOf: 2), new(260f, oneOf: 3), new(260f, oneOf: 3)];

    public Venue Venue => venue;
    public Ground Ground => ground;
    public LevelPlan Plan { get; } = new();
    public SeededRandom Random { get; } = new(venue.Number);

    /// <summary>All that stands still at first, each mesh with its place.</summary>
    public IEnumerable<(Mesh Mesh, Matrix4x4 Place)> Things => things.All.Concat(heaps);

    public Vector3 At(Vector2 place) => ground.OnGround(place.X, place.Y);

    public T Any<T>(T[] choices) => choices[Random.Next(choices.Length)];

    /// <summary>Metres beyond the nearest wall.</summary>
    public float Outside(Vector2 place) => Grounds.Outside(place, venue.CornerRadius);

    public void Add(Prop prop, float x, float z, float heading = 0f, float scale = 1f) =>
        Add(prop, new Pose(x, z, heading), scale);

    /// <param name="height">The height of the prop's foot; that of the ground if omitted.</param>
    public void Add(Prop prop, Pose pose, float scale = 1f, float? height = null) =>
        things.Add(prop, Foot(pose, height), pose.Heading, scale);

    /// <summary>Adds something small that follows the slope of the ground.</summary>
    public void AddLying(Prop prop, Pose pose) =>
        things.Add(
            prop,
            Matrix4x4.CreateFromQuaternion(OnTheSlope(pose, reach: 0.8f)) * Matrix4x4.CreateTranslation(At(pose.Place))
        );

    /// <summary>The room that something takes up with all of the box round it.</summary>
    public static Footprint FootprintOf(Bounds box, Pose pose) =>
        new(pose.At(box.Center.Z, box.Center.X), box.Size.XZ());

    /// <summary>Adds something that stops trucks with all of the box round it.</summary>
    public void AddSolid(Prop prop, Pose pose, bool isDriven = false)
    {
        Add(prop, pose);
        Bounds box = prop.Bounds;
        Pose middle = FootprintOf(box, pose).Middle;
        var size = box.Size with { Y = box.Max.Y + At(pose.Place).Y };
        if (isDriven)
            Deck(middle, size);
        else
            Block(middle, size);
        ground.Shade(middle.Place, box.Size.XZ(), pose.Heading);
    }

    /// <param name="group">From 0 for trees that matter most to 3 for trees that only the finest machines show.</param>
    public void AddTree(Prop tree, Vector2 place, int group, float scale = 1f, float? height = null) =>
        trees[group]
            .Add(tree, Foot(new Pose(place, 0f), height), Random.Next(0f, 360f), scale * Random.Next(0.8f, 1.2f));

    /// <summary>
    /// Scatters trees or bushes all over the land: the further from the walls, the sooner weak machines do without
    /// them.
    /// </summary>
    /// <param name="share">How likely a place is taken, by the place and its distance from the walls.</param>
    public void Woods(Prop[] kinds, float spacing, Func<Vector2, float, float> share)
    {
        foreach (
            var (number, place) in Scatter
                .Over(Grounds.Land, spacing, Random, place => share(place, Outside(place)))
                .Index()
        )
            AddTree(
                Any(kinds),
                place,
                Outside(place) switch
                {
                    < 45f => 0,
                    < 150f => 1,
                    _ => 2 + number % 2,
                }
            );
    }

    /// <summary>Adds something that turns about its z axis for ever.</summary>
    public void AddSpinning(Prop prop, Vector3 hub, Quaternion rotation, float degreesPerSecond)
    {
        foreach (var piece in DrawMoving(prop, hub, rotation))
            piece.Spin = degreesPerSecond;
    }

    /// <summary>
    /// Adds something that turns about its z axis to and fro, by so many degrees to each side. It is too small for
    /// shadows.
    /// </summary>
    public void AddSwinging(Prop prop, Vector3 hub, Quaternion rotation, float degrees)
    {
        foreach (var piece in DrawMoving(prop, hub, rotation))
            (piece.Swing, piece.CastsShadows) = (degrees, false);
    }

    /// <summary>
    /// Adds something that goes along a route for ever, with its nose along z. Where the route ends, it is best out of
    /// sight.
    /// </summary>
    /// <param name="along">Metres that it has gone when the level begins.</param>
    public void AddTravelling(
        Prop prop,
        Vector3[] route,
        float metresPerSecond,
        float along = 0f,
        LevelPlan.Plume smoke = default
    )
    {
        var pieces = DrawMoving(prop, route[0], Quaternion.Identity);
        foreach (var piece in pieces)
        {
            piece.Route = route;
            piece.Pace = metresPerSecond;
            piece.Along = along;
            piece.CastsShadows = false;
        }
        pieces[0].Smoke = smoke;
    }

    /// <summary>Sets up something that breaks, upright on the slope of the ground there.</summary>
    public void Put(Breakable thing, Pose pose) =>
        Plan.Things.Add(new LevelPlan.Thing(thing.Template, At(pose.Place), OnTheSlope(pose, thing.Footing)));

    /// <summary>Sets up a heap that falls apart, but until then hides what is behind it.</summary>
    public void PutHeap(Breakable heap, Pose pose)
    {
        Put(heap, pose);
        var thing = Plan.Things[^1];
        heaps.Add(
            (
                Breakable.Join(heap.Pieces).Joined,
                Matrix4x4.CreateFromQuaternion(thing.Rotation) * Matrix4x4.CreateTranslation(thing.Position)
            )
        );
    }

    /// <summary>
    /// Adds an invisible box that stops trucks, from below the ground up to its height. The caller must show something
    /// in its place.
    /// </summary>
    public LevelPlan.Block Block(Pose middle, Vector3 size, int layer = LayerTable.Default)
    {
        const float Buried = 2f;
        var block = new LevelPlan.Block
        {
            Position = new Vector3(middle.Place.X, (size.Y - Buried) / 2f, middle.Place.Y),
            Size = size with { Y = size.Y + Buried },
            Rotation = Rotations.Euler(0f, middle.Heading, 0f),
            Layer = layer,
        };
        Plan.Blocks.Add(block);
        return block;
    }

    /// <summary>Adds an invisible box for wheels to roll on.</summary>
    public void Deck(Pose middle, Vector3 size) => Block(middle, size, LayerTable.T4m).IsDriven = true;

    /// <summary>Adds an invisible slope for wheels to roll on, whose top runs from one height to the other.</summary>
    /// <param name="thickness">In metres; if omitted, nothing gets in under it on level ground.</param>
    public void Slope(Pose start, float length, float width, float fromHeight, float toHeight, float? thickness = null)
    {
        ground.Cover(start, length, width);
        float thick = thickness ?? MathF.Max(fromHeight, toHeight) + 0.5f;
        Vector3 from = Foot(start, fromHeight),
            to = Foot(start.At(length), toHeight);
        Quaternion rotation = Rotations.Look(to - from);
        Plan.Blocks.Add(
            new LevelPlan.Block
            {
                Position = (from + to) / 2f - rotation.Rotate(Vector3.UnitY) * thick / 2f,
                Size = new Vector3(width, thick, Vector3.Distance(from, to)),
                Rotation = rotation,
                Layer = LayerTable.T4m,
                IsDriven = true,
            }
        );
    }

    /// <summary>
    /// Lays squares over the ground ahead of a pose: paint, or planks. Their picture covers eight columns, so that each
    /// is one of its boards.
    /// </summary>
    /// <param name="square">The size of each square, across and ahead.</param>
    /// <param name="colorAt">The colour of a square by its column and row.</param>
    public void Drape(
        string material,
        Pose start,
        int columns,
        int rows,
        Vector2 square,
        float above,
        Func<int, int, Color> colorAt
    )
    {
        ground.Cover(start, rows * square.Y, columns * square.X);
        (int Ahead, int Right)[] corners = [(0, 0), (1, 0), (1, 1), (0, 1)];
        var cover = new FacetMesh();
        var uvs = new List<Vector2>();
        for (int i = 0; i < columns * rows; i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            Vector2[] places = Array.ConvertAll(corners, corner =>
                new Vector2(column + corner.Right, row + corner.Ahead) * square
            );
            Vector3[] high = Array.ConvertAll(places, place =>
                At(start.At(place.Y, place.X - columns * square.X / 2f).Place) + Vector3.UnitY * above
            );
            cover.Quad(high[0], high[1], high[2], high[3], colorAt(column, row));
            uvs.AddRange(places.Select(place => place / (square.X * 8f)));
        }
        Mesh mesh = cover.Build();
        mesh.Uvs = [.. uvs];
        mesh.RecalculateTangents();
        Draw(material, mesh).CastsShadows = false;
    }

    /// <summary>Fills a hollow of the ground with water that trucks wade through.</summary>
    /// <param name="radius">The radii along x and z within which the shore lies.</param>
    public void Pond(Vector2 centre, float level, Vector2 radius)
    {
        const float Spacing = 1.2f,
            Wet = 0.1f; // metres; water reads no depth beyond twice its spacing
        var middle = new Vector3(centre.X, level, centre.Y);
        Mesh surface = GroundMesher.Water(ground, middle, radius * 1.1f, Spacing);
        var pond = new LevelPlan.Pond { Mesh = FileOf(surface), Position = middle };
        foreach (var point in surface.Positions)
            if (level - At(centre + point.XZ()).Y is > Wet and float depth)
                pond.Size = Vector3.Max(pond.Size, Vector3.Abs(point * 2f) with { Y = depth });
        Plan.Ponds.Add(pond);
        if (venue.Soil.HasReeds)
            Reeds(centre, level, radius);
    }

    // Plants reeds in clumps along the water's edge, but not where trucks drive into it.
    private void Reeds(Vector2 centre, float level, Vector2 radius)
    {
        var random = new SeededRandom((int)(centre.X * 31f + centre.Y));
        Color green = venue.Soil.Grass * 1.1f,
            dry = venue.Soil.DryGrass * 1.25f;
        Prop[] kinds =
        [
            .. Enumerable
                .Range(0, 4)
                .Select(i =>
                    new Prop { Coarse = Plants.Tuft(i, 5, 1.5f, 0.5f, green * 0.6f, dry, 0.07f) }.Add(
                        Plants.Tuft(
                            i,
                            16,
                            1.2f + i * 0.18f,
                            0.55f,
                            green * 0.6f,
                            i % 2 == 0 ? dry : green * 1.3f,
                            0.035f
                        )
                    )
                ),
        ];
        foreach (
            var place in Scatter.Over(new Rect(centre - radius * 1.25f, radius * 2.5f), 0.8f, random, place =>
                0.35f + Lie.Noise(place, 7f) * 2.2f
            )
        )
            if (At(place).Y - level is > -0.22f and < 0.12f && ground.At(place).Loose > 0.6f)
                things.Add(
                    kinds[random.Next(kinds.Length)],
                    At(place),
                    random.Next(0f, 360f),
                    random.Next(0.7f, 1.15f)
                );
    }

    /// <inheritdoc cref="Rocks.Cliff"/>
    public void Cliff(Way foot, (float Out, float Up)[] section, Func<Vector3, float, Color> colorAt) =>
        Draw(
            LevelMaterials.Rock,
            Rocks.Cliff(foot, section, colorAt, 3f),
            Rocks.Cliff(foot, section, colorAt, 8f)
        ).CastsShadows = false;

    /// <summary>Adds water that is only for show, wherever the land within an area lies below its level.</summary>
    public void Flood(Rect area, float level, float spacing)
    {
        var middle = new Vector3(area.Center.X, level, area.Center.Y);
        var piece = Draw(LevelMaterials.Water, GroundMesher.Water(ground, middle, area.Size / 2f, spacing));
        piece.Position = middle;
        piece.CastsShadows = false;
    }

    /// <param name="forms">The finest first, then what is drawn instead on weak machines or from afar.</param>
    public LevelPlan.Piece Draw(string material, params Mesh[] forms)
    {
        var piece = new LevelPlan.Piece
        {
            Mesh = FileOf(forms[0]),
            Coarser = [.. forms.Skip(1).Select(FileOf)],
            Material = material,
        };
        Plan.Pieces.Add(piece);
        return piece;
    }

    public LevelPlan.Piece[] Draw(Scenery scenery, int layer, bool castsShadows) =>
        [
            .. scenery
                .Meshes()
                .Select(part =>
                {
                    var piece = Draw(part.Material, part.Forms);
                    piece.Layer = layer;
                    piece.CastsShadows = castsShadows;
                    return piece;
                }),
        ];

    /// <summary>Paints the ground's picture, and returns the name of the material that shows it.</summary>
    public string PaintGround(int width, int height)
    {
        string tint = $"{path}/{LevelMaterials.Tint}";
        bench.AddPicture(tint, GroundPictures.Tint(venue, ground, width, height), width, height);
        return tint;
    }

    /// <summary>Joins everything that stands still into meshes, and adds the plan to the package.</summary>
    public void Finish()
    {
        Draw(things, LayerTable.Default, castsShadows: true);
        foreach (var piece in Draw(crowd, LayerTable.Default, castsShadows: true))
            piece.Afar = 48f; // nearer, people have arms and legs
        for (int group = 0; group < trees.Length; group++)
            foreach (var piece in Draw(trees[group], LayerTable.Trees, castsShadows: group == 0))
                (piece.Kind, piece.Group) = (PieceKind.Trees, group);
        bench.AddData(path, Plan);
    }

    // All parts of the prop that have one material move as one mesh.
    private LevelPlan.Piece[] DrawMoving(Prop prop, Vector3 hub, Quaternion rotation) =>
        [
            .. prop
                .Meshes.GroupBy(part => part.Material)
                .Select(parts =>
                {
                    var piece = Draw(
                        parts.Key,
                        Mesh.Combine([.. parts.Select(part => (part.Mesh, Matrix4x4.Identity))])
                    );
                    piece.Position = hub;
                    piece.Rotation = rotation;
                    return piece;
                }),
        ];

    private Vector3 Foot(Pose pose, float? height) => new(pose.Place.X, height ?? At(pose.Place).Y, pose.Place.Y);

    private Quaternion OnTheSlope(Pose pose, float reach)
    {
        Vector3 up = ground.NormalOver(pose.Place, reach);
        return Rotations.Look(Vectors.ProjectOnPlane(GroundPath.Direction(pose.Heading).MapXZ(), up), up);
    }

    private string FileOf(Mesh mesh)
    {
        if (!files.TryGetValue(mesh, out string? file))
            bench.AddMesh(files[mesh] = file = FormattableString.Invariant($"{path}/Mesh {files.Count}"), mesh);
        return file;
    }
}
