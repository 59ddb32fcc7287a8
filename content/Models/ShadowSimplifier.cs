using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Models;

/// <summary>
/// Finds few triangles that throw nearly the shadow of a mesh. Plain settings draw shadows with them: their map has a
/// point every three centimetres, and without a graphics card each triangle counts.
/// </summary>
public sealed class ShadowSimplifier
{
    private const float Point = 0.03f; // of the shadow map, in metres: a surface may be off by so much, and smaller things are left out

    // How far the surface of a rod may be off, as a share of its thickness: it must not become a sheet, which has no
    // shadow from its side.
    private const float RodShare = 0.5f;

    private readonly List<Vector3> points = [];
    private readonly List<int> vertexAt = []; // one of the vertices at each point
    private readonly List<Face> faces = [];
    private readonly List<int>[] facesAt;
    private readonly Quadric[] errors;
    private readonly float[] limits; // how far the surface around each point may still move
    private readonly int[] changes; // how often each point has changed; -1 once it is gone
    private readonly PriorityQueue<(int From, int To, int Change), float> queue = new();

    private ShadowSimplifier(Mesh mesh)
    {
        var known = new Dictionary<Vector3, int>();
        int[] pointOf = Array.ConvertAll(mesh.Positions, position =>
        {
            Vector3 rounded = Vector3.Round(position * 5000f); // to a fifth of a millimetre
            if (known.TryGetValue(rounded, out int point))
                return point;
            known[rounded] = point = points.Count;
            points.Add(position);
            vertexAt.Add(-1);
            return point;
        });
        for (int list = 0; list < mesh.TriangleListCount; list++)
        {
            int[] triangles = mesh.GetTriangles(list);
            for (int i = 0; i + 2 < triangles.Length; i += 3)
            {
                var face = new Face(pointOf[triangles[i]], pointOf[triangles[i + 1]], pointOf[triangles[i + 2]], list);
                if (face.A == face.B || face.B == face.C || face.C == face.A)
                    continue;
                faces.Add(face);
                for (int corner = 0; corner < 3; corner++)
                    vertexAt[pointOf[triangles[i + corner]]] = triangles[i + corner];
            }
        }

        facesAt = new List<int>[points.Count];
        errors = new Quadric[points.Count];
        limits = new float[points.Count];
        changes = new int[points.Count];
        for (int point = 0; point < points.Count; point++)
            facesAt[point] = [];
        for (int face = 0; face < faces.Count; face++)
            foreach (int corner in faces[face].Corners)
                facesAt[corner].Add(face);
    }

    /// <summary>
    /// Joins corners, the nearest surfaces first, until each further step would be seen in the shadow.
    /// </summary>
    public static ShadowForm Simplify(Mesh mesh)
    {
        var work = new ShadowSimplifier(mesh);
        work.MeasureThings();
        work.MeasureFaces();
        work.Join();
        var corners = new List<int>();
        var places = new Dictionary<int, int>();
        var lists = new int[mesh.TriangleListCount][];
        for (int list = 0; list < lists.Length; list++)
            lists[list] =
            [
                .. work
                    .faces.Where(face => face.List == list)
                    .SelectMany(face => face.Corners)
                    .Select(point =>
                    {
                        if (places.TryGetValue(point, out int place))
                            return place;
                        corners.Add(work.vertexAt[point]);
                        return places[point] = corners.Count - 1;
                    }),
            ];
        return new ShadowForm([.. corners], lists);
    }

    // A mesh often holds many things that don't touch: plates, tubes, bolts.
    private void MeasureThings()
    {
        var isKnown = new bool[points.Count];
        var thing = new List<int>();
        for (int first = 0; first < points.Count; first++)
        {
            if (isKnown[first])
                continue;
            thing.Clear();
            thing.Add(first);
            isKnown[first] = true;
            for (int next = 0; next < thing.Count; next++)
                foreach (int face in facesAt[thing[next]])
                foreach (int corner in faces[face].Corners)
                    if (!isKnown[corner])
                    {
                        isKnown[corner] = true;
                        thing.Add(corner);
                    }
            MeasureThing(thing);
        }
    }

    private void MeasureThing(List<int> thing)
    {
        Vector3 low = points[thing[0]],
            high = low;
        foreach (int point in thing)
            (low, high) = (Vector3.Min(low, points[point]), Vector3.Max(high, points[point]));
        float size = Vector3.Distance(low, high),
            area = 0f,
            volume = 0f;
        Vector3 centre = (low + high) * 0.5f;
        var own = new HashSet<int>(thing.SelectMany(point => facesAt[point]));
        foreach (int face in own)
        {
            Vector3 across = AreaOf(faces[face]);
            area += across.Length();
            volume += Vector3.Dot(across, points[faces[face].A] - centre) / 3f;
        }
        float thickness = area > 0f ? 4f * MathF.Abs(volume) / area : 0f;
        bool isRod = area < thickness * size * 9f; // plates have more surface for their size
        foreach (int point in thing)
            limits[point] = isRod ? MathF.Min(Point, thickness * RodShare) : Point;
        if (size >= Point)
            return;
        foreach (int face in own)
            faces[face] = default;
        foreach (int point in thing)
            facesAt[point].Clear();
    }

    private void MeasureFaces()
    {
        var sides = new Dictionary<(int, int), int>(); // the face that each edge belongs to, in its direction
        for (int i = 0; i < faces.Count; i++)
        {
            Face face = faces[i];
            if (face.IsGone)
                continue;
            Vector3 across = AreaOf(face);
            float area = across.Length();
            if (area > 0f)
                foreach (int corner in face.Corners)
                    errors[corner].Add(across / area, points[face.A], area);
            sides[(face.A, face.B)] = sides[(face.B, face.C)] = sides[(face.C, face.A)] = i;
        }
        foreach (var ((from, to), i) in sides)
        {
            if (sides.TryGetValue((to, from), out int other) && faces[other].List == faces[i].List)
                continue;
            // The rim of a surface is to stay where it is.
            Vector3 along = points[to] - points[from],
                outwards = Vectors.Normalise(Vector3.Cross(along, AreaOf(faces[i])));
            errors[from].Add(outwards, points[from], along.LengthSquared());
            errors[to].Add(outwards, points[from], along.LengthSquared());
        }
    }

    private void Join()
    {
        for (int point = 0; point < points.Count; point++)
            Offer(point);
        while (queue.TryDequeue(out var step, out _))
        {
            var (from, to, change) = step;
            if (changes[from] != change || changes[to] < 0 || !MayJoin(from, to))
                continue;
            foreach (int i in facesAt[from])
            {
                Face face = faces[i];
                if (face.IsGone)
                    continue;
                if (face.Has(to))
                    faces[i] = default;
                else
                {
                    faces[i] = face.With(from, to);
                    facesAt[to].Add(i);
                }
            }
            facesAt[to].RemoveAll(face => faces[face].IsGone);
            facesAt[from].Clear();
            limits[to] = MathF.Min(limits[to], limits[from] - errors[from].At(points[to]));
            errors[to].Add(errors[from]);
            changes[from] = -1;
            changes[to]++;
            Offer(to);
            foreach (int neighbour in Neighbours(to))
                Offer(neighbour, to);
        }
    }

    private void Offer(int from)
    {
        foreach (int to in Neighbours(from))
            Offer(from, to);
    }

    private void Offer(int from, int to)
    {
        float error = errors[from].At(points[to]);
        // Of equal steps the shortest comes first, which leaves better triangles.
        if (error <= limits[from])
            queue.Enqueue((from, to, changes[from]), error + Vector3.Distance(points[from], points[to]) * 0.003f);
    }

    private bool MayJoin(int from, int to)
    {
        int shared = 0;
        foreach (int i in facesAt[from])
        {
            Face face = faces[i];
            if (face.IsGone)
                continue;
            if (face.Has(to))
            {
                shared++;
                continue;
            }
            // A face must not fold over, nor turn much.
            Vector3 before = AreaOf(face),
                after = AreaOf(face.With(from, to));
            if (Vector3.Dot(before, after) <= 0.3f * before.Length() * after.Length())
                return false;
        }
        // With more neighbours in common than faces, a tube of three sides would become a sheet.
        return shared > 0 && Neighbours(from).Intersect(Neighbours(to)).Count() == shared;
    }

    private HashSet<int> Neighbours(int point)
    {
        var result = new HashSet<int>();
        foreach (int face in facesAt[point])
            if (!faces[face].IsGone)
                result.UnionWith(faces[face].Corners);
        result.Remove(point);
        return result;
    }

    private Vector3 AreaOf(in Face face) =>
        Vector3.Cross(points[face.B] - points[face.A], points[face.C] - points[face.A]) * 0.5f;

    private readonly record struct Face(int A, int B, int C, int List)
    {
        public bool IsGone => A == B;
        public int[] Corners => IsGone ? [] : [A, B, C];

        public bool Has(int point) => A == point || B == point || C == point;

        public Face With(int from, int to) => new(A == from ? to : A, B == from ? to : B, C == from ? to : C, List);
    }

    /// <summary>Tells how far a place lies from many planes.</summary>
    private struct Quadric
    {
        private double xx,
            xy,
            xz,
            xw,
            yy,
            yz,
            yw,
            zz,
            zw,
            ww,
            weight;

        public void Add(Vector3 normal, Vector3 on, float weight)
        {
            double x = normal.X,
                y = normal.Y,
                z = normal.Z,
                w = -(x * on.X + y * on.Y + z * on.Z);
            xx += x * x * weight;
            xy += x * y * weight;
            xz += x * z * weight;
            xw += x * w * weight;
            yy += y * y * weight;
            yz += y * z * weight;
            yw += y * w * weight;
            zz += z * z * weight;
            zw += z * w * weight;
            ww += w * w * weight;
            this.weight += weight;
        }

        public void Add(in Quadric other)
        {
            xx += other.xx;
            xy += other.xy;
            xz += other.xz;
            xw += other.xw;
            yy += other.yy;
            yz += other.yz;
            yw += other.yw;
            zz += other.zz;
            zw += other.zw;
            ww += other.ww;
            weight += other.weight;
        }

        public readonly float At(Vector3 place)
        {
            double x = place.X,
                y = place.Y,
                z = place.Z;
            double sum =
                x * (x * xx + 2 * (y * xy + z * xz + xw))
                + y * (y * yy + 2 * (z * yz + yw))
                + z * (z * zz + 2 * zw)
                + ww;
            return weight > 0 ? (float)Math.Sqrt(Math.Max(sum, 0) / weight) : 0f;
        }
    }
}
