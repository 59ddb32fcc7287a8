/*
 * Takes the hood records whose HasBlowerHole is false, looks up two alternate models for each by
 * path, and logs the ones that are absent or carry no BodyEntity. An empty list of such hoods
 * fails the assertion, while the findings themselves only reach the log.
 */
using System.Linq;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace FOZ.Tests.Hood;

/// <summary>Reports the hoods that have no model with a hole for a blower. Lacking one is no failure.</summary>
[TestFixture]
public sealed class HoodValidator
{
    [Test]
    public void CheckAllHoods()
    {
        HoodInfo[] closed = [.. Info.ByType<HoodInfo>().Where(hood => !hood.HasBlowerHole)];
        closed.Should().NotBeEmpty();
        foreach (
            string path in closed.SelectMany(hood =>
                new[] { hood.Source + "_BlowerAlt_LOD0", hood.Source + "_BlowerAlt_LOD1" }
            )
        )
        {
            // A path that the store does not find ends as null, and so is logged as missing.
            SceneObject? model = TemplateStore.Find(path)?.Make();
            if (model == null)
                EngineLog.Log($"[MISSING] {path} does not have an alternate hood");
            else if (model.GetComponent<BodyEntity>() == null)
                EngineLog.Log($"[BODY ENTITY] {path} does not have a body entity");
            EngineObject.DestroyNow(model);
        }
    }
}
