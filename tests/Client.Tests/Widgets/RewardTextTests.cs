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
}
