using Ostrevan.Client.Tests.Core;
using Ostrevan.Server;
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class RewardTextTests(ServerContentFixture fixture)
{
    [Fact]
    public void EveryRewardOfTheGameIsToldInWords()
    {
        using var bench = new TextBench().Load();
        Screens.Register(bench.Assets.Engine);
        var row = SimpleListItem.RowTemplate.Instantiate();
        var member = SampleAccounts.CreateMember(fixture.Content);
        var untold = new SortedSet<string>();
        foreach (var recipe in new Recipes(fixture.Content).ByName.Values)
            foreach (var reward in RewardUtility.GetDisplayResourceChanges(RewardUtility.GetDisplayResourceChangeRewards(recipe.Changes))
                .OfType<ResourceChange>())
            {
                row.SetData(reward);
                // Which spell or which ring it will be is not known yet.
                var about = reward is ChangeObjectAdd or ChangeIntAdd { Hash: 0 }
                    ? null : RewardDescription.Of(reward, member, new RewardListData([reward]), new StatusEffectBook(3), []);
                string[] texts = [row.Label!.Text, (about?.Name).Localize(), (about?.Help).Localize()];
                foreach (var text in texts.Where(text => text.Contains('['))) untold.Add($"{recipe.Name}: {text}");
            }
        Assert.True(untold.Count == 0, string.Join('\n', untold));
    }

    [Theory]
    [InlineData(37.5f, "37.5%")]
    [InlineData(0.001f, "0.01%")]
    [InlineData(99.999f, "99.99%")]
    public void OnlyWhatIsSureHasOddsOfAHundredPercent(float chance, string expected)
    {
        using var bench = new TextBench().Load();
        var cell = SimpleListItem.Template.Instantiate();
        cell.SetData(new ChangeIntAdd("Gem", 5), chance);
        Assert.Equal(expected, cell.SubLabel!.Text);
    }

    /// <summary>It changes nothing by itself, and the profile is not where one looks for what was bought.</summary>
    [Theory]
    [InlineData(LocalizationCodesUtility.LanguageType.English)]
    [InlineData(LocalizationCodesUtility.LanguageType.Russian)]
    public void AFrameForThePortraitTellsWhereToChooseIt(LocalizationCodesUtility.LanguageType language)
    {
        using var bench = new TextBench().Load(language);
        var frame = new ChangeBitArrayFlagAdd(ResourceCache.PortraitFramesOwned, 4);
        var about = RewardDescription.Of(
            frame, SampleAccounts.CreateMember(fixture.Content), new RewardListData([frame]), new StatusEffectBook(3), []);
        Assert.Contains("[PROFILE_HEADER]".Localize(), about.Help.Localize(), StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>Which follower the crystals are of shows only later.</summary>
    [Theory]
    [InlineData("kingdom_crestreward_1", "Coin 300, Gem 15")]
    [InlineData("kingdom_crestreward_3", "Crystal_Follower 1")]
    [InlineData("kingdom_crestreward_7", "Relic2 1, Crystal_Follower 1, Gem 20")]
    public void TheWeeklyGiftOfAKingdomIsToldWhole(string recipe, string expected)
    {
        using var bench = new TextBench().Load();
        var gift = new Recipes(fixture.Content).ByName[recipe].Changes;
        var parts = expected.Split(", ").Select(part => part.Split(' '))
            .Select(part => $"{RewardUtility.GetTextIconCode(part[0])} {part[1]}");
        Assert.Equal(string.Join("   ", parts), RewardUtility.GetDisplayResourceRewards(gift, iconFirst: true));
    }

    /// <summary>Russian needs another form for 5 than for 2, and German another word for a rare sword than for a rare axe.</summary>
    [Theory]
    [InlineData(LocalizationCodesUtility.LanguageType.English, "5 Skirmish Tickets", "Lv. 7 Rare Quiet Pair")]
    [InlineData(LocalizationCodesUtility.LanguageType.German, "5 Scharmützelscheine", "St. 7 Stilles Paar (selten)")]
    [InlineData(LocalizationCodesUtility.LanguageType.Russian, "Билеты на стычку: 5", "Ур. 7 Тихая парочка (редк.)")]
    public void ARowReadsWellInEveryLanguage(LocalizationCodesUtility.LanguageType language, string amount, string item)
    {
        using var bench = new TextBench().Load(language);
        Screens.Register(bench.Assets.Engine);
        var row = SimpleListItem.RowTemplate.Instantiate();
        row.SetData(new ChangeIntAdd("LootTicketSkirmish", 5));
        Assert.Equal(amount, row.Label!.Text);
        row.SetData(new ChangeObjectAdd(
            "Item", [new ChangeIntSet("ItemId", 300001), new ChangeIntSet("Level", 7), new ChangeIntSet("CurrentRarity", 2)]));
        Assert.Equal(item, row.Label!.Text);
    }

    /// <summary>Beside the name only where that doesn't tell it: which piece it will be is not known yet.</summary>
    [Theory]
    [InlineData(300001, false)]
    [InlineData(0, true)]
    public void ARowTellsOnceHowRareAPieceIs(int item, bool isBeside)
    {
        using var bench = new TextBench().Load();
        Screens.Register(bench.Assets.Engine);
        var row = SimpleListItem.RowTemplate.Instantiate();
        row.SetData(new ChangeObjectAdd("Item", [new ChangeIntSet("ItemId", item), new ChangeIntSet("CurrentRarity", 2)]));
        Assert.Equal((!isBeside, isBeside), (row.Label!.Text.Contains("Rare"), row.RarityLabelGroup!.ActiveSelf));
    }

    /// <summary>The fiftieth day brings crystals, but only one to the lower ranks.</summary>
    [Theory]
    [InlineData(0, "1 Follower Crystal")]
    [InlineData(4, "2 Follower Crystals")]
    public void ADayOfVIPNamesItsRewardByItsNumber(int rank, string expected)
    {
        using var bench = new TextBench().Load();
        Screens.Register(bench.Assets.Engine);
        var reward = PassRewardDisplay.Create(showFullResourceName: true);
        reward.SetData(49, GameVariables.Inst.GetVIPDayLoyalityRewards(49, rank), PassRewardDisplay.State.Locked);
        Assert.Equal(expected, reward.Tile.TitleText!.Text);
    }
}
