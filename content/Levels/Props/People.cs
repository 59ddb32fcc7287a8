using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>People who stand about by themselves and are seen from all sides. They look along -x.</summary>
public static class People
{
    /// <param name="vest">The colour of a vest over their other clothes.</param>
    public static Prop Make(SeededRandom random, Color? vest = null)
    {
        var person = Person.Any(random, vest: vest);
        return new Prop { Coarse = Of(PersonModel.Form.Usual, isRound: false) }.Add(
            Of(PersonModel.Form.Close, isRound: true)
        );

        Prop Of(PersonModel.Form form, bool isRound)
        {
            var mesh = new PeopleMesh();
            new PersonModel(mesh, person, form, default, Quaternion.Identity, isRound).Draw();
            return new Prop().Add(mesh.Build(), LevelMaterials.People);
        }
    }
}
