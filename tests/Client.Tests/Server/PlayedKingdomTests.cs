using Tabletop;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A kingdom as its player sees it, with others who play elsewhere.</summary>
public sealed class PlayedKingdomTests(ServerContentFixture fixture)
{
    const int Level = 60;

    async Task<PlayedGame> StartAsync()
    {
        var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.StopClient();
        member.ApplyChangeSet(ChangeSet.Of(0, [
            .. Neighbour.Preparations, new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", Level)), new ChangeIntSet("HighestHeroLevel", Level),
        ]), capResource: false);
        game.Server!.Accounts.Save(member);
        game.StartClient();
        game.EnterHub();
        return game;
    }

    static KingdomLandingMenu OpenLanding(PlayedGame game)
    {
        game.Step(() => !Lessons.Follow() && MenuSystem.Get(Primary)!.CurrentMenu is AnchorBase { InputBlocked: false }, "hub");
        ((AnchorBase)MenuSystem.Get(Primary)!.CurrentMenu!).OnButtonShowKingdom();
        return game.WaitForMenu<KingdomLandingMenu>(Primary);
    }

    static void Found(PlayedGame game, string name)
    {
        OpenLanding(game).CreateTile.Button!.Click();
        game.WaitForMenu<KingdomCreateNewKingdomMenu>(Popup).NameInput.Text = name;
        game.Press("[CREATE_KINGDOM]");
        game.Step(() => game.Client.Member!.IsInKingdom && MenuSystem.Get(Popup)!.CurrentMenu == null, "founding");
    }

    /// <summary>From the founding to the last one who closes the door, only by pressing what the screens offer.</summary>
    [Fact]
    public async Task AKingdomIsFoundedLedAndLeft()
    {
        await using var game = await StartAsync();
        Found(game, "The Night Shelf");
        var landing = game.WaitForMenu<KingdomLandingMenu>(Primary);
        Assert.Equal((true, "The Night Shelf"), (landing.MemberGroup.ActiveInHierarchy, landing.OverviewTile.TitleText!.Text));

        using var guest = new Neighbour(game, "Odo");
        guest.Await(guest.Room.Do_Join(game.Client.Member!.KingdomId));
        landing.RosterTile.Button!.Click();
        var kingdom = game.WaitForMenu<KingdomMenu>(Primary);
        game.Step(() => kingdom.SocialRoomInfo!.MemberInfos.Exists(member => member.Name == "Odo"), "guest");

        ChooseFor(game, "Odo", "[KINGDOM_PROMOTE]", "[PROMOTE_HEADER]");
        game.Step(() => guest.Member.KingdomRank == 1, "promotion");
        ChooseFor(game, "Odo", "[KINGDOM_KICK]", "[KICK_HEADER]");
        game.Step(() => !guest.Member.IsInKingdom, "kick");
        game.Step(() => kingdom.SocialRoomInfo!.MemberInfos.Count == 1, "empty chair");

        game.Press("[KINGDOM_LEAVE]");
        game.Press("[DISBAND_HEADER]");
        landing = game.WaitForMenu<KingdomLandingMenu>(Primary);
        Assert.True(landing.NonMemberGroup.ActiveInHierarchy);
        Assert.False(game.Client.Member.IsInKingdom);
        Assert.Empty(game.Errors);
    }

    /// <summary>On the card of a member, and then on the popup that it opens.</summary>
    static void ChooseFor(PlayedGame game, string name, string option, string confirm)
    {
        var kingdom = game.WaitForMenu<KingdomMenu>(Primary);
        ListCell? card = null;
        var list = ((KingdomMenuTabRoster)kingdom.ActivePanel!).Members;
        game.Step(() => (card = list.View.ActiveCells.FirstOrDefault(cell => ((ItemRow<KingdomMemberInfo>)cell).Item.Name == name)) != null, name);
        card!.Object.GetComponent<Button>()!.Click();
        var popup = game.WaitForMenu<QuickOptionsPopupMenu>(Popup);
        var place = Array.FindIndex(popup.MenuOptions, offer => offer.LabelText == option);
        popup.ButtonListParent.Object.GetComponentsInChildren<Button>()[place].Click();
        game.Press(confirm);
    }
}
