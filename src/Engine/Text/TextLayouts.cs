namespace Tabletop;

/// <summary>What decides how a text stands in its rectangle.</summary>
readonly record struct TextLayoutKey(
    string Text, bool IsPlain, float FontSize, bool Bold, TextLook Look, Anchor Alignment = default, bool Wraps = false, float SmallestSize = 0, float Width = 0, float Height = 0);

/// <summary>Short texts that were shown lately. Lists say the same words again and again: labels that do so share one layout and
/// its pictures.</summary>
sealed class TextLayouts
{
    const int Most = 500, LongestText = 60;

    Dictionary<TextLayoutKey, TextLayout> recent = [], older = [];

    public TextLayout Get<T>(in TextLayoutKey key, T owner, Func<T, TextLayout> create)
    {
        if (key.Text.Length > LongestText) return create(owner);
        if (recent.TryGetValue(key, out var layout)) return layout;
        if (older.Remove(key, out layout)) layout.IsKept--;
        else layout = create(owner);
        // Those with colours or pictures of their own change with what is around them.
        if (layout.HasOwnColors || layout.Icons.Count > 0) return layout;
        if (recent.Count == Most) ForgetOlder();
        recent[key] = layout;
        layout.IsKept++;
        return layout;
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
