/*
 * Derives simplified meshes from the measures of a body plan. Hull joins a lump for the lower body
 * with one for the cab and one for the canopy or box; Register makes templates that load those
 * hulls by name when they are built. Skeletons lays coarse nets just inside the skin of each group
 * of panels, along with limit meshes for the chassis stages. Body shapes are first built straight
 * and then warped by body.Bend, and MeshOf turns each result into a mesh with shared vertices.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using JUXFramework;
using static FOZ.Content.Trucks.Sheets;
using static FOZ.Content.Trucks.TruckLayout;

namespace FOZ.Content.Trucks;

/// <summary>
/// The coarse shapes of a body that are never seen: for collisions, for aiming decals, for how it dents, and for its
/// shadow where only trucks cast one.
/// </summary>
public static class BodyHulls
{
    private const float EyeOverHood = 0.24f;
    private const float KnotStep = 0.36f; // about half of what one hit reaches

    /// <summary>The name of a mesh, and of a template that has it as its collider.</summary>
    public static string Bare(BodyPlan body) => $"{body.Type}_SimpleCOL";

    /// <summary>
    /// Empty for a body without canopies, and Register filters such names out before it makes a
    /// template.
    /// </summary>
    public static string WithCanopy(BodyPlan body) => body.Canopies.Length == 0 ? "" : $"{body.Type}_CanopyCOL";

    [StartUpStep]
    public static void Register()
    {
        foreach (BodyPlan body in Bodies.All)
        {
            // The plan's deck height at the centre line replaces the fixed Y, so the view clears
            // the hood of each body by the same 0.24.
            Vector3 bonnetView = ChassisModel.BonnetView with
            {
                Y = body.Deck(0f, ChassisModel.BonnetView.Z) + EyeOverHood,
            };
            foreach (string name in ((string[])[Bare(body), WithCanopy(body)]).Where(name => name.Length > 0))
                TemplateStore.Register(name, root =>
                {
                    root.Layer = LayerTable.Vehicle;
                    // Loaded when the template is built and not at registration, so the mesh has
                    // to be stored under this name by then.
                    Mesh hull = AssetStore.Load<Mesh>(name)!;
                    root.AddComponent<MeshCollider>().Mesh = hull;
                    AddOutline(root, hull);
                    var entity = root.AddComponent<BodyColliderEntity>();
                    (entity.centerOfMassOffset, entity.bonnetView) = (MonsterTruckBase.CentreOfMass, bonnetView);
                });
        }
    }

    /// <summary>
    /// Close to the skin, since decals are aimed at it too. On a moving truck only its convex hull counts.
    /// </summary>
    public static Mesh Hull(BodyPlan body, bool hasCanopy)
    {
        // With hasCanopy set, the body must have at least one canopy, and the first is used.
        // Otherwise the box is added, if there is one. The bend comes last so that it carries all
        // the lumps along together.
        Shape hull = Lump(body).Join(Lump(body, body.Cab));
        if ((hasCanopy ? body.Canopies[0] : body.Box) is { } rear)
            hull.Join(Lump(body, rear));
        return MeshOf(hull.Warp(body.Bend));
    }

    /// <summary>The shape on which a lost tyre rolls.</summary>
    public static Mesh Tyre() =>
        MeshOf(
            new ModelKit(0).Turned(
                Outline.Line(
                    (0f, -0.53f),
                    (0.62f, -0.53f),
                    (TyreModel.Radius, -0.36f),
                    (TyreModel.Radius, 0.36f),
                    (0.62f, 0.53f),
                    (0f, 0.53f)
                ),
                Finish.Paint,
                24
            )
        );

    /// <summary>Adds a shape that is visible only in projected shadows.</summary>
    internal static void AddOutline(SceneObject thing, Mesh shape)
    {
        // The child sits exactly on its parent because it does not keep its world placement.
        // Ordinary shadow casting is off, which leaves the Shadow layer to put it to use.
        var outline = new SceneObject("Outline") { Layer = LayerTable.Shadow };
        outline.Placement.SetParent(thing.Placement, keepWorldPlacement: false);
        outline.AddComponent<MeshHolder>().SharedMesh = shape;
        var renderer = outline.AddComponent<MeshRenderer>();
        renderer.SharedMaterial = TruckMaterials.Of(TrimSheet.Name);
        renderer.CastsShadows = false;
    }

    /// <param name="chassisStages">
    /// The better the chassis, the closer frame, engine and roll cage come to the skin.
    /// </param>
    public static DamageSkeletonSetup Skeletons(BodyPlan body, int chassisStages)
    {
        Glasshouse cab = body.Cab;
        // A net along the flank: u runs from back to front and v from sill to top. It lies 0.03
        // inside the body's width at the sill and 0.11 at the top, as v * v pulls it inwards.
        Shape Sides(float back, float front) =>
            Net(front - back, 0.75f, (u, v) =>
                {
                    float z = Numbers.Lerp(back, front, u);
                    return new Vector3(
                        body.Width[z] - 0.03f - 0.08f * v * v,
                        Numbers.Lerp(SillHeight + 0.02f, body.Top[z] - 0.03f, v),
                        z
                    );
                })
                .BothSides();
        // A lying net over the full width: u = 0 is one edge, 0.5 the middle and 1 the other edge,
        // so it needs no mirroring. The callback sets the height at each point.
        Shape Level(float back, float front, Func<float, float, float> height) => Net(1.8f, front - back, (u, v) =>
            {
                float z = Numbers.Lerp(back, front, v),
                    x = (u * 2f - 1f) * (body.Edge(z) - 0.1f);
                return new Vector3(x, height(x, z), z);
            });
        Shape Wall(float z, float low, float high) =>
            Net(2f, high - low, (u, v) => new Vector3((u * 2f - 1f) * body.Edge(z), Numbers.Lerp(low, high, v), z));
        Shape Over(Glasshouse house) =>
            Level(house.RoofBack + 0.05f, house.RoofFront - 0.05f, (_, _) => house.Height - 0.03f)
                .Join(Coarse(house.Trim));
        Shape Coarse(Trim[] trims) => new Shape().Join([.. trims.Select(trim => trim(new ModelKit(2), body))]);
        // A flare adds no net. The other kinds get half an ellipse over the wheel: u = 0 is 0.8
        // behind the axle at sill height, u = 0.5 is 0.6 above the sill at the axle, and u = 1 is
        // 0.8 ahead.
        Shape Fenders(FenderKind kind, float axle) =>
            kind == FenderKind.Flare
                ? new Shape()
                : Net(1.9f, 0.3f, (u, v) =>
                        new Vector3(
                            1.05f + 0.25f * v,
                            SillHeight + MathF.Sin(u * MathF.PI) * 0.6f,
                            axle - MathF.Cos(u * MathF.PI) * 0.8f
                        )
                    )
                    .BothSides();
        // The nets use the plan's straight measures, so each needs the same bend as the hull,
        // after its pieces are joined.
        Mesh Bent(Shape net) => MeshOf(net.Warp(body.Bend));

        Shape rear = Sides(body.Tail, cab.Back)
            .Join(Level(body.Tail, cab.Back, (_, _) => 1.9f), Coarse(body.OnBed), Fenders(body.RearFenders, -AxleZ));
        // The gap of the limit meshes shrinks from 0.3 to 0.14 as the chassis improves, which
        // leaves the skin less room to dent. Canopy is null for a body without one.
        return new()
        {
            DeformLimitMeshs = [.. Steps(0.3f, 0.14f, chassisStages - 1).Select(gap => Bent(Limit(body, gap)))],
            Hood = Bent(Level(cab.Front + 0.08f, body.Nose, body.Deck)),
            Front = Bent(Sides(cab.Front, body.Nose).Join(Coarse(body.OnFenders), Fenders(body.FrontFenders, AxleZ))),
            Cabin = Bent(
                Sides(cab.Back, cab.Front)
                    .Join(
                        Over(cab),
                        Wall(cab.Front, 2.12f, body.Top[cab.Front]),
                        Wall(cab.Back, 2.12f, body.Top[cab.Back])
                    )
            ),
            Canopy = body.Canopies is [var canopy, ..]
                ? Bent(Over(canopy).Join(Level(canopy.Back, canopy.Front, (_, z) => body.Top[z] + 0.1f)))
                : null,
            Rear = Bent(body.Box is null ? rear : rear.Join(Over(body.Box))),
            Grill = Bent(Wall(body.Nose, 1.9f, body.Top[body.Nose])),
            Tray = Bent(Wall(body.Tail, 1.88f, body.Top[body.Tail] - 0.05f)),
            FrontBumper = Bent(Wall(body.Nose + 0.15f, 1.7f, 1.9f)),
            RearBumper = Bent(Wall(body.Tail - 0.1f, 1.7f, 1.9f)),
        };
    }

    /// <summary>Frame, engine and roll cage in one lump, so far inside the skin.</summary>
    private static Shape Limit(BodyPlan body, float gap)
    {
        Glasshouse cab = body.Cab;
        float bed = 1.9f - gap / 2f;
        // A side view, length by height, drawn in from the skin by the gap. Profile makes it 2
        // wide, so x is -1 or 1 and the warp can multiply it by a half width. Points above 2.7
        // take the roof's width, so the roof less the gap has to lie above that height and the
        // hood and bed below it.
        Outline side = Outline.Of(
            (body.Tail + gap, 1.4f),
            (body.Nose - gap, 1.4f),
            (body.Nose - gap, body.Top[body.Nose] - gap),
            (cab.Front - gap / 2f, body.Top[cab.Front] - gap),
            (cab.RoofFront - gap, cab.Height - gap),
            (cab.RoofBack + gap, cab.Height - gap),
            (cab.Back + gap / 2f, bed),
            (body.Tail + gap, bed)
        );
        return new ModelKit(0)
            .Profile(side, 2f, Finish.Paint)
            .Warp(point =>
                point with
                {
                    X = point.X * ((point.Y > 2.7f ? cab.RoofHalfWidth : body.Width[point.Z]) - gap),
                }
            );
    }

    /// <summary>Everything below the windows.</summary>
    private static Shape Lump(BodyPlan body)
    {
        // The outline runs forward along the bottom and back over the deck, which is why the
        // places are reversed for the top. In the original order the outline would cross itself.
        float[] places = [.. Steps(body.Tail - body.TailRadius, body.Nose + body.NoseRadius, 8)];
        Outline side = new([
            new(places[0], SillHeight - 0.02f),
            new(places[^1], SillHeight - 0.02f),
            .. Enumerable.Reverse(places).Select(z => new Vector2(z, body.Deck(0.5f, z))),
        ]);
        // The half width is kept at 1 or more, even where the plan narrows.
        return new ModelKit(0)
            .Profile(side, 2f, Finish.Paint)
            .Warp(point => point with { X = point.X * MathF.Max(body.Width[point.Z], 1f) });
    }

    private static Shape Lump(BodyPlan body, Glasshouse house)
    {
        // The foot lies 0.04 under the lower of the two tops, so this lump overlaps the body and
        // leaves no slit. The flat roof takes half of the crown's height. Only points near the
        // foot get the body's width; the others get the roof's, which tapers the sides.
        float foot = MathF.Min(body.Top[house.Back], body.Top[house.Front]) - 0.04f,
            roof = house.Height + house.Crown / 2f;
        return new ModelKit(0)
            .Profile(
                Outline.Of((house.Back, foot), (house.Front, foot), (house.RoofFront, roof), (house.RoofBack, roof)),
                2f,
                Finish.Paint
            )
            .Warp(point =>
                point with
                {
                    X = point.X * (point.Y > foot + 0.1f ? house.RoofHalfWidth : body.Edge(point.Z)),
                }
            );
    }

    private static Shape Net(float width, float height, Func<float, float, Vector3> point) =>
        ModelKit.Surface(StepsIn(width), StepsIn(height), point, Finish.Paint);

    /// <summary>
    /// At least one step, however short the length: 0.75 / 0.36 gives 2 steps, and 0.1 / 0.36
    /// rounds to 0 but still gives 1.
    /// </summary>
    private static int StepsIn(float length) => Math.Max(1, Numbers.RoundToInt(length / KnotStep));

    /// <summary>Makes a mesh with one vertex for each point, whatever its edges.</summary>
    private static Mesh MeshOf(Shape shape)
    {
        // Each corner of a triangle is traced back to the first shape point at exactly its
        // position, so vertices that the mesher splits at an edge become one again. Points that
        // coincide also share the first index, and the later ones stay in the list unused. The
        // search goes through the list for each corner, which suits coarse shapes like these.
        Mesh drawn = Mesher.Build(shape, "").Mesh;
        int[] triangles = Array.ConvertAll(drawn.Triangles, vertex => shape.Points.IndexOf(drawn.Positions[vertex]));
        var mesh = new Mesh { Positions = [.. shape.Points], Triangles = triangles };
        mesh.RecalculateBounds();
        return mesh;
    }
}
