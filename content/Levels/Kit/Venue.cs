using System.Numerics;
using EngineLayer;
using FOZ.Content.Sounds;

namespace FOZ.Content.Levels;

/// <summary>
/// The plan of one venue: its light, its land, what stands there, and its four courses. All have the same layout, which
/// <see cref="Grounds"/> describes. A plan holds no state, since content tasks of several threads ask it at once.
/// </summary>
/// <param name="number">The id of its level record.</param>
public abstract class Venue(string name, int number)
{
    public string Name => name;
    public int Number => number;

    /// <summary>The package with its landscape and its courses.</summary>
    public string Package => Workshop.VenuePrefix + name.Replace(' ', '_').ToLowerInvariant();

    /// <summary>The path of its picture, with which the paths of its logo, icon and map begin.</summary>
    public string Image => "UITextures/Levels/" + name;

    public string Logo => Image + " Logo";
    public string Icon => Image + " Icon";

    /// <summary>The name of the sound that its races begin with.</summary>
    public string VoiceOver => $"LVL_VENUE{number}_VO";

    public abstract Mood Mood { get; }
    public abstract Soil Soil { get; }
    public abstract Badge Badge { get; }

    /// <summary>The radius of the arena's corners, in metres.</summary>
    public virtual float CornerRadius => 22f;

    /// <summary>
    /// The view from inside the arena towards the landmark, as seen behind the screens before and after a run.
    /// </summary>
    public abstract (Vector3 From, Vector3 Aim) Showpiece { get; }

    /// <summary>The material of gantries and stands.</summary>
    public abstract Coat Structure { get; }

    public string SceneOf(CourseKind kind) =>
        kind switch
        {
            CourseKind.Drag => name + " Drag",
            CourseKind.QuarterMile => name + " Quarter Mile",
            CourseKind.MudBog => name + " Mud Bog",
            _ => name,
        };

    public Course CourseOf(CourseKind kind) =>
        kind switch
        {
            CourseKind.Drag => Drag(),
            CourseKind.QuarterMile => QuarterMile(),
            CourseKind.MudBog => MudBog(),
            _ => Freestyle(),
        };

    /// <summary>
    /// Gives a point of the land its height and cover. Arena and strip, and twelve metres round them, stay at height 0.
    /// </summary>
    /// <param name="outside">Metres beyond the wall; below 0 within it.</param>
    public abstract void Land(Vector2 place, float outside, ref GroundSpot spot);

    /// <summary>The colour of what grows at a place.</summary>
    public virtual Color CoverAt(Vector2 place) =>
        Color.Lerp(Soil.Grass, Soil.DryGrass, 0.45f + Lie.Noise(place, 22f) * 1.4f);

    /// <summary>
    /// Lights the ground, in linear shares of red, green and blue: for pools of light that would cost too much as
    /// lamps.
    /// </summary>
    public virtual Vector3 LightAt(Vector2 place) => Vector3.One;

    /// <summary>Puts up all that stands beyond the walls.</summary>
    public abstract void Build(Site site);

    /// <summary>
    /// A length of the wall, <see cref="Grounds.WallPiece"/> along z. Its face lies at x = 0 and looks along -x.
    /// </summary>
    public abstract Prop Wall(SeededRandom random);

    /// <summary>Something low that shows the edge of a track; trucks drive through it.</summary>
    public abstract Prop Marker(bool isOdd);

    /// <summary>Returns the things that stand in the arena wherever a course leaves room.</summary>
    public abstract Furniture[] Furnish();

    /// <summary>Small things to knock over, which stand about in threes off the tracks.</summary>
    public abstract Breakable[] Trifles { get; }

    /// <summary>A curiosity for players who leave the track and look round.</summary>
    public abstract Furniture Curio();

    /// <summary>The venue's signature sound.</summary>
    public abstract Signal Call();

    protected abstract Course Freestyle();
    protected abstract Course Drag();
    protected abstract Course QuarterMile();
    protected abstract Course MudBog();
}
