namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>Arrays for each season pass go by <see cref="BattlePassType"/>.</summary>
    public class SeasonVariables
    {
        /// <summary>By difficulty.</summary>
        public IntRange[] SeasonCurrencyPerDifficultySkirmish { get; private set; } =
        [
            new(2, 2), new(2, 3), new(2, 4), new(3, 4), new(3, 5), new(3, 6), new(3, 7),
            new(3, 8), new(4, 8), new(4, 9), new(4, 10), new(5, 10), new(6, 10),
        ];

        /// <summary>By difficulty.</summary>
        public IntRange[] SeasonCurrencyPerDifficultyDungeon { get; private set; } =
        [
            new(3, 3), new(3, 4), new(3, 5), new(4, 5), new(4, 6), new(4, 7), new(4, 8),
            new(4, 9), new(5, 9), new(5, 10), new(5, 11), new(5, 12), new(6, 12),
        ];

        public float SeasonCurrencyToAncientCoinConversionDivider { get; private set; } = 1;
        public float SeasonBankTokenToAncientCoinConversationMultiplier { get; private set; } = 10;

        public Dictionary<string, int> SeasonBankResourcesPerBattle { get; private set; } =
            new() { ["Coin"] = 200, ["Food"] = 30, ["Ore"] = 30, ["Gem"] = 10 };

        public Dictionary<string, int> SeasonBankResourceCaps { get; private set; } =
            new() { ["Coin"] = 10000, ["Food"] = 1500, ["Ore"] = 1500, ["Gem"] = 500 };

        public int[] BattlesEnergyPerSeasonPassLevel { get; private set; } = [3, 5, 9];
        public int[] BankTokensPerSeasonPassLevel { get; private set; } = [0, 3, 6];

        /// <summary>In crowns, for the step from each pass to the next.</summary>
        public int[] PremiumSeasonPassUpgradeCost { get; private set; } = [600, 600];

        public float[] SeasonPassGoalsBonusPercentages { get; private set; } = [0, 50, 100];
        public float GoldSeasonPassGoalBonusPercentage => SeasonPassGoalsBonusPercentages[1];
        public float PlatinumSeasonPassGoalBonusPercentage => SeasonPassGoalsBonusPercentages[2];
        public Dictionary<string, int> MostRecentArchiveSeasonCost { get; private set; } = new() { ["Crown"] = 300 };
        public Dictionary<string, int> OldArchiveSeasonCost { get; private set; } = new() { ["Gem"] = 750 };
        public int AncientCoinDailyCapIncreasePerSeason { get; private set; }
        public int AncientCoinDailyCap { get; private set; } = 30;
        public float AncientCoinToGoldConversionRate { get; private set; } = 10;

        /// <summary>What a season's battle pays, from the least to the most.</summary>
        public IntRange GetBattlePay(BattleData.Type type, int difficulty) =>
            (type == BattleData.Type.Dungeon ? SeasonCurrencyPerDifficultyDungeon : SeasonCurrencyPerDifficultySkirmish)
                .ClampedGet(difficulty);

        /// <summary>How many times the ancient coins an old season pays now.</summary>
        public float GetAncientCoinBonus(int seasonId, long date) =>
            Math.Max(1, EventIdDataManager.GetActiveArchiveSeason(seasonId, date)?.AncientCoinMultiplier ?? 1);

        /// <summary>The day's share of ancient coins grows with what the season pays.</summary>
        public int GetAncientCoinDailyCap(int seasonId, long date) => (int)(AncientCoinDailyCap * GetAncientCoinBonus(seasonId, date));

        public ChangeIntAdd[] GetBattleBankRewards() =>
            [.. SeasonBankResourcesPerBattle.Select(entry => new ChangeIntAdd(entry.Key, entry.Value))];

        public void AddSeasonBankCurrenciesToChangeSet(long seasonProgressResourceId, ChangeSet changeSet) =>
            changeSet.AddChange(new ChangeNavigate(seasonProgressResourceId, GetBattleBankRewards()));

        /// <summary>Null when there is nothing to upgrade to.</summary>
        /// <param name="undiscountedPrice">The price from the free pass on, 0 when that is what has to be paid.</param>
        public ResourceChange[]? GetSeasonPassUpgradeCost(
            BattlePassResource seasonPass, BattlePassType upgrade, out int undiscountedPrice) =>
            GetSeasonPassUpgradeCost(seasonPass, (int)upgrade, out undiscountedPrice);

        /// <inheritdoc cref="GetSeasonPassUpgradeCost(BattlePassResource, BattlePassType, out int)"/>
        public ResourceChange[]? GetSeasonPassUpgradeCost(
            BattlePassResource seasonPass, int upgrade, out int undiscountedPrice)
        {
            undiscountedPrice = 0;
            var current = (int)seasonPass.BattlePassType;
            if (current >= upgrade || !(upgrade - 1).IsInRange(PremiumSeasonPassUpgradeCost)) return null;

            var price = PremiumSeasonPassUpgradeCost[current..upgrade].Sum();
            var wholePrice = PremiumSeasonPassUpgradeCost[..upgrade].Sum();
            if (wholePrice != price) undiscountedPrice = wholePrice;
            return [new ChangeIntRemove("Crown", -price)];
        }

        public ResourceChange[] GetSeasonArchivePurchaseCost(int seasonId, long date) =>
            SeasonDataManager.GetPreviousSeason(date)?.Id == seasonId
                ? GetPreviousSeasonArchivePurchaseCost()
                : GetOldSeasonArchivePurchaseCost();

        public ResourceChange[] GetPreviousSeasonArchivePurchaseCost() => Price(MostRecentArchiveSeasonCost);

        public ResourceChange[] GetOldSeasonArchivePurchaseCost() => Price(OldArchiveSeasonCost);

        static ResourceChange[] Price(Dictionary<string, int> cost) =>
            [.. cost.Select(entry => new ChangeIntRemove(entry.Key, -entry.Value))];
    }
}
