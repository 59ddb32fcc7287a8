/*
 * Lays a band of arrows over the ground from two sampled paths: the fixed line and a short guide
 * that is bent anew on each call of RegenerateGuidePath. That method picks the place on the line
 * to start from, finds the joint some metres ahead, and shapes the guide up to it. GetPathPoints
 * turns each path into pairs of edge points, and GenerateTrack strings the guide's pairs and then
 * the line's into one BandMesh. RegenerateTrack does the same without a guide. Lengths and alpha
 * reach the shader through the material's values.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using JUXFramework.Paths;
using Path = JUXFramework.Paths.Path;

namespace FOZ;

/// <summary>
/// A band of arrows on the ground along a line, with a curve, the guide, that leads from the truck onto it.
/// </summary>
public class WaypointRenderer : ZorvBehaviour
{
    public const float TRACK_WIDTH = 5f,
        TRACK_INTERP_WIDTH = 3.5f,
        FADE_OFFSET = 2f,
        START_FADE = 4f,
        MAX_TANGENT = 40f,
        UP_OFFSET = 0.2f;

    /// <summary>Metres between the samples of the guide, near the line and far from it.</summary>
    public const float MIN_SUB_PATH_INTERPOLATION = 0.3f,
        MAX_SUB_PATH_INTERPOLATION = 3f;

    /// <summary>
    /// The gap in metres at which the guide's samples lie MAX_SUB_PATH_INTERPOLATION apart.
    /// </summary>
    private const float FarFromLine = 25f;

    private static readonly int alphaId = Shader.IdOf("_Alpha"),
        lengthId = Shader.IdOf("_Length"),
        guideLengthId = Shader.IdOf("_GuideLength");

    private readonly float lineWidth;
    private readonly bool loop;
    private readonly IHeightMap heightMap;
    private readonly Path linePath,
        subPath;
    /// <summary>
    /// The two ends of the guide. BendGuide moves these same objects and has subPath sampled again
    /// from them.
    /// </summary>
    private readonly Point[] guidePoints = [new(Vector3.Zero), new(Vector3.Zero)];
    /// <summary>
    /// The line's edge points are kept from call to call, whereas those of the guide are made anew
    /// with each bend.
    /// </summary>
    private readonly List<Vector3> linePathPoints = [],
        subPathPoints = []; // two for each sample: right edge, left edge
    private readonly Material material;
    private readonly BandMesh band;

    /// <summary>Where the guide joins the line.</summary>
    public Vector3 ConnectionPoint { get; private set; }

    public float InterpDistance { get; private set; }
    public float ScrollSpeed { get; }

    /// <param name="lineWidth">Half the width of the band.</param>
    public WaypointRenderer(
        Path path,
        float lineWidth,
        float interpDistance,
        float scrollSpeed,
        IHeightMap heightMap,
        bool loop
    )
        : base("WaypointEntity", WaypointRendererEntity.TemplateName)
    {
        this.lineWidth = lineWidth;
        this.heightMap = heightMap;
        this.loop = loop;
        InterpDistance = interpDistance;
        ScrollSpeed = scrollSpeed;
        // Samples the line's points at this band's own spacing, so sample indexes here belong to
        // linePath and not to the path passed in.
        linePath = new Path(path.Points, loop, interpDistance);
        subPath = new Path(guidePoints, looped: false, interpDistance, defaultBufferSize: 500);
        transform.SetPose(new Vector3(0.5f, 0f, 0.5f), Quaternion.Identity);

        // One repeat of the picture is as long as the band is wide, since lineWidth is only half
        // of the width.
        band = new BandMesh(2f * lineWidth);
        AddComponent<MeshHolder>().Mesh = band.Mesh;
        var renderer = AddComponent<MeshRenderer>();
        renderer.SharedMaterial = GetComponent<WaypointRendererEntity>()!.ArrowMaterial;
        renderer.CastsShadows = false;
        material = renderer.Material!; // the renderer's own copy, which is destroyed with it
        material.Values.SetFloat("_Width", 2f * lineWidth);
        material.Values.SetFloat("_FadeLookAhead", START_FADE);
        SetAlpha(1f);
    }

    public void SetAlpha(float alpha)
    {
        // The material goes with its renderer, so a fade that is still running may call this too
        // late.
        if (material.Exists())
            material.Values.SetFloat(alphaId, alpha);
    }

    /// <summary>
    /// Makes the band of this frame. It starts from where the truck is on the line or from the furthest it has been,
    /// whichever is nearer.
    /// </summary>
    public void RegenerateGuidePath(
        Placement target,
        float lookAheadDistance,
        float connectionLookAheadDistance,
        float currentProgress,
        float maxProgress
    )
    {
        // The line's edges are worked out on the first call only. A line with fewer than two
        // samples leaves the list empty, and no band is made.
        if (linePathPoints.Count == 0)
            GetPathPoints(linePath, linePathPoints);
        if (linePathPoints.Count == 0)
            return;
        Vector3 truck = target.Position;
        Path.PathResult current = linePath.GetPointOnSpline(currentProgress),
            furthest = linePath.GetPointOnSpline(maxProgress);
        Path.PathResult chosen =
            Vector3.Distance(truck, current) < Vector3.Distance(truck, furthest) ? current : furthest;
        float gap = Vector3.Distance(truck, chosen);

        // The further the truck is from the line, the further ahead it joins. With 8 metres of
        // connection, a gap of 2.5 is half of TRACK_WIDTH, so the joint lies 5 metres ahead.
        Path.PathResult join = Ahead(chosen, Numbers.Lerp(FADE_OFFSET, connectionLookAheadDistance, gap / TRACK_WIDTH));
        // Must be set before BendGuide, which ends the guide there.
        ConnectionPoint = join;
        BendGuide(
            truck,
            join.closestInterpolatedNode,
            Numbers.Lerp(MIN_SUB_PATH_INTERPOLATION, MAX_SUB_PATH_INTERPOLATION, gap / FarFromLine)
        );
        // The way back to the furthest point counts as guide too. A guide of 12 metres and a truck
        // 3 metres behind its best give 12 - 5 + 3 = 10.
        material.Values.SetFloat(
            guideLengthId,
            MathF.Max(0f, subPath.Length - TRACK_WIDTH + MathF.Max(0f, maxProgress - currentProgress))
        );
        GenerateTrack(join.closestInterpolatedNode, Ahead(chosen, lookAheadDistance).closestInterpolatedNode);
    }

    /// <summary>Shows the whole line, without a guide.</summary>
    public void RegenerateTrack()
    {
        GetPathPoints(linePath, linePathPoints);
        // Otherwise GenerateTrack would put the last guide in front of the line.
        subPathPoints.Clear();
        if (linePathPoints.Count > 0)
            GenerateTrack(0, linePath.InterpPointCount);
    }

    public void RegenerateTrack(float interpDistance)
    {
        InterpDistance = interpDistance;
        RegenerateTrack();
    }

    /// <summary>
    /// On a loop the distance runs on past the start; an open line has no such wrap.
    /// </summary>
    private Path.PathResult Ahead(Path.PathResult from, float distance) =>
        loop ? from.AddDistanceLooped(distance) : from + distance;

    // The guide leaves the truck towards the line, and meets it in the line's own direction.
    private void BendGuide(Vector3 truck, int joinSample, float spacing)
    {
        // Heights are left out, so the guide's length and direction are those seen from above.
        Vector3 toLine = (linePath.InterpPoints[joinSample].Position - truck).RemoveY();
        // Half the distance makes an even curve: 20 metres give a tangent of 10. From 80 metres on
        // it stays at 40.
        float tangent = MathF.Min(toLine.Length() * 0.5f, MAX_TANGENT);
        Place(guidePoints[0], truck, Vectors.Normalise(toLine) * tangent);
        Place(guidePoints[1], ConnectionPoint, linePath.GetInterpolatedPointDirection(joinSample) * tangent);
        subPath.Regenerate(guidePoints, spacing);
        GetPathPoints(subPath, subPathPoints);

        static void Place(Point point, Vector3 position, Vector3 way) =>
            (point.position, point.inTangent, point.outTangent) = (position, -way, way);
    }

    private void GetPathPoints(Path path, List<Vector3> points)
    {
        points.Clear();
        var samples = path.InterpPoints;
        if (samples.Count < 2)
            return;
        for (int i = 0; i < samples.Count; i++)
        {
            // The first and last samples have one neighbour, so both directions come from the same
            // stretch there. In between, their mean turns the edges evenly through a bend.
            int from = Math.Max(i - 1, 0),
                to = Math.Min(i + 1, samples.Count - 1);
            Vector3 back = Vectors.Normalise(samples[from + 1].Position - samples[from].Position);
            Vector3 ahead = Vectors.Normalise(samples[to].Position - samples[to - 1].Position);
            Vector3 left = Vector3.Cross(Vectors.Normalise(back + ahead), Vector3.UnitY) * lineWidth;
            // Both edges take the height under the middle, so the band stays level from side to
            // side, a little above the ground.
            Vector3 middle = samples[i].Position.SetY(heightMap.GetHeightAt(samples[i].Position.XZ()) + UP_OFFSET);
            points.Add(middle - left);
            points.Add(middle + left);
        }
    }

    private void GenerateTrack(int connectIndex, int pathEndIndex)
    {
        band.Clear();
        for (int i = 0; i < subPathPoints.Count; i += 2)
            band.Add(subPathPoints[i], subPathPoints[i + 1]);
        int samples = linePathPoints.Count / 2;
        // An end that has wrapped past the start is counted on. With 100 samples, a joint at 95
        // and an end at 10, the loop runs from 96 to 110, and the remainder turns 100 to 110 into
        // 0 to 10.
        if (loop && pathEndIndex < connectIndex)
            pathEndIndex += samples;
        if (!loop)
            pathEndIndex = Math.Min(pathEndIndex, samples - 1); // nothing leads from the finish back to the start
        // Starts after the joint's own sample, because the guide already ends there.
        for (int i = connectIndex + 1; i <= pathEndIndex; i++)
            band.Add(linePathPoints[2 * (i % samples)], linePathPoints[2 * (i % samples) + 1]);
        band.Apply();
        material.Values.SetFloat(lengthId, band.Length);
    }
}
