namespace Ostrevan.Client;

/// <summary>Makes things of several rarities.</summary>
public class BuildingGearCrafter : BuildingCrafter
{
    protected override IEnumerable<string> Describe() =>
        [.. base.Describe(), BuildingTexts.DescribeChances(BuildingResource, CompareBuildingResource)];
}
