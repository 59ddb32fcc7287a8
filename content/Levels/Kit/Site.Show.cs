using System;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

// What turns a place into an arena for a day.
public sealed partial class Site
{
    private const float WallHeight = 2.4f, WallThickness = 3f;

    // The fence that one sees is lower: what flies over that is still kept in, since there is no ground beyond.
    private const float KeptInUpTo = 60f;

    private Prop[]? wallPieces, flags;
    private Prop? fence;

    /// <summary>The wall with the sponsors' boards, and the catch fence over it.</summary>
    public void Wall(Way way)
    {
        wallPieces ??= [.. Enumerable.Range(0, 7).Select(_ => venue.Wall(Random))];
        fence ??= ShowThings.CatchFence(venue.Structure, Grounds.WallPiece);
        foreach (var leg in way.Legs)
        {
            float[] joints = [.. Way.Marks(leg.From, leg.To, Grounds.WallPiece)];
            for (int i = 1; i < joints.Length; i++)
            {
                var (middle, length) = Chord(joints[i - 1], joints[i]);
                var place = Matrix4x4.CreateScale(1f, 1f, length / Grounds.WallPiece)
                    * Matrix4x4.CreateFromQuaternion(Rotations.Euler(0f, middle.Heading, 0f)) * Matrix4x4.CreateTranslation(Foot(middle, 0f));
                things.Add(Any(wallPieces), place);
                things.Add(fence, place);
                if (i % 4 is 1 or 2) things.Add(new Prop().Add(Signs.Sponsor(Random.Next(), 5.4f), new Vector3(-0.2f, 0.75f, 0f)), place);
                if (leg.Turn != 0f) Stop(joints[i - 1], joints[i]);
            }
            if (leg.Turn == 0f) Stop(leg.From, leg.To);

            (Pose Middle, float Length) Chord(float from, float to)
            {
                Vector2 a = leg.At(from).Place, b = leg.At(to).Place;
                return (leg.At((from + to) / 2f) with { Place = (a + b) / 2f }, Vector2.Distance(a, b));
            }

            void Stop(float from, float to)
            {
                var (middle, length) = Chord(from, to);
                Block(middle.At(0f, WallThickness / 2f), new Vector3(WallThickness, WallHeight, length + 0.6f), LayerTable.T4m);
                Block(middle.At(0f, WallThickness / 2f + 0.1f), new Vector3(WallThickness, KeptInUpTo, length + 0.6f), LayerTable.IgnoreRaycast);
            }
        }
    }

    /// <summary>A grandstand with its crowd. The pose is the middle of its front.</summary>
    /// <param name="full">The share of the seats that are taken.</param>
    public void Stand(Pose pose, float length, int rows, bool hasRoof = true, float full = 0.8f)
    {
        Add(Stands.Build(length, rows, venue.Structure, venue.Badge, hasRoof), pose, height: 0f);
        crowd.Add(Fans.Fill(Stands.Seats(length, rows, full, Random), venue.Badge, Random), Foot(pose, 0f), pose.Heading);
        Spectator(pose.At(length * 0.1f, 0.5f), Stands.Floor);
    }

    /// <summary>People who stand about in knots, in a band that lies along the pose and to the right of it.</summary>
    public void Onlookers(Pose pose, float length, float depth, float? height = null)
    {
        var places = Scatter.Over(new Rect(0f, -length / 2f, depth, length), 0.8f, Random, place => 0.45f + Lie.Noise(place + pose.Place, 5f) * 1.6f);
        var feet = places.Select(place => new Vector3(place.X, height ?? At(pose.At(place.Y, place.X).Place).Y, place.Y));
        crowd.Add(Fans.Fill([.. feet], venue.Badge, Random), Foot(pose, 0f), pose.Heading);
    }

    /// <summary>Someone who turns after the truck, and applauds when it flies near by.</summary>
    public void Spectator(Pose pose, float height)
    {
        var facingForward = new Prop().Add(People.Make(Random, isSeated: false), default, Rotations.Euler(0f, 90f, 0f));
        var piece = Draw(LevelMaterials.People, facingForward.Joined);
        (piece.Kind, piece.Position, piece.Rotation) = (PieceKind.Spectator, Foot(pose, height), Rotations.Euler(0f, pose.Heading - 90f, 0f));
    }

    /// <summary>A flag at each edge of a track, to show from afar where a ramp ends.</summary>
    public void Flags(Pose middle, float halfWidth)
    {
        flags ??= [ShowThings.Flag(venue.Badge.Accent, 4.2f), ShowThings.Flag(venue.Badge.Ground, 4.2f)];
        for (int i = 0; i < 2; i++) Add(flags[i], middle.At(0f, (i * 2 - 1) * (halfWidth + 0.3f)).Turn(i == 0 ? 160f : 20f), 0.8f);
    }

    /// <summary>A floodlight that looks at the middle of the arena, or of the strip.</summary>
    public void Floodlights(float height, params ReadOnlySpan<(float X, float Z)> places)
    {
        Prop mast = ShowThings.Floodlight(height);
        foreach (var (x, z) in places) Add(mast, x, z, MathF.Atan2(z < -110f ? 0f : -z, x) / Numbers.DegreesToRadians);
    }
}
