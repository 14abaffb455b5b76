using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Game.Tests.Util;
using Ostrevan.Server.Battles;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Battles;

public sealed class ChestStarsTests(ServerContentFixture fixture) : IDisposable
{
    readonly MenuBench bench = new(SampleAccounts.CreateMember(fixture.Content));

    public void Dispose() => bench.Dispose();

    [Theory]
    [InlineData(-1, "", false, 0)]
    [InlineData(0, "", false, 0)]
    [InlineData(0, "SA_Resources[cheststory]", true, 0)]
    [InlineData(2.5f, "", true, 2.5f)]
    [InlineData(99, "", true, 5)]
    public void TheMeterIsSeenWhenThereIsSomethingToWin(float stars, string storyChest, bool isSeen, float shown)
    {
        var meter = Create();
        meter.SetChestStars(stars, storyChest);
        Assert.Equal((isSeen ? 1 : 0, shown), (meter.GetComponent<CanvasGroup>()!.Alpha, meter.ShownStars));
        meter.Object.Destroy();
    }

    [Fact]
    public void StarsOnlyGrowAndCountOnceForEachWhoFell()
    {
        var meter = Create();
        meter.SetChestStars(1.5f, "");
        foreach (var (from, total, expected) in new[] { (7, 2f, 2f), (7, 4f, 2f), (8, 1f, 2f), (9, 3.25f, 3.25f) })
        {
            meter.BeginUpdateChestStars(from, total, "");
            bench.Frames(16);
            Assert.Equal((expected, expected), (meter.CurrentTotalChestStars, meter.ShownStars));
        }
        meter.Object.Destroy();
    }

    /// <summary>One that lacks a hair looks full, but brings no chest.</summary>
    [Fact]
    public void AStarIsFullWhenItsShareOfTheEnemiesHasFallen()
    {
        const int someEnemy = 100021;
        var battle = new BattleData(DataManager<BattleData>.Get(400002)!) { EnemyIds = [someEnemy, someEnemy, someEnemy] };
        using var host = new BattleHost(battle, GearScoreDataManager.GetDataByLevel(1), fixture.Content, seed: 3);
        host.Notes.ChestTier = 2;
        var game = host.Join(memberId: 1, "Hero", SampleHeroes.Create(1, 5), GameplayType.ActionPoints);
        foreach (var stars in new[] { 1f, 2f })
        {
            host.Do(new BattleActionKill(game.EnemyCharacter.CharacterId, game.PlayerCharacter.CharacterId, game));
            Assert.Equal(stars, host.ChestStars());
            host.Advance(game);
        }
    }

    /// <summary>From the portrait of whoever fell, and not its light alone.</summary>
    [Fact]
    public void TheStarItselfFliesToItsPlace()
    {
        var ui = CreateInterface();
        var screen = new SceneObject("Interface", new RectTransform()) { ui, new SceneObject("Board", ui.Board), ui.Build() }.Awaken();
        var meter = new ChestStars { UI = ui, FindPortrait = _ => ui.Board };
        meter.Build().Awaken();
        meter.BeginUpdateChestStars(fromCharacterId: 7, newTotalChestStars: 1, "");
        bench.Frames(3);
        var flight = Assert.Single(ui.EffectsArea.Object.GetComponentsInChildren<TrailEffect>());
        Assert.True(flight.MainImage is { Enabled: true, OverrideSprite: not null });
        meter.Object.Destroy();
        screen.Destroy();
    }

    static PuzzleBattleUI CreateInterface() =>
        new() { Cast = _ => { }, Board = new RectTransform(), EndTurnButton = Kit.Button("") };

    static ChestStars Create()
    {
        var meter = CreateInterface().ChestStars;
        meter.Build().Awaken();
        return meter;
    }
}
