using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

// What things are called. "Name" and "Description" answer with keys, everything else with texts, unless it says otherwise.
public static partial class LocalizationExtensions
{
    /// <summary>A key.</summary>
    public static string Localize(this ProfessionType profession, bool isHeader = false, bool isDescription = false) =>
        isDescription ? $"[PROFESSION_{(int)profession:000}_DETAILS]" : GetProfessionName(profession, isHeader);

    /// <summary>A key.</summary>
    public static string LocalizeTask(this ProfessionType profession) => $"[TASK_PROFESSION_{(int)profession:000}]";

    public static string Localize(this BattleChallengeDifficulty difficulty) => Text($"[CHALLENGE_DIFFICULTY_{(int)difficulty:00}]");

    public static string Localize(this ElementType element, bool header = false, bool isAbility = false) =>
        LocalizationUtility.Element((int)element, header, isAbility);

    public static string LocalizeTask(this ElementType element) => Text($"[TASK_ELEMENT_{(int)element:00}]");
    public static string LocalizeTourneyRules(this ElementType element) => Text($"[TOURNEY_ELEMENT_{(int)element:00}]");
    public static string Localize(this RarityType rarity, bool header = false) => Text(GetRarityName(rarity, header));
    public static string Localize(this WeaponType weapon) => Text($"[{Upper(weapon)}_TYPE_NAME]");
    public static string LocalizeTask(this WeaponType weapon) => Text($"[TASK_{Upper(weapon)}_TYPE_NAME]");
    public static string LocalizeTask(this GearGroupType group) => Text($"[TASK_{Upper(group)}_TYPE_NAME]");
    public static string LocalizeTask(this GearType gear) => Text($"[TASK_{Upper(gear)}_TYPE_NAME]");
    public static string LocalizeTitle(this ShopMajorCategory category) => Text($"[SHOP_CATEGORY_MAJOR_{Upper(category)}_HEADER]");
    public static string LocalizeDescription(this ShopMajorCategory category) => Text($"[SHOP_CATEGORY_MAJOR_{Upper(category)}_DESC]");
    public static string LocalizeTitle(this ShopMinorCategory category) => Text($"[SHOP_CATEGORY_MINOR_{Upper(category)}_HEADER]");
    public static string LocalizeDescription(this ShopMinorCategory category) => Text($"[SHOP_CATEGORY_MINOR_{Upper(category)}_DESC]");
    public static string Localize(this LiveEventType liveEvent, bool header) => Text($"[EVENT_{Upper(liveEvent)}{(header ? "_HEADER" : "")}]");

    public static string Name(this ItemData item) => GetItemName(item.FileBase!.ToUpperInvariant());
    public static string Name(this ItemDataProgress item) => item.BaseItemData!.Name();
    public static string Description(this ItemData item) => BuildItemDescriptionTextCode(item.FileBase!.ToUpperInvariant());
    public static string Description(this ItemDataProgress item) => item.BaseItemData!.Description();
    public static string BuildItemDescriptionTextCode(string upperFileBase) => $"[{upperFileBase}_FLAVOR]";

    /// <summary>A key.</summary>
    public static string GetAbilityName(this ItemDataProgress? item)
    {
        var ability = item?.AbilityLuaAddress;
        if (string.IsNullOrEmpty(ability) && item?.BaseItemData?.UniqueAbility is [var only]) ability = only.Data;
        return string.IsNullOrEmpty(ability) ? "[NO_ABILITY]" : LocalizationUtility.GetAbilityName(ability.ToUpperInvariant(), item!.ItemElement);
    }

    /// <summary>What the item does, or from which rarity on it will.</summary>
    public static string GetAbilityOrFlavour(this ItemDataProgress item, bool prefixAbilityName = false)
    {
        const string lockedColor = "Text_Detail_Locked";
        var unlockRarity = GameVariables.Inst.ItemAbilityUnlockRarity;
        var rarity = Math.Max(item.CurrentRarity, (int)unlockRarity);
        if (item.AbilityUnlocked)
            return LocalizationUtility.GetItemAbilityOrFlavour(item.AbilityLuaAddress, rarity, item.ItemElement, prefixAbilityName);
        var ability = item.BaseItemData?.UniqueAbility is [var first, ..] ? first.Data : "";
        var text = LocalizationUtility.GetItemAbilityOrFlavour(ability, rarity, item.ItemElement, prefixAbilityName,
            ColorPaletteManager.GetColor(lockedColor), ColorPaletteManager.GetColor("Text_Beige"));
        return Text("[UNLOCKED_AT_RARITY]", TextUtility.GetColouredRarityName(unlockRarity), TextUtility.ColorString(lockedColor, text));
    }

    /// <summary>A key.</summary>
    public static string GetChestName(this ChestResource chest) => GetResourceName(chest.Hash, chest.Tier);

    public static string GetColouredChestName(this ChestResource chest) => TextUtility.ColorString(chest.Tier, Text(chest.GetChestName()));

    static string Text(string key, params object?[] args) => LocalizationManager.GetText(key, args);
    static string Upper(Enum value) => value.ToString().ToUpperInvariant();
}
