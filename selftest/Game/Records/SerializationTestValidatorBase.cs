/*
 * Fails with a list of names when a record type has no serialization fixture. CheckTestsExist
 * collects the concrete types of the game modules, IsTest picks the fixtures among them, and the
 * derived class decides through TypeIsTestable which types need one.
 */
using System;
using System.Linq;
using AwesomeAssertions;
using JUXFramework;
using JUXFramework.Testing;

namespace FOZ.Tests;

/// <summary>Checks that every kind of record has a fixture.</summary>
public abstract class SerializationTestValidatorBase
{
    protected abstract bool TypeIsTestable(Type type);

    protected void CheckTestsExist()
    {
        Type[] types =
        [
            .. Types.GameModules.SelectMany(module => module.GetLoadableTypes()).Where(type => !type.IsAbstract),
        ];
        string[] fixtures = [.. types.Where(IsTest).Select(type => type.Name)];
        // Matching by prefix lets a closed fixture stand for a generic type:
        // SerializationTests_PerPlatformFloat satisfies PerPlatform.
        string[] missing =
        [
            .. types
                .Where(TypeIsTestable)
                .Select(type => "SerializationTests_" + type.GetNameWithoutGenericArity())
                .Where(prefix => !fixtures.Any(name => name.StartsWith(prefix, StringComparison.Ordinal))),
        ];
        missing
            .Length.Should()
            .Be(
                0,
                "Tests for the following serializable classes were missing:\n"
                    + string.Join('\n', missing)
                    + "\nAdd them in selftest/Game/Records; each only takes a few lines."
            );
    }

    /// <summary>
    /// The attribute must be on the type itself, and its direct base must be generic.
    /// </summary>
    private static bool IsTest(Type type) =>
        type.HasAttribute<TestFixtureAttribute>(inherit: false)
        && type.InheritsOrImplements(typeof(GameDataTest<>))
        && type.BaseType!.IsGenericType;
}
