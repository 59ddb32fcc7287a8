/*
 * Checks the Vector3 helpers that replace, zero or drop components and that take absolute values.
 */
using System.Numerics;
using AwesomeAssertions;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("A set of tests for the Vector3 extension methods")]
public sealed class Vector3ExtensionTests
{
    /// <summary>
    /// The three components differ, so a helper that mixes them up cannot pass by chance.
    /// </summary>
    private static readonly Vector3 vector = new(1f, 2f, 3f);

    /// <summary>
    /// The index counts from zero, so 1 replaces Y.
    /// </summary>
    [Test("Test the Modify() function of a Vector3", 10f)]
    public void Modify() => vector.Modify(1, 4f).Should().Be(new Vector3(1f, 4f, 3f));

    [Test("Test the Abs() function of a Vector3", 10f)]
    public void Abs() => new Vector3(-1f, 2f, -3f).Abs().Should().Be(vector);

    [Test("Test the XY() function of a Vector3", 10f)]
    public void XY() => vector.XY().Should().Be(new Vector2(1f, 2f));

    /// <summary>
    /// The result has two components, so Z moves into the Y place: (1, 2, 3) becomes (1, 3).
    /// </summary>
    [Test("Test the XZ() function of a Vector3", 10f)]
    public void XZ() => vector.XZ().Should().Be(new Vector2(1f, 3f));

    /// <summary>
    /// Unlike XY and XZ, the Remove helpers keep three components and put zero in place of the
    /// named one.
    /// </summary>
    [Test("Test the RemoveX() function of a Vector3", 10f)]
    public void RemoveX() => vector.RemoveX().Should().Be(new Vector3(0f, 2f, 3f));

    [Test("Test the RemoveY() function of a Vector3", 10f)]
    public void RemoveY() => vector.RemoveY().Should().Be(new Vector3(1f, 0f, 3f));

    [Test("Test the RemoveZ() function of a Vector3", 10f)]
    public void RemoveZ() => vector.RemoveZ().Should().Be(new Vector3(1f, 2f, 0f));
}
