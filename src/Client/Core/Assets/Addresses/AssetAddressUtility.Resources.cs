using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

// Resources, rewards and chests.
public static partial class AssetAddressUtility
{
    const string SeasonPrefix = "Season_";

    /// <param name="small">There is one size of these.</param>
    public static string ResourceBackground(int rarityIndex, bool small) => rarityIndex < 0
        ? LockedResourceBackground(small: true) : LocalAtlasedSpriteAddress(SA_ResourcesUI, $"resourcebackground_small_{rarityIndex:00}");
    public static string ResourceElementBackground(int elementIndex, bool small = false) => small
        ? ResourceBackground(elementIndex, small)
        : LocalAtlasedSpriteAddress(
            SA_ResourcesUI, elementIndex == -1 ? "reward_frame_element_none" : $"reward_frame_element_{elementIndex:00}");
    public static string ResourceRarityFrame(int rarityIndex) =>
        LocalAtlasedSpriteAddress(SA_ResourcesUI, $"reward_frame_rarity_{rarityIndex:00}");
    public static string LockedResourceBackground(bool small = false) =>
        LocalAtlasedSpriteAddress(SA_ResourcesUI, $"resourcebackground_{(small ? "small_" : "")}locked");
    public static string EvolveBackground(int baseRarityIndex, bool small = false) =>
        LocalAtlasedSpriteAddress(SA_ResourcesUI, $"evolvebackground_{(small ? "small_" : "")}{baseRarityIndex:00}");
    public static string ResourceHeaderBackground(int rarityIndex) =>
        LocalAtlasedSpriteAddress(SA_CitadelMenu, $"goal_list_{rarityIndex:00}");
    public static string HelpHeaderBackground(int colorIndex) =>
        LocalAtlasedSpriteAddress(SA_PuzzleBattleUI, $"help_header_{colorIndex:00}");
    public static string PopupRarityHeaderBackground(int rarityIndex) =>
        LocalAtlasedSpriteAddress(SA_PopUpModal, $"popup_header_{rarityIndex:00}");
    public static string PopupHeaderBackground(ManaSourceType source) => PopupRarityHeaderBackground(source.ToRarityColorIndex());
    public static string PopupHeaderBackground(GemColor color) => PopupRarityHeaderBackground(color.ToRarityColorIndex());
    public static string PopupHeaderBackground(ElementType element) => PopupRarityHeaderBackground(element.ToRarityColorIndex());
    public static string PopupModalIcon(string? fileBase) => LocalAtlasedSpriteAddress(SA_PopUpModal, fileBase);
    public static string GetTierShieldIcon(int tier) => LocalAtlasedSpriteAddress(SA_LocalCommon, $"TierShield{tier}");
    public static string CollectableStatusIcon(CollectStatusType status) =>
        LocalAtlasedSpriteAddress(SA_LocalCommon, "icon_rewards_" + Lower(status));

    public static string ResourceIcon(string? iconName, bool small = false) =>
        AtlasedSpriteAddress(small ? SA_Resources : SA_ResourcesLarge, Lower(iconName));
    public static string EnergyIcon(string energyType, bool small = false) => ResourceIcon(EnergyFileBase(energyType), small);
    public static string EnergyIcon(LiveEventType liveEventType, bool small) => EnergyIcon(liveEventType.ToString(), small);
    public static string SeasonCurrencyIcon(string seasonFileBase, bool small = false) =>
        ResourceIcon(SeasonCurrencyFileBase(seasonFileBase), small);
    public static string LiveEventMedal(LiveEventType liveEventType) =>
        RewardUtility.GetResourceIconAddress(ResourceCache.TypeHash[ResourceCache.MedalResourceType(liveEventType)]);

    public static string CollectableUpgradeHeader(string collectableType) => $"Inventory/{Lower(collectableType)}_upgrade";
    public static string CollectableRarityUpgradeEffect(int rarity) => CollectableRarityUpgradeEffect((RarityType)rarity);
    public static string CollectableRarityUpgradeEffect(RarityType rarity) => $"PF_CollectableRarityUpgrade_{rarity}";
    public static string FollowerRarityUpgradeEffect(int rarity) => FollowerRarityUpgradeEffect((RarityType)rarity);
    public static string FollowerRarityUpgradeEffect(RarityType rarity) => $"Tavern/PF_FollowerUpgradeEvolve_{rarity}";
    public static string CollectableDetailsMenu(ICollectable collectable) =>
        $"Tavern/PF_Menu_CollectableDetails{collectable.GetCollectableType()}";

    /// <summary>Null when nothing but its tier tells the chest from others.</summary>
    public static string? GetChestTypeIcon(ChestResource chest)
    {
        var icon = GetChestTypeIcon(chest.ChestType, chest.DungeonChapterId);
        return string.IsNullOrEmpty(icon) && chest.RecipeName.Length > 0 ? GetChestTypeIcon(chest.ChestType, chest.RecipeName) : icon;
    }

    public static string? GetChestTypeIcon(int chestType, int chapterId) => GetChestTypeIcon((ChestType)chestType, chapterId);
    public static string GetChestTypeIcon(int chestType, string recipeId) => GetChestTypeIcon((ChestType)chestType, recipeId);

    public static string? GetChestTypeIcon(ChestType chestType, int chapterId) => chestType switch
    {
        ChestType.Dungeon when QuestData.IsInQuestIdRange(chapterId) => NodeChapterIcon(chapterId - QuestData.BASE_QUEST_ID),
        ChestType.Skirmish => GetSkimishIcon(),
        _ => null,
    };

    /// <summary>Dungeon chests of a season are told by their recipe; empty for all others.</summary>
    public static string GetChestTypeIcon(ChestType chestType, string recipeId)
    {
        if (chestType != ChestType.Dungeon || recipeId.Split('_') is not [_, not "" and var season, ..]) return "";
        var isOfSeason = recipeId.StartsWith(SeasonPrefix, StringComparison.OrdinalIgnoreCase)
            || Array.Exists(DataManager<SeasonData>.Inst?.AllData ?? [], known => Lower(known.FileBase) == Lower(season));
        return isOfSeason ? LocalAtlasedSpriteAddress(SA_CitadelMenu, "icon_chest_" + Lower(season)) : "";
    }

    public static string SeasonIcon(string? seasonFileBase, string? iconName) => AtlasedSpriteAddress("SA_" + seasonFileBase, iconName);
    public static string SeasonShield(string? seasonFileBase) => SeasonIcon(seasonFileBase, "Shield");
    public static string SeasonPassIcon(string? seasonFileBase, int battlePassType, bool small = true) =>
        SeasonIcon(seasonFileBase, $"pass_{battlePassType:00}{Small(small)}");

    /// <summary>Season_Frost_coin_big is the sprite coin_big in the atlas of the season Frost.</summary>
    public static bool TryGetSeasonIconAddress(string? iconName, out string iconAddress)
    {
        var isSeasonIcon = TrySplitSeasonName(iconName, out var season, out var icon);
        iconAddress = isSeasonIcon ? SeasonIcon(season, icon) : "";
        return isSeasonIcon;
    }

    public static bool TryGetSeasonAtlas(string? resourceType, out string atlas)
    {
        var isSeasonResource = TrySplitSeasonName(resourceType, out var season, out _);
        atlas = isSeasonResource ? "SA_" + season : "";
        return isSeasonResource;
    }

    static bool TrySplitSeasonName(string? name, out string season, out string rest)
    {
        season = "";
        rest = "";
        if (name == null || !name.StartsWith(SeasonPrefix, StringComparison.OrdinalIgnoreCase)) return false;
        if (name.Split('_', 3) is not [_, var second, var third]) return false;
        season = second;
        rest = third;
        return true;
    }
}
