using System.Linq;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>Base for the rows of the saves.</summary>
public abstract class SerializationTests_DatabaseIndexes<T> : GameDataTest<T>
    where T : class, IIndex, new()
{
    /// <summary>A record that refers to content is made for the first item of its kind.</summary>
    public override T GetTestData() => typeof(T).Is<DataInfo>() ? DataInfo.ByType<T>(typeof(T)).First() : new();

    protected override void PopulateTestData(T data) => data.AutoId = random.Next(1, 100_001);

    protected void DrawModifiers(T data) =>
        DrawFractions(data, 1f, nameof(PurchasableData.PriceModifier), nameof(PurchasableData.ResaleModifier));
}
