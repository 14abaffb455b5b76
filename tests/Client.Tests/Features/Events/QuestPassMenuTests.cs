namespace Ostrevan.Client.Tests.Features.Events;

public sealed class QuestPassMenuTests(ServerContentFixture fixture)
{
    /// <summary>Whoever has the pass before it has paid the rest already: nobody is ever asked for both at once.</summary>
    [Fact]
    public void TheBestPassIsNoBargain()
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_QuestPass, member =>
            [new ChangeNavigate(member.GetBattlePass(member.LastResetDate)!.ResourceId,
                new ChangeIntSet("BattlePassType", (int)BattlePassType.Premium))]);
        var offer = ((QuestPassMenu)bench.Menu).PurchaseButtons[0];
        Assert.Equal("[QUEST_PASS_TYPE_02_HEADER]".Localize(), offer.TitleText!.Text);
        Assert.Contains("500", offer.CostText!.Text, StringComparison.Ordinal);
        Assert.DoesNotContain("<s>", offer.CostText.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void WhoeverHasReachedTheLastCourseReadsThatTasksBringNothingMore()
    {
        var rules = GameVariables.Inst;
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_QuestPass, member =>
            [new ChangeNavigate(member.GetBattlePass(member.LastResetDate)!.ResourceId,
                new ChangeIntSet("Horns", rules.MaxBattlePassLevel * rules.HornsPerBattlePassLevel))]);
        var reach = ((QuestPassMenu)bench.Menu).ReachText;
        Assert.True(reach.IsActiveAndEnabled);
        Assert.Equal("[PASS_IS_FULL]".Localize(), reach.Text);
    }
}
