using Ostrevan.Client.Tests.Features.Conversations;
using Ostrevan.Client.Tests.Features.Heroes;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A follower's quest as players meet it: from the follower's house into talks and a battle, and back.</summary>
public sealed class PlayedSideQuestTests(ServerContentFixture fixture)
{
    const int Quest = 700008, LaterQuest = 700009;

    [Theory]
    [InlineData(Quest, "Armorer")]
    [InlineData(700018, "Seneschal")]
    public async Task AQuestIsToldAtTheFollowersAndPays(int questId, string follower)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.FrameTime = 1 / 20f;
        var member = game.EnterHub();
        game.WaitForMenu<AnchorBase>(Primary);
        var quest = QuestProgressResource.Create(questId, QuestData.InvalidProgress, follower);
        quest.ResourceId = 777_000;
        foreach (var side in new[] { member, game.Server!.Sessions.Single(session => session.Member != null).Member! })
            side.ApplyChangeSet(ChangeSet.Of(0,
                new ChangeNavigate(side.GetActiveHero()!.ResourceId, quest.Clone()),
                new ChangeObjectAdd("Armorer",
                    [new ChangeIntSet("Level", 1), new ChangeIntSet("CurrentRarity", 0)]) { ResourceId = 777_001 }));

        game.WaitForHub().OnButtonShowTavern();
        game.WaitForMenu<TavernMenu>(Primary).Send(MenuMessages.ShowBuilding, follower);
        game.WaitForMenu<BuildingMenu>(Primary).OnRequestFollowerQuestMenu();
        GoOn();
        new HeldConversation(game).HoldToEnd();
        GoOn();
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        battle.Controller.AskForRetreat();
        game.WaitForMenu<MessageDialog>(Overlay).OnButtonConfirm();
        AssertSteps();

        GoOn();
        battle = new BattleOnScreen(game);
        battle.Arrive();
        game.Server.Battles.Find(member.MemberId)!.Host.End(isVictory: true);
        game.Step(() => battle.Controller.IsGameOver, "victory");
        battle.Leave();

        // The player comes back to where the battle began.
        AssertSteps();
        GoOn();
        new HeldConversation(game).HoldToEnd();
        GoOn();
        game.WaitForMenu<RewardListMenu>(Primary);
        Assert.Null(game.Client.Member!.GetActiveHero()!.GetNextSideQuest(follower));
        // The quest is over, and its menu with it. Newcomers need no more than green buttons to go on.
        new Newcomer(game).PlayUntil(() => MenuSystem.Get(Primary)!.CurrentMenu is StoryMapMenu);
        Assert.Empty(game.Errors);

        void GoOn() => game.WaitForMenu<SideQuestMenu>(Primary).OnRequestStartSideQuest();

        void AssertSteps()
        {
            var menu = game.WaitForMenu<SideQuestMenu>(Primary);
            game.Step(() => battle.Controller.IsDestroyed, "the battle gone");
            Assert.Equal(DataManager<ChapterQuestData>.Get(questId)!.Parts![0].Steps!.Length,
                menu.QuestPanel.QuestProgressBar.ProgressParent.Children.Count(step => step.Object.ActiveSelf));
            // Whatever the hero puts on, the enemies stay as they are.
            var scores = menu.QuestPanel.GearScoreGroup.EnemyGearScore;
            var enemies = scores.Enemies;
            menu.QuestPanel.OnPlayerLoadoutChanged(member.GetActiveHero()!);
            Assert.Equal(enemies, scores.Enemies);
        }
    }

    /// <summary>Another hero may not have come as far with it.</summary>
    [Fact]
    public async Task WhoChangesHeroesIsOfferedNoQuestThatWaitsForAnEarlierOne()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        var other = member.GetActiveHero()!;
        game.WaitForMenu<AnchorBase>(Primary);
        PlayedHeroesTests.MakeHero(game, "Wick");
        var first = member.GetActiveHero()!;
        foreach (var side in new[] { member, game.Server!.Sessions.Single(session => session.Member != null).Member! })
            side.ApplyChangeSet(ChangeSet.Of(0,
                Begin(first, LaterQuest, "Guard", 777_000), Begin(other, LaterQuest, "Guard", 777_001),
                Begin(other, Quest, "Armorer", 777_002),
                new ChangeObjectAdd("Guard",
                    [new ChangeIntSet("Level", 1), new ChangeIntSet("CurrentRarity", 0)]) { ResourceId = 777_003 }));

        game.WaitForHub().OnButtonShowTavern();
        game.WaitForMenu<TavernMenu>(Primary).Send(MenuMessages.ShowBuilding, "Guard");
        game.WaitForMenu<BuildingMenu>(Primary).OnRequestFollowerQuestMenu();
        game.WaitForMenu<SideQuestMenu>(Primary);
        PlayedHeroesTests.Choose(PlayedHeroesTests.OpenPopup(game).HeroListView, 0);
        game.WaitForMenu<MessageDialog>(Overlay).OnButtonConfirm();
        game.Step(() => other.Active && !HeroMenu.SkipCharacterLoad && !LoadingScreenUtility.IsAnyLoadingScreenActive, "the other hero");
        Assert.False(game.WaitForMenu<BuildingMenu>(Primary).SideQuestButton.Button!.IsInteractable);
        Assert.Empty(game.Errors);

        static ChangeNavigate Begin(HeroResource hero, int quest, string follower, long id)
        {
            var progress = QuestProgressResource.Create(quest, QuestData.InvalidProgress, follower);
            progress.ResourceId = id;
            return new(hero.ResourceId, progress);
        }
    }
}
