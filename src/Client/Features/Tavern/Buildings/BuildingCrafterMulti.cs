namespace Ostrevan.Client;

/// <summary>Makes gear, and from some level on changes what others have made.</summary>
public sealed class BuildingCrafterMulti : BuildingSelectableEntries
{
    protected override IEnumerable<string> Describe()
    {
        var known = BuildingResource.GetCraftRecipeLevelsAndNames().TakeWhile(recipe => BuildingResource.Level >= recipe.Level).ToArray();
        yield return (known.Length > 1 ? $"[CRAFT_{UpperRole}]" : $"[CRAFT_NEW_{UpperRole}]").Localize();
        yield return BuildingTexts.DescribeChances(BuildingResource, CompareBuildingResource);
        if (known.Any(recipe => recipe.RecipeName.Contains("reforge", StringComparison.OrdinalIgnoreCase)))
            yield return $"[REFORGE_{UpperRole}]".Localize();
    }

    protected override IEnumerable<BuildingEntry> GetData() => Describe(BuildingResource.GetCraftRecipeLevelsAndNames());
    protected override void Open(BuildingEntry entry) => Menu.Send(MenuMessages.ShowCrafting, (Role, entry.Index));
}
