/*
 * Takes one record type through cloning and through binary and JSON round trips, comparing the
 * results member by member. The constructor sorts the type's fields and auto-properties into
 * serializedMembers and unserializedMembers, and the later checks work from those two lists.
 * CheckData drives the test: it gets a record from the fixture, has the fixture populate it, fills
 * plain members still at their defaults and passes it to CheckDataSerialization. The comparing is
 * done in CheckMemberList, against the populated record or a fresh one from GetEmptyData. Fixtures
 * supply GetTestData and PopulateTestData and can call the Draw helpers.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using System.Reflection;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework;
using JUXFramework.Serialization;
using JUXFramework.Testing;
using Newtonsoft.Json;

namespace FOZ.Tests;

/// <summary>
/// Tests for one kind of record that stored members are read back, that others are not, and that every member has been
/// given a value, without which the other two checks would mean nothing. A fixture sets the members that need a certain
/// value or aren't of a simple type.
/// </summary>
public abstract class GameDataTest<T>
    where T : class
{
    /// <summary>
    /// Tested members are looked up with propGetFlags, so they have to be public. propSetFlags also
    /// finds private setters and the private backing fields, named like
    /// "&lt;Wear&gt;k__BackingField", by which IsAutoProperty knows an auto-property.
    /// </summary>
    protected const BindingFlags propGetFlags = BindingFlags.Instance | BindingFlags.Public,
        propSetFlags = propGetFlags | BindingFlags.NonPublic;
    private const string Lost =
        "A field that should have been serialized did not serialize/deserialize correctly (see inside)";
    private const string Leaked =
        "field that should NOT have been serialized has been serialized by mistake (are you missing [NotSerialized] ?) (see inside)";

    protected readonly SeededRandom random = new();
    protected readonly List<MemberInfo> serializedMembers,
        unserializedMembers;

    protected GameDataTest()
    {
        // GetMemberFlags is virtual and is called here before the constructor body of a derived
        // fixture has run, so an override can't rely on anything set there.
        var members = typeof(T)
            .GetMembers(propGetFlags, GetMemberFlags())
            .Where(member => (member is FieldInfo || IsAutoProperty(member)) && !IsIndexerProperty(member))
            .ToLookup(member => CountMarks(member) == 0);
        serializedMembers = [.. members[true]];
        unserializedMembers = [.. members[false]];
        // A member with either mark already counts as unserialized, but needs both: one with only
        // JsonIgnore has a count of 1 and fails here, before any test data is made.
        unserializedMembers
            .Where(member => CountMarks(member) < 2)
            .Should()
            .BeEmpty(
                "Any non-serialized properties should have BOTH a NotSerialized attribute and a JsonIgnore attribute."
            );
        EngineLog.Log(
            $"Printing members for type {GetType().Name}.\n\nSerialized Members: {serializedMembers.ToArrayString(member => member.Name)}"
                + $"\n\nNon-Serialized Members: {unserializedMembers.ToArrayString(member => member.Name)}"
        );

        static int CountMarks(MemberInfo member) =>
            member.GetCustomAttributes().Count(mark => mark is NotSerializedAttribute or JsonIgnoreAttribute);
    }

    public abstract T GetTestData();

    /// <summary>
    /// Needs a public constructor without parameters, or CreateInstance throws. Callers treat the
    /// result as the record's default state, so an override has to return a new, unpopulated record
    /// each time.
    /// </summary>
    public virtual T GetEmptyData() => Activator.CreateInstance<T>();

    /// <summary>Whether a member is a property that does nothing but keep its value.</summary>
    public static bool IsAutoProperty(MemberInfo member) =>
        member is PropertyInfo property
        && Declared(property) is { CanRead: true, CanWrite: true }
        && property
            .DeclaringType!.GetFields(propSetFlags)
            .Any(field => field.Name.Contains($"<{property.Name}>", StringComparison.Ordinal));

    /// <summary>
    /// Runs before FillPlainMembers, which leaves alone what was changed here. Collections,
    /// colours, vectors and nested records get no value there, so they have to be set in this
    /// method or CheckIsFilled fails.
    /// </summary>
    protected abstract void PopulateTestData(T data);

    protected virtual MemberFlags GetMemberFlags() =>
        MemberFlags.HasGetSet
        | MemberFlags.ExcludeReadonly
        | MemberFlags.ExcludeBackingFields
        | MemberFlags.ExcludeMethods
        | MemberFlags.ExcludeConstructors;

    protected virtual void CheckDataSerialization(T data)
    {
        CheckInterfacesAreExplicit();
        CheckIsFilled(data);

        // The clone is taken from the filled record. A type that isn't ICloneable fails at this
        // assertion, before any serializer runs.
        object clone = ((object)data).Should().BeAssignableTo<ICloneable>().Which.Clone();
        // If an unserialized member is 5 in data and 0 in a fresh record, the clone must have 0. A
        // clone that carried the 5 over fails here, and one that lost a serialized member fails on
        // the next line.
        CheckMemberList(clone, GetEmptyData(), unserializedMembers, true, $"CLONE: {Leaked}");
        CheckMemberList(data, clone, serializedMembers, true, $"CLONE: {Lost}");
        CheckMemberList(data, clone, unserializedMembers, false, $"CLONE: A {Leaked}");

        foreach (var serializer in (DiraDazeziroRizazazivu[])[new(DataFormat.Binary), new(DataFormat.JSON)])
        {
            try
            {
                // The serialized bytes are the count bytes from offset in buffer, so all three
                // values have to go on to Deserialize.
                serializer.Serialize(data, out byte[] buffer, out int offset, out int count);
                CheckCopy(data, serializer.Deserialize(buffer, offset, count), "DATABASE");
            }
            catch
            {
                // Logs which serializer was in use, since the assertion's own message doesn't tell
                // binary from JSON, then rethrows so that the test still fails.
                EngineLog.Error($"Failed to serialize with serializer: {serializer}");
                throw;
            }
        }
    }

    /// <summary>
    /// Each member of both lists has to differ from a fresh record. Otherwise a member lost on the
    /// way would come back as its default and still compare as equal.
    /// </summary>
    protected void CheckIsFilled(T data)
    {
        T empty = GetEmptyData();
        CheckMemberList(
            data,
            empty,
            serializedMembers,
            false,
            $"EMPTY: A field that should have been serialized was not (see inside). Give it a value in {GetType().Name}.{nameof(PopulateTestData)}"
        );
        CheckMemberList(
            data,
            empty,
            unserializedMembers,
            false,
            "EMPTY: Test is invalid, not all members of the class have been set"
        );
    }

    protected void CheckCopy(T data, object? copy, string stage)
    {
        CheckMemberList(copy, GetEmptyData(), unserializedMembers, true, $"{stage}: A {Leaked}");
        CheckMemberList(data, copy, serializedMembers, true, $"{stage}: {Lost}");
        CheckMemberList(data, copy, unserializedMembers, false, $"{stage}: A {Leaked}");
    }

    protected static void CheckMemberList(
        object? left,
        object? right,
        List<MemberInfo> members,
        bool areEqual,
        string contextMessage
    )
    {
        // Stops a copy of another type, or a missing one, before its members are read.
        left.GetSafeType().Should().Be(right.GetSafeType(), contextMessage);
        foreach (MemberInfo member in members)
        {
            // Values are read outside the try block, so a getter that throws is not logged as a
            // failed comparison.
            object? leftValue = member.GetMemberValue(left),
                rightValue = member.GetMemberValue(right);
            try
            {
                if (areEqual)
                    leftValue.Should().BeEquivalent(rightValue);
                else
                    leftValue.Should().NotBothBeEquivalent(rightValue);
            }
            catch
            {
                EngineLog.Error(
                    $"{contextMessage}. Assertion failure for member {member.DeclaringType!.Name}.{member.Name}. "
                        + $"Values should have been {(areEqual ? "equal" : "different")} but aren't. "
                        + $"LeftValue: {leftValue.ToReadableString()} | RightValue: {rightValue.ToReadableString()}"
                );
                throw;
            }
        }
    }

    /// <summary>Sets a property, even if its setter is private to a base class.</summary>
    protected static void SetProperty(T target, string propName, object? value) =>
        Declared(Property(propName)).SetValue(target, value);

    /// <summary>Gives numbers, vectors and rotations random whole values from 1 to 1000.</summary>
    protected void Draw(T data, params string[] names) => Draw(data, 1, 1000, names);

    /// <param name="choices">How many values there are, from the lowest up.</param>
    protected void Draw(T data, int lowest, int choices, params string[] names) =>
        Draw(data, () => lowest + random.Next(choices), names);

    /// <summary>
    /// Adds a fraction to the given bound, so with above at 2 a draw of 0.25 gives 2.25. Like the
    /// other overloads, it draws again if the result equals the fresh record's value.
    /// </summary>
    protected void DrawFractions(T data, float above, params string[] names) =>
        Draw(data, () => above + (float)random.NextDouble(), names);

    protected static IEnumerable<PropertyInfo> SettableProperties(BindingFlags lookup) =>
        typeof(T).GetProperties(lookup).Where(property => property.CanWrite && !IsIndexerProperty(property));

    /// <summary>
    /// Fixtures may look up Info records while filling their data, as the decal collection does
    /// with Info.ByType, so these have to be loaded before CheckData starts.
    /// </summary>
    [SetUp]
    private void SetupInfos() => Info.Reload();

    [Test]
    private void CheckData()
    {
        T data = GetTestData();
        PopulateTestData(data);
        // Has to come after PopulateTestData, to see which members the fixture left at their
        // defaults.
        FillPlainMembers(data);
        CheckDataSerialization(data);
    }

    // Lets a record get another switch, choice, number or text without a change to its fixture.
    private void FillPlainMembers(T data)
    {
        T fresh = GetEmptyData();
        // Covers serialized properties only. Fields and unserialized members have to be set by the
        // fixture.
        foreach (PropertyInfo property in serializedMembers.OfType<PropertyInfo>())
        {
            object? usual = property.GetValue(fresh);
            if (!Equals(property.GetValue(data), usual))
                continue;
            Type type = TypeOf(property);
            // False becomes true and true becomes false. A nullable switch that starts as null
            // becomes false, which also differs from its default.
            if (type == typeof(bool))
                SetProperty(data, property.Name, usual is false);
            else if (type.IsEnum)
                SetProperty(
                    data,
                    property.Name,
                    Enum.GetValues(type).Cast<object>().First(value => !value.Equals(usual))
                );
            else if (type == typeof(string))
                SetProperty(data, property.Name, usual + "x");
            else if (type == typeof(int) || type == typeof(long) || type == typeof(float))
                Draw(data, property.Name);
        }
    }

    // A value that a fresh record has anyway would fail the test by chance.
    private void Draw(T data, Func<float> next, string[] names)
    {
        T fresh = GetEmptyData();
        foreach (PropertyInfo property in names.Select(Property))
        {
            object usual = property.GetValue(fresh)!,
                value;
            // Repeats until the value differs from the default, so the range must hold at least
            // one other value or the loop won't end. If the default is 1 and a draw gives 1, it
            // draws again. A null default is passed by the first draw.
            do
            {
                value = usual switch
                {
                    Vector2 => new Vector2(next(), next()),
                    Vector3 => new Vector3(next(), next(), next()),
                    Quaternion => new Quaternion(next(), next(), next(), next()),
                    _ => Convert.ChangeType(next(), TypeOf(property), CultureInfo.InvariantCulture),
                };
            } while (value.Equals(usual));
            SetProperty(data, property.Name, value);
        }
    }

    /// <summary>
    /// An explicit implementation is private in the interface map, so a target that isn't private
    /// and is an accessor of a settable property was implemented implicitly, and the check throws.
    /// Ordinary methods and get-only properties pass.
    /// </summary>
    private static void CheckInterfacesAreExplicit()
    {
        foreach (InterfaceMapping map in typeof(T).GetInterfaces().Select(typeof(T).GetInterfaceMap))
        foreach (var (wanted, given) in map.InterfaceMethods.Zip(map.TargetMethods))
            if (
                !given.IsPrivate
                && SettableProperties(propSetFlags).FirstOrDefault(own => own.GetAccessors(true).Contains(given))
                    is { } property
            )
                throw new NotSupportedException(
                    $"Type {typeof(T)} does not explicitly implement interface property {wanted}. "
                        + $"Found implicit implementation: {property.DeclaringType}.{property.Name}."
                );
    }

    /// <summary>
    /// Convert.ChangeType can't convert to a nullable type, so int? is reduced to int first.
    /// </summary>
    private static Type TypeOf(PropertyInfo property) =>
        Nullable.GetUnderlyingType(property.PropertyType) ?? property.PropertyType;

    /// <summary>
    /// Fixtures name properties as text, which the compiler doesn't check. A renamed or misspelt
    /// one stops the test here.
    /// </summary>
    private static PropertyInfo Property(string name) =>
        typeof(T).GetProperty(name, propGetFlags) ?? throw new MissingMemberException(typeof(T).Name, name);

    /// <summary>
    /// A property looked up through a derived type doesn't show a setter that is private to its
    /// base class, so the same property is fetched again from the type that declares it.
    /// </summary>
    private static PropertyInfo Declared(PropertyInfo property) =>
        property.DeclaringType!.GetProperties(propSetFlags).First(property.HasSameMetadataDefinitionAs);

    private static bool IsIndexerProperty(MemberInfo member) =>
        member is PropertyInfo property && property.GetIndexParameters().Length > 0;
}
