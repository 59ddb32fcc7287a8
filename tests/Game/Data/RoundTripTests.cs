/*
 * Fills a record of each kind with sample values, stores and reads it back, and compares the two
 * member by member. Content records go through bytes and JSON, saved ones through Clone and both
 * save formats. The types are found by reflection and the values come from RecordSample, so a new
 * class or property is covered without a change here. AssertFilled has to come before the round
 * trip: a member left at its default would look kept even if it was lost.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using JUXFramework;
using JUXFramework.Serialization;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>
/// Takes every kind of record through each form in which it is stored. New classes take part by themselves.
/// </summary>
public sealed class RoundTripTests : RecordTest
{
    /// <summary>
    /// Endings for the failure messages of AssertSame, which puts the name of the lost member in
    /// front, so they tell whoever added a property what it still lacks.
    /// </summary>
    private const string InContent = "must be written by Serialize and read by Deserialize, in the same order",
        InSaves = "must be marked [Saved], or [NotSerialized] and [JsonIgnore] if it is not to be kept";

    public static TheoryData<Type> ContentTypes => new(Concrete(typeof(Info)));
    /// <summary>
    /// The types named one by one are saved as well but aren't found by the search for IIndex.
    /// </summary>
    public static TheoryData<Type> SavedTypes =>
        new([.. Concrete(typeof(IIndex)), typeof(TruckSlotData), typeof(TruckGeneratorData), typeof(ColorSwatch)]);

    [Theory]
    [MemberData(nameof(ContentTypes))]
    public void ContentRecordsSurviveARoundTrip(Type type)
    {
        object record = new RecordSample().MakeRecord(type);
        AssertFilled(record);

        var writer = new BytesWriter();
        writer.WriteObject(record);
        var reader = new BytesReader(writer.CopyBuffer());
        AssertSame(record, reader.ReadObject<Info>()!, InContent);
        // A member that is written last but never read wouldn't shift the others, so the leftover
        // bytes are checked as well.
        Assert.True(
            reader.GetRemainingByteCount() == 0,
            $"{type.Name}.Deserialize must read all that its Serialize writes."
        );

        // Content overrides come as JSON.
        object overridden = Activator.CreateInstance(type)!;
        // Fills a new record in place, so a property that JSON can't set keeps its default and is
        // caught by the comparison.
        Json.Populate(Json.Serialize(record), overridden);
        AssertSame(record, overridden, "must be a property that JSON can set");
    }

    [Theory]
    [MemberData(nameof(SavedTypes))]
    public void SavedRecordsSurviveARoundTrip(Type type)
    {
        object record = new RecordSample().MakeRecord(type);
        AssertFilled(record);
        // Clone is written separately from the serializer, so a new member can be missing in one
        // and not the other.
        AssertSame(record, ((ICloneable)record).Clone(), "must be copied by Clone");
        foreach (DataFormat format in (DataFormat[])[DataFormat.JSON, DataFormat.Binary])
        {
            var serializer = new DiraDazeziroRizazazivu(format);
            // The data is only the range from offset with the length count, so the buffer can't be
            // passed on without them.
            serializer.Serialize(record, out byte[] buffer, out int offset, out int count);
            AssertSame(record, serializer.Deserialize(buffer, offset, count)!, InSaves);
        }
    }

    // A table's keys and row numbers would otherwise show twice, and one name could hide another table's key.
    [Theory]
    [MemberData(nameof(SavedTypes))]
    public void SavedTypesImplementInterfaceSettersExplicitly(Type type)
    {
        // The getters and setters of public properties that can be written. Properties with only a
        // getter are left out and may implement an interface openly.
        var accessors = type.GetProperties()
            .Where(property => property.CanWrite)
            .SelectMany(property => property.GetAccessors(true))
            .ToHashSet();
        // The interface map gives the method that answers each interface member. If it is one of
        // the accessors above, the interface is implemented by a public property and not
        // explicitly.
        foreach (Type contract in type.GetInterfaces())
        foreach (MethodInfo method in type.GetInterfaceMap(contract).TargetMethods)
            Assert.False(
                accessors.Contains(method),
                $"{type.Name} must implement {contract.Name} explicitly, as its neighbours do: {method.Name} is public."
            );
    }

    /// <summary>
    /// The namespace must match exactly, which keeps out classes of the tests and others in nested
    /// namespaces.
    /// </summary>
    private static IEnumerable<Type> Concrete(Type type) =>
        Types.GetSubclassesOf(type).Where(found => !found.IsAbstract && found.Namespace == nameof(FOZ));

    private static void AssertFilled(object record)
    {
        // Compares with a new record and not with null or zero, because a constructor may set
        // other defaults.
        object blank = Activator.CreateInstance(record.GetType())!;
        foreach (PropertyInfo member in RecordSample.Members(record.GetType()))
            Assert.False(
                RecordSample.Tell(member.GetValue(record)) == RecordSample.Tell(member.GetValue(blank)),
                $"{NameOf(member)} must have a value that a new record hasn't: {nameof(RecordSample)} makes none of a {member.PropertyType.Name}."
            );
    }

    /// <param name="rule">The rule that a member breaks if it is lost along the way.</param>
    private static void AssertSame(object record, object copy, string rule)
    {
        // A reader that handed back the same object would pass all the comparisons below, so this
        // is ruled out first.
        Assert.NotSame(record, copy);
        Assert.IsType(record.GetType(), copy);
        // For records that are no DataInfo both sides are null, and the check passes.
        Assert.Equal((record as DataInfo)?.Info, (copy as DataInfo)?.Info);
        foreach (PropertyInfo member in RecordSample.Members(record.GetType()))
        {
            // Compares the values as text, so that collections and nested objects are judged by
            // their content and the message can show both.
            string before = RecordSample.Tell(member.GetValue(record)),
                after = RecordSample.Tell(member.GetValue(copy));
            Assert.True(before == after, $"{NameOf(member)} {rule}. It was {before} and came back as {after}.");
        }
    }

    private static string NameOf(PropertyInfo member) => $"{member.DeclaringType!.Name}.{member.Name}";
}
