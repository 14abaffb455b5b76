namespace Ostrevan;

public sealed partial class GameVariables
{
    public int[] KeyMissionSkipCostPerTier { get; private set; } = [6, 25, 75, 150, 300];

    /// <summary>By chest tier; the first value is the length of a mission in seconds.</summary>
    public (int, int)[] BaseMissionTimesByChestTier { get; private set; } =
        [(3600, 7200), (10800, 21600), (21600, 43200), (43200, 86400), (86400, 172800)];

    public int MissionResourceCostUnitValue { get; private set; } = 4;
    public float MissionResourceCostUnitValueToTimeInSeconds { get; private set; } = 120;
    public string MissionCompleteCostResourceType { get; private set; } = "Food";
    public MinionMissionVariables MinionMissions { get; private set; } = new();

    public int GetResourceCostToCompleteMission(long remainingSeconds) =>
        MissionResourceCostUnitValue
        * (int)MathF.Ceiling(remainingSeconds / MissionResourceCostUnitValueToTimeInSeconds);

    public ChangeIntRemove? GetResourceChangeCostToCompleteMission(long remainingSeconds) =>
        remainingSeconds < 1
            ? null
            : new(MissionCompleteCostResourceType, -GetResourceCostToCompleteMission(remainingSeconds));

    public int GetChestMissionTime(ChestResource chest, MinionDataProgress minion) =>
        GetChestMissionTime(chest.Tier, minion.SpeedValue);

    public int GetChestMissionTime(int chestTier, float minionSpeed)
    {
        var seconds = BaseMissionTimesByChestTier[chestTier].Item1;
        return seconds - (int)MathF.Ceiling(seconds * minionSpeed);
    }
}
