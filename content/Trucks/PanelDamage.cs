using System;
using System.Linq;
using EngineLayer;
using FOZ.Damage;
using JUXFramework;

namespace FOZ.Content.Trucks;

/// <summary>Makes the damage caches of panels, and hands them to their templates.</summary>
public static class PanelDamage
{
    // Beside each mesh lie two files: what its cache unpacks when it is first asked for, and what it has from the
    // start.
    private const string Storage = " damage",
        Head = " skeleton";

    /// <summary>Makes the cache for one mesh of a panel.</summary>
    public static void Make(Workbench bench, string meshPath, Mesh mesh, PartModelSet kind, DamageSkeletonSetup setup)
    {
        var parameters = new DamageTargetParams();
        Tune(parameters, kind);
        var cache = DamageTargetCache.Build(mesh, parameters, SkeletonOf(kind, setup), setup.DeformLimitMeshs);
        bench.AddFile(meshPath + Storage + ".bytes", cache.Encode());
        bench.AddFile(meshPath + Head + ".bytes", WriteHead(cache));
    }

    public static void AddSkeleton(Workbench bench, PartModelSet kind, DamageSkeletonSetup setup) =>
        bench.AddMesh(SkeletonPath(kind), SkeletonOf(kind, setup));

    public static void AddTo(SceneObject piece, string meshPath, PartModelSet kind)
    {
        var parameters = piece.AddComponent<DamageTargetParams>();
        Tune(parameters, kind);
        parameters.skeletonMesh = PartTemplates.Load<Mesh>(SkeletonPath(kind));
        parameters.damageCache = ReadHead(PartTemplates.Load<TextAsset>(meshPath + Head).Bytes);
        parameters.damageCache.byteStorage = PartTemplates.Load<TextAsset>(meshPath + Storage);
    }

    private static string SkeletonPath(PartModelSet kind) => $"{kind.Body!.Folder}Skeletons/{kind.Name}";

    private static Mesh SkeletonOf(PartModelSet kind, DamageSkeletonSetup setup) =>
        setup.GetForPart((BodyData)Activator.CreateInstance(kind.Data)!)!;

    private static void Tune(DamageTargetParams parameters, PartModelSet kind)
    {
        // A fender tears off by the side. The cab holds on longest, and so do bumpers, which drop off whole instead.
        parameters.perSidePanelFall = kind.Data == typeof(FrontArchData);
        if (kind.Data == typeof(CabinData))
        {
            parameters.maxDamage = 1f;
            parameters.minPieceBreak = 3;
            parameters.maxDeformDistance = 0.2f;
        }
        else if (kind.Data == typeof(FrontBumperData) || kind.Data == typeof(RearBumperData))
            parameters.maxDamage = 2f;
        else if (kind.Data == typeof(RearData) || kind.Data == typeof(FrontArchData))
            (parameters.maxDamage, parameters.minPieceBreak) = (0.75f, 2);
    }

    // As JSON, the skeletons of one truck would take longer to read than all its meshes.
    private static byte[] WriteHead(DamageTargetCache cache)
    {
        var writer = new BytesWriter();
        writer.WriteInt32(cache.totalTriangles);
        writer.WriteInt32(cache.verticesLength);
        writer.WriteSingle(cache.lowestPoint);
        writer.WriteString(StoredJson.Write(cache.lookup));
        writer.WriteInt32(cache.skeleton.Count);
        foreach (var node in cache.skeleton.Nodes)
        {
            writer.WriteVector3(node.Position);
            writer.WriteArrayUInt16(node.Values);
            writer.WriteArraySingle(node.Distances);
            writer.WriteArrayVector3(node.ProjectedPositions);
        }
        return writer.CopyBuffer();
    }

    private static DamageTargetCache ReadHead(byte[] bytes)
    {
        var reader = new BytesReader(bytes);
        return new DamageTargetCache
        {
            totalTriangles = reader.ReadInt32(),
            verticesLength = reader.ReadInt32(),
            lowestPoint = reader.ReadSingle(),
            lookup = StoredJson.Read<QuickLookUp>(reader.ReadString()!),
            skeleton = new DamageSkeleton([
                .. Enumerable
                    .Range(0, reader.ReadInt32())
                    .Select(_ => new DamageSkeleton.DamageNode(
                        reader.ReadVector3(),
                        reader.ReadArrayUInt16()!,
                        reader.ReadArraySingle()!,
                        reader.ReadArrayVector3()!
                    )),
            ]),
            cacheGenerated = true,
        };
    }
}
