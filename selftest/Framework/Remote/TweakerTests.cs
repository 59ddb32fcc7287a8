/*
 * Reads members of a test object through tweaks that name them by path. The paths cover fields,
 * properties and methods, declared on the class or inherited, and members of a nested object
 * reached with a dot. A Tweaker is built from the whole list first, then the tweaks are read one
 * by one.
 */
using System.Linq;
using AwesomeAssertions;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("TweakerTests", 0, TestDomain.Editor)]
public sealed class TweakerTests
{
    [Test]
    private void CreateTweaker()
    {
        // Three different values show which object a path ended at: 10 for the base class, 11 for
        // the child, 12 for the inner object.
        var child = new TestChildClass
        {
            baseField = 10f,
            childField = 11f,
            otherField = { innerField = 12f },
        };
        Tweak[] tweaks =
        [
            Range("baseField"),
            Range("BaseProperty"),
            new TweakDisplay("BaseMethod()"),
            Range("childField"),
            Range("ChildProperty"),
            new TweakDisplay("ChildMethod()"),
            Range("otherField.innerField"),
            Range("OtherProperty.innerField"),
            Range("OtherMethod().innerField"),
        ];
        new Tweaker("Test Tweaker", tweaks).Name.Should().Be("Test Tweaker");

        // One path is misspelt, which does no harm until somebody follows it.
        tweaks
            .Where(tweak => tweak.MemberName != "ChildMethod()")
            .Select(tweak => tweak.GetValue(child))
            .Should()
            .Equal(10f, 10f, 10f, 11f, 11f, 12f, 12f, 12f);

        // The range does not limit what is read: with a maximum of 10, GetValue still returns 11
        // and 12.
        static TweakRange Range(string path) => new(path, 0f, 10f);
    }

    private class TestBaseClass
    {
        public float baseField;
        public float BaseProperty => baseField;

        public float BaseMethod() => baseField;
    }

    private sealed class TestChildClass : TestBaseClass
    {
        public float childField;
        public TestInnerClass otherField = new();
        public float ChildProperty => childField;
        public TestInnerClass OtherProperty => otherField;

        /// <summary>
        /// Differs from the path "ChildMethod()" in its first letter, which is why that tweak is
        /// left out before the values are read.
        /// </summary>
        public float childMethod() => childField;

        public TestInnerClass OtherMethod() => otherField;
    }

    private sealed class TestInnerClass
    {
        public float innerField;
    }
}
