namespace Ostrevan.Client;

/// <summary>Colours with a meaning, by name.</summary>
public static class ColorPaletteManager
{
    public static bool TryGetColor(string colorName, out Color color, string? debugName = null)
    {
        if (ColorPalette.Colors.TryGetValue(colorName, out color)) return true;
        if (!string.IsNullOrEmpty(debugName)) Debug.LogErrorFormat("No color matching name: {0}", debugName);
        color = Color.White;
        return false;
    }

    /// <summary>White for a name that nobody has given.</summary>
    /// <param name="debugName">Without it a missing colour is not reported.</param>
    public static Color GetColor(string colorName, string? debugName = null)
    {
        TryGetColor(colorName, out var color, debugName);
        return color;
    }

    /// <param name="bright">For small things on a dark ground.</param>
    public static Color GetColorForRarity(int rarityIndex, bool bright = false) =>
        Find($"Rarity_{rarityIndex:00}{(bright ? "_Bright" : "")}");
    public static Color GetColorForRarity(RarityType rarity) => GetColorForRarity((int)rarity);

    /// <summary>White for no element.</summary>
    public static Color GetColorForElement(int element) => element < 0 ? Color.White : Find($"Element_{element:00}");
    public static Color GetColorForElement(ElementType element) => GetColorForElement((int)element);
    public static Color GetWeaponColorForElement(ElementType element) =>
        element < 0 ? Color.White : Find($"WeaponElement_{(int)element:00}");

    public static Color GetColorForGem(GemColor gemColor) => Find($"GemColor_{gemColor}");
    public static Color GetColorForSkillGroup(int group) => Find($"SkillGroup_{group:00}");
    public static Color GetColorForSkillGroup(CitadelSkillGroup group) => GetColorForSkillGroup((int)group);
    public static Color GetColorForChallengeDifficulty(int difficulty) => Find($"ChallengeDifficulty_{difficulty:00}");
    public static Color GetColorForChallengeDifficulty(BattleChallengeDifficulty difficulty) =>
        GetColorForChallengeDifficulty((int)difficulty);

    /// <param name="text">Whether a text on the colour is painted.</param>
    public static Color GetColorForShop(ShopColorScheme color, bool text) => Find($"Shop_{(text ? "Text" : "Color")}_{color}");

    // The tasks of a pass are as rare as their time is long.

    public static Color GetColorForTaskContext(string taskContext) =>
        RarityOfTask(taskContext) is var rarity and not RarityType.Common ? GetColorForRarity(rarity) : Color.White;

    public static ShopColorScheme GetColorSchemeForTaskContext(string taskContext) => RarityOfTask(taskContext).ToColorScheme();

    static RarityType RarityOfTask(string taskContext) => taskContext switch
    {
        Member.TASK_CONTEXT_QUEST_PASS_DAILY => RarityType.Uncommon,
        Member.TASK_CONTEXT_QUEST_PASS_WEEKLY => RarityType.Rare,
        Member.TASK_CONTEXT_QUEST_PASS_EPIC => RarityType.Epic,
        _ => RarityType.Common,
    };

    static Color Find(ref PlainLetters words)
    {
        var name = KnownText.Of(ref words);
        return GetColor(name, name);
    }
}
