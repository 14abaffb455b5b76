namespace Ostrevan.Client;

/// <summary>Sells gifts, and helps in battles now and then.</summary>
public sealed class BuildingFae : BuildingSelectableEntries
{
    protected override string ReadyText => "[GIFT_READY]";

    /// <summary>A gift may get ready while the player is elsewhere.</summary>
    ClientRoom_Tavern Room => field ??= Menu.Owner!.GetCurrentRoomController<TavernRoomController>()!.TavernRoom!;
    IEnumerable<ResourceRecipe> Gifts => BuildingResource.GetRecipeIds().Select(id => Room.FollowerRecipes[id]);

    protected override IEnumerable<string> Describe() =>
    [
        "[CITADEL_DESC_FAE_BATTLE_STATUS_EFFECTS]".Localize(
            BuildingTexts.LevelColor, BuildingTexts.AppendComparePercent(
                BuildingResource.StatusEffectApplicationChance, CompareBuildingResource?.StatusEffectApplicationChance)),
        // In the fight only their icons are seen.
        string.Join(" · ", BuildingResource.StatusEffects.Select(
            help => LocalizationUtility.GetStatusEffectName(help.Data.StatusEffectId!).Localize())),
        DescribeGifts(),
    ];

    string DescribeGifts()
    {
        var gifts = Gifts.Select(GetRequirement).ToArray();
        var best = Array.FindLastIndex(gifts, IsMet);
        return best < 0
            ? "[CITADEL_DESC_FAE_PURCHASE_GIFTS_UNLOCK]".Localize(TextUtility.GetColouredRarityName(gifts[0].Rarity))
            : $"[CITADEL_DESC_FAE_PURCHASE_GIFTS_{gifts[best].Rarity:00}]".Localize(BuildingTexts.ColorsFrom(RarityType.Uncommon));
    }

    /// <summary>The first gift of a rarity shows the step up to it.</summary>
    protected override IEnumerable<BuildingEntry> GetData()
    {
        var previous = -1;
        foreach (var (index, gift) in Gifts.Index())
        {
            var needed = GetRequirement(gift);
            yield return new BuildingEntry(Role, gift.Name, index, Math.Max(0, needed.Rarity), DescribeLock(needed))
            {
                IsStep = previous >= 0 && previous < needed.Rarity,
            };
            previous = needed.Rarity;
        }
    }

    string DescribeLock((int Level, int Rarity) needed) =>
        IsMet(needed) ? ""
        : BuildingResource.CurrentRarity < needed.Rarity
            ? "[UNLOCKS_AT_RARITY_N]".Localize(TextUtility.GetColouredRarityName(needed.Rarity))
            : "[UNLOCKS_AT_HOUSE_LEVEL_N]".Localize(needed.Level);

    protected override void Open(BuildingEntry entry) =>
        Menu.Send(MenuMessages.ShowFollowerShop, (Role, Gifts.ElementAt(entry.Index)));

    /// <summary>A building that only shows what it would be like is asked itself, not the account.</summary>
    bool IsMet((int Level, int Rarity) needed) =>
        BuildingResource.Level >= needed.Level && BuildingResource.CurrentRarity >= needed.Rarity;

    static (int Level, int Rarity) GetRequirement(ResourceRecipe gift)
    {
        var level = -1;
        var rarity = -1;
        ResourceUtility.GetLevelRarityRequirements(gift.Requirements, ref level, ref rarity);
        return (level, rarity);
    }
}
