using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>
/// People by the hundred, with no more triangles than their distance needs. They look along -x, and many wear the
/// colours of the venue.
/// </summary>
public static class Fans
{
    private const float SecondRow = 2.6f,
        SixthRow = 6.4f; // metres at which these rows end
    private const float Knees = 0.42f; // metres before the seat

    /// <summary>A place for somebody.</summary>
    /// <param name="Foot">Where the person stands, or the seat under them.</param>
    /// <param name="Away">
    /// Metres that every camera keeps from it, beyond the few that it keeps from the first row.
    /// </param>
    public readonly record struct Place(Vector3 Foot, bool IsSeated = false, float Away = 0f);

    public static Prop Fill(IReadOnlyList<Place> places, Badge badge, SeededRandom random)
    {
        PeopleMesh fine = new(),
            plain = new(),
            far = new();
        foreach (var (foot, isSeated, away) in places)
        {
            var person = Person.Any(random, isSeated, badge);
            Quaternion turn = Rotations.Euler(0f, random.Next(-30f, 30f), 0f);
            var form = away switch
            {
                < SecondRow => PersonModel.Form.Close,
                < SixthRow => PersonModel.Form.Usual,
                _ => PersonModel.Form.Plain,
            };
            new PersonModel(fine, person, form, foot, turn).Draw();
            var portrait = Portrait.Like(person);
            portrait.Draw(plain, person, isSeated ? foot - Vector3.UnitX * Knees : foot, turn); // or the seat would hide the legs
            new PersonModel(far, portrait.Person.In(person.TopColor), PersonModel.Form.Far, foot, turn).Draw();
        }
        return new Prop { Coarse = Of(plain), Distant = Of(far) }.Add(Of(fine));

        static Prop Of(PeopleMesh people) => new Prop().Add(people.Build(), LevelMaterials.People);
    }
}
