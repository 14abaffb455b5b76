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

    public static ChangeObjectAdd CreateForToruney(
        int attackBattles, int totalPoints, int defenseBattles, int attackDefeats, int defenseDefeats,
        int attackTrophies, int defenseTrophies, int attackVictories, int defenseVictories) => CreateWithType(
        "TourneyStats", totalPoints, attackBattles, defenseBattles, attackDefeats, defenseDefeats, attackTrophies,
        defenseTrophies, attackVictories, defenseVictories);

    public static ChangeObjectAdd CreateForMember(
        PvPTourneyData.TourneyType tourneyType, int totalPoints, int attackBattles, int defenseBattles,
        int attackDefeats, int defenseDefeats, int attackTrophies, int defenseTrophies, int attackVictories,
        int defenseVictories) => CreateWithType(
        ResourceCache.TourneyStats(tourneyType), totalPoints, attackBattles, defenseBattles, attackDefeats,
        defenseDefeats, attackTrophies, defenseTrophies, attackVictories, defenseVictories);

    static ChangeObjectAdd CreateWithType(
        string type, int totalPoints, int attackBattles, int defenseBattles, int attackDefeats, int defenseDefeats,
        int attackTrophies, int defenseTrophies, int attackVictories, int defenseVictories) =>
        throw new NotImplementedException();

    /// <summary>Changes that count one more battle.</summary>
    public static ResourceChange[] ModifyStatsForBattleResult(
        bool isDefense, int thisBattlePoints, bool isVictory, int trophyChange) => throw new NotImplementedException();
}
