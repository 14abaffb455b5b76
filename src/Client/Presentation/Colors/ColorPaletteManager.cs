namespace Ostrevan.Client;

/// <summary>Colours with a meaning, by name.</summary>
public static class ColorPaletteManager
{
    static readonly Dictionary<string, Color> colors = new()
    {
        ["Rarity_00"] = Color.Parse("cfc6b8"),
        ["Rarity_01"] = Color.Parse("7fcf7a"),
        ["Rarity_02"] = Color.Parse("6db4ff"),
        ["Rarity_03"] = Color.Parse("c08bff"),
        ["Rarity_04"] = Color.Parse("ffb347"),
        ["Rarity_05"] = Color.Parse("ff7f8f"),
        ["ChallengeDifficulty_00"] = Palette.Good,
        ["ChallengeDifficulty_01"] = Palette.Cream,
        ["ChallengeDifficulty_02"] = Palette.Light,
        ["ChallengeDifficulty_03"] = Palette.Bad,
        ["Element_00"] = Palette.Ice,
        ["Element_01"] = Palette.Poison,
        ["Element_02"] = Palette.Fire,
        ["Element_03"] = Palette.Light,
        ["Element_04"] = Palette.Dark,
        ["Stat_Buff"] = Palette.Good,
        ["Stat_Debuff"] = Palette.Bad,
        ["Level_Stat"] = Palette.Brass,
        ["Label_Text_white"] = Palette.Cream,
        ["Text_Beige"] = Palette.Quiet,
        ["Resource_CannotAfford"] = Palette.Bad,
        ["Text_White"] = Palette.Cream,
        ["Text_Green"] = Palette.Good,
        ["Text_Red"] = Palette.Bad,
        ["Text_Detail_Dark"] = Palette.Quiet,
        ["Text_Detail"] = Palette.Quiet,
        ["Text_Report"] = Palette.Bad,
        ["Text_Detail_Locked"] = Color.Parse("9c8f7c"),
    };

    public static bool TryGetColor(string colorName, out Color color) => colors.TryGetValue(colorName, out color);

    /// <summary>White for a name that nobody has given.</summary>
    /// <param name="debugName">Who asks; without it a missing colour is not reported.</param>
    public static Color GetColor(string colorName, string? debugName = null)
    {
        if (colors.TryGetValue(colorName, out var color)) return color;
        if (debugName != null) Debug.LogErrorFormat("No color matching name: {0}", colorName);
        return Color.White;
    }

    public static Color GetColorForRarity(int rarityIndex) => GetColor($"Rarity_{rarityIndex:00}", nameof(GetColorForRarity));
    public static Color GetColorForRarity(RarityType rarity) => GetColorForRarity((int)rarity);

    /// <summary>White for no element.</summary>
    public static Color GetColorForElement(int element) => GetColor($"Element_{element:00}");
    public static Color GetColorForElement(ElementType element) => GetColorForElement((int)element);
}
