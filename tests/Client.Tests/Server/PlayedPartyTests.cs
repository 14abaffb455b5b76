namespace Ostrevan.Client.Tests.Server;

/// <summary>Somebody plays alone on a train, and has company in a party nevertheless: by pressing what the screens offer.</summary>
public sealed class PlayedPartyTests(ServerContentFixture fixture)
{
    static MenuSystem Primary => MenuSystem.Get(MenuSystem.LayerType.Primary)!;

    [Fact]
    public async Task OthersSitDownAndFightBesideThePlayer()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.StopClient();
        member.ApplyChangeSet(ChangeSet.Of(0, [.. PartyTests.FindExperience(member),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SocialTabUnlocked),
            new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.Party)]));
        game.Server!.Accounts.Save(member);
        game.Server.MakesDevelopers = true;
        game.StartClient();
        game.EnterHub();
        using var clock = new LaterClock(TimeSpan.Zero);
        game.FrameTime = 1 / 10f;

        game.WaitForHub();
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_Party);
        var party = game.WaitForMenu<PartyMenu>(MenuSystem.LayerType.Primary);
        party.ButtonCreateParty();
        game.WaitForMenu<CreatePartyMenu>(MenuSystem.LayerType.Popup).ButtonCreateParty();
        game.Step(() =>
        {
            clock.Lead += TimeSpan.FromMilliseconds(100);
            return game.Client is { PartyLeader: true, PartyMemberCount: 4 } && !party.InputBlocked;
        }, "company");

        party.ButtonChooseBattle();
        game.WaitForMenu<SelectPartyBattleMenu>(MenuSystem.LayerType.Popup).ButtonChoose();
        game.Step(() => Room(game).NetRoomInfo.BattleId > 0 && Primary.CurrentMenu is PartyMenu { InputBlocked: false }, "choice");
        party.ButtonStartBattle();
        game.Step(() =>
        {
            clock.Lead += TimeSpan.FromMilliseconds(100);
            return Room(game).NetRoomInfo.IsEveryoneReady(out _) && !party.InputBlocked;
        }, "readiness");
        party.ButtonStartBattle();

        var battle = new BattleOnScreen(game);
        battle.Arrive();
        // The others do the work. Now and then a developer helps.
        var frames = 0;
        game.Step(() =>
        {
            clock.Lead += TimeSpan.FromMilliseconds(100);
            var (rules, controller) = (battle.Rules, battle.Controller);
            if (++frames % 40 == 0 && controller.CurrentState == BaseGameState.PlayerInput && !controller.HasPendingAction
                && !rules.EnemyCharacter.IsDead && !rules.PlayerCharacter.IsDead)
                controller.DoNetworkedAction(
                    new BattleCheatKill(rules.EnemyCharacter.CharacterId, rules.PlayerCharacter.CharacterId, rules));
            return controller.IsGameOver;
        }, "end of the battle");
        Assert.True(battle.Controller.GameVictory);
        battle.ReadResults();
        game.Step(() =>
        {
            if (Primary.CurrentMenu is PartyMenu { InputBlocked: false }) return true;
            Lessons.PassRewards(Primary.CurrentMenu);
            return false;
        }, "way back to the table");
        Assert.False(Room(game).NetRoomInfo.InBattle);
        Assert.Equal([], game.Errors);
    }

    static ClientRoom_Party Room(PlayedGame game) => (ClientRoom_Party)game.Client.PrimaryRoom!;
}
