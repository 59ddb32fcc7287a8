/*
 * Checks finished part templates against what the game reads from them: entity fields, the places
 * of axles and wheels, dent data, paint, colliders and sizes. Several tests walk through
 * Templates, which makes one object at a time and destroys it when the next is requested, so they
 * look at an entity only within its own turn of the loop. The rod test instead builds a whole
 * truck and lets EngineLoop move it, because rods have to follow axles that have left their
 * places.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Reflection;
using EngineLayer;
using FOZ.Content;
using FOZ.Content.Models;
using FOZ.Content.Trucks;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class PartTemplateTests : PartsTest
{
    private static Type[] Panels => [.. Info.ByType<BodyPartCategoryInfo>().SelectMany(category => category.Types)];

    [Fact]
    public void EveryPartTemplateFillsItsEntitysFields()
    {
        foreach (var (name, entity) in Templates())
        {
            // Names the fields that may stay empty for this entity; any other empty field fails
            // the test. A new part that lacks a piece on purpose needs a case here.
            string[] optional = entity switch
            {
                SuperchargerEntity when name.Contains("Intake") => ["Belt"],
                BlowerEntity { NoValve: true } => ["ButterflyValve", "Rod"],
                RadiatorEntity when name.EndsWith('2') => ["animator"], // no fans from afar
                _ => [],
            };
            string[] missing = [.. EmptyFields(entity).Except(optional)];
            Assert.True(missing.Length == 0, $"{name} lacks {string.Join(", ", missing)}.");
            Assert.NotEmpty(entity.MeshRenderers);
            if (entity is HoodEntity hood)
                Assert.Equal(
                    (name.Contains("BlowerAlt") || name.Contains("Hood3")) && hood.GetMeshBounds().Size.Z > 1f,
                    hood.HasBlowerHole
                ); // the van's is too short
            if (entity is SuperchargerEntity supercharger)
                Assert.Equal(name.Contains("Intake"), supercharger.IsIntake);
        }

        // Looks at fields declared in the game's own namespace that are public or marked as
        // stored, and counts an empty array as missing. Mount points and link rods are searched in
        // turn, and a gap in them is reported under the inner field's name alone, such as "rod".
        static IEnumerable<string> EmptyFields(object holder) =>
            holder
                .GetType()
                .GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
                .Where(field =>
                    field.DeclaringType!.Namespace == "FOZ"
                    && (field.IsPublic || field.IsDefined(typeof(StoredAttribute)))
                )
                .SelectMany(field =>
                    field.GetValue(holder) switch
                    {
                        null or Array { Length: 0 } => [field.Name],
                        var inner and (MountPoints or ChassisEntity.LinkRodParts) => EmptyFields(inner),
                        _ => [],
                    }
                );
    }

    [Fact]
    public void RunningGearIsPlacedWhereThePhysicsExpectsIt()
    {
        foreach (
            var (_, entity) in Templates(typeof(ChassisData), typeof(AxleData), typeof(WheelData), typeof(TyreData))
        )
            switch (entity)
            {
                case ChassisEntity { Mounts: var mounts }:
                    foreach (
                        var (mount, end) in ((Placement, float)[])[(mounts.Axle_Front, 1f), (mounts.Axle_Rear, -1f)]
                    )
                    {
                        // The mount's local X runs backwards along the truck, hence the swapped
                        // axes: a front mount at X = -AxleZ gives Z = AxleZ, and a rear one at X =
                        // AxleZ gives -AxleZ.
                        Near(
                            new Vector3(0f, MonsterTruckBase.AxleHeight, end * MonsterTruckBase.AxleZ),
                            new Vector3(0f, mount.LocalPosition.Y, -mount.LocalPosition.X)
                        );
                        Near(Vector3.UnitZ * end, mount.Forward);
                    }
                    break;
                case AxleEntity axle:
                    foreach (
                        var (point, hub, side) in ((Placement, Placement, float)[])
                            [(axle.LeftWheelPoint, axle.LeftHub, -1f), (axle.RightWheelPoint, axle.RightHub, 1f)]
                    )
                    {
                        Assert.True(point.IsBelow(hub));
                        Near(Vector3.UnitX * side, point.Forward);
                        Near(Vector3.UnitX * side * MonsterTruckBase.WheelX, point.Position);
                    }
                    break;
                default:
                    Bounds size = entity.GetMeshBounds();
                    // Rims and tyres must be centred on their own origin. Extents are half sizes,
                    // so the height check is one of the radius: 0.84 for a tyre, which allows
                    // 0.805 to 0.875, and 0.36 for a rim.
                    Near(Vector3.Zero, size.Center, 0.03f);
                    Assert.Equal(entity is TyreEntity ? 0.84f : 0.36f, size.Extents.Y, 0.035f);
                    break;
            }
    }

    /// <summary>
    /// This must also hold on its side and in the air, where the axles hang far from where they were built.
    /// </summary>
    [Fact]
    public void RodsShaftsAndShocksOfADrivenTruckStayOnTheirAxles()
    {
        GameStartUp.Run();
        var truck = TestTrucks.Make(TestTrucks.Pro(), Vector3.Zero);
        var chassis = truck.GetComponentInChildren<ChassisEntity>()!;
        AxleEntity front = truck.Placement.FindChild("Front")!.GetComponentInChildren<AxleEntity>()!,
            rear = truck.Placement.FindChild("Rear")!.GetComponentInChildren<AxleEntity>()!;
        truck.Placement.Rotation = Rotations.Euler(10f, 50f, 80f);
        truck.Controls.Steering = 1f;
        EngineLoop.Advance(2f); // a few things happen once, early in the fall
        // From here to the second reading nothing may allocate on this thread, so keep other calls
        // out of the gap. That reading is taken before Assert.Equal is entered, whose own
        // allocations therefore don't count.
        long before = GC.GetAllocatedBytesForCurrentThread();
        EngineLoop.Advance(0.2f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        // Makes sure that the axle has dropped more than 0.1 below its built height, measured in
        // the space of the tilted truck. Otherwise rods that never move would pass the checks
        // below.
        Assert.True(
            truck.Placement.InversePoint(front.Placement.Position).Y < MonsterTruckBase.AxleHeight - 0.1f,
            "The axle doesn't hang."
        );
        // The rear axle faces backwards, as its mount does, so the rod at the rear left of the
        // chassis belongs to the right side of that axle.
        foreach (
            var (parts, target) in ((ChassisEntity.LinkRodParts, Placement)[])
                [
                    (chassis.LinkRodFLTop, front.LinkRodLeftTop),
                    (chassis.LinkRodRLBottom, rear.LinkRodRightBottom),
                    (chassis.DriveTrainRear, rear.DriveTrain),
                ]
        )
            Near(target.Position, EndOf(parts.rod), 0.04f);
        Near(front.TrussPivotTarget.Position, EndOf(front.TrussRod), 0.06f);
        Near(chassis.frontConnector.Position, truck.GetComponentInChildren<GearboxEntity>()!.DriveshaftPivot.Position);
        Near(chassis.rearConnector.Position, EndOf(chassis.driveshaft), 0.07f);
        foreach (var shock in truck.GetComponentsInChildren<SuspensionEntity>())
        {
            Near(Vector3.Normalize(shock.pins.Position - shock.Placement.Position), shock.Placement.Forward);
            Near(-shock.Placement.Forward, shock.pins.Forward);
        }

        chassis.RemoveRodLookAts(front: true);
        // Both ends are noted before the two axles are moved. The front rods have just been let go
        // and must stay where they were, while the rear one, still attached, has to follow and so
        // proves that the update ran.
        Vector3 stuck = EndOf(chassis.LinkRodFLTop.rod),
            free = EndOf(chassis.LinkRodRLTop.rod);
        (front.Placement.LocalPosition, rear.Placement.LocalPosition) = (Vector3.UnitY * 0.3f, Vector3.UnitY * 0.3f);
        chassis.ForceUpdateRods();
        Near(stuck, EndOf(chassis.LinkRodFLTop.rod));
        Assert.True(Vector3.Distance(free, EndOf(chassis.LinkRodRLTop.rod)) > 0.25f);

        // Takes the far end of the mesh along the rod's own Z axis into the world, so it only
        // suits rods that are modelled from their pivot towards +Z.
        static Vector3 EndOf(Placement rod) => rod.Point(Vector3.UnitZ * rod.GetMeshBounds().Max.Z);
    }

    [Fact]
    public void EveryMeshOfAPanelCanBeDented()
    {
        foreach (var (name, entity) in Templates(Panels))
        foreach (var renderer in entity.MeshRenderers)
        {
            Mesh mesh = renderer.GetComponent<MeshHolder>()!.SharedMesh!;
            var cache = renderer.GetComponent<DamageTargetParams>()!.DamageCache!;
            Assert.Single(renderer.SharedMaterials);
            Assert.Equal(Matrix4x4.Identity, renderer.Placement.ToWorld); // hits come in the space of the truck
            Assert.Equal(mesh.Triangles, cache.TrianglesShort.Select(vertex => (int)vertex));
            Assert.True(mesh.Positions.Zip(cache.Vertices, Vector3.Distance).Max() < 0.0002f, name);
            // Sorting the vertices of all nodes must give every index exactly once. With three
            // vertices, the nodes [1] and [0, 2] give 0, 1, 2; a vertex held twice or by no node
            // would break the row.
            Assert.Equal(
                Enumerable.Range(0, cache.VerticesLength),
                cache.Skeleton.Nodes.SelectMany(node => node.Values).Select(vertex => (int)vertex).Order()
            );

            // A hit on any vertex finds its node and is near enough to dent it; a better chassis lets dents go less
            // deep.
            foreach (var (index, node) in cache.Skeleton.Nodes.Index())
            foreach (var (vertex, projected) in node.Values.Zip(node.ProjectedPositions))
            {
                Assert.True(cache.Lookup.SearchPoints(cache.Vertices[vertex]).Contains((ushort)index), name);
                Assert.True(
                    Vector3.Distance(projected, cache.Vertices[vertex]) < 0.75f,
                    $"{name} at {cache.Vertices[vertex]}: {projected}"
                );
            }
            float[] depths = [.. cache.DeformCache.Select(limits => limits.Average())];
            // There is one set of limits for each upgrade stage, counted from 0, so a highest
            // stage of 2 asks for three sets.
            Assert.Equal(Info.ByType<ChassisInfo>().Max(frame => frame.UpgradeStage) + 1, depths.Length);
            bool isOutOfReach = depths[0] == depths[^1] && !name.Contains("Cabin"); // of the frame, as long tails are
            // The average depth has to shrink from the first stage to the last. Equal depths pass
            // only for panels other than cabins, and the last stage must still leave more than
            // 0.04 in either case.
            Assert.True(
                (depths[0] > depths[^1] || isOutOfReach) && depths[^1] > 0.04f,
                $"{name} {renderer.Name}: {string.Join(", ", depths)}"
            );
        }
    }

    /// <summary>
    /// Paint that can't be changed would keep its first colour for ever. On pro trucks it does: they wear liveries.
    /// </summary>
    [Fact]
    public void OnlyPanelsThatCanBePaintedShowPaint()
    {
        var resolver = new UIPartNameResolver(null);
        // The comparison works both ways: a paintable panel without a paint material fails just as
        // an unpaintable one that has it. Only the start of the material's name is compared, so a
        // suffix does no harm.
        foreach (
            var part in Panels
                .SelectMany(Every)
                .Where(part => ((BodyInfo)part.Info).Truck is not (TruckType.VoziDorud or TruckType.ZudeziZovadad))
        )
            Assert.True(
                part.IsPaintable()
                    == PartEntity
                        .Create<BodyEntity>(resolver, part, 2, null, true)
                        .MeshRenderers.Any(renderer =>
                            renderer.SharedMaterial!.Name.StartsWith(Finish.Paint.Sheet, StringComparison.Ordinal)
                        ),
                part.Info.Key
            );
    }

    [Fact]
    public void EveryTruckHasItsColliders()
    {
        foreach (var truck in Info.ByType<TruckInfo>())
        {
            Assert.NotNull(AssetStore.Load<Mesh>(truck.DecalCollider));
            // An empty name means that the truck takes no canopy, and the loop below leaves it
            // out.
            Assert.Equal(truck.Compatibility.HasFlag(Compatibility.CanopyBase), truck.CanopyCollider.Length > 0);
            foreach (
                string name in ((string[])[truck.BaseCollider, truck.CanopyCollider]).Where(name => name.Length > 0)
            )
            {
                bool isRoofed = name == truck.CanopyCollider || truck.Truck == TruckType.Van01;
                var body = TemplateStore.Make(name);
                Assert.InRange(body.GetComponent<BodyColliderEntity>()!.CenterOfMassOffset.Y, 1f, 1.5f);
                // The ray falls from a height of 5 onto the rear half of the body, at Z = -1.8. It
                // must meet a roof between 3.08 and 3.62 or an open body between 2.23 and 2.77.
                // The ranges don't overlap, so neither shape can pass for the other.
                Assert.True(
                    body.GetComponent<Collider>()!
                        .Raycast(new Ray(new Vector3(0f, 5f, -1.8f), -Vector3.UnitY), 9f, out var hit)
                );
                Assert.Equal(isRoofed ? 3.35f : 2.5f, hit.Point.Y, 0.27f);
            }
        }
    }

    /// <summary>
    /// A truck's wheels are as large as their meshes, and plainer ones must not change how it drives.
    /// </summary>
    [Fact]
    public void RimsAndTyresAreTheSameSizeAtEveryDetailLevel()
    {
        var sizes = new Dictionary<string, Bounds>();
        foreach (var (name, entity) in Templates(typeof(WheelData), typeof(TyreData)))
        {
            Bounds size = entity.GetComponent<MeshHolder>()!.SharedMesh!.Bounds;
            // The key is the name without its last character, the level. The first level finds no
            // entry and is compared with itself; each later one must equal the level before it
            // exactly, with no tolerance.
            Assert.Equal(sizes.GetValueOrDefault(name[..^1], size), size);
            sizes[name[..^1]] = size;
        }
        // Without any template the loop would check nothing and still pass.
        Assert.NotEmpty(sizes);
    }

    /// <summary>Makes the templates of some kinds, or of all, at every level, one at a time.</summary>
    private static IEnumerable<(string Name, PartEntity Entity)> Templates(params Type[] kinds)
    {
        foreach (
            var model in PartCatalogue
                .All.Where(kind => kinds.Length == 0 || kinds.Contains(kind.Data))
                .SelectMany(kind => kind.Models)
        )
            for (int level = 0; level < ModelKit.Levels; level++)
            {
                var made = TemplateStore.Make(PartModel.AtLevel(model.Name, level));
                // The object lives only until the caller asks for the next one. Collecting the
                // results in a list first would leave destroyed entities in it. The name is that
                // of the made object, so it ends in the level, which some callers rely on.
                yield return (made.Name, made.GetComponent<PartEntity>()!);
                EngineObject.DestroyNow(made);
            }
    }

    private static void Near(Vector3 expected, Vector3 actual, float within = 0.001f) =>
        Assert.True(Vector3.Distance(expected, actual) <= within, $"{actual} instead of {expected}");
}
