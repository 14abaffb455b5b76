using Ostrevan.Client.Tests.Features.Conversations;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A follower's quest as players meet it: from its menu into talks and a battle, and back.</summary>
public sealed class PlayedSideQuestTests(ServerContentFixture fixture)
{
    const int Quest = 700008;

    [Fact]
    public async Task AQuestIsToldFromItsMenuAndPays()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.WaitForMenu<AnchorBase>(Primary);
        var quest = QuestProgressResource.Create(Quest, QuestData.InvalidProgress, "Armorer");
        quest.ResourceId = 777_000;
        foreach (var side in new[] { member, game.Server!.Sessions.Single(session => session.Member != null).Member! })
            side.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(side.GetActiveHero()!.ResourceId, quest.Clone())));

        GoOn(game);
        new HeldConversation(game).HoldToEnd();
        game.WaitForMenu<SideQuestMenu>(Primary).OnRequestStartSideQuest();
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        game.Server.Battles.Find(member.MemberId)!.Host.End(isVictory: true);
        game.Step(() => battle.Controller.IsGameOver, "victory");
        battle.Leave();

        GoOn(game);
        new HeldConversation(game).HoldToEnd();
        game.WaitForMenu<SideQuestMenu>(Primary).OnRequestStartSideQuest();
        game.WaitForMenu<RewardListMenu>(Primary);
        Assert.Null(game.Client.Member!.GetActiveHero()!.GetNextSideQuest("Armorer"));
        // The quest is over, and its menu with it.
        game.Step(() =>
        {
            Lessons.PassRewards(MenuSystem.Get(Primary)!.CurrentMenu);
            return MenuSystem.Get(Primary)!.CurrentMenu is AnchorBase;
        }, "home");
        Assert.Empty(game.Errors);
    }

    static void GoOn(PlayedGame game)
    {
        MenuSystem.BeginPushChildMenu(Primary, SideQuestMenu.Address, new SideQuestMenu.InitData("Armorer"));
        game.WaitForMenu<SideQuestMenu>(Primary).OnRequestStartSideQuest();
    }
}
