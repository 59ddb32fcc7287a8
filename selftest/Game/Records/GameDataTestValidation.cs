/*
 * Selects the record types, indexes in one fixture and infos in the other, that CheckTestsExist
 * works on.
 */
using System;
using JUXFramework;
using JUXFramework.Testing;

namespace FOZ.Tests;

public abstract class GameDataTestValidation<T> : SerializationTestValidatorBase
{
    /// <summary>
    /// A type without a namespace passes, because null is not equal to true; only names that start
    /// with the given prefix are left out.
    /// </summary>
    protected override bool TypeIsTestable(Type type) =>
        type.Is<T>() && type.Namespace?.StartsWith("JUXFramework.Tests", StringComparison.Ordinal) != true;
}

[TestFixture(TestDomain.Editor)]
public sealed class GameDataTests_DatabaseIndexes : GameDataTestValidation<IIndex>
{
    [Test]
    public void CheckAllTestsExists() => CheckTestsExist();
}

[TestFixture(TestDomain.Editor)]
public sealed class GameDataTests_Info : GameDataTestValidation<Info>
{
    [Test]
    public void CheckAllTestsExists() => CheckTestsExist();
}
