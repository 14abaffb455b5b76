using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

// Elements, and what pieces of gear can do.
public static partial class LocalizationUtility
{
    public static string Element(int elementIndex, bool header = false, bool isAbility = false)
    {
        var element = elementIndex >= 0 ? $"{elementIndex:00}" : isAbility ? "NONE_ABILITY" : "NONE";
        var end = header ? "_HEADER" : elementIndex < 0 && isAbility ? "" : "_NAME";
        return LocalizationManager.GetText($"[ELEMENT_{element}{end}]");
    }

    /// <summary>The key of the ability's name with this element, if it has one of its own.</summary>
    public static string GetAbilityName(string upperAbilityBase, int element)
    {
        var key = $"[{upperAbilityBase}_NAME_{element:00}]";
        return LocalizationManager.Inst?.EntryExists(key) == true ? key : $"[{upperAbilityBase}_NAME]";
    }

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
}
