/*
 * Checks which members of TestClass each MemberFlags filter removes from a reflection query. The
 * expected names are collected once in static arrays, and Drops compares the filtered query with
 * that full list minus the names a test passes in. A filter aimed at one kind of member must leave
 * the other kinds alone, and Drops checks this by comparing the whole list.
 */
using System.Linq;
using System.Reflection;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("TypeExtensionTests", 0, TestDomain.Editor)]
public sealed class ReflectionExtensionTests
{
    /// <summary>
    /// Without DeclaredOnly, the query also returns methods inherited from object.
    /// </summary>
    private const BindingFlags flags = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
    /// <summary>
    /// Name under which reflection shows the hidden field behind the auto-property Value.
    /// </summary>
    private const string Backing = "<Value>k__BackingField";

    private static readonly string[] fields = ["name", "active", Backing, "intVal"],
        properties = ["Value", "Name", "Active"];
    /// <summary>
    /// Taken from reflection because the list includes property accessors such as get_Value and
    /// inherited methods such as ToString.
    /// </summary>
    private static readonly string[] methods = [.. typeof(TestClass).GetMethods(flags).Select(method => method.Name)];
    /// <summary>
    /// Relies on the arrays above, since static fields are initialised in the order of their text.
    /// The ".ctor" entry is the implicit constructor.
    /// </summary>
    private static readonly string[] all = [.. fields, .. properties, .. methods, ".ctor"];

    [Test]
    private void CheckNone() => Drops(MemberFlags.None);

    /// <summary>
    /// Active has no getter, so it goes; fields, methods and the constructor are not judged by this
    /// flag.
    /// </summary>
    [Test]
    private void CheckHasGet() => Drops(MemberFlags.HasGet, "Active");

    [Test]
    private void CheckHasSet() => Drops(MemberFlags.HasSet, "Name");

    [Test]
    private void CheckIgnoreReadonly() => Drops(MemberFlags.ExcludeReadonly, "intVal");

    [Test]
    private void CheckIgnoreBackingFields() => Drops(MemberFlags.ExcludeBackingFields, Backing);

    /// <summary>
    /// Name and Active have hand-written accessors and go, while Value stays.
    /// </summary>
    [Test]
    private void CheckAutoImplementedOnly() => Drops(MemberFlags.AutoImplementedOnly, "Name", "Active");

    /// <summary>
    /// A property must have both accessors to stay, so the read-only Name and the write-only Active
    /// both go.
    /// </summary>
    [Test]
    private void CheckHasGetSet() => Drops(MemberFlags.HasGetSet, "Name", "Active");

    [Test]
    private void CheckExcludeFields() => Drops(MemberFlags.ExcludeFields, fields);

    [Test]
    private void CheckExcludeProperties() => Drops(MemberFlags.ExcludeProperties, properties);

    /// <summary>
    /// Accessors count as methods here, so they go while their properties stay.
    /// </summary>
    [Test]
    private void CheckExcludeMethods() => Drops(MemberFlags.ExcludeMethods, methods);

    /// <summary>
    /// The four exclusions together cover all kinds of member in the class, so the expected result
    /// is empty.
    /// </summary>
    [Test]
    private void CheckExcludeAll() =>
        Drops(
            MemberFlags.ExcludeFields
                | MemberFlags.ExcludeProperties
                | MemberFlags.ExcludeMethods
                | MemberFlags.ExcludeConstructors,
            all
        );

    [Test]
    private void CheckExcludeConstructors() => Drops(MemberFlags.ExcludeConstructors, ".ctor");

    /// <summary>
    /// Combined flags add up their removals. Value itself stays, although its backing field goes.
    /// </summary>
    [Test]
    private void CheckCombination() =>
        Drops(
            MemberFlags.ExcludeReadonly | MemberFlags.ExcludeBackingFields | MemberFlags.AutoImplementedOnly,
            "intVal",
            Backing,
            "Name",
            "Active"
        );

    private static void Drops(MemberFlags filter, params string[] dropped)
    {
        string[] names = [.. typeof(TestClass).GetMembers(flags, filter).Select(member => member.Name)];
        EngineLog.Log(names.ToArrayString());
        // Equivalence ignores order, which reflection does not guarantee, but a missing or an
        // extra name fails.
        names.Should().BeEquivalentTo(all.Where(name => !dropped.Contains(name)));
    }

#pragma warning disable CS0414 // Only reflection looks at the fields.
    /// <summary>
    /// Its members are chosen to separate the filters. A new field or property must also be entered
    /// in the name arrays above, while methods are picked up by themselves.
    /// </summary>
    private sealed class TestClass
    {
        private string name = "";
        private bool active;
        private readonly int intVal = 234;

        public int Value { get; set; }
        public string Name => name;
        public bool Active
        {
            set => active = value;
        }

        public int GetValue() => Value;
    }
#pragma warning restore CS0414
}
