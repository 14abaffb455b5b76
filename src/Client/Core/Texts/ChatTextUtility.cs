using System.Text;
using System.Text.RegularExpressions;

namespace Ostrevan.Client;

/// <summary>Turns what a player types into what a chat shows: pictures for words such as :smile:, and [b], [i] and [#colour].</summary>
public sealed partial class ChatTextUtility
{
    public const string REPLACE_CHAR = "`";
    public const char COLOR_TOKEN = '#', BOLD_TOKEN = 'b', ITALIC_TOKEN = 'i';
    public const string DEFAULT_TEXT_COLOR = "Text_Detail";

    const int MostPasses = 50;

    /// <summary>Nobody loves a "level &lt;30", or laughs in "LFG:Dungeon".</summary>
    const string WordEnd = @"(?<!\d(?=[.,]?\d|%))(?<![A-Za-z](?=[A-Za-zÀ-ɏ]))";

    /// <summary>Stands in for a bracket that is no tag. Nobody can type it.</summary>
    const string HiddenBracket = "\u0001";

    [Flags]
    public enum TextTagFlags { None = 0, Bold = 1, Color = 2, Italic = 4 }

    public static ChatTextUtility? Inst { get; private set; }

    /// <summary>In the order in which they came.</summary>
    public OrderedDictionary<string, string?> EmojiAliasConversionMap { get; private set; } = [];
    public IEnumerable<string> EmojiAliasEntries => EmojiAliasConversionMap.Keys;

    public void Init()
    {
        Inst ??= this;
        EmojiAliasConversionMap = [];
    }

    public void Deinit()
    {
        if (Inst == this) Inst = null;
    }

    /// <summary>Of two pictures that claim a word, the first has it.</summary>
    public static void AddEmojiData(EmojiPackData[]? packData)
    {
        foreach (var emoji in (packData ?? []).SelectMany(pack => pack.Emojis ?? []))
            foreach (var alias in emoji.Aliases ?? [])
                if (!string.IsNullOrEmpty(alias) && Inst!.EmojiAliasConversionMap.GetValueOrDefault(alias) == null)
                    Inst.EmojiAliasConversionMap[alias] = TextUtility.ChatEmoji(emoji);
    }

    /// <summary>Words that are found, but have no picture yet.</summary>
    public static void AddEmojiAliases(List<string>? emojiAliases)
    {
        foreach (var alias in emojiAliases ?? [])
            if (!string.IsNullOrEmpty(alias)) Inst!.EmojiAliasConversionMap.TryAdd(alias, null);
    }

    /// <summary>A word of one letter counts only where the letter stands twice.</summary>
    public static bool ContainsEmojiAlias(string source) => Inst != null && Inst.EmojiAliasEntries.Any(alias =>
        source.Contains(alias, StringComparison.Ordinal) && (alias.Length > 1 || source.IndexOf(alias[0]) < source.LastIndexOf(alias[0])));

    public static string FilterEmojiAlias(string source, string alias) => FilterEmojiAliases(source, [alias], 0, MostPasses);

    /// <summary>Takes the words out, and also those that come about by it.</summary>
    public static string FilterEmojiAliases(string source, IReadOnlyList<string> aliases, int currentDepth, int maxDepth)
    {
        if (Inst == null) return source;
        for (; currentDepth <= maxDepth; currentDepth++)
        {
            var marked = new StringBuilder(source);
            var isFound = false;
            foreach (var alias in aliases)
                foreach (var place in Places(source, alias))
                {
                    isFound = true;
                    for (var i = 0; i < alias.Length; i++) marked[place + i] = REPLACE_CHAR[0];
                }
            if (!isFound) break;
            source = marked.Replace(REPLACE_CHAR, "").ToString();
        }
        return source;
    }

    public static string ApplyEmojisToText(string source)
    {
        if (!ContainsEmojiAlias(source)) return source;
        var text = source;
        // The longest first: in ":sad:D" the first face is sad.
        foreach (var (alias, picture) in Inst!.EmojiAliasConversionMap.OrderByDescending(static entry => entry.Key.Length))
            if (picture != null && source.Contains(alias, StringComparison.Ordinal))
                text = Regex.Replace(text, Regex.Escape(alias) + WordEnd, _ => picture);
        return text;
    }

    /// <summary>What others read of what a player has typed: without tags, and without pictures of packs that the player doesn't own.
    /// </summary>
    public static string Compose(string typed, Member member)
    {
        var text = ChatMarkup.Clean(typed);
        if (ContainsEmojiAlias(text))
        {
            string[] foreign = [.. EmojiPackDataManager.GetUnownedEmojiPacks(member).SelectMany(pack => pack.GetAllEmojiAliases() ?? [])];
            text = ApplyEmojisToText(FilterEmojiAliases(text, foreign, 0, MostPasses));
        }
        return ApplyTextTags(OtherBracket().Replace(text, HiddenBracket)).Replace(HiddenBracket, "[");
    }

    /// <summary>Others may send what this game has no picture of.</summary>
    public static string RemoveUnknownEmojis(string body) => Inst == null ? body : Emoji().Replace(
        body, static emoji => Inst.EmojiAliasConversionMap.ContainsValue(emoji.Value) ? emoji.Value : "");

    public static bool ContainsTextEffect(string source) =>
        source.IndexOf('[') is >= 0 and var start && source.IndexOf(']', start) > start + 1;

    /// <summary>Nothing is left of a message that is nothing but tags.</summary>
    public static string ApplyTextTags(string source)
    {
        if (!ContainsTextEffect(source)) return source;
        var text = new StringBuilder();
        var active = TextTagFlags.None;
        var at = 0;
        var hasText = false;
        while (source.IndexOf('[', at) is >= 0 and var start)
        {
            hasText |= start > at;
            text.Append(source, at, start - at);
            at = start;
            var end = source.IndexOf(']', start);
            if (end < 0) break;
            at = end + 1;
            AppendTag(text, source[start..at].ToLowerInvariant(), ref active);
        }
        return at < source.Length || hasText ? text.Append(source, at, source.Length - at).ToString() : "";
    }

    /// <summary>The second letter tells what a tag does, or the one behind a slash what it ends. What is no tag falls away.</summary>
    static void AppendTag(StringBuilder text, string tag, ref TextTagFlags active)
    {
        var isEnd = tag[1] == '/';
        if (isEnd) tag = tag.Remove(1, 1);
        var kind = tag.Length < 3 ? TextTagFlags.None : tag[1] switch
        {
            BOLD_TOKEN => TextTagFlags.Bold,
            COLOR_TOKEN => TextTagFlags.Color,
            ITALIC_TOKEN => TextTagFlags.Italic,
            _ => TextTagFlags.None,
        };
        if (kind == TextTagFlags.None) return;
        var closes = active.HasFlag(kind) && (isEnd || kind != TextTagFlags.Color || tag == "[#]");
        if (isEnd && !closes) return;
        active = closes ? active & ~kind : active | kind;
        text.Append(kind switch
        {
            TextTagFlags.Bold => closes ? "</b>" : "<b>",
            TextTagFlags.Italic => closes ? "</i>" : "<i>",
            _ => closes ? "</color>" : $"<color=#{TextUtility.ColorToHex(ReadColor(tag[1..^1]))}>",
        });
    }

    /// <summary>Also in short, as #f00.</summary>
    static Color ReadColor(string text)
    {
        if (text.Length == 4) text = $"#{text[1]}{text[1]}{text[2]}{text[2]}{text[3]}{text[3]}";
        return text.Length > 1 && Color.TryParse(text, out var color) || ColorPaletteManager.TryGetColor(text, out color)
            ? color : ColorPaletteManager.GetColor(DEFAULT_TEXT_COLOR);
    }

    [GeneratedRegex("<sprite[^>]*>", RegexOptions.CultureInvariant | RegexOptions.IgnoreCase)]
    private static partial Regex Emoji();

    /// <summary>Begins no tag, but words that are to be read, as in "[LFG] two for a dungeon".</summary>
    [GeneratedRegex(@"\[(?!/?(?:b|bold|i|italic|#\w*)\])", RegexOptions.CultureInvariant | RegexOptions.IgnoreCase)]
    private static partial Regex OtherBracket();

    static IEnumerable<int> Places(string source, string word)
    {
        if (word.Length == 0) yield break;
        for (var at = source.IndexOf(word, StringComparison.Ordinal); at >= 0;
            at = source.IndexOf(word, at + word.Length, StringComparison.Ordinal))
            yield return at;
    }
}
