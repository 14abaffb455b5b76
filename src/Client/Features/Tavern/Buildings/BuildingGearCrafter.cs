namespace Ostrevan.Client;

/// <summary>Makes things of several rarities.</summary>
public class BuildingGearCrafter : BuildingCrafter
{
    protected override IEnumerable<string> Describe() => [.. base.Describe(), DescribeRarity(BuildingResource)];

    /// <summary>How good it can get. Some followers have words of their own for that.</summary>
    internal static string DescribeRarity(BuildingResource building)
    {
        var (cap, own) = ((int)building.RarityCap, $"[CRAFTING_RARITY_{building.Type.ToUpperInvariant()}_{(int)building.RarityCap:00}]");
        return (LocalizationManager.Inst!.EntryExists(own) ? own : $"[CRAFTING_RARITY_{cap:00}]")
            .Localize(BuildingTexts.ColorsFrom(RarityType.Common));
    }
}
