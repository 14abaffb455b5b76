namespace Ostrevan.Client;

/// <summary>Brings runes and scrolls. For some of them the player names the element.</summary>
public sealed class BuildingHunter : BuildingSelectableEntries
{
    protected override IEnumerable<string> Describe()
    {
        GameVariables.GetMinMaxRarityForCrafting(BuildingResource, out _, out var best);
        return ["[CRAFT_NEW_HUNTER]".Localize(), "[CRAFTING_RARITY_HUNTER]".Localize(TextUtility.GetColouredRarityName(best))];
    }

    protected override IEnumerable<BuildingEntry> GetData() => Describe(BuildingResource.GetCraftRecipeLevelsAndNames());
    protected override void Open(BuildingEntry entry) => Menu.Send(MenuMessages.ShowCraftingChoice, (Role, entry.Index));
}
