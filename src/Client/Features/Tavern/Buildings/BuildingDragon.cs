namespace Ostrevan.Client;

/// <summary>Makes room in the purse.</summary>
public sealed class BuildingDragon : BuildingPanel
{
    protected override IEnumerable<string> Describe()
    {
        var building = BuildingResource;
        var other = CompareBuildingResource;
        if (building.IncreaseCoinCap > 0)
            yield return Tell("Coin", BuildingTexts.GetHexColor(building.CurrentRarity), building.IncreaseCoinCap, other?.IncreaseCoinCap);
        else yield return "[CITADEL_DESC_DRAGON_COIN_CAP_UNLOCK]".Localize(
            BuildingTexts.GetHexColor(RarityType.Uncommon), BuildingTexts.GetHexColorByType("Coin"));
        yield return Tell("Food", BuildingTexts.LevelColor, building.IncreaseFoodCap, other?.IncreaseFoodCap);
        yield return Tell("Ore", BuildingTexts.LevelColor, building.IncreaseOreCap, other?.IncreaseOreCap);
    }

    static string Tell(string resource, string color, int amount, int? before) =>
        $"[CITADEL_DESC_DRAGON_{resource.ToUpperInvariant()}_CAP_N]".Localize(
            BuildingTexts.GetHexColorByType(resource), color, BuildingTexts.AppendCompare(amount, before));
}
