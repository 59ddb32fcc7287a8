/*
 * Compares two values by type, then by structure, and falls back to plain equality where the
 * library finds no members to compare. Both public methods hand EitherWay a structural check and
 * an equality check, and EitherWay decides which of them gives the verdict.
 */
using System;
using AwesomeAssertions;
using AwesomeAssertions.Primitives;

namespace JUXFramework;

/// <summary>Checks of equivalence for values of any type, including those without members to compare.</summary>
public static class FluentAssertionsExtensions
{
    public static void BeEquivalent(this ObjectAssertions source, object? target, string because = "")
    {
        // Settles the type first, because a structural comparison alone could accept two different
        // types with matching members.
        source.Subject.GetSafeType().Should().Be(target.GetSafeType(), because);
        EitherWay(
            source.Subject,
            target,
            (one, other) =>
                one.Should()
                    .BeEquivalentTo(
                        other,
                        options => options.PreferringRuntimeMemberTypes().WithStrictOrdering(),
                        because
                    ),
            () => target.Should().Be(source.Subject, because)
        );
    }

    public static void NotBothBeEquivalent(this ObjectAssertions source, object? target, string because = "")
    {
        // Values of different types already count as not equivalent, so the check passes without
        // comparing members.
        if (source.Subject.GetSafeType() != target.GetSafeType())
            return;
        EitherWay(
            source.Subject,
            target,
            (one, other) =>
                one.Should()
                    .NotBeEquivalentTo(
                        other,
                        options => options.PreferringRuntimeMemberTypes().WithStrictOrdering(),
                        because
                    ),
            () => target.Should().NotBe(source.Subject, because)
        );
    }

    // The library refuses a comparison in which it finds nothing to compare.
    private static void EitherWay(
        object? subject,
        object? target,
        Action<object?, object?> byStructure,
        Action byEquality
    )
    {
        // Only InvalidOperationException leads to the next attempt: first as given, then with the
        // sides swapped, then by equality. A failed assertion of another exception type goes
        // straight to the caller.
        try
        {
            byStructure(subject, target);
        }
        catch (InvalidOperationException)
        {
            try
            {
                byStructure(target, subject);
            }
            catch (InvalidOperationException)
            {
                byEquality();
            }
        }
    }
}
