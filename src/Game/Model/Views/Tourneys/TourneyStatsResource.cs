/*
 * Reads the battle counters of a tourney or a tourney type and builds the changes that create or
 * advance them. The two public Create methods differ in the member name the record is stored under
 * and share CreateWithType for the fields. ModifyStatsForBattleResult then yields the increments
 * for one battle. Attack and defence have separate counters, while TotalPoints is common to both.
 */
namespace Ostrevan;

/// <summary>Battles, trophies and points: of one tourney, or of all tourneys of a type.</summary>
public class TourneyStatsResource : WrappedResource
{
    public int TotalPoints => GetInt(NameHash.TotalPoints);
    public int AttackBattles => GetInt(NameHash.AttackBattles);
    public int AttackDefeats => GetInt(NameHash.AttackDefeats);
    public int AttackTrophies => GetInt(NameHash.AttackTrophies);
    public int AttackVictories => GetInt(NameHash.AttackVictories);
    public int DefenseBattles => GetInt(NameHash.DefenseBattles);
    public int DefenseDefeats => GetInt(NameHash.DefenseDefeats);
    public int DefenseTrophies => GetInt(NameHash.DefenseTrophies);
    public int DefenseVictories => GetInt(NameHash.DefenseVictories);

    /// <summary>
    /// Takes attackBattles before totalPoints, the reverse of CreateForMember. All arguments are
    /// integers, so a swap would compile unnoticed; named arguments help. The member name is the
    /// one that TourneyProgressResource.TourneyStats reads.
    /// </summary>
    public static ChangeObjectAdd CreateForToruney(
        int attackBattles, int totalPoints, int defenseBattles, int attackDefeats, int defenseDefeats,
        int attackTrophies, int defenseTrophies, int attackVictories, int defenseVictories) => CreateWithType(
        "TourneyStats", totalPoints, attackBattles, defenseBattles, attackDefeats, defenseDefeats, attackTrophies,
        defenseTrophies, attackVictories, defenseVictories);

    /// <summary>
    /// The tourney type selects the member name, so a member can hold a separate record for each
    /// type.
    /// </summary>
    public static ChangeObjectAdd CreateForMember(
        PvPTourneyData.TourneyType tourneyType, int totalPoints, int attackBattles, int defenseBattles,
        int attackDefeats, int defenseDefeats, int attackTrophies, int defenseTrophies, int attackVictories,
        int defenseVictories) => CreateWithType(
        ResourceCache.TourneyStats(tourneyType), totalPoints, attackBattles, defenseBattles, attackDefeats,
        defenseDefeats, attackTrophies, defenseTrophies, attackVictories, defenseVictories);

    /// <summary>
    /// Writes each counter even when it is 0. The field names must match those that
    /// ModifyStatsForBattleResult puts together from side and suffix.
    /// </summary>
    static ChangeObjectAdd CreateWithType(
        string type, int totalPoints, int attackBattles, int defenseBattles, int attackDefeats, int defenseDefeats,
        int attackTrophies, int defenseTrophies, int attackVictories, int defenseVictories) => new(
        type,
        [
            new ChangeIntSet("TotalPoints", totalPoints),
            new ChangeIntSet("AttackBattles", attackBattles),
            new ChangeIntSet("AttackDefeats", attackDefeats),
            new ChangeIntSet("AttackTrophies", attackTrophies),
            new ChangeIntSet("AttackVictories", attackVictories),
            new ChangeIntSet("DefenseBattles", defenseBattles),
            new ChangeIntSet("DefenseDefeats", defenseDefeats),
            new ChangeIntSet("DefenseTrophies", defenseTrophies),
            new ChangeIntSet("DefenseVictories", defenseVictories),
        ]);

    /// <summary>Changes that count one more battle.</summary>
    public static ResourceChange[] ModifyStatsForBattleResult(
        bool isDefense, int thisBattlePoints, bool isVictory, int trophyChange)
    {
        // Becomes the first part of the field names, as in "DefenseBattles", so these two words
        // cannot be changed alone.
        var side = isDefense ? "Defense" : "Attack";
        // Either defeats or victories gets 1 and the other 0, so battles stay the sum of the two.
        // A won attack with 120 points and 8 trophies raises TotalPoints, AttackBattles,
        // AttackTrophies and AttackVictories; AttackDefeats gets no change.
        ResourceChange?[] changes =
        [
            ChangeIntAddRemove("TotalPoints", thisBattlePoints),
            ChangeIntAddRemove($"{side}Battles", 1),
            ChangeIntAddRemove($"{side}Defeats", (!isVictory).AsInt()),
            ChangeIntAddRemove($"{side}Trophies", trophyChange),
            ChangeIntAddRemove($"{side}Victories", isVictory.AsInt()),
        ];
        // OfType drops the nulls that stand for amounts of 0. The changes name bare fields, so the
        // caller has to apply them to the stats record itself.
        return [.. changes.OfType<ResourceChange>()];
    }

    /// <returns>None for an amount of 0.</returns>
    static ResourceChange? ChangeIntAddRemove(string fieldName, int amount) => amount switch
    {
        > 0 => new ChangeIntAdd(fieldName, amount),
        < 0 => new ChangeIntRemove(fieldName, amount),
        _ => null,
    };
}
