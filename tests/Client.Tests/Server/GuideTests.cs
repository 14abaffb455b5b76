using Ostrevan.Client.Tests.Features.Battles;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>The guide, as beginners and as old hands find it.</summary>
public sealed class GuideTests(ServerContentFixture fixture)
{
    [Fact]
    public async Task WhoHasMetManyFindsThemAll()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).Send(MenuMessages.ShowAdventurersGuide);
        var guide = game.WaitForMenu<AdventurersGuideMenu>(MenuSystem.LayerType.Primary);
        guide.SetData(Tutorials.Group.Bestiary, immediate: true);
        Assert.Empty(guide.Cards);

        int[] enemies = [.. DataManager<CharacterData>.Inst!.AllData!.Select(enemy => enemy.Id)
            .Where(id => id >= CharacterData.BASE_ENEMY_CHARACTER_ID)];
        member.ApplyChangeSet(ChangeSet.Of(
            0, [.. enemies.Select(id => new ChangeBitArrayFlagAdd("EnemiesDefeated", id - CharacterData.BASE_ENEMY_CHARACTER_ID))]));
        guide.SetData(Tutorials.Group.Battles, immediate: true);
        guide.SetData(Tutorials.Group.Bestiary, immediate: true);
        Assert.Equal(enemies.Length, guide.Cards.Length);
        Assert.Equal(guide.Cards.Select(card => card.Entry.Title).Order(StringComparer.CurrentCulture),
            guide.Cards.Select(card => card.Entry.Title));

        // Whoever has read to the end begins another page at its top.
        var list = guide.Object.GetComponentInChildren<ScrollView>()!;
        game.Step(() => list.Overflow.Y > 0);
        list.Offset = list.Overflow;
        guide.SetData(Tutorials.Group.Battles, immediate: true);
        Assert.Equal(default, list.Offset);
        guide.SetData(Tutorials.Group.Bestiary, immediate: true);

        // Shoulder buttons go round the pages that there are.
        guide.OnControllerEvent(VyrnMenu.ControllerEvent_BumperRight, null);
        Assert.NotEqual(Tutorials.Group.Bestiary, guide.CurrentGroup);
        guide.OnControllerEvent(VyrnMenu.ControllerEvent_BumperLeft, null);
        Assert.Equal(Tutorials.Group.Bestiary, guide.CurrentGroup);
        Assert.Empty(game.Errors);
    }

    /// <summary>The game's menu leads to it from everywhere, also from itself.</summary>
    [Fact]
    public async Task WhoAsksForItAgainHasItOpenOnce()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var primary = MenuSystem.Get(MenuSystem.LayerType.Primary)!;
        for (var time = 0; time < 2; time++)
        {
            GameManager.OpenHelpCenterLink(GameVariables.Inst.HelpCenterGuideURL);
            game.WaitForMenu<AdventurersGuideMenu>(MenuSystem.LayerType.Primary);
            game.Step(() => !primary.InputBlocked, "the open guide");
        }
        Assert.Single(primary.CurrentMenus.OfType<AdventurersGuideMenu>());
    }

    /// <summary>One page leads on to the next, and a screen to its own.</summary>
    [Fact]
    public async Task WhatWasReadOnAnotherWayIsNotMarkedAsNew()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        foreach (var lesson in new[] { Tutorials.Id.Inventory, Tutorials.Id.Gear }) UserPreferences.Menu.SetSeenFeature(lesson, true);
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).Send(MenuMessages.ShowAdventurersGuide);
        var guide = game.WaitForMenu<AdventurersGuideMenu>(MenuSystem.LayerType.Primary);
        guide.SetData(Tutorials.Group.Hero, immediate: true);
        guide.Cards.Single(static card => card.Entry.Lesson == Tutorials.Id.Inventory).Button.Click();
        game.WaitForMenu<HowToPagedMenu>(MenuSystem.LayerType.Popup);
        Assert.False(member.HasCompletedTutorial(Tutorials.Id.Gear));
        game.Press("[MORE_INFO_HEADER]");
        Close(Tutorials.Id.Gear);
        Close(Tutorials.Id.Inventory);
        GameManager.OpenHelpCenterLink(AssetAddressConstants.Menu_AdventureHowToPlay);
        Close(Tutorials.Id.Adventure);

        void Close(Tutorials.Id lesson)
        {
            game.Step(() => PlayedGame.Screen is HowToMenu { InputBlocked: false } page
                && page.Object.Source!.Name == AssetAddressUtility.HowToPlayMenu(lesson), $"{lesson}");
            PlayedGame.Screen!.CloseMenu();
            game.Step(() => member.HasCompletedTutorial(lesson), $"{lesson} is read");
        }
    }

    /// <summary>The menu that led into the battle lies below it, and tells also of those who were not drawn.</summary>
    [Fact]
    public async Task TheGuideTellsOfThoseOnTheTableAloneAndAsStrongAsTheyAre()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.ReturnWith([.. Lessons.AllBut(), .. ChapterBattleTests.ReachSecondChapter(member),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.BattlesUnlocked)]);
        game.WaitForHub();
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_Dungeon);
        var dungeons = game.WaitForMenu<DungeonMenu>(MenuSystem.LayerType.Primary);
        var boss = dungeons.GetEnemyIds()[0];
        dungeons.BattleDetailsTile.ShowDetails();
        game.Step(() => FindListed() != null, "those who wait");
        FindListed()!.ButtonOnSelected();
        var expected = Read();
        dungeons.Send(MenuMessages.ShowAdventurersGuide);
        Assert.Equal(expected, ReadInGuide(boss));
        game.WaitForMenu<AdventurersGuideMenu>(MenuSystem.LayerType.Primary).CloseMenu();
        game.WaitForMenu<DungeonMenu>(MenuSystem.LayerType.Primary).StartBattleButton.Click();

        var battle = new BattleOnScreen(game);
        battle.Arrive();
        battle.Step(() => battle.IsOnTurn, "turn");
        var foe = battle.Controller.EnemyCharacter.CharacterProgress!.Id;
        battle.Controller.UI.EnemyHealthDisplay.FaceButton.Click();
        expected = Read();
        battle.Controller.HelpGuideButton.Click();
        Assert.Equal(expected, ReadInGuide(foe));
        Assert.Equal(
            battle.Controller.GetEnemyIds().Where(static id => id != 0).Distinct().Order(),
            game.WaitForMenu<AdventurersGuideMenu>(MenuSystem.LayerType.Primary).Cards.Select(static card => card.Entry.EnemyId).Order());

        CharacterListItem? FindListed() =>
            dungeons.Object.GetComponentsInChildren<CharacterListItem>().FirstOrDefault(enemy => enemy.Character?.Id == boss);

        string[] ReadInGuide(int enemy)
        {
            var guide = game.WaitForMenu<AdventurersGuideMenu>(MenuSystem.LayerType.Primary);
            guide.Cards.First(card => card.Entry.EnemyId == enemy).Button.Click();
            return Read();
        }

        string[] Read()
        {
            var page = game.WaitForMenu<CharacterPreviewDetailedMenu>(MenuSystem.LayerType.Popup);
            game.Step(() => page.Object.GetComponentInChildren<HelpTooltip>() != null, "what it can do");
            string[] texts = [.. page.Object.GetComponentsInChildren<Label>().Select(static label => label.Text)];
            page.CloseMenu();
            game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu == null, "the way back");
            return texts;
        }
    }

    /// <summary>They meet nobody as strong as those whom the player's best hero fights.</summary>
    [Fact]
    public async Task ABeginnerBesideABetterHeroReadsOfEnemiesOfTheirOwnLevel()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("HighestHeroLevel", 50), new ChangeBitArrayFlagAdd("EnemiesDefeated", 0)));
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).Send(MenuMessages.ShowAdventurersGuide);
        var guide = game.WaitForMenu<AdventurersGuideMenu>(MenuSystem.LayerType.Primary);
        guide.SetData(Tutorials.Group.Bestiary, immediate: true);
        var card = Assert.Single(guide.Cards);
        card.Button.Click();
        var page = game.WaitForMenu<CharacterPreviewDetailedMenu>(MenuSystem.LayerType.Popup);
        Assert.Equal("[LV_N_CHARACTER_NAME]".Localize(member.GetActiveHero()!.Level.Localize(), card.Entry.Title), page.TitleText.Text);
    }

    /// <summary>The settings are open over it.</summary>
    [Fact]
    public async Task WhoWouldRatherNotSeeSpidersFindsNoneOnTheWayBack()
    {
        const int spider = 100033;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub().ApplyChangeSet(ChangeSet.Of(
            0, new ChangeBitArrayFlagAdd("EnemiesDefeated", spider - CharacterData.BASE_ENEMY_CHARACTER_ID)));
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).Send(MenuMessages.ShowAdventurersGuide);
        var guide = game.WaitForMenu<AdventurersGuideMenu>(MenuSystem.LayerType.Primary);
        guide.SetData(Tutorials.Group.Bestiary, immediate: true);
        var pictures = Assert.Single(guide.Cards).Object.GetComponentsInChildren<TWImage>();
        Assert.Contains(pictures, picture => picture.IsSetAddress(AssetAddressUtility.EnemyPortrait("Spider")));
        game.Step(((ClientRoom)game.Client.PrimaryRoom!).Do_Generic_ChangePhobiaSetting(PhobiaType.Arachnophobia, 1).GetComplete, "answer");
        Assert.Contains(pictures, picture => picture.IsSetAddress(AssetAddressUtility.EnemyPortrait("Spider_Phobia")));
    }
}
