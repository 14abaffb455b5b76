namespace Ostrevan.Client.Tests.Server;

/// <summary>The way back to a season that has ended: bought once, and turned back to its first chapter.</summary>
public sealed class ArchiveTests(ServerContentFixture fixture)
{
    const int Price = 300;

    [Fact]
    public async Task AnOldSeasonIsBoughtEnteredAndPlayedAgain()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.StopClient();
        member.ApplyChangeSet(ChangeSet.Of(
            // No week in which it is open to all.
            0, new ChangeIntSet("DateOffset", (int)(SeasonDataManager.Get(2)!.StartDate + 15 * 86400 - Utc.GetDate())),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SeasonsUnlocked), new ChangeIntSet("Crown", Price)));
        game.Server!.Accounts.Save(member);
        game.StartClient();
        member = game.EnterHub();
        game.FrameTime = 1 / 20f;
        game.WaitForHub();

        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, "PF_Menu_ArchiveLanding");
        var archive = game.WaitForMenu<ArchiveMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal([0, 1], archive.Seasons.Items.Select(season => season.Id));
        var season = archive.Seasons.Items[^1];
        archive.OnArchiveItemClicked(season.Id);
        game.WaitForMenu<ArchivePurchaseConfirmationMenu>(MenuSystem.LayerType.Primary).OnPurchaseEvent();
        game.WaitForMenu<ArchiveMenu>(MenuSystem.LayerType.Primary);
        Assert.True(member.HasPurchasedSeasonPassForSeasonId(season.Id));

        archive.OnArchiveItemClicked(season.Id);
        var menu = game.WaitForMenu<SeasonMenu>(MenuSystem.LayerType.Primary);
        Assert.True(menu.IsArchivedSeason);
        ((SeasonMenuTabPanelStoryQuest)menu.ActivePanel!).ButtonReplayChapter();
        game.WaitForMenu<ArchiveChapterReplayMenu>(MenuSystem.LayerType.Popup).ButtonSelectChapter(0);
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu == null && !menu.InputBlocked, "first chapter");
        Assert.Equal((season.ChapterQuestUnlockDates![0].Data, QuestData.InvalidProgress), (menu.Quest!.QuestId, menu.Quest.ProgressFlags));
        Assert.Empty(game.Errors);
    }
}
