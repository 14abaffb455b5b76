using Ostrevan.Client.Tests.Features.Conversations;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>The first minutes of a new player, by what the screen offers.</summary>
public sealed class PrologueTests(ServerContentFixture fixture)
{
    static VyrnMenu? Menu => MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu;

    [Fact]
    public async Task ANewPlayerSeesTheLastEveningOfAnotherHeroAndMakesOne()
    {
        await using var game = await PlayedGame.StartAsync(fixture, beginsWithPrologue: true);
        game.CloseTitle();
        Talk(game);
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        Assert.Equal((true, false), (battle.Controller.IsPrologueBattle, battle.Controller.RejoinedGame));
        Assert.Null(game.Client.Member!.GetActiveHero());

        // Whoever leaves in the middle comes back to where they were.
        battle.Reopen();
        Assert.True(battle.Controller.RejoinedGame);
        battle.PlayToEnd();
        PassResults(game);
        Talk(game);

        var create = game.WaitForMenu<CreateHeroMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal(9, create.AvailableProfessions.Length);
        create.SendBackButtonEvent();
        create.SetProfession(ProfessionType.Witch);
        var witch = DataManager<CharacterData>.Get(create.DetailsCharacterId)!;
        var closely = CharacterAbilities.Describe(
            witch, new CharacterPreviewDetailedMenu.DetailedInitData(game.Client.Member.CreateNewcomer(witch)));
        Assert.Contains(create.Spells[0].About.Text, closely.Select(ability => ability.Message));
        create.MainButton.Click();
        var name = game.WaitForMenu<NameHeroMenu>(MenuSystem.LayerType.Popup);
        name.NameInputField.SetTextWithoutNotify("W");
        name.ButtonConfirm();
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).SendBackButtonEvent();
        game.Step(() => name is { InputBlocked: false, NameInputField.IsEditing: true }, "the name again");
        name.NameInputField.SetTextWithoutNotify("Wick");
        name.ButtonConfirm();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        var hero = game.Client.Member!.GetActiveHero()!;
        Assert.Equal(("Wick", ProfessionType.Witch), (hero.Name, DataManager<CharacterData>.Get(hero.CharacterId)!.Profession));
        Assert.Equal("Wick", game.Client.Member.Name);
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
    }

    [Fact]
    public async Task WhoIsBeatenFightsAgain()
    {
        await using var game = await PlayedGame.StartAsync(fixture, beginsWithPrologue: true);
        game.CloseTitle();
        Talk(game);
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        battle.MakeStep();
        battle.Happen(rules => new BattleActionSetCharacterLife(rules.PlayerCharacter.CharacterId, 1, rules));
        while (Menu is not RevivePlayerConfirmationMenu)
        {
            battle.Step(() => battle.IsOnTurn || Menu is RevivePlayerConfirmationMenu { InputBlocked: false }, "turn");
            if (battle.IsOnTurn) battle.Controller.ButtonEndTurn();
        }
        Assert.Contains("[REVIVE_OR_TRY_AGAIN]".Localize(), Menu!.Object.GetComponentsInChildren<Label>().Select(label => label.Text));
        Menu.CloseMenu();
        var defeat = game.WaitForMenu<DefeatMenu>(MenuSystem.LayerType.Primary);
        game.Press("[HELP]");
        game.WaitForMenu<HowToPagedMenu>(MenuSystem.LayerType.Popup).CloseMenu();
        game.Step(() => PlayedGame.Screen == defeat && !defeat.InputBlocked, "the result again");
        defeat.CloseMenu();
        var lost = battle.Controller;
        game.Step(() => lost.IsDestroyed, "way out");
        battle.Arrive();
        Assert.True(battle.Controller.IsPrologueBattle);
        game.Step(() =>
        {
            battle.DefeatEnemy();
            return battle.Controller.IsGameOver;
        }, "victory");
        PassResults(game);
        // The lesson is for those who have a hero.
        Assert.False(game.Client.Member!.HasCompletedTutorial(Tutorials.Id.FirstLoss));
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
    }

    static void PassResults(PlayedGame game) => game.Step(() =>
    {
        if (Menu is GameResultMenu or RewardListGameResultMenu or GameResultsContinueStoryMenu) Lessons.PassRewards(Menu);
        if (Menu is GameResultMenu { InputBlocked: false } result) result.SendBackButtonEvent();
        return Menu is ConversationMenu;
    }, "after the battle");

    static void Talk(PlayedGame game)
    {
        var hasVoices = false;
        game.Engine.Audio.Posted += (sound, _) => hasVoices |= sound.StartsWith("Bark_", StringComparison.Ordinal);
        game.WaitForMenu<ConversationMenu>(MenuSystem.LayerType.Primary);
        new HeldConversation(game).HoldToEnd();
        Assert.True(hasVoices);
    }
}
