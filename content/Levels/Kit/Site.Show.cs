using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

// The things that turn a place into an arena for a day.
public sealed partial class Site
{
    private const float WallHeight = 2.4f,
        WallThickness = 3f;

    // The height of an invisible fence. The visible one is lower: a truck that flies over it must still be kept in,
    // since there is no ground beyond.
    private const float KeptInUpTo = 60f;

    // People have random numbers of their own, so that nothing else moves when they change.
    private readonly SeededRandom peoplesDice = new(venue.Number);

    private Prop[]? wallPieces,
        flags,
        fansFlags;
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
                var place =
                    Matrix4x4.CreateScale(1f, 1f, length / Grounds.WallPiece)
                    * Matrix4x4.CreateFromQuaternion(Rotations.Euler(0f, middle.Heading, 0f))
                    * Matrix4x4.CreateTranslation(Foot(middle, 0f));
                things.Add(Any(wallPieces), place);
                things.Add(fence, place);
                if (i % 4 is 1 or 2)
                    things.Add(
                        new Prop().Add(Signs.Sponsor(Random.Next(), 5.4f), new Vector3(-0.2f, 0.75f, 0f)),
                        place
                    );
                if (leg.Turn != 0f)
                    Stop(joints[i - 1], joints[i]);
            }
            if (leg.Turn == 0f)
                Stop(leg.From, leg.To);

            (Pose Middle, float Length) Chord(float from, float to)
            {
                Vector2 a = leg.At(from).Place,
                    b = leg.At(to).Place;
                return (leg.At((from + to) / 2f) with { Place = (a + b) / 2f }, Vector2.Distance(a, b));
            }

            void Stop(float from, float to)
            {
                const float Overlap = 0.6f; // metres: outside a bend, gaps would open between its chords
                var (middle, length) = Chord(from, to);
                if (leg.Turn != 0f)
                    length += Overlap; // a straight one would stick out where it ends at another, and stop trucks that slide along that
                Block(middle.At(0f, WallThickness / 2f), new Vector3(WallThickness, WallHeight, length)); // no ground that wheels could climb
                Block(
                    middle.At(0f, WallThickness / 2f + 0.1f),
                    new Vector3(WallThickness, KeptInUpTo, length),
                    ArenaFence.Layer
                );
            }
        }
    }

    /// <summary>A grandstand with its crowd. The pose is the middle of its front.</summary>
    /// <param name="full">The share of the seats that are taken.</param>
    public void Stand(Pose pose, float length, int rows, bool hasRoof = true, float full = 0.8f)
    {
        Add(Stands.Build(length, rows, venue.Structure, venue.Badge, hasRoof), pose, height: 0f);
        Add(Stands.Bunting(length, venue.Badge), pose, height: 0f);
        var seats = Stands.Seats(length, rows, full, Random);
        Add(Stands.Treads(length, rows, venue.Structure, seats), pose, height: 0f);
        Seat(seats, pose);
        for (int i = 17; i < seats.Length; i += 61) // some have brought flags
        {
            Vector3 hand = seats[i].Foot + Vector3.UnitY * 0.4f;
            crowd.Add(
                FansFlag(i),
                Foot(pose, 0f) + Turned(pose.Heading).Rotate(hand),
                pose.Heading + 180f - i % 5 * 22f,
                0.62f
            );
        }
        Spectator(pose.At(length * 0.1f, 0.5f), Stands.Floor);
    }

    private Prop FansFlag(int number)
    {
        fansFlags ??=
        [
            Fine(ShowThings.Flag(venue.Badge.Accent, 3.1f)),
            Fine(ShowThings.Flag(venue.Badge.Ground, 3.6f)),
        ];
        return fansFlags[number % 2];

        static Prop Fine(Prop flag) => new Prop { Coarse = new Prop() }.Add(flag); // weak machines do without
    }

    /// <summary>People who stand about in knots, in a band that lies along the pose and to the right of it.</summary>
    public void Onlookers(Pose pose, float length, float depth, float? height = null)
    {
        var places = Scatter.Over(new Rect(0f, -length / 2f, depth, length), 0.8f, Random, place =>
            0.45f + Lie.Noise(place + pose.Place, 5f) * 1.6f
        );
        Seat(
            places.Select(place => new Fans.Place(
                new Vector3(place.X, height ?? At(pose.At(place.Y, place.X).Place).Y, place.Y)
            )),
            pose
        );
    }

    // Seats people in knots, so that weak machines can choose a form for each by its distance.
    private void Seat(IEnumerable<Fans.Place> places, Pose pose)
    {
        const float Length = 13f,
            BehindWall = 5f;
        foreach (var knot in places.GroupBy(static place => MathF.Floor(place.Foot.Z / Length)))
        {
            Vector3 middle = Vector3.UnitZ * (knot.Key + 0.5f) * Length;
            float away = MathF.Max(0f, Outside(pose.At(middle.Z).Place) - BehindWall);
            crowd.Add(
                Fans.Fill(
                    [.. knot.Select(place => place with { Foot = place.Foot - middle, Away = away + place.Foot.X })],
                    venue.Badge,
                    peoplesDice
                ),
                Foot(pose, 0f) + Turned(pose.Heading).Rotate(middle),
                pose.Heading
            );
        }
    }

    /// <summary>Adds someone who turns to follow the truck, and applauds when it flies near by.</summary>
    public void Spectator(Pose pose, float height)
    {
        var facingForward = new Prop().Add(People.Make(peoplesDice), default, Rotations.Euler(0f, 90f, 0f));
        var piece = Draw(LevelMaterials.People, facingForward.Joined);
        piece.Kind = PieceKind.Spectator;
        piece.Position = Foot(pose, height);
        piece.Rotation = Rotations.Euler(0f, pose.Heading - 90f, 0f);
    }

    /// <summary>A screen on posts that shows the truck. It looks at the middle of the arena.</summary>
    public void BigScreen(float x, float z)
    {
        const float Width = 15f,
            Above = 6f;
        var pose = new Pose(x, z, MathF.Atan2(-z, x) / Numbers.DegreesToRadians);
        Add(ShowThings.ScreenFrame(Width, Above, venue.Structure, venue.Badge), pose, height: 0f);
        var piece = Draw(LevelMaterials.Screen, ShowThings.ScreenFace(Width));
        piece.Kind = PieceKind.Screen;
        piece.CastsShadows = false;
        piece.Position = Foot(pose, Above);
        piece.Rotation = Turned(pose.Heading);
    }

    /// <summary>People in orange who wave the trucks on, from steps behind the wall all round the arena.</summary>
    public void Marshals()
    {
        const float Deck = 2.7f;
        Way wall = Grounds.ArenaWall(venue.CornerRadius);
        Prop steps = ShowThings.MarshalsSteps(Deck, venue.Structure),
            flag = ShowThings.MarshalsFlag(venue.Badge);
        for (int i = 0; i < 10; i++)
        {
            Pose post = wall.At(wall.Length * (i + 0.5f) / 10f).At(0f, 1.7f);
            Add(steps, post, height: 0f);
            crowd.Add(People.Make(new SeededRandom(i), vest: Color.Hex(0xF0641C)), Foot(post, Deck), post.Heading);
            AddSwinging(flag, Foot(post.At(-0.3f, -0.15f), Deck + 1.45f), Turned(post.Heading - 90f), 34f);
        }
    }

    /// <summary>Birds that circle over a place.</summary>
    /// <param name="span">The wingspan, in metres.</param>
    public void Flock(Vector3 over, int count, float radius, float span, Color color) =>
        AddSpinning(
            Birds.Flock(count, radius, span, color, new SeededRandom(count)),
            over,
            Rotations.Euler(-86f, over.X, 0f),
            620f / (radius + 20f)
        );

    /// <summary>Adds the smoke of a chimney.</summary>
    /// <param name="width">The width of the chimney's mouth, in metres.</param>
    public void Smoke(Pose mouth, float height, float width, Color color) =>
        Plan.Plumes.Add(new LevelPlan.Plume(Foot(mouth, height), width, color));

    /// <summary>
    /// A flag at each edge of a track, to show from afar where a ramp ends. They are low, so as not to come between a
    /// truck and its camera.
    /// </summary>
    public void Flags(Pose middle, float halfWidth)
    {
        flags ??= [ShowThings.Flag(venue.Badge.Accent, 2.9f), ShowThings.Flag(venue.Badge.Ground, 2.9f)];
        for (int i = 0; i < 2; i++)
            Add(flags[i], middle.At(0f, (i * 2 - 1) * (halfWidth + 0.3f)).Turn(i == 0 ? 160f : 20f), 0.8f);
    }

    /// <summary>A floodlight that looks at the middle of the arena, or of the strip.</summary>
    public void Floodlights(float height, params ReadOnlySpan<(float X, float Z)> places)
    {
        Prop mast = ShowThings.Floodlight(height);
        foreach (var (x, z) in places)
            Add(mast, x, z, MathF.Atan2(z < -110f ? 0f : -z, x) / Numbers.DegreesToRadians);
    }
}
