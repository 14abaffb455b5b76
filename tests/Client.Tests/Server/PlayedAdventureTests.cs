using Ostrevan.Adventure;
using Ostrevan.Client.Tests.Features.Conversations;

namespace Ostrevan.Client.Tests.Server;

/// <summary>An adventure as players meet it: on its map, from the first stop to the last.</summary>
public sealed class PlayedAdventureTests(ServerContentFixture fixture)
{
    /// <summary>Enough for every fight on the way.</summary>
    const int StrongLevel = 60;

    const int Day = 86400;

    static async Task<PlayedGame> StartAsync(ServerContentFixture fixture, int eventId)
    {
        var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.StopClient();
        member.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeIntSet("DateOffset", (int)(AdventureEventDataManager.Get(eventId).StartDate + Day - Utc.GetDate())),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.AdventureEventsUnlocked), new ChangeIntSet("Gem", 1000),
            // The hub would teach something first.
            new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.FirstLoss),
            new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", StrongLevel))));
        game.Server!.Accounts.Save(member);
        game.StartClient();
        game.EnterHub();
        return game;
    }

    static AdventureMapMenu Open(PlayedGame game, int eventId)
    {
        game.Step(
            () => !Lessons.Follow() && MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu is AnchorBase { InputBlocked: false },
            "hub");
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, AdventureMapMenu.Address,
            roomContext: ClientRoom_Adventure.Context(eventId, AdventureModeType.Event));
        return WaitForMap(game);
    }

    static AdventureMapMenu WaitForMap(PlayedGame game)
    {
        game.Step(() =>
        {
            var menu = MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu;
            if (menu is not (AdventureMapMenu or BattleGameController)) Lessons.PassRewards(menu);
            return menu is AdventureMapMenu { InputBlocked: false } map && !map.Map.IsLoading && map.Map.NodeUIDictionary.Count > 0;
        }, "map");
        return MenuSystem.Get(MenuSystem.LayerType.Primary)!.GetMenu<AdventureMapMenu>();
    }

    static void SetOut(PlayedGame game, AdventureMapMenu map, int difficulty)
    {
        map.SelectedDifficulty = difficulty;
        map.ButtonStartAdventureAtDifficulty();
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        game.Step(() => map.Run != null && !map.InputBlocked, "run");
    }

    /// <summary>At forks the last way is taken.</summary>
    static void TakeStep(PlayedGame game, Action<BattleOnScreen> fight)
    {
        var map = WaitForMap(game);
        var (node, index) = (map.NextNodeIds[^1], map.NextStepIndex);
        var step = map.ActiveAdventureData!.GetNode(node).StepData![index];
        if (map.ActivatedPanel.Node?.SelectedNode.Id != node) map.Map.NodeUIDictionary[node].OnNodeSelected();
        if (step is NodeStepFaeGift) map.Send(MenuMessages.DealWithMerchant, (node, index, 0, 1));
        else map.ActivatedPanel.OnButtonDoNodeAction();
        if (step is NodeStepConversation)
        {
            game.WaitForMenu<ConversationMenu>(MenuSystem.LayerType.Primary);
            new HeldConversation(game).HoldToEnd();
        }
        else if (step is NodeStepBattle)
        {
            game.WaitForMenu<PrebattleMenu>(MenuSystem.LayerType.Primary).ButtonStartBattle();
            game.Step(() => game.Client.PrimaryRoom is ClientRoom_InstanceRuleSetAdventureEvent, "battle room");
            var battle = new BattleOnScreen(game);
            battle.Arrive();
            fight(battle);
            battle.ReadResults();
        }
        game.Step(() => map.Run is not { } run || run.RemainingLife == 0 || run.CurrentNodeId != node && run.Completed
            || (run.CurrentNodeId, run.CurrentStepIndex) == (node, index), $"step {index} of node {node}");
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public async Task AnAdventureIsPlayedToItsEndWithALossOnTheWay(int eventId)
    {
        await using var game = await StartAsync(fixture, eventId);
        game.FrameTime = 1 / 20f;
        var map = Open(game, eventId);
        var member = game.Client.Member!;
        SetOut(game, map, difficulty: 0);
        var hasLost = false;
        while (map.Run is { Completed: false })
        {
            TakeStep(game, battle =>
            {
                if (hasLost) battle.PlayToEnd();
                else Lose(game, battle);
                hasLost = true;
            });
            map = WaitForMap(game);
            if (map.Run?.RemainingLife != 0) continue;
            var gems = member.Gems;
            map.ButtonReviveWithGems();
            game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
            game.Step(() => map.Run.RemainingLife == AdventureData.PERSISTANT_LIFE_UNSET && !map.InputBlocked, "revive");
            Assert.Equal(gems + GameVariables.Inst.Adventure.GemReviveCost, member.Gems);
        }
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)?.CurrentMenu is RewardListAdventureRewards { InputBlocked: false },
            "rewards");
        Assert.True(hasLost && member.AdventureEvents.Single().RewardCollected);
        Assert.Empty(game.Errors);
    }

    /// <summary>The hero falls, and is left lying.</summary>
    static void Lose(PlayedGame game, BattleOnScreen battle)
    {
        var running = game.Server!.Battles.Find(game.Client.Member!.MemberId)!;
        running.Host.End(isVictory: false);
    }
}
