using Ostrevan.Client.Tests.Server;
using Tabletop;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client.Tests.Features.Battles;

public sealed class ChallengesMenuTests(ServerContentFixture fixture)
{
    const int Chapter = 700001, Skirmish = 400003, Dungeon = 400037;

    /// <summary>The same on both sides.</summary>
    static ChallengesMenu Open(PlayedGame game, int battleId, params (int Slot, int Level, DailyBattleState State)[] challenges)
    {
        game.EnterHub();
        foreach (var side in new[] { game.Client.Member!, game.Server!.Sessions.Single().Member! })
            side.ApplyChangeSet(ChangeSet.Of(0, [.. challenges.Select(challenge => new ChangeObjectAdd("DailyBattle",
            [
                new ChangeIntSet("DailyBattleSlotIndex", challenge.Slot),
                new ChangeIntSet("BattleType",
                    (int)(battleId == Dungeon ? BattleData.Type.ChallengeDungeon : BattleData.Type.ChallengeSkirmish)),
                    new ChangeIntSet("ChapterId", Chapter), new ChangeIntSet("BattleId", battleId),
                    new ChangeIntSet("Level", challenge.Level), new ChangeIntSet("DailyBattleState", (int)challenge.State),
                new ChangeIntSet("RewardHash", ResourceCache.TypeHash["Coin"]), new ChangeIntSet("RewardAmount", 70),
            ]) { ResourceId = 77_000 + challenge.Slot })]));
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        BeginOpenMenu(LayerType.Primary, "PF_Menu_Challenges");
        var menu = game.WaitForMenu<ChallengesMenu>(LayerType.Primary);
        game.ReadLesson(Tutorials.Id.Challenges);
        return menu;
    }

    [Fact]
    public async Task AWonChallengeHandsOverItsReward()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var menu = Open(game, Skirmish, (0, 1, DailyBattleState.Completed), (1, 40, DailyBattleState.Available));
        var skirmishes = menu.BattlePanels[0];
        var dungeons = menu.BattlePanels[1];
        Assert.Equal((true, false, true), (skirmishes.Content.ActiveSelf, dungeons.Content.ActiveSelf, dungeons.LockedContent.ActiveSelf));
        Assert.Equal([false, true], skirmishes.ChallengeButtons[..2].Select(button => button.HardIndicator.ActiveSelf));
        Assert.False(skirmishes.ChallengeButtons[2].Tile.Object.ActiveSelf);

        var won = skirmishes.ChallengeButtons[0];
        var coins = game.Client.Member!.Coin;
        won.Tile.Button!.Click();
        game.Step(() => won.CompletedCheckMark.ActiveSelf, "reward");
        Assert.Equal((coins + 70, false), (game.Client.Member.Coin, won.Tile.Interactable));
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
    }

    /// <summary>What is far above whoever fights it is no easier for a player who has a better hero.</summary>
    [Fact]
    public async Task AChallengeIsComparedWithTheHeroWhoIsPlayed()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var menu = Open(game, Skirmish, (0, 1, DailyBattleState.Available), (1, 40, DailyBattleState.Available));
        game.Client.Member!.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("HighestHeroLevel", 50)));
        menu.RefreshData();
        Assert.Equal([false, true], menu.BattlePanels[0].ChallengeButtons[..2].Select(button => button.HardIndicator.ActiveSelf));
    }

    /// <summary>The last foe of a dungeon is above the others.</summary>
    [Fact]
    public async Task AChallengeIsFarAboveTheHeroByTheLevelThatItTells()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var dungeons = Open(game, Dungeon, (0, 8, DailyBattleState.Available), (1, 9, DailyBattleState.Available)).BattlePanels[1];
        Assert.Equal(
            [("[LV_N]".Localize(10), false), ("[LV_N]".Localize(11), true)],
            dungeons.ChallengeButtons[..2].Select(button => (button.LevelText.Text, button.HardIndicator.ActiveSelf)));
    }

    [Fact]
    public async Task WhoHasDoneAllChallengesIsLedToMoreOfTheirKind()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var menu = Open(game, Skirmish, [.. Enumerable.Range(0, 3).Select(slot => (slot, 1, DailyBattleState.RewardCollected))]);
        menu.BattlePanels[0].ChallengeButtons[^1].Tile.Button!.Click();
        game.WaitForMenu<SkirmishMenu>(LayerType.Primary).CloseMenu();
        game.WaitForMenu<ChallengesMenu>(LayerType.Primary);
        Assert.Empty(game.Errors);
    }

    /// <summary>What is told before holds in the fight.</summary>
    [Theory]
    [InlineData(Skirmish)]
    [InlineData(Dungeon)]
    public async Task AChallengeTellsWhoWaitsThereAndBegins(int battleId)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = DataManager<BattleData>.Get(battleId)!;
        var button = Open(game, battleId,
            (0, battle.GetGearScore(0).Level, DailyBattleState.Available)).BattlePanels[battleId == Dungeon ? 1 : 0].ChallengeButtons[0];
        button.OnButtonShowEnemies();
        var enemies = game.WaitForMenu<ChallengeEnemiesMenu>(LayerType.Popup);
        var cast = enemies.Enemies.Cast;
        var told = enemies.GearScores.EnemyGearScore.Enemies;
        Assert.Equal(battle.GetLastEnemyId(), cast.Boss!.Id);
        var level = "[LV_N]".Localize(cast.Boss.Level);
        Assert.Equal(level, button.LevelText.Text);
        var tellsOfChest = enemies.DungeonFooterGroup.ActiveSelf;
        enemies.SendBackButtonEvent();
        game.WaitForMenu<ChallengesMenu>(LayerType.Primary);
        game.Step(() => !Get(LayerType.Popup)!.Transitioning && Get(LayerType.Popup)!.CurrentMenu == null, "no popup");

        button.Tile.Button!.Click();
        var start = game.WaitForMenu<ChallengeStartMenu>(LayerType.Popup);
        Assert.Equal((told, level), (start.GearScores.EnemyGearScore.Enemies, start.Picture.SubTitleText!.Text));
        start.StartBattle();
        var screen = new BattleOnScreen(game);
        screen.Arrive();
        var enemy = screen.Rules.EnemyCharacter.CharacterProgress!;
        Assert.Equal(told.Worn, enemy.GearScore);
        Assert.Equal(tellsOfChest, game.Server!.Battles.Find(game.Client.Member!.MemberId)!.Host.Notes.ChestTier >= 0);
        Assert.All(cast.Others.DefaultIfEmpty(cast.Boss), other => Assert.Equal(enemy.Level, other.Level));
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
    }
}
