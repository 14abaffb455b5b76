using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Client.Tests.Server;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Story;

public sealed class ContinueStoryTests(ServerContentFixture fixture)
{
    /// <summary>The way to the next battle begins with the same enemy.</summary>
    [Fact]
    public void WhoWaitsInTheNextBattleHasOneNameAndOneLevelEverywhere()
    {
        var member = SampleAccounts.CreateMember(fixture.Content);
        using var bench = new MenuBench(member);
        bench.Push(new VyrnMenu());
        bench.Primary.BeginPushChildMenu(
            AssetAddressConstants.Menu_GameResults_ContinueStory, new GameResultsContinueStoryMenu.InitData());
        bench.Frames();
        var menu = Assert.IsType<GameResultsContinueStoryMenu>(bench.Primary.CurrentMenu);
        var details = MetroTileBattleDetails.Create(600);
        details.Object.Awaken();
        var step = ((Template)bench.Engine.Templates.Create("StoryMap/PF_QuestMapNodeStep")).Build().GetComponent<QuestMapNodeStepUI>()!;
        step.Object.Awaken();
        var hero = member.GetActiveHero()!;
        var several = 0;
        var story = hero.StoryQuestProgress!.ResourceId;
        for (var (quest, flags) = (QuestData.BASE_STORY_QUEST_ID, QuestData.NoProgress); QuestData.IsInQuestIdRange(quest);)
        {
            StoryQuestDataManager.GetNextStoryQuestProgress(ref quest, ref flags, recurrsive: false);
            member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(hero.ResourceId, new ChangeNavigate(
                story, new ChangeIntSet("QuestId", quest), new ChangeIntSet("ProgressFlags", flags)))));
            if (QuestProgressUtility.GetCurrentProgressData(hero.StoryQuestProgress)?.NextBattleData is not { } battle) continue;
            menu.OnEnter();
            details.SetData(menu, hero, battle, difficulty: -1);
            Assert.Equal(
                (LocalizationCodesUtility.GetCharacterName(details.CurrentEnemyId).Localize(), details.CurrentEnemyLevel.Localize()),
                (menu.EnemyName.Text, menu.EnemyDifficultyBadge.LevelText!.Text));
            step.SetData(
                0, ChapterPartQuestData.StepType.Battle, battle.Id, QuestMapNodeStepUI.State.Active, hero.StoryQuestProgress, hero);
            Assert.Equal(details.CurrentEnemyLevel.Localize(), step.LevelText.Text);
            if (battle.EnemyIds?.Distinct().Count() > 1) several++;
        }
        Assert.InRange(several, 10, 100);
    }

    /// <summary>The first spiders of the story wait right behind another battle.</summary>
    [Fact]
    public async Task WhoGoesOnToTheFirstSpidersIsAskedAboutThemBefore()
    {
        const int chapter = 700004, part = 1, talk = 0, spiders = 400042;
        await using var game = await PlayedGame.StartAsync(fixture);
        var hero = game.EnterHub().GetActiveHero()!;
        var afterTalk = hero.StoryQuestProgress!.Update(chapter, QuestData.GetProgressFlags(part, talk), null);
        game.ReturnWith([.. Lessons.AllBut(), new ChangeNavigate(hero.ResourceId, afterTalk)]);
        StoryUtility.ContinueStoryForced(game.WaitForHub(), game.Client.Member!.GetActiveHero()!.StoryQuestProgress);
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        battle.Step(() => battle.IsOnTurn, "turn");
        game.Server!.Battles.Find(game.Client.Member.MemberId)!.Host.End(isVictory: true);
        battle.GoOn();

        var preparation = game.WaitForMenu<PrebattleMenu>(MenuSystem.LayerType.Primary);
        var question = preparation.PrebattleDisplay.BattleDetailsTile.PhobiaWarningDisplay!;
        Assert.True(question.ContentArea.ActiveInHierarchy);
        question.ButtonCloseDisplay();
        game.Step(() => game.Client.GetSyncListCount() == 0 && !preparation.InputBlocked, "answer");
        preparation.ButtonStartBattle();
        game.Step(() => !battle.Controller.Exists(), "way out");
        battle.Arrive();
        Assert.Equal(spiders, battle.Controller.GetCurrentBattleData!.Id);
        Assert.Empty(game.Errors);
    }
}
