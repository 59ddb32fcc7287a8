using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>People by the hundred, with no more faces than their distance asks. They look along -x, and many wear the colours of the venue.</summary>
public static class Fans
{
    /// <summary>A place for somebody.</summary>
    /// <param name="Foot">Where he stands, or the seat under him.</param>
    /// <param name="IsNear">In the first rows, which cameras come close to.</param>
    public readonly record struct Place(Vector3 Foot, bool IsSeated = false, bool IsNear = false);

    public static Prop Fill(IReadOnlyList<Place> places, Badge badge, SeededRandom random)
    {
        FigureMesh fine = new(), plain = new(), far = new();
        foreach (var (foot, isSeated, isNear) in places)
        {
            var person = Person.Any(random, isSeated, badge);
            Quaternion turn = Rotations.Euler(0f, random.Next(-30f, 30f), 0f);
            new Figure(fine, person, isNear ? Figure.Form.Close : Figure.Form.Usual, foot, turn).Draw();
            new Figure(plain, person, isNear ? Figure.Form.Plain : Figure.Form.Flat, foot, turn).Draw();
            new Figure(far, person, Figure.Form.Far, foot, turn).Draw();
        }
        return new Prop { Coarse = Of(plain), Distant = Of(far) }.Add(Of(fine));

        static Prop Of(FigureMesh people) => new Prop().Add(people.Build(), LevelMaterials.People);
    }
}
