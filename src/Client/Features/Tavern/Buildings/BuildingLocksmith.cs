namespace Ostrevan.Client;

/// <summary>Makes tickets, and sometimes one more.</summary>
public sealed class BuildingLocksmith : BuildingCrafter
{
    protected override IEnumerable<string> Describe() =>
    [
        .. base.Describe(), "[CRAFTING_LOCKSMITH_HELP]".Localize(),
        BuildingTexts.DescribeDoubleChance(BuildingResource, CompareBuildingResource),
    ];
}
