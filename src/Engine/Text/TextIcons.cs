namespace Tabletop;

/// <summary>The pictures that stand in texts. They are small and shared, so they stay loaded.</summary>
sealed class TextIcons
{
    readonly Dictionary<string, Sprite> known = [];

    public Sprite Find(TextIcon icon)
    {
        if (!known.TryGetValue(icon.Address, out var sprite))
            known[icon.Address] = sprite = Engine.Current.Assets.Hold<Sprite>(icon.Address) ?? SpriteSource.Placeholder;
        return sprite;
    }
}
