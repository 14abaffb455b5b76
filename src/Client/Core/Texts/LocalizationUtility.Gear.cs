using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

// Elements, what pieces of gear can do, effects, loot and costumes.
public static partial class LocalizationUtility
{
    public static string Element(int elementIndex, bool header = false, bool isAbility = false)
    {
        var element = elementIndex >= 0 ? KnownText.Of($"{elementIndex:00}") : isAbility ? "NONE_ABILITY" : "NONE";
        var end = header ? "_HEADER" : elementIndex < 0 && isAbility ? "" : "_NAME";
        return LocalizationManager.GetText(KnownText.Of($"[ELEMENT_{element}{end}]"));
    }

    /// <summary>The key of the ability's name with this element, if it has one of its own.</summary>
    public static string GetAbilityName(string upperAbilityBase, int element) =>
        OwnOrCommon($"[{upperAbilityBase}_NAME_{element:00}]", $"[{upperAbilityBase}_NAME]");

    public static string GetItemAbilityOrFlavour(string? ability, int rarity, int element, bool prefixAbilityName = false,
        Color? overrideRarityColor = null, Color? overrideElementColor = null)
    {
        var abilityBase = (ability ?? "").ToUpperInvariant();
        var name = LocalizationManager.GetText(GetAbilityName(abilityBase, element));
        var rarityColor = overrideRarityColor ?? ColorPaletteManager.GetColorForRarity(rarity);
        var elementColor = overrideElementColor ?? ColorPaletteManager.GetColorForElement(element);
        var coloredName = TextUtility.ColorString(rarityColor, name);
        var text = LocalizationManager.GetText($"[{abilityBase}_DESC_{rarity:00}]")
            .Replace("<RARITY_NAME>", coloredName)
            .Replace("<NAME>", name)
            .Replace("<ELEMENT>", TextUtility.ColorString(elementColor, Element(element, isAbility: true)))
            .Replace("<COLOR_GEM>", OfElement(GetGemName(element)))
            .Replace("<COLOR_GEMS>", OfElement(GetGemName(element, isPlural: true)))
            .Replace("<COLOR_MANA>", OfElement($"[MANASOURCE_{element:00}]"))
            .Replace("<COLOR_RARITY>", $"<color=#{TextUtility.ColorToHex(rarityColor)}>");
        return prefixAbilityName ? LocalizationManager.GetText("[ITEM_ABILITY_DESCRIPTION]", coloredName, text) : text;

        string OfElement(string key) => TextUtility.ColorString(elementColor, LocalizationManager.GetText(key));
    }

    public static string GetRarityCollectableName(ICollectable collectable, int rarity) =>
        GetRarityCollectableName(collectable.GetName(), rarity);
    public static string GetRarityCollectableName(string nameKey, int rarity) =>
        Text($"[RARITY_{rarity:00}_COLLECTABLE_NAME]", Text(nameKey));

    /// <param name="effectValueColor">None for the colour of the rarity.</param>
    public static string GetGearSetEffectDescription(
        string gearSet, int rarityIndex, Color? effectValueColor = null, int elementIndex = -1) =>
        Text(OwnOrCommon(LocalizationCodesUtility.GetGearSetEffectDescription(gearSet, rarityIndex, elementIndex),
            LocalizationCodesUtility.GetGearSetEffectDescription(gearSet, rarityIndex)),
            TextUtility.ColorToHex(effectValueColor ?? ColorPaletteManager.GetColorForRarity(rarityIndex)));

    // Keys.

    public static string GetStatusEffectName(string statusEffectId, int elementIndex = -1) =>
        GetStatusEffect(statusEffectId, elementIndex, "NAME");
    public static string GetStatusEffectDescription(string statusEffectId, int elementIndex = -1) =>
        ForTurns(GetStatusEffect(statusEffectId, elementIndex, "DESCRIPTION"));

    static string GetStatusEffect(string id, int element, string part)
    {
        var common = $"[STATUS_{id.ToUpperInvariant()}_{part}]";
        return element == -1 ? common : OwnOrCommon($"[STATUS_{id.ToUpperInvariant()}_{element:00}_{part}]", common);
    }

    public static string TradeRecipeName(string tradeRecipe) => $"[{tradeRecipe.ToUpperInvariant()}_NAME_HEADER]";
    public static string TradeRecipeEntryHelp(string tradeRecipe) => $"[{tradeRecipe.ToUpperInvariant()}_HELP]";

    /// <summary>Men, women and golems share a text unless they have their own.</summary>
    public static string SkinLockedDescription(string fileBase, int skinId) =>
        OwnOrShared($"[SKIN_{fileBase.ToUpperInvariant()}_{skinId:00}_DESC_LOCKED]");

    /// <inheritdoc cref="SkinLockedDescription"/>
    public static string GetSkinResourceDescription(string resourceType, int data = -1)
    {
        var key = LocalizationCodesUtility.GetResourceDescription(resourceType, data);
        return resourceType.StartsWith("SkinsOwned", StringComparison.Ordinal) ? OwnOrShared(key) : key;
    }

    public static string GetResourceDescription(ChangeBitArrayFlagAdd change) =>
        GetSkinResourceDescription(change.ResourceTypeNoIndex, change.Value);

    static string OwnOrShared(string key) => Exists(key) ? key : ResourceUtility.RemoveCharacterTypeFromProfessionString(key);

    // Texts.

    public static string LiveEventLootName(string lootBase, int element) => GetLoot(lootBase, element, "NAME");
    public static string LiveEventLootDescription(string lootBase, int element) => GetLoot(lootBase, element, "DESC");

    static string GetLoot(string lootBase, int element, string part) =>
        Text(OwnOrCommon($"[LOOT_{lootBase.ToUpperInvariant()}_{element:00}_{part}]", $"[LOOT_{lootBase.ToUpperInvariant()}_{part}]"));
}
