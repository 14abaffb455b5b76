using Newtonsoft.Json;

namespace Ostrevan;

public sealed partial class GameVariables
{
    public int KingdomDefenseMemberEnergy { get; private set; } = 3;
    public int[] KingdomDefenseBossCharacterIds { get; private set; } = [100083, 100084, 100085, 100086, 100087];

    public int[] KingdomDefenseBossLevelPerTier { get; private set; } =
        [25, 30, 35, 40, 45, 50, 55, 60, 65, 70, 75, 80, 85, 90, 95, 100, 100, 100, 100, 100];

    public int KingdomDefenseMaxTier => KingdomDefenseBossLevelPerTier.Length;

    public int[] KingdomDefenseBossHealthPerTier { get; private set; } =
    [
        35000, 71000, 134000, 265000, 570000, 927000, 1558000, 2408000, 3648000, 5198000, 8620000, 11708000, 13819000,
        17684000, 22352000, 27248000, 28221000, 29195000, 31628000, 34060000,
    ];

    public IntRange KingdomDefenseBossCooldownRangeHours { get; private set; } = new(22, 22);
    public int KingdomDefenseBossActiveDuration { get; private set; } = 64800; // seconds
    public int KingdomDefenseBossMinimumTimeBeforeActive { get; private set; }

    public List<int> KingdomIngotBossRewardTiers { get; private set; } =
        [10, 20, 30, 40, 50, 60, 70, 80, 90, 100, 110, 120, 130, 140, 150, 160, 170, 180, 190, 200];

    /// <summary>The thresholds of the silver and the gold reward, by tier.</summary>
    public int[][] KingdomDefenseSilverGoldRequirementsPerTier { get; private set; } =
    [
        [11500, 17250], [15667, 23500], [22250, 33375], [29500, 44250], [47500, 71250], [61800, 92700],
        [79923, 119885], [100313, 150469], [146263, 219395], [180000, 270000], [287320, 430980], [325222, 487833],
        [402000, 603000], [453444, 680167], [551889, 827833], [648750, 973125], [648759, 973138], [648767, 973150],
        [702833, 1054250], [756900, 1135350],
    ];

    /// <summary>All places in which one can fight: neither the attic, where players begin, nor the citadel.</summary>
    [JsonIgnore]
    public int[] AvailableKingdomDefenseEnvironments { get; private set; } = [1, 2, 3, 4, 5, 6, 7, 8, 10, 11, 12, 13];
}
