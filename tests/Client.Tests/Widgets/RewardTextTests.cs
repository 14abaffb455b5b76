using Ostrevan.Client.Tests.Core;
using Ostrevan.Server;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class RewardTextTests(ServerContentFixture fixture)
{
    [Fact]
    public void EveryRewardOfTheGameIsToldInWords()
    {
        using var bench = new TextBench().Load();
        Screens.Register(bench.Assets.Engine);
        var row = SimpleListItem.RowTemplate.Instantiate();
        var untold = new SortedSet<string>();
        foreach (var recipe in new Recipes(fixture.Content).ByName.Values)
            foreach (var reward in RewardUtility.GetDisplayResourceChanges(RewardUtility.GetDisplayResourceChangeRewards(recipe.Changes)))
            {
                row.SetData(reward);
                if (row.Label!.Text.Contains('[')) untold.Add($"{recipe.Name}: {row.Label.Text}");
            }
        Assert.Empty(untold);
    }
}
