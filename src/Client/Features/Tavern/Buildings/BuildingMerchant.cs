namespace Ostrevan.Client;

/// <summary>Earns money, and has every hero earn more.</summary>
public sealed class BuildingMerchant : BuildingHarvester
{
    protected override string RateColor => BuildingTexts.GetHexColor(BuildingResource.CurrentRarity);

    protected override IEnumerable<string> Describe() =>
        [.. base.Describe(), .. BuildingTexts.DescribeBonusStats(BuildingResource, CompareBuildingResource, StatLabel.Plain)];
}
