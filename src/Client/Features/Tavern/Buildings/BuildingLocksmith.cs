namespace Ostrevan.Client;

/// <summary>Makes tickets, and sometimes one more.</summary>
public sealed class BuildingLocksmith : BuildingCrafter
{
    protected override IEnumerable<string> Describe() =>
    [
        .. base.Describe(), "[CRAFTING_LOCKSMITH_HELP]".Localize(),
        "[CRAFTING_DOUBLE_CHANCE]".Localize(
            BuildingTexts.LevelColor, BuildingTexts.AppendCompare(BuildingResource.DoubleChance, CompareBuildingResource?.DoubleChance)),
    ];
}
