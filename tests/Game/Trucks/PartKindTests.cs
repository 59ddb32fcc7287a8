/*
 * Reflection over the assembly that holds PartData checks the PartKinds table, so a new concrete
 * part class without a row fails here by name.
 */
using System;
using System.Linq;
using Xunit;

namespace FOZ.UnitTests;

public sealed class PartKindTests
{
    [Fact]
    public void EveryKindOfPartHasItsRowAndItsOwnPlaceInANewTruck()
    {
        foreach (
            Type type in typeof(PartData)
                .Assembly.GetTypes()
                .Where(type => type.IsSubclassOf(typeof(PartData)) && !type.IsAbstract)
        )
            Assert.True(
                PartKinds.All.Any(kind => kind.Type == type),
                $"No truck is built with a {type.Name}: give it a row in PartKinds."
            );

        // The message names the last kind of a clashing group, since an earlier row already holds
        // that value.
        foreach (var same in PartKinds.OfNewTruck.GroupBy(kind => kind.NewTruck))
            Assert.True(
                same.Count() == 1,
                $"{same.Last().Type.Name} wants a {nameof(PartKind.NewTruck)} of its own, since {same.Key} is taken."
            );
    }
}
