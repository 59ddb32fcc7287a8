/*
 * Runs two pieces of content work as coroutines: drawing competitors in batches and building paint
 * data, with half a second of waiting before each piece. One generator serves all the batches, so
 * the uniqueness check spans the whole run.
 */
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace FOZ.Tests;

/// <summary>Spreads its work over frames, so that a profiler shows what each piece costs.</summary>
[TestFixture(TestDomain.Player)]
public sealed class LoadTruckTests
{
    [Test(timeout: 15f)]
    public IEnumerator CreateCompetitors()
    {
        TruckGenerator.Initialize();
        var generator = new Competitors(DifficultyCalculator.TestDifficulty);
        var made = new List<CompetitorData>();
        // Three single draws and then eleven at once make the 14 competitors expected below, so a
        // change to the batches must change that count too.
        foreach (int batch in (int[])[1, 1, 1, 11])
        {
            yield return Wait.Seconds(0.5f);
            made.AddRange(generator.Next(batch));
        }
        made.Should()
            .HaveCount(14)
            .And.OnlyHaveUniqueItems()
            .And.OnlyContain(competitor => competitor.Truck.Block != null);
    }

    [Test]
    public IEnumerator LoadPaintData()
    {
        for (int i = 0; i < 3; i++)
        {
            yield return Wait.Seconds(0.5f);
            var paint = new GlossPaintData(Color.Red, Vector2.Zero);
            (paint.Info.Id, paint.Colour).Should().Be((1, Color.Red));
        }
    }
}
