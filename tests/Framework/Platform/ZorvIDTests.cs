using System.Globalization;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class ZorvIDTests
{
    [Theory]
    [InlineData("", 371857150)]
    [InlineData("a", 372029373)]
    [InlineData("abc", 1099313834)]
    [InlineData("abc\0def", 1099313834)]
    public void TheHashIsTheSameOnEveryMachine(string text, int hash) => Assert.Equal(hash, ZorvID.Hash(text));

    [Fact]
    public void TheShortIdDoesNotDependOnTheLanguage()
    {
        var language = CultureInfo.CurrentCulture;
        try
        {
            for (int i = 0; i < 2000; i++)
            {
                CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
                string id = ZorvID.GenerateShortId("device-" + i);
                CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("tr-TR");
                Assert.Equal(id, ZorvID.GenerateShortId("device-" + i));
                Assert.Matches("^[A-Z][a-z]+[A-Z][a-z]+[A-Z][a-z]+[0-9]{2}$", id);
            }
        }
        finally
        {
            CultureInfo.CurrentCulture = language;
        }
    }

    [Fact]
    public void TheShortIdWordListsKeepTheirLength() =>
        Assert.Equal(
            (1078, 240, 41),
            (ShortIdWords.adjectives.Length, ShortIdWords.animals.Length, ShortIdWords.colors.Length)
        );
}
