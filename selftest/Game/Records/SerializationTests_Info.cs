/*
 * Sends content records through BytesWriter and BytesReader and compares the copy, after checking
 * that their properties are plain and filled. Derived fixtures extend PopulateTestData to add
 * their own members.
 */
using System.Linq;
using AwesomeAssertions;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>Base for content records, which are stored in the binary format.</summary>
public abstract class SerializationTests_Info<T> : GameDataTest<T>
    where T : Info, new()
{
    public override T GetTestData() => new();

    protected override MemberFlags GetMemberFlags() =>
        MemberFlags.HasGet | MemberFlags.ExcludeMethods | MemberFlags.ExcludeConstructors;

    protected override void PopulateTestData(T data)
    {
        Draw(data, "Order", "Id");
        // Keeps a key that the record already has.
        if (string.IsNullOrEmpty(data.Key))
            data.Key = "kqwhvebrkhvaksdbflbzx";
    }

    protected override void CheckDataSerialization(T data)
    {
        SettableProperties(propGetFlags)
            .Where(property => !IsAutoProperty(property))
            .Should()
            .BeEmpty("All public properties must be auto implemented and cannot have logic within them.");
        // Comes before writing, because a member left at its default could look correctly copied
        // without being stored.
        CheckIsFilled(data);
        var writer = new BytesWriter();
        writer.WriteObject(data);
        CheckCopy(data, new BytesReader(writer.GetBuffer()).ReadObject<T>(), "SERIALIIZE");
    }
}
