namespace Ostrevan.Client;

/// <summary>Brings home minions. With each level one errand more in a hundred brings something besides.</summary>
public sealed class BuildingStablemaster : BuildingGearCrafter
{
    protected override IEnumerable<string> Describe() =>
    [
        .. base.Describe(),
        "[CRAFTING_STABLEMASTER_HELP]".Localize(
            BuildingTexts.LevelColor, BuildingTexts.AppendComparePercent(BuildingResource.Level, CompareBuildingResource?.Level)),
    ];
}
