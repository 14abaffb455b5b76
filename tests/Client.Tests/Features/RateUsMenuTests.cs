using Ostrevan.Client.Tests.Features.Conversations;
using Ostrevan.Client.Tests.Server;
using Tabletop;

namespace Ostrevan.Client.Tests.Features;

/// <summary>The question how players like the game, from the moment that raises it to their answer.</summary>
public sealed class RateUsMenuTests(ServerContentFixture fixture)
{
    /// <param name="answers">To the question itself, and to what follows from it.</param>
    /// <param name="told">What the server and the store hear.</param>
    [Theory]
    [InlineData(false, new[] { 2, 0 }, "rated 2, rated 2 in store, store")]
    [InlineData(false, new[] { 3, 1 }, "rated 3")]
    [InlineData(true, new[] { 2, 2 }, "rated 2, never again")]
    [InlineData(true, new[] { 3, 2 }, "rated 3, never again")]
    [InlineData(false, new[] { 0, 0 }, "rated 0, feedback")]
    [InlineData(true, new[] { 1, 2 }, "rated 1, never again")]
    public async Task AnAnswerGoesWhereItBelongs(bool mayRefuse, int[] answers, string told)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_RateUs", new RateUsMenu.InitData("Hero Lvl: 50", mayRefuse));
        var talk = new HeldConversation(game);
        var heard = new List<string>();
        talk.Menu.OnOverwriteMenuControllerRequest = (_, message, data) =>
        {
            if (Describe(message, data) is not { } text) return false;
            heard.Add(text);
            return true;
        };
        talk.HoldToEnd(answers);
        game.Step(() => !talk.Menu.Exists(), "leaving");
        Assert.Equal(told, string.Join(", ", heard));
        Assert.Empty(game.Errors);
    }

    /// <summary>From the weapon to the victory, from there home, and never again.</summary>
    [Fact]
    public async Task WhoHasAnsweredIsNotAskedAgain()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        GameServices.Platform = new RateUsManagerTests.Store();
        var manager = RateUsManager.Inst!;
        manager.CheckWeaponEquipTrigger(RarityType.Rare, member);
        manager.BattleCompleted(victory: true);
        game.Step(() => member.RateUsFlags.IsSet(3), "the moment is used");

        new HeldConversation(game).HoldToEnd(2, 0);
        game.Step(() => member.IsAccountFlagSet(AccountFlag.SkipRateUsConversation), "the answer");
        manager.CheckHeroLevelTrigger(1, 50, member);
        Assert.False(manager.HasPendingRateUsPrompt());
        game.Step(() => member.RateUsFlags.IsSet(5), "the moment is used, too");
        Assert.Empty(game.Errors);
    }

    static string? Describe(string message, object? data) => (message, data) switch
    {
        ("AnalyticsUserRatingSelected", ("Hero Lvl: 50", int rating)) => $"rated {rating}",
        ("AnalyticsUserRatingStore", ("Hero Lvl: 50", int rating)) => $"rated {rating} in store",
        ("ShowRateUsPopup", _) => "store",
        ("NeverShowRateUsPopup", _) => "never again",
        ("ShowHelpCenter", HelpCenterMenu.HelpCenterData) => "feedback",
        _ => null,
    };
}
