using System.Text.RegularExpressions;

namespace Ostrevan;

/// <summary>What a token looks like: one sign, or a pattern that starts at the place where it is tried.</summary>
public sealed record TokenDefinition(string Type, char Simple, Regex? Regex = null)
{
    public TokenDefinition(string type, Regex regex) : this(type, '\0', regex) { }

    /// <summary>How many characters of the text match at the position; 0 for none.</summary>
    public int MatchLength(string source, int position)
    {
        if (Regex == null) return source[position] == Simple ? 1 : 0;
        var match = Regex.Match(source, position);
        return match.Success ? match.Length : 0;
    }
}
