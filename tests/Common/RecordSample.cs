/*
 * Fills records by reflection and turns values into text, so that a record can be compared with
 * what became of it, for example after being stored and read. MakeRecord sets the members and gets
 * each value from MakeValue, which calls MakeRecord again for nested records. Tell walks the same
 * Members, so what is filled is also what is told. The counter belongs to the instance and runs on
 * from record to record, so records that should differ must come from the same sample.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using System.Reflection;
using EngineLayer;
using JUXFramework;

namespace FOZ.UnitTests;

/// <summary>Makes records in which every member has a value of its own, and tells what a value holds.</summary>
internal sealed class RecordSample
{
    private int next = 1; // so that no two members can be taken for each other

    /// <summary>The public members that a record stores.</summary>
    public static IEnumerable<PropertyInfo> Members(Type type) =>
        type.GetProperties()
            .Where(property =>
                property.GetSetMethod(nonPublic: true) is not null
                && property.GetIndexParameters().Length == 0
                && !property.IsDefined(typeof(NotSerializedAttribute))
            );

    /// <summary>
    /// Needs either a public constructor that takes a single Info or a public one without
    /// parameters. Nested records are filled to any depth, so a type must not contain itself
    /// through its members.
    /// </summary>
    public object MakeRecord(Type type)
    {
        // Some records are made from their content entry. The first entry that fits the parameter
        // is taken, so the content must be set up beforehand and hold at least one, or First
        // throws.
        ConstructorInfo? fromContent = type.GetConstructors()
            .FirstOrDefault(constructor =>
                constructor.GetParameters() is [{ ParameterType: var parameter }]
                && parameter.IsAssignableTo(typeof(Info))
            );
        object record = fromContent is null
            ? Activator.CreateInstance(type)!
            : fromContent.Invoke([Info.ByAssignableType(fromContent.GetParameters()[0].ParameterType).First()]);
        // The value that the constructor left is passed along, so that an enum or a bool, which
        // can't take a number from the counter, at least differs from its default. A member that
        // is lost in storing then shows up.
        foreach (PropertyInfo member in Members(type))
            member
                .DeclaringType!.GetProperty(member.Name)!
                .SetValue(record, MakeValue(member.PropertyType, member.GetValue(record)));
        return record;
    }

    /// <summary>A value as text, whatever objects it is made of.</summary>
    /// <param name="counts">Whether a member of a record is included; all are if omitted.</param>
    public static string Tell(object? value, Func<Type, string, bool>? counts = null) =>
        value switch
        {
            null => "nothing",
            string or Type or Seed or Enum or ValueType and not IEnumerable and not Timestamp => Convert.ToString(
                value,
                CultureInfo.InvariantCulture
            )!,
            TruckSellOffers offers => "offer " + offers.GetCurrentOffer(),
            EventReward reward => "reward " + reward.Value,
            PerPlatform<string> texts => Tell(texts.Values),
            IEnumerable values and not DecalCollectionData => "["
                + string.Join(", ", values.Cast<object?>().Select(item => Tell(item, counts)))
                + "]",
            _ => $"{value.GetType().Name} {(value as DataInfo)?.Info?.Id} {{"
                + string.Join(
                    "; ",
                    Members(value.GetType())
                        .Where(member => counts?.Invoke(value.GetType(), member.Name) ?? true)
                        .Select(member => $"{member.Name} {Tell(member.GetValue(value), counts)}")
                )
                + "}",
        };

    /// <summary>
    /// Cases go from the particular to the general: generic types with a case of their own must be
    /// caught before the collection branch, and whatever matches nothing is treated as a record.
    /// Without a present value, as for elements of collections, a bool is true and an enum takes
    /// its last value.
    /// </summary>
    private object MakeValue(Type type, object? present = null)
    {
        // An int? is filled like an int, so optional members are never left null.
        type = Nullable.GetUnderlyingType(type) ?? type;
        // The enum must have a value other than the present one, or Last throws.
        if (type.IsEnum)
            return Enum.GetValues(type).Cast<object>().Last(value => !value.Equals(present));
        if (type == typeof(bool))
            return present is false or null;
        if (type == typeof(int))
            return next++;
        // Five thousand million does not fit into 32 bits, so a long that is cut to an int on its
        // way is noticed.
        if (type == typeof(long))
            return 5_000_000_000L + next++;
        if (type == typeof(float))
            return 0.1f + next++;
        if (type == typeof(string))
            return "text " + next++;
        if (type == typeof(Type))
            return typeof(HoodData);
        if (type == typeof(DateTime))
            return new DateTime(2020, 1, 1, 0, 0, 0, DateTimeKind.Utc).AddDays(next++);
        // In this and the next few structures only the first component counts up; the fixed ones
        // differ from each other, so that swapped components show.
        if (type == typeof(Vector2))
            return new Vector2(next++, 0.1f);
        if (type == typeof(Vector3))
            return new Vector3(next++, 0.1f, -2f);
        if (type == typeof(Quaternion))
            return new Quaternion(next++, 0.1f, -2f, 0.5f);
        if (type == typeof(Color))
            return new Color(next++, 0.1f, 0.2f, 0.3f);
        if (type == typeof(Resolution))
            return new Resolution(next++, 2, 3);
        if (type == typeof(Seed))
            return new Seed(next++);
        if (type == typeof(EventReward))
            return new EventReward(next++);
        // Arguments are evaluated from left to right, so with the counter at 7 the first gets 7
        // and the seed 8.
        if (type == typeof(TruckSellOffers))
            return new TruckSellOffers(next++, 100_000, new Seed(next++));
        if (type == typeof(PerPlatform<string>))
            return new PerPlatform<string>(new Dictionary<string, string> { ["default"] = "text " + next++ });
        if (type == typeof(ProportionalList<int>))
            return new ProportionalList<int> { { 0.25f, next++ }, { 0.75f, next++ } };
        // Two elements with values of their own reveal a changed order as well as a lost element.
        if (type.IsArray)
        {
            var array = Array.CreateInstance(type.GetElementType()!, 2);
            for (int i = 0; i < array.Length; i++)
                array.SetValue(MakeValue(type.GetElementType()!), i);
            return array;
        }
        if (type.IsGenericType)
        {
            // One entry is enough to show that the contents survive. A generic type that is
            // neither an IDictionary nor an IList fails at the cast and needs a case of its own
            // above.
            var collection = (IEnumerable)Activator.CreateInstance(type)!;
            if (collection is IDictionary entries)
                entries.Add(MakeValue(type.GetGenericArguments()[0]), MakeValue(type.GetGenericArguments()[1]));
            else
                ((IList)collection).Add(MakeValue(type.GetGenericArguments()[0]));
            return collection;
        }
        // An abstract type can't be created, so its first concrete subclass stands for it; one
        // without any makes First throw.
        return MakeRecord(type.IsAbstract ? Types.GetSubclassesOf(type).First(derived => !derived.IsAbstract) : type);
    }
}
