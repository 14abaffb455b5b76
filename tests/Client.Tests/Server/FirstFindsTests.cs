using Ostrevan.Server;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What the story gives to those who have just begun it.</summary>
public sealed class FirstFindsTests(ServerContentFixture fixture)
{
    [Fact]
    public void TheStoryAndTheFirstChestsGiveNoGearTwice()
    {
        var recipes = new Recipes(fixture.Content);
        var story = DataManager<ChapterQuestData>.Inst!.AllData!.Where(chapter => chapter.Id is >= 700001 and <= 700003)
            .SelectMany(chapter => chapter.Parts!).Select(part => part.FirstClearReward);
        var chests = recipes.ByName.Keys.Where(name => name.StartsWith("tutorial_chest_", StringComparison.Ordinal));

        var gear = story.Concat(chests).SelectMany(recipes.ChangesOf).OfType<ChangeItemObjectAdd>()
            .Select(found => found.CollectableIds.Single()).ToArray();

        Assert.NotEmpty(gear);
        Assert.Distinct(gear);
    }
}
