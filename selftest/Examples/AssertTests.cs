/*
 * Checks that Assert.NotNull throws an AssertionFailureException for a null value, which counts as
 * the pass here, and accepts a real string.
 */
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("AssertTests", 0, TestDomain.Editor)]
public sealed class AssertTests
{
    [Test, ExpectedException(typeof(Assert.AssertionFailureException))]
    public void NotNullMemberExpressionFail() => Assert.NotNull<string?>(nameofArgument: "text", value: null);

    [Test]
    public void NotNullMemberExpressionSuccess() => Assert.NotNull(nameofArgument: "text", value: "tset");
}
