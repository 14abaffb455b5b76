using Newtonsoft.Json;

namespace Ostrevan;

public sealed partial class GameVariables
{
    public class PartyVariables
    {
        static readonly PlatformType[] PLAYSTATION_PLATFORMS = [PlatformType.PS4, PlatformType.PS5];
        static readonly PlatformType[] XBOX_PLATFORMS = [PlatformType.XboxOne, PlatformType.XboxSeries];
        static readonly PlatformType[] PC_MOBILE_PLATFORMS = [PlatformType.PC, PlatformType.iOS, PlatformType.Android];

        public int MaxPartySize { get; private set; } = 4;
        public float[] BattleGoldMultiplierPerPlayer { get; private set; } = [1, 1.1f, 1.15f, 1.2f];
        public float[] BattleXPMultiplierPerPlayer { get; private set; } = [1, 1.1f, 1.15f, 1.2f];
        public float[] BattleDiamondChestAdditionalChancePerPlayer { get; private set; } = [0, 1, 1.5f, 2]; // percent
        public int[] BattleFinalEnemyLevelAdjustment { get; private set; } = [0, 0, 5, 10, 15];
        public int BattleNumMinionsPerPlayer { get; private set; } = 1;
        public int DungeonBattleNumMinionsPerPlayer { get; private set; } = 1;
        public int LiveEventBattleNumMinionsPerPlayer { get; private set; }
        public bool? PremiumConnectionOnlyInBattle { get; private set; }
        public bool ValidatePartySearchResultsBeforeShowingMenu { get; private set; } = true;

        /// <summary>Who may join a party of a player on the platform where players of all platforms may not.</summary>
        public Dictionary<PlatformType, PlatformType[]?> PartyPlatformGroups { get; private set; } = new()
        {
            [PlatformType.XboxOne] = XBOX_PLATFORMS,
            [PlatformType.XboxSeries] = XBOX_PLATFORMS,
            [PlatformType.PS4] = PLAYSTATION_PLATFORMS,
            [PlatformType.PS5] = PLAYSTATION_PLATFORMS,
            [PlatformType.PC] = PC_MOBILE_PLATFORMS,
            [PlatformType.iOS] = PC_MOBILE_PLATFORMS,
            [PlatformType.Android] = PC_MOBILE_PLATFORMS,
        };

        /// <summary>The groups with one bit for each platform.</summary>
        [JsonIgnore]
        public Dictionary<PlatformType, int> PartyPlatformMasks { get; private set; } = [];

        public void Initialise() =>
            PartyPlatformMasks = PartyPlatformGroups
                .Where(entry => entry.Value != null)
                .ToDictionary(entry =>
                    entry.Key, entry => entry.Value!.Aggregate(0, (mask, type) => mask | 1 << (int)type));

        public int GetNumEnemiesForPartySize(int playerCount) => playerCount * BattleNumMinionsPerPlayer + 1;

        /// <summary>What a hero brings home of the coins that a battle has.</summary>
        public int CountCoins(int found, float heroMultiplier, int partySize) =>
            (int)(found * heroMultiplier * BattleGoldMultiplierPerPlayer.ClampedGet(partySize - 1));

        public void SetPremiumConnectionOnlyInBattleFlag(bool? value) { }
    }
}
