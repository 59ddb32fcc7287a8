/*
 * Gives values of different types one shape, a Vector4 with a getter and a setter, so that poses
 * can be sampled and blended without knowing what they hold. The fixed members wrap handwritten
 * delegates through New, while Of finds a member by reflection, compiles its accessors and keeps
 * the result. MotionBinding picks the object by TargetType and passes it to Get and Set. Members
 * are compared by reference, which is also how MotionTrack recognises LocalRotation and reads its
 * curves as angles.
 */
using System;
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Numerics;
using System.Reflection;

namespace EngineLayer;

/// <summary>
/// A value that tweens and clips can move, whatever its type. There is one object for each member, so that they can be
/// compared.
/// </summary>
public sealed class MotionMember
{
    /// <summary>
    /// Filled by Of alone. If two threads ask for the same key at once, the factory may run twice,
    /// but both receive the one stored object, so comparing by reference still works.
    /// </summary>
    private static readonly ConcurrentDictionary<(Type, string), MotionMember> named = new();

    public static readonly MotionMember Position = New<Placement>(
        t => new(t.Position, 0f),
        (t, v) => t.Position = v.AsVector3()
    );
    public static readonly MotionMember LocalPosition = New<Placement>(
        t => new(t.LocalPosition, 0f),
        (t, v) => t.LocalPosition = v.AsVector3()
    );
    public static readonly MotionMember Scale = New<Placement>(
        t => new(t.LocalScale, 0f),
        (t, v) => t.LocalScale = v.AsVector3()
    );

    /// <summary>Its curves hold the three Euler angles in degrees.</summary>
    public static readonly MotionMember LocalRotation = New<Placement>(
        t => t.LocalRotation.AsVector4(),
        (t, v) => t.LocalRotation = Quaternion.Normalize(v.AsQuaternion())
    );

    public static readonly MotionMember AnchoredPosition = New<RectPlacement>(
        t => new(t.AnchoredPosition, 0f, 0f),
        (t, v) => t.AnchoredPosition = v.AsVector2()
    );

    /// <summary>Whether the object is active: above one half.</summary>
    public static readonly MotionMember Active = New<SceneObject>(
        t => new(t.Active ? 1f : 0f),
        (t, v) => t.SetActive(v.X > 0.5f)
    );

    internal Type TargetType { get; }
    /// <summary>
    /// Expects an object of TargetType; another type fails in the cast.
    /// </summary>
    internal Func<object, Vector4> Get { get; }
    internal Action<object, Vector4> Set { get; }

    private MotionMember(Type targetType, Func<object, Vector4> get, Action<object, Vector4> set)
    {
        TargetType = targetType;
        Get = get;
        Set = set;
    }

    /// <summary>
    /// A public float, vector or colour of a component, whether field or property. Letter case is ignored.
    /// </summary>
    public static MotionMember Of<T>(string name) => Of(typeof(T), name);

    internal static MotionMember Of(Type type, string name) => named.GetOrAdd((type, name), static key =>
        {
            var (type, name) = key;
            const BindingFlags flags = BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase;
            // A property wins over a field of the same name. A failed lookup throws before
            // anything is stored, so the next call searches again.
            MemberInfo member =
                type.GetProperty(name, flags) as MemberInfo
                ?? type.GetField(name, flags)
                ?? throw new ArgumentException(
                    $"{type.Name} has no member \"{name}\" that could be animated.",
                    nameof(name)
                );

            // Compiled once for each member: reflection would box a value in every frame.
            var target = Expression.Parameter(typeof(object));
            var value = Expression.Parameter(typeof(Vector4));
            // Unboxing yields a reference into the box, so the assignment changes the boxed value
            // itself; converting would only change a copy.
            var access = Expression.MakeMemberAccess(
                type.IsValueType ? Expression.Unbox(target, type) : Expression.Convert(target, type),
                member
            );
            // The type of the member selects both converters. A float goes through Widen(float)
            // and comes back through ToSingle, because its runtime name is Single; a double finds
            // no Widen and is refused. A member that can't be written fails when the assignment is
            // built, not while a clip plays.
            return new MotionMember(
                type,
                Expression
                    .Lambda<Func<object, Vector4>>(
                        Expression.Call(Converter(nameof(Widen), access.Type), access),
                        target
                    )
                    .Compile(),
                Expression
                    .Lambda<Action<object, Vector4>>(
                        Expression.Assign(
                            access,
                            Expression.Call(Converter("To" + access.Type.Name, typeof(Vector4)), value)
                        ),
                        target,
                        value
                    )
                    .Compile()
            );

            MethodInfo Converter(string method, Type from) =>
                typeof(MotionMember).GetMethod(method, BindingFlags.Static | BindingFlags.NonPublic, [from])
                ?? throw new ArgumentException($"{type.Name}.{name} has a type that can't be animated.");
        });

    /// <summary>
    /// Limited to classes because the cast would copy a struct out of its box, and the setter's
    /// change would be lost.
    /// </summary>
    private static MotionMember New<T>(Func<T, Vector4> get, Action<T, Vector4> set)
        where T : class => new(typeof(T), target => get((T)target), (target, value) => set((T)target, value));

    /// <summary>
    /// Supporting a further type takes a Widen overload for it and a method named "To" plus its
    /// type name. Unused numbers are zero, so a float of 2 becomes (2, 0, 0, 0).
    /// </summary>
    private static Vector4 Widen(float value) => new(value, 0f, 0f, 0f);

    private static Vector4 Widen(Vector2 value) => new(value, 0f, 0f);

    private static Vector4 Widen(Vector3 value) => new(value, 0f);

    private static Vector4 Widen(Color value) => new(value.r, value.g, value.b, value.a);

    // These are found by the names of the types.
    private static float ToSingle(Vector4 value) => value.X;

    private static Vector2 ToVector2(Vector4 value) => value.AsVector2();

    private static Vector3 ToVector3(Vector4 value) => value.AsVector3();

    /// <summary>
    /// Must keep the order of Widen(Color): the fourth curve of a track drives the alpha.
    /// </summary>
    private static Color ToColor(Vector4 value) => new(value.X, value.Y, value.Z, value.W);
}
