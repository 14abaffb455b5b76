using System.Globalization;

namespace Ostrevan.Client.Tests.Features.Results;

public sealed class RewardOrderTests
{
    static readonly CultureInfo invariant = CultureInfo.InvariantCulture;

    [Theory]
    [InlineData("Coin 100, Gem 2, Coin 50, Coin -30", "Coin 150, Gem 2")]
    [InlineData("Experience 100, Coin 1, Experience 50", "Experience 150, Coin 1")]
    [InlineData("TourneyScore =7, Level =4, AccountFlags +3", "TourneyScore 7")]
    [InlineData("Offer *, Chest *, Timer *, Coin 1", "Chest, Coin 1")]
    [InlineData("Level =4, Coin -5", "")]
    [InlineData("SkinsOwned_Witch_Male +1, SkinsOwned_Witch_Female +1, SkinsOwned_Witch_Male +2",
        "SkinsOwned_Witch_Male +1, SkinsOwned_Witch_Male +2")]
    public void OnlyPrizesAreShownAndEachOfThemOnce(string rewards, string shown)
    {
        var list = rewards.Split(", ").Select(Read).ToList();
        RewardListMenu.ParseRewardsForDisplay(list);
        Assert.Equal(shown, string.Join(", ", list.Select(Write)));
    }

    [Fact]
    public void RareThingsComeLateAndChestsLast()
    {
        ResourceChange?[] rewards =
        [
            Item(rarity: 2, level: 5), ChestResource.Create(0, 1, 1, "", 0), new ChangeIntAdd("Coin", 1), Item(rarity: 1, level: 9),
            new ChangeObjectAdd("Dragon", []), Item(rarity: 1, level: 3), new ChangeExperienceAdd(5),
        ];
        Assert.Equal([2, 6, 4, 5, 3, 0, 1], RewardListMenu.SortRewards(rewards).Select(reward => Array.IndexOf(rewards, reward)));
    }

    /// <summary>Bars show the experience inside a level, after the gain.</summary>
    [Theory]
    [InlineData(200, 150, "1: 50 to 60 of 60, 2: 0 to 90 of 90, 3: 0 to 50 of 120")]
    [InlineData(40, 30, "1: 10 to 40 of 60")]
    [InlineData(10, 30, "1: 0 to 10 of 60")]
    public void ExperienceFillsOneLevelAfterTheOther(long experience, long gain, string steps) =>
    Assert.Equal(steps, string.Join(", ", ExperienceTrack.Hero
        .Follow(experience, gain).Select(step => string.Create(invariant, $"{step.Level}: {step.From} to {step.To} of {step.Span}"))));

    [Fact]
    public void TheHighestLevelHasNoBar()
    {
        var most = GameVariables.Inst.MaxHeroExperience;
        var steps = ExperienceTrack.Hero.Follow(most, 1).ToArray();
        Assert.Equal([GameVariables.Inst.MaxHeroLevel - 1, GameVariables.Inst.MaxHeroLevel], steps.Select(step => step.Level));
        Assert.Equal([false, true], steps.Select(step => step.IsHighest));
    }

    static ChangeObjectAdd Item(int rarity, int level) => new("Item",
        [new ChangeIntSet("ItemId", 300000), new ChangeIntSet("CurrentRarity", rarity), new ChangeIntSet("Level", level)]);

    static ResourceChange? Read(string text)
    {
        var name = text.Split(' ')[0];
        var value = text.Split(' ')[1];
        return value[0] switch
        {
            '*' when name == "Chest" => ChestResource.Create(0, 1, 1, "", 0),
            '*' => new ChangeObjectAdd(name, []),
            '=' => new ChangeIntSet(name, int.Parse(value[1..], invariant)),
            '+' => new ChangeBitArrayFlagAdd(name, int.Parse(value[1..], invariant)),
            '-' => new ChangeIntRemove(name, int.Parse(value, invariant)),
            _ when name == "Experience" => new ChangeExperienceAdd(long.Parse(value, invariant)),
            _ => new ChangeIntAdd(name, int.Parse(value, invariant)),
        };
    }

    static string Write(ResourceChange? change) => change switch
    {
        ChangeIntAdd add => $"{add.ResourceType} {add.Value}",
        ChangeLongAdd add => $"{add.ResourceType} {add.Value}",
        ChangeIntSet set => $"{set.ResourceType} {set.Value}",
        ChangeBitArrayFlagAdd flag => $"{flag.ResourceTypeNoIndex} +{flag.Value}",
        _ => "Chest",
    };
}
