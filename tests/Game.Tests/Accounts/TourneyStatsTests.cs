namespace Ostrevan.Game.Tests.Accounts;

public class TourneyStatsTests
{
    [Fact]
    public void ABattleIsCountedOnItsSide()
    {
        Member member = new TestAccount();
        member.Apply(TourneyStatsResource.CreateForMember(
            PvPTourneyData.TourneyType.Elite, totalPoints: 100, attackBattles: 1, defenseBattles: 2, attackDefeats: 3,
            defenseDefeats: 4, attackTrophies: 50, defenseTrophies: 6, attackVictories: 7, defenseVictories: 8));
        var stats = (TourneyStatsResource)member.RootResource.GetResource(NameHash.TourneyStatsElite)!;

        var attack = TourneyStatsResource.ModifyStatsForBattleResult(false, 0, true, -3);
        Assert.Equal(3, attack.Length);
        member.Apply(new ChangeNavigate("TourneyStatsElite", attack));
        member.Apply(new ChangeNavigate(
            "TourneyStatsElite", TourneyStatsResource.ModifyStatsForBattleResult(true, 20, false, 2)));

        Assert.Equal((120, 2, 3, 47, 8), (
            stats.TotalPoints, stats.AttackBattles, stats.AttackDefeats, stats.AttackTrophies, stats.AttackVictories));
        Assert.Equal((3, 5, 8, 8), (
            stats.DefenseBattles, stats.DefenseDefeats, stats.DefenseTrophies, stats.DefenseVictories));
    }
}
