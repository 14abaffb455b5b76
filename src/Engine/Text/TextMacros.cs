using System.Text.RegularExpressions;

namespace Tabletop;

/// <summary>Named styles of texts: each turns the text that it encloses into plainer markup. A style that is never closed
/// reaches to the end.</summary>
public sealed partial class TextMacros
{
    readonly Dictionary<string, Func<string, string>> macros = new(StringComparer.OrdinalIgnoreCase);

    public void Define(string name, Func<string, string> expand) => macros[name] = expand;

    public string Expand(string markup)
    {
        // Inner styles first; the limit ends macros that bring their own style back.
        for (var round = 0; round < 8 && markup.Contains("<style", StringComparison.OrdinalIgnoreCase); round++)
            markup = Style().Replace(markup, match =>
                macros.TryGetValue(match.Groups["name"].Value, out var expand)
                    ? expand(match.Groups["inner"].Value) : match.Groups["inner"].Value);
        return markup;
    }

    [GeneratedRegex("<style=\"?(?<name>[^\">]*)\"?>(?<inner>(?:(?!</?style).)*)(?:</style>|$)",
        RegexOptions.IgnoreCase | RegexOptions.Singleline | RegexOptions.CultureInvariant)]
    private static partial Regex Style();
}
