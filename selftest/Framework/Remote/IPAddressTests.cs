/*
 * Filters a mixed list through IPAddress.IsValidIPv4 and expects just the three dotted quads back,
 * in order, with null, empty text and an octet of 312 refused.
 */
using System.Linq;
using AwesomeAssertions;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("IPAddressTests", 0, TestDomain.Editor)]
public sealed class IPAddressTests
{
    [Test]
    private void IPv4Valid()
    {
        string?[] valid = ["0.0.0.0", "255.255.255.255", "162.25.62.30"];
        string?[] invalid = ["2001:cdba:0000:0000:0000:0000:3257:9652", "", null, "243", "312.13.31.21"];
        valid.Concat(invalid).Where(IPAddress.IsValidIPv4).Should().Equal(valid);
    }
}
