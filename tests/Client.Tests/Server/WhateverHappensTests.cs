using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Whatever happens to a player wherever: one clear sentence at most, and the game goes on.</summary>
public sealed class WhateverHappensTests(ServerContentFixture fixture)
{
    public enum Place { Menu, Battle, LoadingScreen }
    public enum Event { NetworkCut, ServerUpdated, NewDay, DayAsleep }

    public static MatrixTheoryData<Place, Event> Cases { get; } = new(Enum.GetValues<Place>(), Enum.GetValues<Event>());

    static MenuSystem Primary => MenuSystem.Get(MenuSystem.LayerType.Primary)!;

    [Theory]
    [MemberData(nameof(Cases))]
    public async Task ThePlayerReadsOneSentenceAtMostAndGoesOn(Place place, Event happening)
    {
        // The game's day is over in a moment.
        using var clock = new LaterClock(TimeSpan.FromSeconds(GameVariables.GetNextDailyReset(Utc.GetDate()) - Utc.GetDate() - 20));
        await using var game = await PlayedGame.StartAsync(fixture);
        var player = new AttentivePlayer(game);
        var id = game.EnterHub().MemberId;
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Go(game, place);
        await HappenAsync(game, clock, happening);

        player.Wait(frames: 120);
        player.Step(() => AttentivePlayer.IsFree);
        if (Primary.CurrentMenu is BattleGameController) PlayOn(game);
        LookAtBounties(player);

        Assert.Equal(id, game.Client.Member!.MemberId);
        Assert.True(player.Read.Count <= 1 && !player.Read.Exists(text => text.Contains('[')), string.Join('\n', player.Read));
    }

    /// <summary>Wherever a menu wants to lead, whether the server has such a room or not.</summary>
    [Fact]
    public async Task NoRoomIsATrap()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var player = new AttentivePlayer(game);
        game.EnterHub();
        foreach (var room in Enum.GetValues<RoomType>())
        {
            player.GoHome();
            var visitor = new VyrnMenu { MenuRoomRequest = (int)room, RoomContext = $"{room}" };
            new SceneObject($"{room}", new RectTransform()) { visitor }.Awaken();
            Primary.BeginPushChildMenu(visitor, Primary);
            player.Wait(frames: 30);
            player.GoHome();
            Assert.True(game.Shell.CurrentRoomController is AnchorRoomController, $"{room}");
            Assert.IsType<ClientRoom_Anchor>(game.Client.PrimaryRoom);
        }
        Assert.DoesNotContain(player.Read, text => text.Contains('['));
    }

    /// <summary>Battles, rewards and places that this player cannot have: each refusal is read, and the menus work on.</summary>
    [Fact]
    public async Task NoRefusalIsATrap()
    {
        (string Message, object Data)[] wishes =
        [
            (MenuMessages.StartDungeon.Name, (700001, 400037, 1)), (MenuMessages.StartSkirmish.Name, (700001, 9)),
            (MenuMessages.StartChallenge.Name, (7, BattleData.Type.ChallengeDungeon)), (MenuMessages.LootDungeon.Name, (700001, 1)),
            (MenuMessages.LootSkirmish.Name, (700001, 1)), (MenuMessages.BeginHunt.Name, (0, 1, 0)), (MenuMessages.JoinTourney.Name, 5L),
            (MenuMessages.CollectChallengeReward.Name, (7, BattleData.Type.ChallengeDungeon)),
        ];
        await using var game = await PlayedGame.StartAsync(fixture);
        var player = new AttentivePlayer(game);
        game.EnterHub();
        foreach (var (message, data) in wishes)
        {
            player.GoHome();
            Primary.BeginPushChildMenu("PF_Menu_Battles");
            var battles = game.WaitForMenu<BattlesMenu>(MenuSystem.LayerType.Primary);
            var heard = player.Read.Count;
            battles.SendMenuControllerEvent(message, data);
            player.Wait(frames: 30);
            player.Step(() => AttentivePlayer.IsFree, message);
            Assert.True(player.Read.Count == heard + 1, $"{message}: {string.Join(" | ", player.Read.Skip(heard))}");
            Assert.Same(battles, Primary.CurrentMenu);
        }
        Assert.DoesNotContain(player.Read, text => text.Contains('['));
        Assert.Empty(game.Errors);
    }

    static void Go(PlayedGame game, Place place)
    {
        if (place == Place.Menu)
        {
            var gear = new InventoryMenu.InitData(InventoryMenu.DisplayModeType.Gear, 0);
            Primary.BeginPushChildMenu("Inventory/PF_Menu_Inventory", gear);
            game.WaitForMenu<InventoryMenu>(MenuSystem.LayerType.Primary);
        }
        else if (place == Place.Battle)
        {
            BattleOnScreen.BeginStory(game);
        }
        else
        {
            Primary.SendControllerEvent("SelectHero", Primary.CurrentMenu);
            game.Step(() => LoadingScreenUtility.ActiveLoadingMenu != null);
        }
    }

    static async Task HappenAsync(PlayedGame game, LaterClock clock, Event happening)
    {
        switch (happening)
        {
            case Event.NetworkCut:
                game.Client.HaxKillSocket();
                break;
            case Event.ServerUpdated:
                await game.StopServerAsync();
                await game.StartServerAsync();
                break;
            case Event.NewDay:
                clock.Lead += TimeSpan.FromSeconds(40);
                break;
            case Event.DayAsleep:
                game.Client.HaxKillSocket();
                game.Slept = TimeSpan.FromDays(1);
                clock.Lead += game.Slept;
                break;
        }
    }

    static void PlayOn(PlayedGame game)
    {
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        battle.MakeStep();
        game.Server!.Battles.Find(game.Client.Member!.MemberId)!.Host.End(isVictory: false);
        game.Step(() => battle.Controller.IsGameOver, "end of the battle");
        battle.Leave();
    }

    /// <summary>They need a room of their own, to which a day that is over does not lead.</summary>
    static void LookAtBounties(AttentivePlayer player)
    {
        const string bounties = "PF_Menu_DailyBounties";
        player.Step(() => AttentivePlayer.IsFree);
        Primary.BeginPushChildMenu(bounties);
        player.Wait(frames: 10);
        player.Step(() => AttentivePlayer.IsFree);
        if (Primary.CurrentMenu is not DailyBountiesMenu)
        {
            Assert.IsType<AnchorBase>(Primary.CurrentMenu);
            Primary.BeginPushChildMenu(bounties);
        }
        player.Step(() => AttentivePlayer.IsFree && Primary.CurrentMenu is DailyBountiesMenu);
        player.GoHome();
    }
}
