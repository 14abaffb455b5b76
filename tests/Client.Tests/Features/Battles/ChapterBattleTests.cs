using Ostrevan.Client.Tests.Server;
using Tabletop;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client.Tests.Features.Battles;

/// <summary>Skirmishes and dungeons, chosen and fought by pressing buttons.</summary>
public sealed class ChapterBattleTests(ServerContentFixture fixture)
{
    const int FirstChapter = 700001, SecondChapter = 700002;

    /// <summary>The same on both sides.</summary>
    static void Give(PlayedGame game, int tickets = 0)
    {
        var (progress, profession) = (QuestData.GetProgressFlags(2, 0),
            DataManager<CharacterData>.Get(game.Client.Member!.GetActiveHero()!.CharacterId)!.Profession);
        foreach (var side in new[] { game.Client.Member!, game.Server!.Sessions.Single().Member! })
            side.ApplyChangeSet(ChangeSet.Of(0,
            [
                new ChangeNavigate(side.GetActiveHero()!.ResourceId,
                    side.GetActiveHero()!.StoryQuestProgress!.Update(SecondChapter, progress, null)),
                ProfessionQuestProgressResource.Create(profession, SecondChapter, progress),
                new ChangeIntSet("LootTicketSkirmish", tickets),
            ]));
    }

    static T Open<T>(PlayedGame game, string address) where T : ChapterBattleMenu
    {
        var hub = game.WaitForMenu<AnchorBase>(LayerType.Primary);
        hub.BattlesButton.Button.Click();
        game.WaitForMenu<BattlesMenu>(LayerType.Primary);
        BeginOpenMenu(LayerType.Primary, address);
        return game.WaitForMenu<T>(LayerType.Primary);
    }

    [Fact]
    public async Task ASkirmishIsChosenOnTheMapLootedAndFought()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Give(game, tickets: 1);
        var menu = Open<SkirmishMenu>(game, "PF_Menu_Skirmish");
        game.ReadLesson(Tutorials.Id.Skirmish);
        Assert.Equal((false, FirstChapter, true), (menu.Locked, menu.ChapterData!.Id, menu.StartBattleButton.Interactable));
        game.Step(() => menu.LitterList.Count == 1, "place");
        menu.BattleDetailsTile.ChapterSelector!.ButtonIncrease!.Click();
        Assert.Equal(SecondChapter, menu.ChapterData.Id);
        Assert.Equal(menu.BattleData!.GetAllEnemyIds()[^1], menu.BattleDetailsTile.CurrentEnemyId);

        var difficulty = menu.DifficultyTile.DifficultyCycle;
        for (var step = 0; step < GameVariables.Inst.BaseDifficultyCount; step++) difficulty.ButtonIncrease!.Click();
        Assert.Equal((false, "[DIFFICULTY_LOCKED_HARDER]".Localize()),
            (menu.StartBattleButton.Interactable, menu.DifficultyTile.DifficultyNameLabel.Text));
        for (var step = 0; step < GameVariables.Inst.BaseDifficultyCount; step++) difficulty.ButtonDecrease!.Click();

        menu.LootButtonTile.Button!.Click();
        game.WaitForMenu<MessageDialog>(LayerType.Overlay).Button1.Click();
        game.WaitForMenu<RewardListGameResultMenu>(LayerType.Primary);
        game.Step(() =>
        {
            if (Get(LayerType.Primary)!.CurrentMenu is not SkirmishMenu and var shown) Lessons.PassRewards(shown);
            return Get(LayerType.Primary)!.CurrentMenu is SkirmishMenu { InputBlocked: false };
        }, "the menu again");
        Assert.Equal(0, game.Client.Member!.GetNumLootTickets(BattleData.Type.Skirmish));

        menu.StartBattleButton.Click();
        new BattleOnScreen(game).Arrive();
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
    }

    [Fact]
    public async Task ADungeonTellsWhatItHoldsAndIsEntered()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Give(game);
        var menu = Open<DungeonMenu>(game, "PF_Menu_Dungeon");
        game.ReadLesson(Tutorials.Id.Dungeons);
        Assert.Equal((FirstChapter, BattleData.Type.Dungeon), (menu.ChapterData!.Id, menu.BattleData!.BattleType));
        var loadouts = menu.Equipment.LoadoutDropdown;
        loadouts.Value = 1;
        game.Step(() => game.Client.Member!.GetActiveHero()!.ActiveLoadoutIndex == 1 && !menu.InputBlocked, "another loadout");
        Assert.Equal(1, loadouts.Value);
        menu.OnButtonShowRewards();
        DungeonRewardsMenu rewards = null!;
        game.Step(() => Get(LayerType.Popup)!.TryGetMenu(out rewards!), "rewards");
        game.Step(() => rewards.GearRewards.Rewards.Count > 0, "things");
        game.ReadLesson(Tutorials.Id.DungeonLoot, over: rewards);
        rewards.SendBackButtonEvent();
        game.Step(() => !menu.InputBlocked, "the menu again");

        // Nobody has carried anything up yet.
        menu.LootButtonTile.Button!.Click();
        game.WaitForMenu<MessageDialog>(LayerType.Overlay).Button0.Click();
        game.Step(() => !menu.InputBlocked, "the menu again");
        menu.StartBattleButton.Click();
        new BattleOnScreen(game).Arrive();
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
    }

    [Fact]
    public async Task BeginnersReadWhenItOpens()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var menu = Open<DungeonMenu>(game, "PF_Menu_Dungeon");
        Assert.Equal((true, true, false), (menu.Locked, menu.LockedContent.ActiveSelf, menu.UnlockedContent.ActiveSelf));
        game.Step(() => menu.MapController is { LoadedEnvironment: true }, "map");
        Assert.Empty(menu.LitterList);
        Assert.Empty(game.Errors);
    }
}
