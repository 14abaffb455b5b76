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
        ["Rarity_00_Bright"] = Color.Parse("f2ecdf"),
        ["Rarity_01_Bright"] = Color.Parse("a9f0a4"),
        ["Rarity_02_Bright"] = Color.Parse("9ccdff"),
        ["Rarity_03_Bright"] = Color.Parse("dcb8ff"),
        ["Rarity_04_Bright"] = Color.Parse("ffd08a"),
        ["Rarity_05_Bright"] = Color.Parse("ffb0ba"),
        ["ChallengeDifficulty_00"] = Palette.Good,
        ["ChallengeDifficulty_01"] = Palette.Cream,
        ["ChallengeDifficulty_02"] = Palette.Light,
        ["ChallengeDifficulty_03"] = Palette.Bad,
        ["Element_00"] = Palette.Ice,
        ["Element_01"] = Palette.Poison,
        ["Element_02"] = Palette.Fire,
        ["Element_03"] = Palette.Light,
        ["Element_04"] = Palette.Dark,
        ["WeaponElement_00"] = Palette.Ice,
        ["WeaponElement_01"] = Palette.Poison,
        ["WeaponElement_02"] = Palette.Fire,
        ["WeaponElement_03"] = Palette.Light,
        ["WeaponElement_04"] = Palette.Dark,
        ["Altar_War"] = Palette.Fire,
        ["Altar_Protection"] = Palette.Ice,
        ["Altar_Wealth"] = Palette.Light,
        ["Altar_Healing"] = Palette.Poison,
        ["Altar_Magic"] = Palette.Dark,
        ["Stat_Buff"] = Palette.Good,
        ["Stat_Debuff"] = Palette.Bad,
        ["StatusEffect_Passive"] = Color.Parse("c08bff"),
        ["Level_Stat"] = Palette.Brass,
        ["Label_Text_white"] = Palette.Cream,
        ["Text_Beige"] = Palette.Quiet,
        ["Resource_CannotAfford"] = Palette.Bad,
        ["Text_White"] = Palette.Cream,
        ["Text_Green"] = Palette.Good,
        ["Text_Red"] = Palette.Bad,
        ["Resource_Cap"] = Palette.Light,
        ["Text_Chest_Available"] = Palette.Good,
        ["Text_Chest_Full"] = Palette.Bad,
        ["Text_Detail"] = Palette.Quiet,
        ["Text_Detail_Dark"] = Palette.Quiet,
        ["Text_Detail"] = Palette.Quiet,
        ["Text_Report"] = Palette.Bad,
        ["Text_Detail_Locked"] = Color.Parse("9c8f7c"),
        ["SystemBar_Resource"] = Color.Parse("4a2f1d"),
        ["SystemBar_Resource_Crown"] = Color.Parse("6a4312"),
        ["Shop_Color_Green"] = Color.Parse("4f8a3a"),
        ["Shop_Color_Blue"] = Color.Parse("35699c"),
        ["Shop_Color_Purple"] = Color.Parse("6f4599"),
        ["Shop_Color_Gold"] = Color.Parse("a9741c"),
        ["Shop_Color_Red"] = Color.Parse("a23a30"),
        ["Shop_Color_Gray"] = Color.Parse("6c6258"),
        ["Shop_Color_Teal"] = Color.Parse("2f827c"),
        ["Shop_Color_GrayTeal"] = Color.Parse("566f70"),
        ["Shop_Color_Black"] = Color.Parse("2a2026"),
        ["Shop_Text_Green"] = Color.Parse("c9efb4"),
        ["Shop_Text_Blue"] = Color.Parse("bfe0ff"),
        ["Shop_Text_Purple"] = Color.Parse("e2c8ff"),
        ["Shop_Text_Gold"] = Color.Parse("ffe3a0"),
        ["Shop_Text_Red"] = Color.Parse("ffc9bd"),
        ["Shop_Text_Gray"] = Color.Parse("e2d9cc"),
        ["Shop_Text_Teal"] = Color.Parse("b6ebe3"),
        ["Shop_Text_GrayTeal"] = Color.Parse("cfe0df"),
        ["Shop_Text_Black"] = Color.Parse("d8cbbb"),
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

    /// <param name="text">Whether a text on the colour is painted.</param>
    public static Color GetColorForShop(ShopColorScheme color, bool text) => GetColor($"Shop_{(text ? "Text" : "Color")}_{color}");

    /// <summary>White for no element.</summary>
    public static Color GetColorForElement(int element) => GetColor($"Element_{element:00}");
    public static Color GetColorForElement(ElementType element) => GetColorForElement((int)element);

    public static Color GetWeaponColorForElement(ElementType element) => element < 0 ? Color.White : GetColor($"WeaponElement_{(int)element:00}");
}
