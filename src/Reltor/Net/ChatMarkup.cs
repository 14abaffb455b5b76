using System.Text.RegularExpressions;

namespace Reltor;

/// <summary>Takes tags out of what other players write: theirs could cover everybody's screen.</summary>
public static partial class ChatMarkup
{
    /// <summary>In one message, as <see cref="CountLetters"/> counts them.</summary>
    public const int MostLetters = 300;

    // What is left of a removed tag must not make another one: every sign that could begin one goes, closed or not.
    // Before a space, at the end and before other letters than Latin ones none can, as in "5 < 6", ">_<" and "<공지>".
    const string Tag = @"<(?=[/#<a-z]|[^\S ])(?:[^<>]*>)?";
    const string Harmless = """</?[bi]>|</color>|<color=#?\w+>|<sprite="\w*EmojiData" name="[^<>"]*"[^<>"]*>""";

    public static string Clean(string name) => AnyTag().Replace(name, "");

    /// <summary>Bold, italic, coloured and smiling texts stay so.</summary>
    public static string CleanBody(string body) => AnyTagInBody().Replace(body, match => match.Groups["harmless"].Value);

    /// <summary>As readers see the text: an emoji is one.</summary>
    public static int CountLetters(string body) => Clean(Emoji().Replace(body, "*")).Length;

    [GeneratedRegex("<sprite[^<>]*>", RegexOptions.CultureInvariant | RegexOptions.IgnoreCase)]
    private static partial Regex Emoji();

    [GeneratedRegex(Tag, RegexOptions.CultureInvariant | RegexOptions.IgnoreCase)]
    private static partial Regex AnyTag();

    [GeneratedRegex($"(?<harmless>{Harmless})|{Tag}", RegexOptions.CultureInvariant | RegexOptions.IgnoreCase)]
    private static partial Regex AnyTagInBody();
}
