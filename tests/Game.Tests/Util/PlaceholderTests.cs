using System.Globalization;

namespace Ostrevan.Game.Tests.Util;

public class PlaceholderTests
{
    [Theory]
    [InlineData("%1 asks %2", "Ann asks Bob", "Ann", "Bob")]
    [InlineData("%1 asks %2", "%1%1 asks %1", "%1%1", "%1")]
    [InlineData("%2%1", "%10", "0", "%1")]
    [InlineData("%1 %10 %3 100%", "a a0 %3 100%", "a", "b")]
    [InlineData("%10 %1", "j a", "a", "b", "c", "d", "e", "f", "g", "h", "i", "j")]
    public void WhatPlayersWriteIsNoPlaceForAnythingElse(string text, string expected, params string[] values) =>
        Assert.Equal(expected, Placeholders.Fill(text, values, CultureInfo.InvariantCulture));
}
