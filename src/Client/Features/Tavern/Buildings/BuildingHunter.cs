namespace Ostrevan.Client;

/// <summary>Brings runes and scrolls. For some of them the player names the element.</summary>
public sealed class BuildingHunter : BuildingSelectableEntries
{
    protected override IEnumerable<string> Describe() =>
    [
        "[CRAFT_NEW_HUNTER]".Localize(), BuildingTexts.DescribeChances(BuildingResource, CompareBuildingResource),
        BuildingTexts.DescribeDoubleChance(BuildingResource, CompareBuildingResource),
    ];

    protected override IEnumerable<BuildingEntry> GetData() => Describe(BuildingResource.GetCraftRecipeLevelsAndNames());
    protected override void Open(BuildingEntry entry) => Menu.Send(MenuMessages.ShowCraftingChoice, (Role, entry.Index));
}
