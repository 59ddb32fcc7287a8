/*
 * Checks which belt hangs at each place of the career wall and which one is outlined. The test
 * builds a wall of five belts, sets the player's positions, and turns locked belts and the
 * highlight on and off. After each step the whole wall is read back as one line of text, so a
 * change to a belt that should have stayed as it was is noticed too.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class CareerBeltTests : HeadlessTest
{
    [Fact]
    public void TheWallShowsEarnedBeltsAndOutlinesTheSelectedCareer()
    {
        CareerInfo[] careers = [.. Enumerable.Range(1, 5).Select(id => new CareerInfo { Id = id })];
        var wall = new SceneObject("Wall").AddComponent<CareerBeltCollectionEntity>();
        wall.careerBelts = [.. careers.Select(career => Make(career.Id))];
        // Positions count from zero: 0 is gold, 1 silver and 2 bronze. Both 3, a finish without a
        // belt, and -1 earn nothing.
        foreach (var (career, position) in careers.Zip([2, 0, 1, 3, -1]))
            wall.SetCareerPosition(career, position);
        // The two places without a belt read as empty strings, and joining them leaves two spaces
        // at the end.
        Assert.Equal("bronze gold silver  ", Belts());
        wall.ShowLockedBelts(true);
        foreach (
            var (career, belts) in careers.Zip([
                "[bronze] gold silver locked locked",
                "bronze [gold] silver locked locked",
                "bronze gold [silver] locked locked",
                "bronze gold silver [locked] locked",
                "bronze gold silver locked [locked]",
            ])
        )
        {
            // The highlight is not cleared in between, so selecting a career must also take the
            // outline from the one before. Locked belts can be outlined as well.
            wall.Highlight(career);
            Assert.Equal(belts, Belts());
        }
        wall.Highlight(null);
        wall.ShowLockedBelts(false);
        Assert.Equal("bronze gold silver  ", Belts());

        string Belts() => string.Join(' ', wall.careerBelts.Select(Read));
    }

    private static CareerBeltEntity Make(int career)
    {
        var belt = new SceneObject("Belt").AddComponent<CareerBeltEntity>();
        belt.careerId = career;
        // Must be above zero, since Read recognises an outline by its size.
        belt.OutlineSize = 0.02f;
        belt.goldBelt = Add("gold");
        belt.silverBelt = Add("silver");
        belt.bronzeBelt = Add("bronze");
        belt.lockedBelt = Add("locked");
        return belt;

        Placement Add(string name)
        {
            // The variant's name is what Read returns, so these names are the words in the
            // expected lines.
            var variant = new SceneObject(name).AddComponent<MeshRenderer>().Placement;
            variant.SetParent(belt.Placement, keepWorldPlacement: false);
            return variant;
        }
    }

    /// <summary>The name of the belt that hangs there, in brackets if it has an outline.</summary>
    private static string Read(CareerBeltEntity belt)
    {
        // Throws if several variants are active, so two belts hanging at one place fail the test.
        if (belt.Placement.Children.SingleOrDefault(variant => variant.SceneObject.Active) is not { } shown)
            return "";
        var values = new RendererValues();
        // The outline is read from the values set on this renderer.
        shown.GetComponent<MeshRenderer>()!.GetValues(values);
        return values.GetFloat(CareerBeltEntity.SHADER_PROP_OUTLINE) > 0f ? $"[{shown.Name}]" : shown.Name;
    }
}
