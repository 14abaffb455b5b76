namespace Ostrevan;

public sealed partial class GameVariables
{
    public class PvPVariables
    {
        public int[] TrophiesPerLeague { get; private set; } = [0, 400, 1200, 1800, 3000, 5000];
        public float MinionStatBonusPerLevel { get; private set; } = 0.1f;
        public int TourneyStartingEnergy { get; private set; } = 6;
        public int TourneyEnergyCap { get; private set; } = 6;
        public int TourneyRegenEnergy { get; private set; } = 6;
        public int TourneyEnergyRegenTime { get; private set; } = 86400; // seconds
        public float[] WinStreakMultiplier { get; private set; } = [1];
        public int TourneyPointsCostPerPlayerLifePercentageMissing { get; private set; } = 5;
        public int TourneyPointsBonusPerEnemyLifePercentageMissing { get; private set; } = 2;
        public int TourneyTrophyRange { get; private set; } = 50;

        // The first two entries of each table are the changes on a win and on a loss.
        public int[] TourneyTrophyChangesBonus { get; private set; } = [5, -3, 2, 0];
        public int[] TourneyTrophyChangesBase { get; private set; } = [4, -4, 2, 0];
        public int[] TourneyTrophyChangesPenalty { get; private set; } = [3, -5, 1, 0];
        public int LeaderboardQualificationRewardTier { get; private set; } = 3;
        public int TourneyOpponentChoices { get; private set; } = 3;
        public int[] DungeonBackgroundIndiciesPerElement { get; private set; } = [14, 9, 5, 13, 8];
        public bool DisableOpponentItemAbilities { get; private set; }
        public string LoadingMenuImage = AssetAddressConstants.DungeonBackground(5);
        public string VersusAIScript = "VersusHeroTakeTurn";

        /// <summary>What a victory over an equal one is worth, and the bounds for all others.</summary>
        public int TourneyPointsUsual { get; private set; } = 200;
        /// <inheritdoc cref="TourneyPointsUsual"/>
        public int TourneyPointsFewest { get; private set; } = 100;
        /// <inheritdoc cref="TourneyPointsUsual"/>
        public int TourneyPointsMost { get; private set; } = 300;

        /// <summary>How much stronger a minion makes its hero, in percent.</summary>
        public float GetMinionBonus(int level) => MinionStatBonusPerLevel * level;

        public int LeagueCount => TrophiesPerLeague.Length;

        public int GetLeagueFromTrophies(int trophies) =>
            Math.Max(0, Array.FindLastIndex(TrophiesPerLeague, required => required <= trophies));

        public int GetTrophiesRequiredForLeague(int league) =>
            TrophiesPerLeague[Math.Clamp(league, 0, LeagueCount - 1)];

        /// <summary>The stronger the rival, the more a victory is worth.</summary>
        public int GetPointValue(int ownPower, int rivalPower) =>
            Math.Clamp(TourneyPointsUsual * rivalPower / Math.Max(ownPower, 1), TourneyPointsFewest, TourneyPointsMost);

        /// <param name="difference">The player's trophies less those of the opponent.</param>
        public int[] GetTrophyChangesFromTrophyDifference(int difference)
        {
            if (difference >= TourneyTrophyRange) return TourneyTrophyChangesPenalty;
            return difference <= -TourneyTrophyRange ? TourneyTrophyChangesBonus : TourneyTrophyChangesBase;
        }

        /// <summary>What a duel changes for who has so many trophies. Nobody loses what they don't have.</summary>
        public (int IfWon, int IfLost) GetTrophyChanges(int owned, int ofOpponent)
        {
            var changes = GetTrophyChangesFromTrophyDifference(owned - ofOpponent);
            return (changes[0], Math.Max(changes[1], -owned));
        }
    }
}
