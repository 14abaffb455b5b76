namespace Tabletop;

/// <summary>What decides how a text stands in its rectangle.</summary>
readonly record struct TextLayoutKey(
    string Text, bool IsPlain, float FontSize, bool Bold, TextLook Look, Anchor Alignment = default, bool Wraps = false,
    float SmallestSize = 0, float Width = 0, float Height = 0, bool IsAbridged = false)
{
    /// <summary>Of the words beside coloured ones. Texts of one colour are white until they are drawn.</summary>
    public Color? Color { get; init; }
}

/// <summary>Short texts that were shown lately. Lists say the same words again and again: labels that do so share one layout and
/// its pictures.</summary>
sealed class TextLayouts
{
    const int Most = 500, LongestText = 120;

    Dictionary<TextLayoutKey, TextLayout> recent = [], older = [];

    /// <param name="color">Of the label. Only layouts with coloured words depend on it.</param>
    public TextLayout Get<T>(in TextLayoutKey key, Color color, T owner, Func<T, TextLayout> create)
    {
        if (key.Text.Length > LongestText) return create(owner);
        var colored = key with { Color = color.WithAlpha(1) };
        if ((Find(key) ?? Find(colored)) is { } known) return known;
        var layout = create(owner);
        Keep(layout.HasOwnColors ? colored : key, layout);
        return layout;
    }

    TextLayout? Find(in TextLayoutKey key)
    {
        if (recent.TryGetValue(key, out var layout)) return layout;
        if (!older.Remove(key, out layout)) return null;
        layout.IsKept--;
        Keep(key, layout);
        return layout;
    }

    void Keep(in TextLayoutKey key, TextLayout layout)
    {
        layout.IsKept++;
        if (recent.Count == Most) ForgetOlder();
        recent[key] = layout;
    }

    void ForgetOlder()
    {
        foreach (var layout in older.Values)
        {
            if (--layout.IsKept == 0) layout.DropUnused();
        }
        (older, recent) = (recent, []);
    }
}
