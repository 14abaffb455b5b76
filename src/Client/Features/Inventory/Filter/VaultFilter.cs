using System.Globalization;
using static Ostrevan.Client.LocalizationManager;

namespace Ostrevan.Client;

/// <summary>What a player wants to see of his collectables, and in which order. Every list of one kind shares one filter, for as
/// long as the game runs.</summary>
public sealed class VaultFilter(VaultFilter.VaultMode kind = VaultFilter.VaultMode.Gear)
{
    public const int ElementFlagOffset = 1;
    const int Elements = (int)ElementType.Count + ElementFlagOffset, Rarities = (int)RarityType.Count, Everything = -1;

    static readonly VaultFilter?[] filters = new VaultFilter?[(int)VaultMode.Count];

    static VaultFilter() => GameManager.Ended += ForgetAll;

    public enum VaultMode { Gear, Spell, Minion, Count }

    public int EquipSlotIndex { get; set; }
    public FilterOrder SortOrder { get; set; } = FilterOrder.Newest;
    public bool UpgradableOnly { get; set; }
    /// <summary>Minions that neither rest nor are on a mission.</summary>
    public bool AvailableOnly { get; set; }
    /// <summary>Spells of other classes too.</summary>
    public bool OtherClasses { get; set; }
    public bool ShowEquipped { get; set; } = UserPreferences.Menu.GetVaultShowEquipped();
    /// <summary>Set by the screen; the player cannot choose others meanwhile.</summary>
    public GearTypeFlag FilterGearType { get; set; }
    /// <summary>Chosen by the player; None for all.</summary>
    public GearTypeFlag ChosenFilterGearType { get; set; }
    /// <summary>What of the two counts now.</summary>
    public GearTypeFlag GearTypeInForce => FilterGearType == GearTypeFlag.None ? ChosenFilterGearType : FilterGearType;
    public RarityTypeFlag RarityFilter { get; set; } = (RarityTypeFlag)Everything;
    /// <summary>Set by the screen; the player cannot switch those below.</summary>
    public RarityType LeastRarity { get; init; }
    public string SearchFilter { get; set; } = "";
    /// <summary>Those that the player may not switch.</summary>
    public int ElementLockedFlags { get; private set; }
    public int ElementFlags { get; private set; } = Everything;

    /// <summary>The filter that all lists of the kind share.</summary>
    public static VaultFilter? Create(VaultMode vaultMode) =>
        ((int)vaultMode).IsInRange(filters.Length) ? filters[(int)vaultMode] ??= new VaultFilter(vaultMode) : null;

    public static VaultFilter? Create(InventoryMenu.DisplayModeType inventoryDisplayMode) => Create((VaultMode)inventoryDisplayMode);

    /// <summary>The run is over.</summary>
    public static void ForgetAll() => Array.Clear(filters);

    // Elements and rarities.

    /// <summary>Every spell and every minion has an element.</summary>
    public static bool HasPlainOnes(VaultMode kind) => kind is not (VaultMode.Spell or VaultMode.Minion);

    public static bool HasElement(int flags, int elementIndex) =>
        elementIndex.IsInRange((int)ElementType.None, (int)ElementType.Count) && HasBit(flags, elementIndex + ElementFlagOffset);

    public static bool HasRarity(int flags, int rarityIndex) => rarityIndex.IsInRange(Rarities) && HasBit(flags, rarityIndex);

    /// <summary>For masks that other screens build.</summary>
    public static void SetElementActive(ref int flags, ElementType element, bool active)
    {
        if (((int)element).IsInRange((int)ElementType.None, (int)ElementType.Count))
            flags = WithBit(flags, (int)element + ElementFlagOffset, active);
    }

    public bool IsElementActive(int elementIndex) => HasElement(ElementFlags, elementIndex);
    public bool IsElementActive(ElementType element) => IsElementActive((int)element);
    public bool IsElementLocked(int elementIndex) => HasElement(ElementLockedFlags, elementIndex);
    public bool IsElementLocked(ElementType element) => IsElementLocked((int)element);
    public bool IsRarityActive(int rarityIndex) => HasRarity((int)RarityFilter, rarityIndex);
    public bool IsRarityActive(RarityType rarity) => IsRarityActive((int)rarity);

    public bool Accepts(ICollectable collectable) => collectable.RarityIndex >= (int)LeastRarity
        && IsElementActive(collectable.ElementIndex) && (RaritiesActive(out _) == 0 || IsRarityActive(collectable.RarityIndex));

    /// <summary>What the screen has set, a slot tells.</summary>
    bool IsGearChosen(int type) => FilterGearType == GearTypeFlag.None && HasBit((int)ChosenFilterGearType, type);

    public void SetElementActive(ElementType element, bool active)
    {
        var flags = ElementFlags;
        SetElementActive(ref flags, element, active);
        ElementFlags = flags;
    }

    public void SetElementLocked(ElementType element, bool active)
    {
        var flags = ElementLockedFlags;
        SetElementActive(ref flags, element, active);
        ElementLockedFlags = flags;
    }

    public void SetRarityActive(RarityType rarity, bool active)
    {
        if (((int)rarity).IsInRange(Rarities)) RarityFilter = (RarityTypeFlag)WithBit((int)RarityFilter, (int)rarity, active);
    }

    public void SetElementFlags(int flags) => ElementFlags = flags;
    public int GetElementFlags() => ElementFlags;
    public void SetLockedElementFlags(int flags) => ElementLockedFlags = flags;

    /// <param name="element">The only active one; Count when there are more, or none.</param>
    public int ElementsActive(out ElementType element)
    {
        var active = Enumerable.Range((int)ElementType.None, Elements).Where(IsElementActive).ToList();
        element = active is [var only] ? (ElementType)only : ElementType.Count;
        return active.Count;
    }

    /// <param name="rarity">The only active one; Count when there are more, or none.</param>
    public int RaritiesActive(out RarityType rarity)
    {
        var active = Enumerable.Range(0, Rarities).Where(IsRarityActive).ToList();
        rarity = active is [var only] ? (RarityType)only : RarityType.Count;
        return active.Count;
    }

    // What it says.

    public string GetElementFilterString() => ElementsActive(out var element) switch
    {
        0 => GetText("[NONE_HEADER]"),
        1 => element.Localize(header: true),
        Elements => GetText("[ALL_HEADER]"),
        _ => GetText("[FILTERED_HEADER]"),
    };

    /// <summary>What is left out, in one line; empty when nothing is.</summary>
    public string GetLocalisedText()
    {
        var parts = new List<string>();
        if (SearchFilter != "") parts.Add($"\"{SearchFilter}\"");
        var gear = Enumerable.Range(0, (int)GearType.Count).Where(IsGearChosen).ToList();
        if (gear.Count.IsInRange(1, (int)GearType.Count))
            parts.Add(ListOf(gear.Select(type => LocalizationCodesUtility.GetTaskGearName((GearType)type).Localize())));
        var known = Enumerable.Range(0, (int)ElementType.Count).ToList();
        if (HasPlainOnes(kind)) known.Add((int)ElementType.None);
        var elements = known.FindAll(IsElementActive);
        if (elements.Count == 0) return GetText("[ELEMENT_FILTER_NOT_SET]");
        if (elements.Count < known.Count) parts.Add(ListOf(elements.Select(element => ((ElementType)element).Localize())));
        var rarities = Enumerable.Range(0, Rarities).Where(IsRarityActive).ToList();
        if (rarities.Count == 0) return GetText("[RARITY_FILTER_NOT_SET]");
        if (rarities.Count < Rarities) parts.Add(ListOf(rarities.Select(rarity => ((RarityType)rarity).Localize())));
        if (UpgradableOnly) parts.Add(GetText("[UPGRADABLE_ONLY]"));
        if (AvailableOnly) parts.Add(GetText("[AVAILABLE_FOR_MISSIONS]"));
        return CreateListString(parts, "[LIST_SEPERATOR]", listWrapperCode: "[FILTER_LIST]");

        static string ListOf(IEnumerable<string> names) => LocalizationUtility.CreateLocalizedListString([.. names]);
    }

    /// <summary>Joins texts by keys that take what there is so far and what comes next.</summary>
    /// <param name="finalSeperatorCode">Before the last one.</param>
    /// <param name="listWrapperCode">Takes the whole list.</param>
    public static string CreateListString(
        IReadOnlyList<string> list, string? seperatorCode = null, string? finalSeperatorCode = null, string? listWrapperCode = null)
    {
        if (list.Count == 0) return "";
        var text = list[0];
        for (var i = 1; i < list.Count; i++)
            text = GetText(
                i == list.Count - 1 && !string.IsNullOrEmpty(finalSeperatorCode) ? finalSeperatorCode : seperatorCode, text, list[i]);
        return string.IsNullOrEmpty(listWrapperCode) ? text : GetText(listWrapperCode, text);
    }

    static bool HasBit(int flags, int bit) => (flags & 1 << bit) != 0;
    static int WithBit(int flags, int bit, bool isOn) => isOn ? flags | 1 << bit : flags & ~(1 << bit);

    public enum FilterOrder
    {
        NameAscending, NameDescending, LevelAscending, LevelDescending, Newest, Oldest,
        MightDescending, MightAscending, SpeedDescending, SpeedAscending, CunningDescending, CunningAscending,
    }

    /// <summary>In the order in which players read them.</summary>
    public static readonly (FilterOrder Order, string Name)[] Orders =
    [
        (FilterOrder.Newest, "[SORT_NEWEST]"), (FilterOrder.Oldest, "[SORT_OLDEST]"), (FilterOrder.LevelDescending, "[SORT_LEVEL_DESC]"),
        (FilterOrder.LevelAscending, "[SORT_LEVEL_ASC]"), (FilterOrder.NameAscending, "[SORT_NAME_ASC]"),
        (FilterOrder.NameDescending, "[SORT_NAME_DESC]"), (FilterOrder.MightDescending, "[SORT_MIGHT_DESC]"),
        (FilterOrder.MightAscending, "[SORT_MIGHT_ASC]"), (FilterOrder.SpeedDescending, "[SORT_SPEED_DESC]"),
        (FilterOrder.SpeedAscending, "[SORT_SPEED_ASC]"), (FilterOrder.CunningDescending, "[SORT_CUNNING_DESC]"),
        (FilterOrder.CunningAscending, "[SORT_CUNNING_ASC]"),
    ];

    public string OrderName => Array.Find(Orders, order => order.Order == SortOrder).Name;

    // A key that is made once for each name compares much faster than the names do.
    static readonly Comparer<SortKey> byName = Comparer<SortKey>.Create(SortKey.Compare);

    /// <summary>What is equal stays in the order in which it came.</summary>
    /// <param name="sortedDataIndex">Places in the list of collectables.</param>
    public void SortData(ref List<int> sortedDataIndex, IReadOnlyList<ICollectable> collectables)
    {
        var names = new Dictionary<string, SortKey>();
        var order = SortOrder switch
        {
            FilterOrder.NameAscending => ByStrength(sortedDataIndex.OrderBy(NameOf, byName)),
            FilterOrder.NameDescending => ByStrength(sortedDataIndex.OrderByDescending(NameOf, byName)),
            FilterOrder.LevelAscending => sortedDataIndex.OrderBy(LevelOf).ThenBy(RarityOf),
            FilterOrder.LevelDescending => sortedDataIndex.OrderByDescending(LevelOf).ThenByDescending(RarityOf),
            FilterOrder.Newest => sortedDataIndex.OrderByDescending(AgeOf),
            FilterOrder.Oldest => sortedDataIndex.OrderBy(AgeOf),
            FilterOrder.MightDescending => ByStrength(sortedDataIndex.OrderByDescending(i => MinionAt(i).Might)),
            FilterOrder.MightAscending => ByStrength(sortedDataIndex.OrderBy(i => MinionAt(i).Might)),
            FilterOrder.SpeedDescending => ByStrength(sortedDataIndex.OrderByDescending(i => MinionAt(i).Speed)),
            FilterOrder.SpeedAscending => ByStrength(sortedDataIndex.OrderBy(i => MinionAt(i).Speed)),
            FilterOrder.CunningDescending => ByStrength(sortedDataIndex.OrderByDescending(i => MinionAt(i).Cunning)),
            FilterOrder.CunningAscending => ByStrength(sortedDataIndex.OrderBy(i => MinionAt(i).Cunning)),
            _ => null,
        };
        if (order != null) sortedDataIndex = [.. order];

        SortKey NameOf(int i)
        {
            var name = collectables[i].GetName();
            return names.TryGetValue(name, out var key)
                ? key : names[name] = LocalizationManager.NumberCulture.CompareInfo.GetSortKey(name.Localize());
        }
        int LevelOf(int i) => collectables[i].Level;
        int RarityOf(int i) => collectables[i].RarityIndex;
        long AgeOf(int i) => collectables[i].ResourceId;
        MinionDataProgress MinionAt(int i) => ((MinionDataProgress)collectables[i]).AtWork();
        IOrderedEnumerable<int> ByStrength(IOrderedEnumerable<int> first) => first.ThenByDescending(LevelOf).ThenByDescending(RarityOf);
    }
}
