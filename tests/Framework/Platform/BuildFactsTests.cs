using System;
using System.Globalization;
using System.Linq;
using JUXFramework;
using Xunit;
using Environment = JUXFramework.Environment;
using Version = JUXFramework.Version;

namespace FOZ.UnitTests;

public sealed class BuildFactsTests
{
    [Theory]
    [InlineData("1.4.2.9", "1.4.2.9")]
    [InlineData("1.4.2", "1.4.2.0")]
    [InlineData("1.2.3.4.5", "1.2.0.0")]
    [InlineData("1.2.x", "1.2.0.0")]
    [InlineData("1", null)]
    [InlineData("", null)]
    public void VersionsHaveTwoToFourNumbers(string text, string? full)
    {
        if (full is null)
            Assert.Throws<InvalidOperationException>(() => new Version(text, null));
        else
            Assert.Equal(full, new Version(text, null).Full);
    }

    [Fact]
    public void TheSystemVersionIsParsedInEveryLanguage()
    {
        CultureInfo own = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo("de-DE");
        try
        {
            Assert.Equal((10.14, 0.0), (Version.FirstDecimalIn("Mac OS X 10.14.6"), Version.FirstDecimalIn("Plan 9")));
        }
        finally
        {
            CultureInfo.CurrentCulture = own;
        }
    }

    [Fact]
    public void TheBuildRecordsBranchNumberAndChangeset() =>
        Assert.Equal(
            ["PLASTICSCM_BRANCH", "BUILD_NUMBER", "PLASTICSCM_CHANGESET_ID"],
            BuildSettings.Enumerate().Select(fact => fact.Key)
        );

    [Theory]
    [InlineData("game -port 9000", 9000)]
    [InlineData("game -port", 7)]
    [InlineData("game -port abc", 7)]
    public void ACommandLineValueIsReadAfterItsName(string line, int port) =>
        Assert.Equal(port, Environment.FindArgument(line.Split(' '), "-port", 7));

    [ShellTheory]
    [InlineData("echo fine", "fine\n")]
    [InlineData("exit 3", null)]
    [InlineData("head -c 300000 /dev/zero >&2", null)] // more than a pipe holds
    [InlineData("sleep 60", null)]
    public void AProgramFailsByExitCodeErrorOutputOrTimeout(string script, string? output)
    {
        string Run() => Environment.Run("/bin/sh", $"-c \"{script}\"", timeout: output is null ? 1000 : 30000);
        if (output is not null)
            Assert.Equal(output, Run());
        else
            Assert.Equal(
                script.StartsWith("sleep", StringComparison.Ordinal),
                Assert.Throws<InvalidOperationException>(Run).InnerException is TimeoutException
            );
    }

    [ShellFact]
    public void TheShellSeesACommandAsItIsWritten() =>
        Assert.Equal("a\"b c", Environment.Bash("printf %s \"a\\\"b c\""));

    [Theory]
    [InlineData("162.25.62.30", true)]
    [InlineData("312.13.31.21", false)]
    [InlineData("243", false)]
    [InlineData(null, false)]
    public void AnIPv4AddressHasFourBytes(string? text, bool isValid) =>
        Assert.Equal(isValid, IPAddress.IsValidIPv4(text));

    [Fact]
    public void UrlSegmentsAreJoinedByOneSlash() =>
        Assert.Equal("http://host/a/b/c", new Uri("http://host/a/").Append("/b/", " ", null, "c").AbsoluteUri);
}
