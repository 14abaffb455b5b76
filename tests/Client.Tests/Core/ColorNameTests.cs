using System.Text.RegularExpressions;

namespace Ostrevan.Client.Tests.Core;

public sealed partial class ColorNameTests
{
    /// <summary>Whoever misspells one gets white.</summary>
    [Fact]
    public void EveryColourThatTheCodeNamesIsInThePalette()
    {
        var kinds = ColorPalette.Colors.Keys.Select(name => name.Split('_')[0]).ToHashSet();
        var named = CodeLiterals.Of(typeof(ColorPalette).Assembly)
            .Where(text => Name().Match(text) is { Success: true } name && kinds.Contains(name.Groups["kind"].Value));
        Assert.Equal([], named.Except(ColorPalette.Colors.Keys));
    }

    [GeneratedRegex(@"^(?<kind>[A-Z][a-zA-Z]+)_[A-Z][a-z]\w*$")]
    private static partial Regex Name();
}
