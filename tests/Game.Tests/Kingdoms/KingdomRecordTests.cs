namespace Ostrevan.Game.Tests.Kingdoms;

public class KingdomRecordTests
{
    [Fact]
    public void TheActivityLogIsNewestFirst()
    {
        var kingdom = Trees.Kingdom(
            KingdomActivityResource.Create(100, KingdomActivityType.Join, null),
            KingdomActivityResource.Create(300, KingdomActivityType.Leave, []),
            KingdomActivityResource.Create(200, KingdomActivityType.Promote, ["Ann", "[RANK]"]));
        Assert.Equal([300, 200, 100], kingdom.ActivityLog.Select(entry => entry.Date));
        Assert.Equal(["", "[\"Ann\",\"[RANK]\"]", ""], kingdom.ActivityLog.Select(entry => entry.LogParameters));
    }

    /// <summary>A host leaves, and the next one takes the chair. One may hear of it the other way round.</summary>
    [Fact]
    public void WhatHappensInOneSecondKeepsItsOrder()
    {
        long[] ids = [.. Enumerable.Range(51, 40)];
        var kingdom = Trees.Kingdom([.. ids.OrderBy(id => id % 3).Select(id => new ChangeObjectAdd(
            "KingdomActivity", [new ChangeLongSet("Date", 100)]) { ResourceId = id })]);
        Assert.Equal(ids.Reverse(), kingdom.ActivityLog.Select(entry => entry.ResourceId));
    }

    [Fact]
    public void RecordsEnterAndLeaveTheirLists()
    {
        var kingdom = Trees.Kingdom(
            SeasonCrests(51, memberId: 7, crests: 6),
            SeasonCrests(52, memberId: 8, crests: 5),
            Record("TitleMasterOfCoin", 53, new ChangeLongSet("MemberId", 8)),
            Record("KingdomWeeklyData", 54,
                new ChangeIntSet("Crests", 50),
                new ChangeLongSet("Date", GameVariables.GetLastWeeklyReset(1000000))));
        Assert.Equal((11, 6), (kingdom.GetTotalSeasonCrests(4), kingdom.GetMemberSeasonData(4, 7)?.Crests));
        Assert.Equal(8, Assert.Single(kingdom.MasterOfCoin).MemberId);
        Assert.Equal(1, kingdom.GetWeeklyKingdomCrestRewardTier(1000000));
        Assert.Null(kingdom.GetWeeklyData(1000000 + 604800));

        kingdom.ApplyChangeSet(Trees.Set([.. new long[] { 51, 52, 53, 54 }.Select(id => new ChangeObjectRemove(id))]));
        Assert.Empty(kingdom.SeasonDatas[4]);
        Assert.Equal((0, null), (kingdom.GetTotalSeasonCrests(4), kingdom.GetMemberSeasonData(4, 7)));
        Assert.Empty(kingdom.MasterOfCoin);
        Assert.Empty(kingdom.WeeklyDatas);
    }

    [Theory]
    [InlineData(null, 600, 500, true)]
    [InlineData(null, 600, 300, false)]
    [InlineData(5, 600, 500, false)]
    [InlineData(0, 0, 0, true)]
    public void ADefenseIsWonByLifeOrByDamage(int? remainingLife, int damage1, int damage2, bool success)
    {
        var defense = Defense(
            new ChangeIntSet("TargetLife", 1000), Share(1, damage1), Share(2, damage2));
        if (remainingLife is { } life) defense.CreateIntField(ResourceCache.TypeHash["BossRemainingLife"], life);
        Assert.Equal(damage1 + damage2, defense.GetTotalDamage());
        Assert.Equal(success, defense.GetSuccess());
        Assert.Equal(damage2, defense.GetMemberDefenseProgress(2)?.DamageDealt);
    }

    [Fact]
    public void ADefenseTakesItsLifeFromTheTierAndEndsOnTime()
    {
        var defense = Defense(new ChangeIntSet("Tier", 2), new ChangeLongSet("EndDate", 500));
        Assert.Equal(GameVariables.Inst.KingdomDefenseBossHealthPerTier[2], defense.TargetLife);
        Assert.Equal((false, true), (defense.IsComplete(499), defense.IsComplete(500)));
    }

    [Theory]
    [InlineData("42|Ann|ann_p|4", "Ann", "ann_p")]
    [InlineData("Ann", "Ann", "")]
    public void AShareKnowsItsMembersNames(string stored, string name, string platformName)
    {
        IMemberInfo info = Defense(Record("KingdomDefenseProgressMember", 0, new ChangeStringSet("Name", stored)))
            .MemberDefenseProgresses[0];
        Assert.Equal((name, platformName), (info.Name, info.PlatformUsername));
    }

    static KingdomDefenseProgressResourceKingdom Defense(params ResourceChange[] fields)
    {
        var kingdom = Trees.Kingdom(
            Record("KingdomDefenseProgressKingdom", 60, [new ChangeIntSet("Active", 1), .. fields]));
        Assert.True(kingdom.TryGetActiveKingdomDefenseProgress(out var defense));
        return defense;
    }

    static ChangeObjectAdd SeasonCrests(long resourceId, long memberId, int crests) => Record(
        "KingdomMemberSeasonData", resourceId,
        new ChangeIntSet("SeasonId", 4), new ChangeLongSet("MemberId", memberId), new ChangeIntSet("Crests", crests));

    static ChangeObjectAdd Share(long memberId, int damage) => Record(
        "KingdomDefenseProgressMember", 0,
        new ChangeLongSet("MemberId", memberId), new ChangeIntSet("DamageDealt", damage));

    static ChangeObjectAdd Record(string type, long resourceId, params ResourceChange[] fields) =>
        new(type, fields) { ResourceId = resourceId };
}
