namespace Ostrevan.Game.Tests.Kingdoms;

public class CrownDistributionTests
{
    [Theory]
    [InlineData("CrownGoogle 30, Crown 100", "- CrownGoogle -30, - Crown -20")]
    [InlineData("CrownApple -10, Crown 100", "- Crown -60, + CrownApple 10")]
    [InlineData("Crown 20", "- Crown -20, - CrownSony -30")]
    [InlineData("Crown 20, CrownSony 10", "- Crown -20, - CrownSony -30")]
    [InlineData("CrownValve -10, CrownGoogle 30, Crown 5, CrownSony -5",
        "- CrownGoogle -30, - Crown -5, - CrownSony -30, + CrownValve 10, + CrownSony 5")]
    public void AnExpenseIsSplitInSpendingOrder(string balances, string expected)
    {
        var member = MemberOnAndroid([.. balances.Split(", ").Select(text => text.Split(' '))
            .Select(parts => new ChangeIntSet(parts[0], int.Parse(parts[1], null)))]);
        var other = new ChangeIntSet("Gem", 1);

        var changes = CrownDistribution.DistributeCrownExpenses(
            member, [new ChangeIntRemove("Crown", -20), other, new ChangeIntRemove("Crown", -30)]);

        Assert.Same(other, changes[0]);
        Assert.Equal(expected, string.Join(", ", changes.Skip(1).Select(Describe)));
    }

    [Fact]
    public void ChangesWithoutAnExpenseComeBackUnchanged()
    {
        ResourceChange[] changes = [new ChangeIntAdd("Crown", 5), new ChangeIntSet("Gem", 1)];
        Assert.Equal(changes, CrownDistribution.DistributeCrownExpenses(MemberOnAndroid(), changes));
    }

    [Fact]
    public void TheLastPlatformDecidesWhereSpendingStarts()
    {
        Assert.Equal("CrownMicrosoft", CrownDistribution.GetEligibleCrowns(Trees.Member())[0]);
        var member = MemberOnAndroid(new ChangeLongSet("LastSeenDate_PS5", 100));
        Assert.Equal("CrownSony", CrownDistribution.GetEligibleCrowns(member)[0]);
    }

    [Fact]
    public void BoughtCrownsAreLabelledWithTheirStore()
    {
        ResourceChange[] changes = [new ChangeIntAdd("Crown", 5), new ChangeIntRemove("Crown", -5)];
        CrownDistribution.AllocatePurchasedCrowns(changes, "CrownNintendo");
        Assert.Equal(["+ Crown 5", "- Crown -5"], changes.Select(Describe));
        CrownDistribution.AllocatePurchasedCrowns(changes, "CrownApple");
        Assert.Equal(["+ CrownApple 5", "- Crown -5"], changes.Select(Describe));
    }

    static Member MemberOnAndroid(params ResourceChange[] changes) =>
        Trees.Member([new ChangeLongSet("LastSeenDate_Android", 100), .. changes]);

    static string Describe(ResourceChange change) => change switch
    {
        ChangeIntRemove remove => $"- {ResourceCache.HashType[remove.Hash]} {remove.Value}",
        ChangeIntAdd add => $"+ {ResourceCache.HashType[add.Hash]} {add.Value}",
        _ => change.ToString()!,
    };
}
