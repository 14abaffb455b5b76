namespace Ostrevan.Client;

/// <summary>Sings for those who fight other players.</summary>
public sealed class BuildingBard : BuildingPanel
{
    protected override IEnumerable<string> Describe() =>
        [.. BuildingTexts.DescribeBonusStats(BuildingResource, CompareBuildingResource, StatLabel.PvP), DescribeTokens()];

    string DescribeTokens()
    {
        var tokens = GameVariables.Inst.BardBonusPvPTokensPerRarity;
        var count = tokens[BuildingResource.CurrentRarity];
        var before = CompareBuildingResource is { } other ? tokens[other.CurrentRarity] : (int?)null;
        return count == 0
            ? "[CITADEL_DESC_BARD_BONUS_TOKENS_UNLOCK]".Localize(BuildingTexts.GetHexColor(RarityType.Uncommon))
            : (count > 1 ? "[CITADEL_DESC_BARD_BONUS_TOKENS_N]" : "[CITADEL_DESC_BARD_BONUS_TOKEN]")
                .Localize(BuildingTexts.GetHexColor(BuildingResource.CurrentRarity), BuildingTexts.AppendCompare(count, before));
    }
}
