using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Ostrevan;

// The bosses that the members fight together.
public partial class Kingdom
{
    public enum DefenseRank { Basic, Silver, Gold, Count }

    public int KingdomDefenseHighestTier => KingdomResource.GetInt("KingdomDefenseHighestTier", -1);

    public KingdomDefenseProgressResourceKingdom? GetActiveKingdomDefenseProgress() =>
        KingdomResource.GetActiveKingdomDefenseProgress();

    public bool TryGetActiveKingdomDefenseProgress(
        [NotNullWhen(true)] out KingdomDefenseProgressResourceKingdom? progress) =>
        KingdomResource.TryGetActiveKingdomDefenseProgress(out progress);

    public KingdomDefenseProgressResourceKingdom? GetKingdomDefenseProgress(long resourceId) =>
        KingdomResource.GetKingdomDefenseProgress(resourceId);

    public bool TryGetKingdomDefenseProgress(
        long resourceId, [NotNullWhen(true)] out KingdomDefenseProgressResourceKingdom? progress) =>
        KingdomResource.TryGetKingdomDefenseProgress(resourceId, out progress);

    public KingdomDefenseProgressResourceKingdom? GetKingdomDefenseProgressByDefenseId(int defenseId) =>
        KingdomResource.GetKingdomDefenseProgressByDefenseId(defenseId);

    public bool TryGetKingdomDefenseProgressByDefenseId(
        int defenseId, [NotNullWhen(true)] out KingdomDefenseProgressResourceKingdom? progress) =>
        KingdomResource.TryGetKingdomDefenseProgressByDefenseId(defenseId, out progress);

    /// <summary>The recipe that rewards a won defense.</summary>
    public static string GetKingdomDefenseRewardRecipeId(int tierIndex, DefenseRank rank) =>
        RecipeId("kingdom_defense", tierIndex, rank);

    /// <summary>The recipe that rewards a lost defense.</summary>
    public static string GetKingdomDefenseFailedRewardRecipeId(int tierIndex, DefenseRank rank) =>
        RecipeId("kingdom_defense_failed", tierIndex, rank);

    static string RecipeId(string prefix, int tierIndex, DefenseRank rank) =>
        string.Create(CultureInfo.InvariantCulture, $"{prefix}_{rank.ToString().ToLowerInvariant()}_{tierIndex:00}");
}
