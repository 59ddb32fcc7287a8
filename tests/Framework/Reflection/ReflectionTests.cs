using System;
using System.Collections.Generic;
using System.ComponentModel;
using System.Linq;
using System.Reflection;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

#pragma warning disable CS0414, CS0169 // read by name

public sealed class ReflectionTests
{
    private const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private class Part
    {
        protected float Speed = 1f;
        private readonly string hidden = "secret";
        public string? Label;
        public int Wear { get; set; }
        public int Twice => Wear * 2;

        private int Add(int a, int b) => a + b;

        private int Fail() => throw new TimeoutException();

        private static string Kind => "part";
    }

    private sealed class Wheel : Part
    {
        public new float Speed { get; set; } = 2f;
    }

    private class Marked
    {
        [Description]
        public virtual int Value => 1;
    }

    private sealed class Heir : Marked
    {
        public override int Value => 2;
    }

    private enum Gear
    {
        Reverse = -1,
        Neutral = 0,
        First = 5,
    }

    [Fact]
    public void MembersAreReadWrittenAndCalledByName()
    {
        var wheel = new Wheel();
        Assert.Equal(2f, wheel.GetMemberValue<float>("Speed")); // the nearer property hides the field
        Assert.Equal("secret", wheel.GetMemberValue<string>("hidden"));
        Assert.Equal(7, wheel.GetMemberValue<int>("Add", [3, 4]));
        Assert.Equal("part", typeof(Part).GetMemberValue<string>("Kind"));
        Assert.Equal(0, wheel.GetMemberValue<int>("Label"));

        wheel.SetMemberValue("Wear", 3);
        wheel.SetMemberValue("Fail", 3); // a method: left alone
        PropertyRef<int> twice = wheel.GetPropertyRef<int>("Twice");
        wheel.Wear = 4;
        Assert.Equal(8, twice.Value);
        Assert.Equal(0, wheel.GetPropertyRef<int>("Label").Value);

        Assert.Throws<TimeoutException>(() => wheel.InvokeMember("Fail")); // its own error, not one wrapped around it
        Assert.StartsWith(
            "Unable to find member Gone on type ",
            Assert.Throws<NullReferenceException>(() => wheel.SetMemberValue("Gone", 1)).Message
        );
        Assert.Equal(
            "The returned value String on hidden IsNotAssignableFrom System.Int32",
            Assert.Throws<NotSupportedException>(() => wheel.GetMemberValue<int>("hidden")).Message
        );
    }

    [Theory]
    [InlineData(
        MemberFlags.ExcludeMethods | MemberFlags.ExcludeConstructors,
        "Speed hidden Label <Wear>k__BackingField Wear Twice"
    )]
    [InlineData(
        MemberFlags.ExcludeMethods
            | MemberFlags.ExcludeConstructors
            | MemberFlags.ExcludeBackingFields
            | MemberFlags.AutoImplementedOnly
            | MemberFlags.ExcludeReadonly,
        "Speed Label Wear"
    )]
    [InlineData(
        MemberFlags.ExcludeMethods
            | MemberFlags.ExcludeConstructors
            | MemberFlags.ExcludeFields
            | MemberFlags.HasGetSet,
        "Wear"
    )]
    [InlineData(MemberFlags.ExcludeFields | MemberFlags.ExcludeProperties | MemberFlags.ExcludeMethods, ".ctor")]
    public void MembersAreFiltered(MemberFlags flags, string expected) =>
        Assert.Equal(expected, string.Join(" ", typeof(Part).GetMembers(Any, flags).Select(member => member.Name)));

    [Fact]
    public void InheritanceChecksIncludeOpenGenericTypes()
    {
        Assert.True(typeof(List<int>).InheritsOrImplements(typeof(IEnumerable<>)));
        Assert.True(typeof(Wheel).InheritsOrImplements(typeof(Part)));
        Assert.False(typeof(Part).InheritsOrImplements(typeof(Wheel)));
        Assert.False(((Type?)null).InheritsOrImplements(typeof(Part)));
        Assert.True(typeof(Wheel).Is<Part>() && !((Type?)null).Is<Part>());
        Assert.Equal("List", typeof(List<int>).GetNameWithoutGenericArity());
        Assert.Equal(typeof(Part), typeof(Wheel).GetNonSystemBaseType());
        Assert.Single(typeof(Wheel).GetAllMethods(Any), method => method.Name == "GetHashCode");
    }

    [Fact]
    public void SubclassesAreFoundOnceInTheGamesOwnCode()
    {
        Type[] errors = Types.GetSubclassesOf(typeof(InvalidObjectStateException));
        Assert.Equal(
            [typeof(InvalidNullObjectStateException), typeof(InvalidObjectStateException)],
            errors.OrderBy(type => type.Name)
        );
        Assert.Same(errors, Types.GetSubclassesOf(typeof(InvalidObjectStateException), typeof(string).Assembly));
    }

    [Fact]
    public void TypeNamesNeverResolveOutsideTheAssembly()
    {
        Assembly game = typeof(Seed).Assembly;
        Assert.Equal(typeof(Seed), game.GetType("seed", false, true, true));
        Assert.Null(game.GetType("seed", false, false, true));
        Assert.Null(game.GetType("System.Diagnostics.Process", false, true, true));
        Assert.Throws<TypeLoadException>(() => game.GetType("Gone", true, true, true));
    }

    [Fact]
    public void SteppingThroughAnEnumStopsAtItsEnds()
    {
        Assert.Equal(
            (5, 5, -1, -1),
            (Gear.Neutral.Next(), Gear.First.Next(), Gear.Neutral.Previous(), Gear.Reverse.Previous())
        );
        Assert.Equal([Gear.Reverse, Gear.Neutral, Gear.First], GetAll.Enums<Gear>());
        Assert.Throws<Exception>(GetAll.Enums<int>);
    }

    [Fact]
    public void MemberNamesAreReadFromExpressions()
    {
        var part = new Part();
        Assert.Equal("Wear", ExpressionFuncExtensions.GetName(() => part.Wear));
        Assert.Equal("Wear", ExpressionFuncExtensions.GetName<object>(() => part.Wear));
        Assert.Equal("Part.Add(Int32 a, Int32 b)", typeof(Part).GetMethod("Add", Any)!.MethodSignature());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnOverriddenPropertyInheritsItsAttributes(bool inherit) =>
        Assert.Equal(inherit, typeof(Heir).GetProperty("Value")!.HasAttribute<DescriptionAttribute>(inherit));

    [Fact]
    public void SettingsAreComparedMemberByMember()
    {
        Part a = new() { Label = "x" },
            b = new() { Label = "x" };
        Assert.True(a.MemberEquals(b));
        b.Wear = 1;
        Assert.False(a.MemberEquals(b));
        Assert.False(new Part().MemberEquals(new Part())); // a missing label equals nothing
        Assert.False(a.MemberEquals(new Wheel { Label = "x" }));
    }

    [Fact]
    public void ObjectsConvertToDictionariesAndText()
    {
        var part = new Part { Label = "x", Wear = 2 };
        var values = part.PublicFieldsAndPropertiesToDictionary();
        Assert.Equal(["Label", "Wear", "Twice"], values.Keys);
        var copy = new Part();
        copy.SetFieldsAndProperties(new Dictionary<string, object?> { ["Label"] = "y", ["Wear"] = 3 });
        Assert.Equal("[Part Wear=3,Twice=6]", copy.ToPropertyString());
        Assert.Equal("[Part Label=y]", copy.ToFieldString());
        Assert.Equal("Unable to log ToMemberyString, target is null", ((object?)null).ToMemberString());
        Assert.Equal("[ 1, 2 ]", new List<int> { 1, 2 }.ToReadableString());
        Assert.Equal("[ o, k ]", "ok".ToReadableString());
        Assert.Equal("NULL", ((object?)null).ToReadableString());
    }

    [Fact]
    public void FailedConversionsNameTheTypesInvolved()
    {
        Assert.Equal(
            "Trying to cast object of type String to Int32 but this is not possible!",
            Assert.Throws<Exception>(() => "a".To<int>()).Message
        );
        Assert.Equal([1, 2], new object[] { 1, 2 }.ToArray<int>());
        Assert.Equal(
            "Trying to cast array of type Object[] to Int32 but this is not possible!",
            Assert.Throws<Exception>(() => new object?[] { 1, null }.ToArray<int>()).Message
        );
        Assert.Equal(
            "Field/Property 'profile' was found in invalid state. Value cannot be null",
            new InvalidNullObjectStateException("profile").Message
        );
        Assert.True(
            new InsufficientMemoryException().IsUnsafeException()
                && !new InvalidOperationException().IsUnsafeException()
        );
        Assert.True(5.IsIntegerValue() && 5m.IsFloatingValue() && !Gear.First.IsIntegerValue());
    }
}
