using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>
/// A landscape or a course as it lies in the package: what is drawn, what is solid, its lines and its cameras.
/// </summary>
public sealed class LevelPlan : DataAsset
{
    public List<Piece> Pieces = [];
    public List<Block> Blocks = [];
    public List<Thing> Things = [];
    public List<Pond> Ponds = [];
    public List<Plume> Plumes = [];
    public List<Line> Lines = [];

    /// <summary>The view behind the screens before and after a run.</summary>
    public View Gate;

    public List<View> Television = [];
    public List<Shot> FlyBy = [];

    /// <summary>Something that is drawn.</summary>
    public sealed class Piece
    {
        public string Mesh = "";

        /// <summary>Simpler meshes for weak machines, from near to far.</summary>
        public List<string> Coarser = [];

        /// <summary>The distance in metres from which the last of three forms of scenery is shown.</summary>
        public float Afar = 210f;

        /// <summary>For a piece of landscape: the plot whose courses replace it with ground of their own.</summary>
        public Plot GivesWayTo;

        public PieceKind Kind;

        /// <summary>For trees: the higher the group, the sooner weak machines leave it out.</summary>
        public int Group;

        public string Material = "";
        public int Layer;
        public bool CastsShadows = true;
        public Vector3 Position;
        public Quaternion Rotation = Quaternion.Identity;

        /// <summary>Degrees a second about its forward axis.</summary>
        public float Spin;

        /// <summary>Degrees to each side about its forward axis, to and fro.</summary>
        public float Swing;

        /// <summary>
        /// The route that the piece travels, if any. <see cref="Pace"/> is in metres a second, <see cref="Along"/> the
        /// metres it has gone when the level begins.
        /// </summary>
        public Vector3[] Route = [];
        public float Pace,
            Along;

        /// <summary>The smoke that the piece trails, from a position on it. Without a width there is none.</summary>
        public Plume Smoke;
    }

    /// <summary>A solid box that is not drawn itself.</summary>
    public sealed class Block
    {
        public Vector3 Position,
            Size;
        public Quaternion Rotation = Quaternion.Identity;
        public int Layer;

        /// <summary>Whether trucks are meant to drive on it.</summary>
        public bool IsDriven;
    }

    /// <summary>Something that is made from a template.</summary>
    public struct Thing(string template, Vector3 position, Quaternion rotation)
    {
        public string Template = template;
        public Vector3 Position = position;
        public Quaternion Rotation = rotation;
    }

    public sealed class Pond
    {
        public string Mesh = "";

        /// <summary>
        /// The middle of the surface, and the size of the box below it in which trucks count as being in the water.
        /// </summary>
        public Vector3 Position,
            Size;
    }

    /// <summary>Smoke or dust that rises from one place, such as a chimney.</summary>
    /// <param name="width">The width where it begins, in metres.</param>
    public struct Plume(Vector3 position, float width, Color color)
    {
        public Vector3 Position = position;
        public float Width = width;
        public Color Color = color;
    }

    /// <summary>A racing line; trucks start on its first node.</summary>
    public sealed class Line
    {
        public LineKind Kind;
        public TrackNode[] Nodes = [];
        public float TopSpeed;

        /// <summary>
        /// The distance between the line's samples in metres; between two nodes it may be up to twice as long.
        /// </summary>
        public float Spacing = 2.5f;

        /// <summary>The view in which the truck is first seen.</summary>
        public View Opening;

        /// <summary>
        /// The split posts of a lane: for each split the left one, then the right one. They face their aim.
        /// </summary>
        public List<View> Posts = [];
    }

    /// <summary>The place of a camera, and the point that it looks at.</summary>
    public struct View(string name, Vector3 position, Vector3 aim)
    {
        public string Name = name;
        public Vector3 Position = position,
            Aim = aim;
    }

    /// <summary>One straight move of the fly-by.</summary>
    public struct Shot(View from, View to, float seconds, float lens)
    {
        public View From = from,
            To = to;
        public float Seconds = seconds,
            Lens = lens;
    }
}
