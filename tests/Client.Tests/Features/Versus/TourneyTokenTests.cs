using Ostrevan.Adventure;
using Ostrevan.Client.Tests.Features.Hub.Menu;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Versus;

/// <summary>Whoever has spent all tokens yesterday has new ones, also before the server has counted them.</summary>
public sealed class TourneyTokenTests(ServerContentFixture fixture)
{
    const int Day = TimeUtility.SECONDS_IN_DAY, Tokens = 6;

    readonly PvPTourneyData tourney = new()
    {
        TourneyId = 7, Name = "[TOURNEY_COLD_CUTS]", RewardTierPointRequirement = [10], EndDate = HubBench.Now + Day,
    };

    [Fact]
    public void EveryPlaceCountsThoseThatHaveComeSince()
    {
        using var hub = new HubBench(fixture, Join, room => room.ActiveTourneys = [tourney]);
        var member = hub.Member;
        Assert.Equal($"0 / {Tokens} done", hub.Menu.FavouriteBattleButton.ProgressBar.TextValue!.Text);

        var today = new DailyActivities(member, new AnchorRoomInfo { ActiveTourneys = [tourney] }).Find();
        Assert.Contains(today, entry => entry is { ProgressValue: 0, ProgressMax: Tokens }
            && entry.DeepLink == DeepLinkConstants.Tourney(tourney.TourneyId));

        var tiles = new BattleModeTiles(
            member, null, new QuestsRoomInfo { ActiveTourneys = [tourney] }, BattlesMenu.BattleModes.Story, HeroLevel: 45, HeroGearScore: 0,
            new Dictionary<int, AdventureData>(), HasUprightPicture: false);
        var tile = MetroTileBattleMode.Create(isLarge: false);
        tile.SetLayout(tiles.Build(BattlesMenu.BattleModes.Versus)!);
        Assert.Contains($"0 / {Tokens} done", TextsOf(tile.Object));

        var button = TourneyButton.Create(static () => { });
        button.SetData(member, tourney, member.GetTourneyProgress(tourney.TourneyId));
        hub.Frames(2);
        Assert.Contains("[N/N_MAX_SIZED]".Localize(Tokens, Tokens), TextsOf(button.Object));
    }

    ChangeGroup Join(Member member)
    {
        var joined = TourneyProgressResource.Create(tourney.TourneyId, tourney.Type, 0, 0, 0, HubBench.Now - Day);
        joined.ResourceId = 90_000;
        return new(
            joined, new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.OpenTourneyUnlocked), new ChangeNavigate(
                member.GetActiveHero()!.ResourceId, new ChangeIntSet("FavouriteBattleMode", (int)BattlesMenu.BattleModes.Versus)));
    }

    static IEnumerable<string> TextsOf(SceneObject part) =>
        part.GetComponentsInChildren<Label>(includeInactive: true).Select(label => label.Text);
}
