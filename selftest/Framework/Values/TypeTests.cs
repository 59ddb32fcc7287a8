/*
 * Checks that GetAllMethods collects methods through the whole chain of base types, private ones
 * included, starting with the most derived type. The nested classes form that chain, and each
 * declares one private method.
 */
using System.Linq;
using System.Reflection;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("TypeTests", 0, TestDomain.Editor)]
public sealed class TypeTests
{
    [Test]
    private void CheckGetMethods()
    {
        Finds<A>("Method1");
        Finds<B>("Method2", "Method1");
        Finds<D>("Method4", "Method3", "Method2", "Method1");
    }

    private static void Finds<T>(params string[] own)
    {
        // DeclaredOnly limits the flags to one type's own methods, so the inherited names expected
        // below must come from walking the base types.
        var methods = typeof(T).GetAllMethods(
            BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic
        );
        string[] names = [.. methods.Select(method => method.Name)];
        EngineLog.Log(names.ToArrayString());
        // StartWith fixes the order, ToString shows that the walk reaches object, and the
        // uniqueness check catches a type visited twice.
        names.Should().StartWith(own).And.Contain(nameof(ToString)).And.OnlyHaveUniqueItems();
    }

    private class A
    {
        private void Method1() { }
    }

    private class B : A
    {
        private void Method2() { }
    }

    private class C<T> : B
    {
        private void Method3() { }
    }

    /// <summary>
    /// Passes itself to its generic base, so the walk must also cope with a constructed generic
    /// type.
    /// </summary>
    private sealed class D : C<D>
    {
        private void Method4() { }
    }
}
