namespace Tabletop;

/// <summary>The pictures that stand in texts. They are small and shared, so they stay loaded.</summary>
static class TextIcons
{
    static readonly Dictionary<(AssetCatalog, string), Sprite?> known = [];

    public static Sprite? Find(TextIcon icon)
    {
        var assets = Engine.Current.Assets;
        if (!known.TryGetValue((assets, icon.Address), out var sprite))
            known[(assets, icon.Address)] = sprite = assets.Hold<Sprite>(icon.Address) ?? SpriteSource.Placeholder;
        return sprite;
    }
}
