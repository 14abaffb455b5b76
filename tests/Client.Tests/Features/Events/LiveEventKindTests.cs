using Ostrevan.Server;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Events;

/// <summary>What the compiler cannot ask of a new kind of live event.</summary>
public sealed class LiveEventKindTests(ServerContentFixture fixture)
{
    [Fact]
    public void EveryKindHasItsTextsPicturesAndScreens()
    {
        var texts = new ContentTexts(fixture.Content);
        var engine = OneGame.Begin();
        Screens.Register(engine);
        Assert.Equal(LiveEventRules.Types.Length, GameVariables.Inst.LiveEventDays.Length);
        foreach (var type in LiveEventRules.Types)
        {
            var name = type.ToString().ToUpperInvariant();
            string[] keys =
            [
                $"[EVENT_{name}]", $"[EVENT_{name}_HEADER]", $"[LIVEEVENT_{name}_HELP]", $"[EVENTSCORE{name}_NAME]", $"[MEDAL{name}_NAME]",
                $"[{name}TOKEN_NAME]", $"[{name}TOKEN_DESC]",
            ];
            Assert.All(keys, key => Assert.True(texts.EntryExists(key), key));
            string[] pictures = [AssetAddressUtility.EnergyIcon(type, small: true), AssetAddressUtility.LiveEventMedal(type)];
            Assert.All(pictures, picture => Assert.True(engine.Assets.Exists<Sprite>(picture), picture));
            string[] screens = [AssetAddressConstants.LiveEventMenu(type), AssetAddressUtility.LiveEventHowToPlay(type)];
            Assert.All(screens, screen => Assert.Equal(LiveEventRules.Of[type].IsPlayed, engine.Assets.Exists<Template>(screen)));
        }
    }

    /// <summary>The points of a siege told of a place, and a siege has no ranks.</summary>
    [Fact]
    public void PointsPromiseAPlaceOnlyWhereThereAreRanks()
    {
        var texts = new ContentTexts(fixture.Content);
        var kinds = LiveEventRules.Types.GroupBy(
            type => texts.GetText($"[EVENTSCORE{type}_DESC]".ToUpperInvariant()), type => LiveEventRules.Of[type].RankedReward != null);
        Assert.All(kinds, ranked => Assert.Single(ranked.Distinct()));
    }
}
