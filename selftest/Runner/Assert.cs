/*
 * Turns conditions into exceptions that TestRunner sorts into test results. A check on values
 * reduces to a bool and a message for Check, which throws AssertionFailureException when the bool
 * is false, while DoesNotThrow and Throws decide by catching what an action throws. Pass goes the
 * other way and ends a test early with AssertionSuccessException. Equality decides both AreEqual
 * and AreNotEqual, and small helpers word the default messages. The class holds no state, so one
 * check does not affect the next.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using EngineLayer;

namespace JUXFramework.Testing;

/// <summary>
/// The checks of the built-in tests. Calls to those that return nothing are compiled into debug builds only, arguments
/// included. Checks for every build use <c>Should()</c>.
/// </summary>
public static partial class Assert
{
    /// <summary>
    /// The compiler looks for this symbol where a call is compiled, so the build of the calling
    /// code decides whether the check exists. Arguments with side effects vanish with the call.
    /// </summary>
    private const string Debug = "DEBUG";

    /// <summary>
    /// Leaves the test at once by throwing, so nothing after the call runs. The runner records a
    /// success, unless the test expects some other exception type, in which case this one counts as
    /// broken.
    /// </summary>
    [Conditional(Debug)]
    public static void Pass(string message = "Assert.Pass() was called.") =>
        throw new AssertionSuccessException(message);

    /// <summary>
    /// Chosen when values follow the text; a lone string binds to the overload above and is not
    /// treated as a format.
    /// </summary>
    [Conditional(Debug)]
    public static void Pass(string format, params object?[] arguments) =>
        throw new AssertionSuccessException(format.Format(arguments));

    [Conditional(Debug)]
    public static void Fail(string message = "Assert.Fail() was called.") => Check(false, message);

    /// <summary>
    /// A null message is handed on as it is, and the exception then shows the default text of its
    /// type. IsTrue and IsFalse replace null with their own wording.
    /// </summary>
    [Conditional(Debug)]
    public static void That(bool condition, string? message = "Expected: true, Result: false") =>
        Check(condition, message);

    [Conditional(Debug)]
    public static void IsTrue(bool value, string? message = null) =>
        Check(value, message ?? "Expected: true, Result: false");

    [Conditional(Debug)]
    public static void IsFalse(bool value, string? message = null) =>
        Check(!value, message ?? "Expected: false, Result: true");

    [Conditional(Debug)]
    public static void NotNullOrEmpty(string? text) =>
        Check(!string.IsNullOrEmpty(text), "String value was null or empty");

    [Conditional(Debug)]
    public static void IsNullOrEmpty(string? text) =>
        Check(string.IsNullOrEmpty(text), "String value was not null or empty");

    /// <summary>
    /// The pattern does not match null, so null and a count of 0 both fail. Collections bind here
    /// rather than to the IEnumerable overload because ICollection is the more specific type.
    /// </summary>
    [Conditional(Debug)]
    public static void NotNullOrEmpty<T>(ICollection<T>? items) =>
        Check(items is { Count: not 0 }, $"ICollection<{typeof(T).Name}> was null or empty");

    /// <summary>
    /// Serves sequences that have no ICollection type at the call, so it has to count through
    /// SafeCount.
    /// </summary>
    [Conditional(Debug)]
    public static void NotNullOrEmpty<T>(IEnumerable<T>? items) =>
        Check(items.SafeCount() != 0, $"IEnumerable<{typeof(T).Name}> was null or empty");

    /// <summary>
    /// The negated pattern also holds for null: null and a count of 0 pass, a count of 1 fails.
    /// </summary>
    [Conditional(Debug)]
    public static void IsNullOrEmpty<T>(ICollection<T>? items) =>
        Check(items is not { Count: > 0 }, $"ICollection<{typeof(T).Name}> was not null or empty");

    [Conditional(Debug)]
    public static void IsNullOrEmpty<T>(IEnumerable<T>? items) =>
        Check(items.SafeCount() == 0, $"IEnumerable<{typeof(T).Name}> was not null or empty");

    /// <summary>
    /// A value of a non-nullable struct type can never fail here.
    /// </summary>
    [Conditional(Debug)]
    public static void NotNull<T>(T value, string? message = "Object value is null") =>
        Check(value is not null, message ?? "Object value is null");

    /// <summary>
    /// The compiler fills in the last three parameters at the call, so the message names the place
    /// of the check. A helper that wraps this must pass its own caller's values on, or the message
    /// will name the helper.
    /// </summary>
    [Conditional(Debug)]
    public static void NotNull<T>(
        string nameofArgument,
        T value,
        string additionalMessage = "",
        [CallerMemberName] string sourceMemberName = "",
        [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0
    ) =>
        Check(
            value is not null,
            $"[{Place(sourceMemberName, sourceFilePath, sourceLineNumber)}, Argument={nameofArgument}, ArgumentType={typeof(T).Name}] is null. "
                + additionalMessage
        );

    [Conditional(Debug)]
    public static void IsNull<T>(T value) => Check(value is null, $"{typeof(T).FullName} value is not null");

    /// <summary>
    /// The explicit type argument selects the generic overload, which supplies a default message;
    /// without it the call would bind to this method again and recurse without end.
    /// </summary>
    [Conditional(Debug)]
    public static void AreEqual(object? object1, object? object2) => AreEqual<object?>(object1, object2);

    /// <summary>
    /// Here a null message stays null, unlike in the generic overload, which describes both values
    /// instead.
    /// </summary>
    [Conditional(Debug)]
    public static void AreEqual(object? object1, object? object2, string? message) =>
        Check(Equality(object1, object2), message);

    /// <summary>
    /// When both arguments share a static type, such as two ints, this overload wins over the
    /// object ones. AreEqual(1, 2) fails with "1 does not equal 2".
    /// </summary>
    [Conditional(Debug)]
    public static void AreEqual<T>(T object1, T object2, string? message = null) =>
        Check(Equality(object1, object2), message ?? Unequal(object1, object2));

    [Conditional(Debug)]
    public static void AreNotEqual(object? object1, object? object2, string? message = null) =>
        AreNotEqual<object?>(object1, object2, message);

    /// <summary>
    /// Negates the same Equality that AreEqual uses, so for the same arguments in the same order
    /// exactly one of the two checks passes.
    /// </summary>
    [Conditional(Debug)]
    public static void AreNotEqual<T>(T object1, T object2, string? message = null) =>
        Check(!Equality(object1, object2), message ?? $"{GetString(object1)} does equal {GetString(object2)}");

    /// <summary>
    /// The comparison is strict: an epsilon of 0 fails even for identical values, and NaN on either
    /// side fails because comparisons with it are false.
    /// </summary>
    [Conditional(Debug)]
    public static void AreApproximatelyEqual(float a, float b, float epsilon, string? message = null) =>
        Check(MathF.Abs(a - b) < epsilon, message ?? Unequal(a, b));

    [Conditional(Debug)]
    public static void AreApproximatelyEqual(float a, float b, string? message = null) =>
        Check(Numbers.Approximately(a, b), message ?? Unequal(a, b));

    [Conditional(Debug)]
    public static void AreApproximatelyEqual(Vector3 a, Vector3 b, string? message = null) =>
        Check(Maths.Approximately(a, b), message ?? Unequal(a, b));

    /// <summary>
    /// Measures the straight distance between the points, not each axis. (0, 0, 0) and (3, 4, 0)
    /// are 5 apart, so an epsilon of 5 fails and 6 passes.
    /// </summary>
    [Conditional(Debug)]
    public static void AreApproximatelyEqual(Vector3 a, Vector3 b, float epsilon, string? message = null) =>
        Check(Vector3.Distance(a, b) < epsilon, message ?? Unequal(a, b));

    /// <param name="epsilon">By how much each channel may differ.</param>
    [Conditional(Debug)]
    public static void AreApproximatelyEqual(Color32 a, Color32 b, byte epsilon = 1, string? message = null) =>
        Check(
            new[] { a.r - b.r, a.g - b.g, a.b - b.b, a.a - b.a }.All(difference => Math.Abs(difference) <= epsilon),
            message ?? Unequal(a, b)
        );

    /// <summary>
    /// The bound itself fails: a value of 5 with a bound of 5 reports "Value 5 is not less than 5."
    /// The order checks share CheckOrder and differ in operator and wording, which must be changed
    /// together.
    /// </summary>
    [Conditional(Debug)]
    public static void LessThan(
        string nameofArgument,
        int value,
        int bound,
        string additionalMessage = "",
        [CallerMemberName] string sourceMemberName = "",
        [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0
    ) =>
        CheckOrder(
            value < bound,
            Place(sourceMemberName, sourceFilePath, sourceLineNumber),
            nameofArgument,
            value,
            "less than",
            bound,
            additionalMessage
        );

    [Conditional(Debug)]
    public static void GreaterThan(
        string nameofArgument,
        int value,
        int bound,
        string additionalMessage = "",
        [CallerMemberName] string sourceMemberName = "",
        [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0
    ) =>
        CheckOrder(
            value > bound,
            Place(sourceMemberName, sourceFilePath, sourceLineNumber),
            nameofArgument,
            value,
            "greater than",
            bound,
            additionalMessage
        );

    /// <summary>
    /// The bound itself passes, so 5 against 5 holds and 6 against 5 fails.
    /// </summary>
    [Conditional(Debug)]
    public static void LessOrEqual(
        string nameofArgument,
        int value,
        int bound,
        string additionalMessage = "",
        [CallerMemberName] string sourceMemberName = "",
        [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0
    ) =>
        CheckOrder(
            value <= bound,
            Place(sourceMemberName, sourceFilePath, sourceLineNumber),
            nameofArgument,
            value,
            "less than or equal to",
            bound,
            additionalMessage
        );

    [Conditional(Debug)]
    public static void GreaterOrEqual(
        string nameofArgument,
        int value,
        int bound,
        string additionalMessage = "",
        [CallerMemberName] string sourceMemberName = "",
        [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0
    ) =>
        CheckOrder(
            value >= bound,
            Place(sourceMemberName, sourceFilePath, sourceLineNumber),
            nameofArgument,
            value,
            "greater than or equal to",
            bound,
            additionalMessage
        );

    /// <summary>
    /// Any exception counts, including the one by which Assert.Pass ends a test, so Pass inside the
    /// action becomes a failure. The caught exception is kept as the inner one.
    /// </summary>
    [Conditional(Debug)]
    public static void DoesNotThrow(Action action, string? message = null)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            throw new AssertionFailureException(message ?? WasThrown(exception), exception);
        }
    }

    /// <summary>
    /// Catches T and types derived from it. Any other exception leaves this method unchanged and is
    /// judged by whoever called it.
    /// </summary>
    [Conditional(Debug)]
    public static void DoesNotThrow<T>(Action action, string? message = null)
        where T : Exception
    {
        try
        {
            action();
        }
        catch (T exception)
        {
            throw new AssertionFailureException(message ?? WasThrown(exception));
        }
    }

    /// <summary>
    /// An exception derived from T also satisfies the check, whereas ExpectedExceptionAttribute
    /// wants the exact type. An exception of an unrelated type passes through to the caller.
    /// </summary>
    [Conditional(Debug)]
    public static void Throws<T>(Action action, string? message = null)
        where T : Exception
    {
        try
        {
            action();
        }
        catch (T)
        {
            return;
        }
        // Stands outside the try so that it is not caught when T is AssertionFailureException, as
        // it is in ElementsAreNotEqual.
        throw new AssertionFailureException(message ?? $"{typeof(T).Name} was not thrown when it should have been");
    }

    /// <summary>Checks afterwards how long the action took, without interrupting it.</summary>
    [Conditional(Debug)]
    public static void Timeout(Action action, int milliseconds, string? message = null)
    {
        var watch = Stopwatch.StartNew();
        // If the action throws, the exception leaves here and the time is not checked.
        action();
        // Elapsed time is in whole milliseconds, rounded down, so 100.9 ms still passes a limit of
        // 100.
        Check(watch.ElapsedMilliseconds <= milliseconds, message ?? $"Assert took longer than {milliseconds}ms.");
    }

    [Conditional(Debug)]
    public static void ElementsAreEqual(IEnumerable? collection1, IEnumerable? collection2, string? message = null)
    {
        // Two nulls count as equal here, and must be sorted out first because the generic overload
        // fails on them.
        if (collection1 is null && collection2 is null)
            return;
        // From here at most one side is null, so each of the two checks can say which one it was.
        Check(
            collection1 is not null,
            message ?? "Collections are not equal, collection 1 was null, but collection 2 was not"
        );
        Check(
            collection2 is not null,
            message ?? "Collections are not equal, collection 2 was null, but collection 1 was not"
        );
        // Check has thrown if either side was null. The cast gives both sides an element type, and
        // the explicit type argument selects the generic overload.
        ElementsAreEqual<object>(collection1!.Cast<object>(), collection2!.Cast<object>(), message);
    }

    /// <summary>
    /// Unlike the untyped overload, this fails when both collections are null.
    /// </summary>
    [Conditional(Debug)]
    public static void ElementsAreEqual<T>(
        IEnumerable<T>? collection1,
        IEnumerable<T>? collection2,
        string? message = null
    )
    {
        Check(collection1 is not null && collection2 is not null, message ?? "Collections do not match, one is null");
        // Copies both sides so that each sequence is enumerated once, although its length and its
        // items are both needed. An endless sequence would never return.
        T[] first = [.. collection1!],
            second = [.. collection2!];
        // Comes before the items are compared so that a difference in length gets its own message.
        Check(
            first.Length == second.Length,
            message
                ?? $"Collections are not equal, lengths are not the same (lengths - {first.Length}, {second.Length})"
        );
        // Order matters: 1, 2 against 2, 1 fails. Items are compared by their default equality, so
        // nested arrays match only if they are the same object.
        Check(Enumerable.SequenceEqual(first, second), message ?? "Collections do not have the same sequence of items");
    }

    /// <summary>
    /// Passes when ElementsAreEqual fails for whatever reason, be it items, lengths or a single
    /// null. Two nulls are equal and therefore fail.
    /// </summary>
    [Conditional(Debug)]
    public static void ElementsAreNotEqual(
        IEnumerable? collection1,
        IEnumerable? collection2,
        string? message = null
    ) =>
        Throws<AssertionFailureException>(
            () => ElementsAreEqual(collection1, collection2),
            message ?? "Collections have the same sequence of items"
        );

    /// <summary>Logs where it was called from.</summary>
    [Conditional(Debug)]
    public static void Line(
        [CallerMemberName] string memberName = "",
        [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0
    ) => EngineLog.Log($"[Assert.Line] {Place(memberName, sourceFilePath, sourceLineNumber)}");

    /// <param name="frameSkip">0 is this method, 1 its caller.</param>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static MethodBase? GetCallingMethod(int frameSkip = 1) => new StackFrame(frameSkip).GetMethod();

    /// <summary>
    /// Takes a finished string, so callers build their messages, and call ToString on the values,
    /// even when the check holds. A ToString that throws would break a passing check.
    /// </summary>
    private static void Check(bool holds, string? message)
    {
        if (!holds)
            throw new AssertionFailureException(message);
    }

    /// <summary>
    /// LessThan("count", 7, 5) ends in "Argument=count] Value 7 is not less than 5." followed by
    /// the caller's own text.
    /// </summary>
    private static void CheckOrder(
        bool holds,
        string place,
        string argument,
        int value,
        string relation,
        int bound,
        string more
    ) => Check(holds, $"[{place}, Argument={argument}] Value {value} is not {relation} {bound}. {more}");

    /// <summary>
    /// Each step falls through only on null. Null and null reach the final true; null and 5 ask
    /// 5.Equals(null), which is false; otherwise the first object's Equals decides. Boxed numbers
    /// of different types differ: an int 1 does not equal a long 1.
    /// </summary>
    private static bool Equality(object? object1, object? object2) =>
        object1?.Equals(object2) ?? object2?.Equals(null) ?? true;

    /// <summary>
    /// Gives null and the empty string visible markers, since both would otherwise leave a gap in
    /// the message.
    /// </summary>
    private static string? GetString(object? target) =>
        target switch
        {
            null => "[Null]",
            "" => "[string.Empty]",
            _ => target.ToString(),
        };

    private static string Unequal(object? first, object? second) =>
        $"{GetString(first)} does not equal {GetString(second)}";

    private static string WasThrown(Exception exception) =>
        $"{exception.GetType().Name} was thrown when it should not have been";

    /// <summary>
    /// Shared by the checks that take caller information and by Line, so their places read alike.
    /// </summary>
    private static string Place(string member, string file, int line) => $"Caller={member}, Source={file}, Line={line}";

    /// <summary>
    /// The runner recognises this type and records AssertFail instead of Exception, unless the test
    /// expects an exception of another type.
    /// </summary>
    public class AssertionFailureException(string? message, Exception? innerException = null)
        : Exception(message, innerException);

    /// <summary>
    /// Derives directly from Exception and not from the failure type, so that catching failures
    /// does not catch a pass.
    /// </summary>
    public class AssertionSuccessException(string message) : Exception(message);

    public class ExceptionYieldException(string message) : Exception(message);
}
