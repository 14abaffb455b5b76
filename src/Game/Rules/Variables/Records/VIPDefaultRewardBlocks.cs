/*
 * Builds reward lists by position: runes and scrolls both come from the Steps table, loot tickets
 * from their own twelve amounts.
 */
namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>The loyalty rewards of a major day, one for each VIP level.</summary>
    public static class VIPDefaultRewardBlocks
    {
        /// <summary>
        /// The position is the VIP level step, so the order matters. The fifth entry, (2, 1), is
        /// the first whose rank keeps the element.
        /// </summary>
        static readonly (int Rank, int Amount)[] Steps =
            [(0, 1), (0, 2), (1, 1), (1, 2), (2, 1), (2, 2), (2, 2), (2, 2), (3, 2), (3, 2), (3, 3), (3, 4)];

        public static SimpleRewardData[] MajorRuneRewards(ElementType element) =>
            [.. Steps.Select(s =>
                new SimpleRewardData(ResourceCache.GetRuneResourceName(s.Rank, Of(element, s.Rank)), s.Amount))];

        public static SimpleRewardData[] MajorScrollRewards(ElementType element) =>
            [.. Steps.Select(s =>
                new SimpleRewardData(ResourceCache.GetScrollResourceName(s.Rank, Of(element, s.Rank)), s.Amount))];

        public static SimpleRewardData[] MajorLootTicketRewards(BattleData.Type battleType) =>
            PerVipLevel(ResourceCache.LootTicketResourceName(battleType), 1, 2, 2, 3, 3, 4, 4, 5, 5, 6, 7, 8);

        /// <summary>
        /// Ranks 0 and 1 turn any element into None; fire at rank 1 gives None, at rank 2 fire.
        /// </summary>
        static ElementType Of(ElementType element, int rank) => rank >= 2 ? element : ElementType.None;
    }
}
