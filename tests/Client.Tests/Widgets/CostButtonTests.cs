/*
 * Checks how prices are written and what a button or dropdown does with them or with loadouts. The
 * sample member's own resources set the amounts, so each price is built from what is owned:
 * exactly that much can be paid, one more can't. Costs are negative changes.
 */
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class CostButtonTests(ServerContentFixture fixture)
{
    readonly Engine engine = new();
    readonly Member member = SampleAccounts.CreateMember(fixture.Content);

    [Theory]
    [InlineData("Gem", false)]
    [InlineData("Ore", true)]
    public void APriceShowsWhatIsOwnedAndWhatIsMissing(string currency, bool showsOwned)
    {
        // The price equals what is owned. With 50 owned, Ore reads "50<size=75%>/50</size>" before
        // the icon, while Gem reads plain "50".
        var owned = member.RootResource.GetInt(ResourceCache.TypeHash[currency]);
        var icon = RewardUtility.GetTextIconCode(currency);
        var start = showsOwned ? $"{owned.Localize()}<size=75%>/" : "";
        var end = showsOwned ? "</size>" : "";

        Assert.Equal($"{start}{owned.Localize()}{end} <size=100%>{icon}</size>",
            RewardUtility.GetDisplayResourceCosts(new ChangeIntRemove(currency, -owned), member: member));

        // One more than is owned brings in a colour tag, and a scale of 1.5 becomes "150%".
        var tooMuch = RewardUtility.GetDisplayResourceCosts(
            new ChangeIntRemove(currency, -owned - 1), iconFirst: true, iconScale: 1.5f, member: member);
        Assert.StartsWith($"<size=150%>{icon}</size> <color=", tooMuch);
    }

    [Fact]
    public void APriceOfASeasonIsNotFree()
    {
        var season = member.RootResource.ResourceFields.OfType<SeasonProgressResource>().First();
        var owned = season.GetInt(ResourceCache.TypeHash["SeasonCurrency"]);
        // The cost of 1 is nested in a change for one season, so both the price and the owned
        // amount must be found inside it, and the icon code carries that season's file base in
        // lower case.
        var text = RewardUtility.GetDisplayResourceCosts(
            [new ChangeNavigateSeasonProgress(season.SeasonId, new ChangeIntRemove("SeasonCurrency", -1))], member: member);
        Assert.StartsWith($"{owned.Localize()}<size=75%>/1</size>", text);
        Assert.Contains($"seasoncurrency_{season.SeasonFileBase.ToLowerInvariant()}<", text);
    }

    [Fact]
    public void TheFrameIsHiddenWhileThereIsNoPrice()
    {
        var label = new Label();
        var inset = new SceneObject("Inset");
        var button = new TWButtonCost { Cost = label, Inset = inset };
        new SceneObject("Button", new RectTransform()) { label, button, inset }.Awaken();
        var owned = member.RootResource.GetInt(ResourceCache.TypeHash["Gem"]);

        // The frame depends on there being a price, not on whether it can be paid.
        Assert.False(button.SetCostText(member, new ChangeIntRemove("Gem", -owned - 1), out var canAfford));
        Assert.Equal((false, true), (canAfford, inset.ActiveSelf));
        Assert.True(button.SetCostText(member, [new ChangeIntRemove("Gem", -owned)], out _));
        // The cast picks the overload for a single change; no price counts as affordable.
        Assert.True(button.SetCostText(member, (ResourceChange?)null, out canAfford));
        Assert.Equal((true, false), (canAfford, inset.ActiveSelf));
        engine.Frame(0.1f);
    }

    [Fact]
    public void EachLoadoutHasItsOptionAndTheActiveOneIsChosen()
    {
        var hero = member.Heroes.First(hero => hero.IsMainHero());
        var drop = new VyrnDropDown();
        var calls = 0;
        // The handler is attached before the options are filled, so a choice made by the code
        // itself would be counted. None may be.
        drop.ValueChanged = _ => calls++;
        drop.SetLoadoutDropdownOptions(hero);
        Assert.Equal((GameVariables.Inst.MaxLoadouts, hero.ActiveLoadoutIndex, 0), (drop.Options.Count, drop.Value, calls));
    }
}
