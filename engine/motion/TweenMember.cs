/*
 * Gives tweens one way to read and write values of different types by carrying them all as a
 * Vector4. Named looks a member up by reflection, compiles a getter and a setter for it and keeps
 * the pair for later calls. The Widen and To methods convert between the member's type and the
 * Vector4.
 */
using System;
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Numerics;
using System.Reflection;

namespace EngineLayer;

/// <summary>A value that tweens can move, whatever its type. There is one object for each member, so that they compare.</summary>
internal sealed class TweenMember(Func<object, Vector4> get, Action<object, Vector4> set)
{
    /// <summary>
    /// If two threads ask for a new key at once, both may compile, but only one result is kept and
    /// handed to both.
    /// </summary>
    private static readonly ConcurrentDictionary<(Type, string), TweenMember> named = new();

    public static readonly TweenMember Position = new(t => new(((Placement)t).Position, 0f), (t, v) => ((Placement)t).Position = v.AsVector3());
    public static readonly TweenMember Scale = new(t => new(((Placement)t).LocalScale, 0f), (t, v) => ((Placement)t).LocalScale = v.AsVector3());

    public Func<object, Vector4> Get => get;
    public Action<object, Vector4> Set => set;

    /// <summary>A float, vector or colour, field or property; upper and lower case are alike.</summary>
    public static TweenMember Named(Type type, string name) => named.GetOrAdd((type, name), static key =>
    {
        var (type, name) = key;
        const BindingFlags flags = BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase;
        // A property wins over a field of the same name. A failed lookup throws and stores
        // nothing, so the next call tries again.
        MemberInfo member = type.GetProperty(name, flags) as MemberInfo ?? type.GetField(name, flags)
            ?? throw new ArgumentException($"{type.Name} has no member \"{name}\" to tween.", nameof(name));

        // Compiled once for each member: reflection would box a value in every frame.
        var target = Expression.Parameter(typeof(object));
        var value = Expression.Parameter(typeof(Vector4));
        // Unbox points into the boxed struct itself, so the setter changes that box and not a
        // copy.
        var access = Expression.MakeMemberAccess(type.IsValueType ? Expression.Unbox(target, type) : Expression.Convert(target, type), member);
        return new TweenMember(
            Expression.Lambda<Func<object, Vector4>>(Expression.Call(Converter(nameof(Widen), access.Type), access), target).Compile(),
            Expression.Lambda<Action<object, Vector4>>(Expression.Assign(access, Expression.Call(Converter("To" + access.Type.Name, null), value)),
                target, value).Compile());

        // Widen is chosen by its parameter type, the way back by name: a float member's type is
        // called Single, which leads to ToSingle. A new type needs both methods.
        MethodInfo Converter(string method, Type? from) =>
            (from is null ? typeof(TweenMember).GetMethod(method, BindingFlags.Static | BindingFlags.NonPublic)
                : typeof(TweenMember).GetMethod(method, BindingFlags.Static | BindingFlags.NonPublic, [from]))
            ?? throw new ArgumentException($"{type.Name}.{name} is of a type that can't be tweened.");
    });

    /// <summary>
    /// Unused parts are zero and are dropped on the way back: 0.5 becomes (0.5, 0, 0, 0), then 0.5
    /// again.
    /// </summary>
    private static Vector4 Widen(float value) => new(value, 0f, 0f, 0f);
    private static Vector4 Widen(Vector2 value) => new(value, 0f, 0f);
    private static Vector4 Widen(Vector3 value) => new(value, 0f);
    private static Vector4 Widen(Color value) => new(value.r, value.g, value.b, value.a);

    // Found by the names of the types.
    private static float ToSingle(Vector4 value) => value.X;
    private static Vector2 ToVector2(Vector4 value) => value.AsVector2();
    private static Vector3 ToVector3(Vector4 value) => value.AsVector3();
    private static Color ToColor(Vector4 value) => new(value.X, value.Y, value.Z, value.W);
}
