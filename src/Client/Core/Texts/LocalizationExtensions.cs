using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

/// <summary>Texts for numbers and keys, and onto labels.</summary>
public static class LocalizationExtensions
{
    /// <summary>As a name stands behind its number: Romance languages write a capital only where a sentence begins, and Portuguese in
    /// each word of a title.</summary>
    public static string AfterNumber(this string name) =>
        name is [_, var second, ..] && char.IsLower(second) && LocalizationManager.Inst?.Language switch
        {
            LanguageType.French or LanguageType.Italian or LanguageType.Spanish => true,
            LanguageType.PortugueseBrazilian => !name.Skip(1).Any(char.IsUpper),
            _ => false,
        } ? char.ToLowerInvariant(name[0]) + name[1..] : name;

    /// <summary>As titles are written. German has SS for ß.</summary>
    public static string InCapitals(this string text) => text.Replace("ß", "ss", StringComparison.Ordinal).ToUpperInvariant();

    /// <summary>Of a chapter, a stage or a step.</summary>
    public static string ToNumeral(this int value) => LocalizationManager.ToNumeral(value);
    public static string Localize(this int value, bool showSign = false) => LocalizationManager.Localize(value, showSign);
    public static string Localize(this float value, int decimalPlaces = 2) => LocalizationManager.Localize(value, '#', decimalPlaces);
    public static string Localize(this double value, int decimalPlaces = 2) => LocalizationManager.Localize(value, '#', decimalPlaces);
    public static string Localize(this ushort value) => LocalizationManager.Localize((int)value);
    public static string Localize(this long value) => LocalizationManager.Localize(value);
    public static string Localize(this string? textTag, params object?[]? parms) => LocalizationManager.GetText(textTag, parms);

    public static string SetLocalizedText(this Label? label, string? localizationCode, params object?[]? args)
    {
        if (label.Exists()) return label.Text = LocalizationManager.GetText(localizationCode, args);
        Debug.LogError($"Label is null when attempting to set localization code {localizationCode}");
        return "";
    }

    public static void SetLocalizedText(this Label label, int value) => label.Text = value.Localize();
    public static void SetLocalizedText(this Label label, float value) => label.Text = value.Localize();

    /// <summary>Takes the label away from the component that keeps it on a key.</summary>
    public static string SetLocalizedTextAndOverrideLocalize(this Label? label, string? localizationCode, params object?[]? args)
    {
        if (label.Exists() && label.GetComponent<Localize>() is { } keeper) keeper.Enabled = false;
        return label.SetLocalizedText(localizationCode, args);
    }

    // Mail, offers, and where materials are found.

    public static string LocalizeTitle(this MailResource mail) => Text(mail.Title, Text(mail.TitleValues));

    public static string LocalizeBody(this MailResource mail, Member? member) => mail.BodyValuesArray is { } values
        ? Text(mail.Body, [.. LocalizationManager.GetText(values)])
        : Text(mail.Body, int.TryParse(mail.BodyValues, out var number)
            ? number.Localize() : LocalizationUtility.GetUgcSafeTextFromString(mail.BodyValues, member));

    public static string LocalizeSender(this MailResource mail, Member? member) => Text("[MAIL_SENDER]",
        mail.Sender == "" ? Text("[MAIL_NO_SENDER]") : LocalizationUtility.GetNameFromMemberInfoString(mail.Sender, member));

    public static string LocalizeTitle(this OfferResource offer, Member member, bool hasCost = true) =>
        offer.Describe("TITLE", member, hasCost);
    public static string LocalizeSubtitle(this OfferResource offer, Member member, bool hasCost = true) =>
        offer.Describe("SUBTITLE", member, hasCost);
    public static string LocalizeDescription(this OfferResource offer, Member member, bool hasCost = true) =>
        offer.Describe("DESCRIPTION", member, hasCost);

    /// <summary>The offer's own text, one of its kind, or the common one.</summary>
    static string Describe(this OfferResource offer, string part, Member member, bool hasCost)
    {
        if (TryGetText($"[FLASH_OFFER_{offer.OfferId}_{part}]", out var text)) return text;
        if (TryGetText($"[FLASH_OFFER_{offer.LocalizationCode}_{part}]", out text)) return text;
        if (offer.CollectableResourceId == 0 || !member.TryGetCollectable(offer.CollectableResourceId, out var collectable))
            return Text(hasCost ? $"[FLASH_OFFER_{part}]" : $"[FLASH_OFFER_FREE_{part}]");
        var upgrade = $"[FLASH_OFFER_UPGRADE_{offer.LocalizationCode}_{part}]";
        return Text(Exists(upgrade) ? upgrade : $"[FLASH_OFFER_UPGRADE_{part}]", Text(collectable.GetName()));
    }

    /// <param name="resourceType">Is shortened, part by part, until there is a text for it.</param>
    /// <param name="materialFinderKey">Stands in when there is none.</param>
    public static string LocalizeDescription(
        this MaterialFinderData? data, string resourceType, int locationIndex, string materialFinderKey = "")
    {
        if (data == null) throw new ArgumentNullException(nameof(data), "No material finder data!");
        if (locationIndex < 0 || locationIndex >= data.Locations.Length)
            throw new ArgumentOutOfRangeException(
                nameof(locationIndex), $"Location index ({locationIndex}) out of range of locations array ({data.Locations.Length})");
        var location = data.Locations[locationIndex];
        if (!string.IsNullOrEmpty(data.LocalizationDescriptionTag)) resourceType = data.LocalizationDescriptionTag;
        var key = GetMaterialFinderLocationDescription(resourceType, location);
        while (!Exists(key) && resourceType.LastIndexOf('_') is >= 0 and var end)
        {
            resourceType = resourceType[..end];
            key = GetMaterialFinderLocationDescription(resourceType, location);
        }
        if (!Exists(key) && materialFinderKey != "") key = GetMaterialFinderLocationDescription(materialFinderKey, location);
        var text = Text(key);
        // Numbers in data files are read as 64-bit integers.
        return data.Data is int or long ? text.Replace("<DUNGEON_NAME>", Text($"[QUEST_{data.Data}_DUNGEON_NAME]")) : text;
    }

    static bool Exists(string key) => LocalizationManager.Inst?.EntryExists(key) == true;

    static bool TryGetText(string key, out string text)
    {
        text = key;
        if (LocalizationManager.Inst == null) return false;
        text = LocalizationManager.Inst.GetEntry(key, out var isFound);
        return isFound;
    }

    // What things are called. "Name" and "Description" answer with keys, everything else with texts, unless it says otherwise.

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
    public static string Localize(this LiveEventType liveEvent, bool header) =>
        Text($"[EVENT_{Upper(liveEvent)}{(header ? "_HEADER" : "")}]");

    /// <summary>What it is about, and how long it lasts.</summary>
    public static string LocalizeHelp(this LiveEventType liveEvent) =>
        $"[LIVEEVENT_{Upper(liveEvent)}_HELP]".Localize(GameVariables.Inst.LiveEventDays[(int)liveEvent]);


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
        return string.IsNullOrEmpty(ability)
            ? "[NO_ABILITY]" : LocalizationUtility.GetAbilityName(ability.ToUpperInvariant(), item!.ItemElement);
    }

    /// <summary>What the item does, or from which rarity on it will. What never does anything has a story.</summary>
    public static string GetAbilityOrFlavour(this ItemDataProgress item, bool prefixAbilityName = false)
    {
        const string lockedColor = "Text_Detail_Locked";
        var unlockRarity = GameVariables.Inst.ItemAbilityUnlockRarity;
        var rarity = Math.Max(item.CurrentRarity, (int)unlockRarity);
        if (item.AbilityUnlocked)
            return LocalizationUtility.GetItemAbilityOrFlavour(item.AbilityLuaAddress, rarity, item.ItemElement, prefixAbilityName);
        if (item.BaseItemData?.UniqueAbility is not [var first, ..]) return item.Description().Localize();
        var text = LocalizationUtility.GetItemAbilityOrFlavour(first.Data, rarity, item.ItemElement, prefixAbilityName,
            ColorPaletteManager.GetColor(lockedColor), ColorPaletteManager.GetColor("Text_Beige"));
        return Text("[UNLOCKED_AT_RARITY]", TextUtility.GetColouredRarityName(unlockRarity), TextUtility.ColorString(lockedColor, text));
    }

    /// <summary>A key.</summary>
    public static string GetChestName(this ChestResource chest) => GetResourceName(chest.Hash, chest.Tier);

    public static string GetColouredChestName(this ChestResource chest) =>
        TextUtility.ColorString(chest.Tier + 1, Text(chest.GetChestName()));

    static string Text(string key, params object?[] args) => LocalizationManager.GetText(key, args);
    static string Upper(Enum value) => value.ToString().ToUpperInvariant();
}
