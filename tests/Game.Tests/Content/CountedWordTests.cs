using System.Text.RegularExpressions;

namespace Ostrevan.Game.Tests.Content;

public sealed partial class CountedWordTests
{
    /// <summary>They also follow numbers that do not count them.</summary>
    static readonly string[] pronouns = ["any", "one", "some", "them", "these", "they"];

    /// <summary>A word that one text chooses by its number is chosen in all of them.</summary>
    [Fact]
    public void NoTextCountsOneKingdoms()
    {
        var texts = new AuthoredContent().Texts;
        var plurals = texts.Values.SelectMany(text => Choice().Matches(text)).Select(match => match.Groups[1].Value.Split(' ')[0])
            .Except(pronouns, StringComparer.OrdinalIgnoreCase).ToHashSet(StringComparer.OrdinalIgnoreCase);
        Assert.Contains("kingdoms", plurals);
        Assert.DoesNotContain(texts, text => Count().Matches(text.Value).Any(match => plurals.Contains(match.Groups[1].Value)));
    }

    [GeneratedRegex(@"\{\d:[^|}]+\|([^|}]+)\}")]
    private static partial Regex Choice();

    /// <summary>The first word after a number, or the second when another stands between them.</summary>
    [GeneratedRegex(@"%\d(?:<[^>]*>)* (?:(?!of |in |to |from |and |or |the )[a-z]+ )?([A-Za-z]+)\b")]
    private static partial Regex Count();
}
