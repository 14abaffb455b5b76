namespace Ostrevan.Client;

/// <summary>Cuts several runes at once.</summary>
public sealed class BuildingRunesmith : BuildingGearCrafter
{
    protected override IEnumerable<string> Describe() => BuildingResource.AmountCap < 2 ? base.Describe() :
    [
        .. base.Describe(), "[CRAFTING_RUNES_N]".Localize(
            BuildingTexts.GetHexColor(BuildingResource.CurrentRarity),
            BuildingTexts.AppendCompare(BuildingResource.AmountCap, CompareBuildingResource?.AmountCap)),
    ];
}
