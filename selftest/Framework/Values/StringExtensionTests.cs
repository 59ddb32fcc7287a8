/*
 * Checks the string helpers for email validation, truncation, byte conversion and removal of a
 * word from either end. Most tests run several inputs through one helper and compare the results
 * in order.
 */
using System.Linq;
using AwesomeAssertions;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("A set of tests for the string extension methods")]
public sealed class StringExtensionTests
{
    [Test("Checks to see if the supplied email is valid", 10f)]
    public void IsValidEmail() =>
        new[] { "mabel@example.com", "mabel.tuck@example.com", "mabel@example.co.uk" }
            .Should()
            .OnlyContain(text => text.IsValidEmail());

    /// <summary>
    /// The address has no @ sign.
    /// </summary>
    [Test("Checks to see if the supplied email is invalid", 10f)]
    public void IsInvalidEmail() => "mabelexample.com".IsValidEmail().Should().BeFalse();

    /// <summary>
    /// Length 0 gives an empty string, and a length beyond the end returns the whole text instead
    /// of throwing.
    /// </summary>
    [Test("Tries to truncate the supplied string", 10f)]
    public void Truncate() =>
        new[] { 0, 4, 20 }.Select(length => "123456789".Truncate(length)).Should().Equal("", "1234", "123456789");

    /// <summary>
    /// The expected values are the ASCII codes of the letters, one byte each, with no terminator.
    /// </summary>
    [Test("Converts the string to bytes", 10f)]
    public void ToBytes() => "hello".ToBytes().Should().Equal(0x68, 0x65, 0x6C, 0x6C, 0x6F);

    /// <summary>
    /// The word must be the very end of the text: a trailing space keeps it, and the space before a
    /// removed word stays.
    /// </summary>
    [Test("Tries to remove a word from the end of a string", 10f)]
    public void TrimEnd() =>
        new[] { "Hello World", "Hello World ", "123456789" }
            .Select(text => text.TrimEnd(toRemove: "World"))
            .Should()
            .Equal("Hello ", "Hello World ", "123456789");

    /// <summary>
    /// Mirrors the rule for the end: a leading space prevents the removal.
    /// </summary>
    [Test("Tries to remove a word from the start of a string", 10f)]
    public void TrimStart() =>
        new[] { "Hello World", " Hello World", "123456789" }
            .Select(text => text.TrimStart(toRemove: "Hello"))
            .Should()
            .Equal(" World", " Hello World", "123456789");
}
