using System.Text.RegularExpressions;
using Ostrevan.Client.Tests.Monkey;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A screen that stays open while the purse changes offers what a new one offers.</summary>
public sealed class OpenScreenTests(ServerContentFixture fixture)
{
    const float LongFrame = 1 / 15f;
    const int FramesToSettle = 30, Fortune = 9_000;

    static readonly string[] purses =
        ["Coin", "Gem", "Crown", "Food", "Ore", "Honor", "BountyToken", "LootTicketSkirmish", "LootTicketDungeon", "ChestKey0"];

    static readonly Regex countdown = new(@"\d+[dhms]\b");

    /// <summary>They open without being told what to show, and have prices.</summary>
    static readonly string[] screens =
    [
        "PF_Menu_AnchorBase", "PF_Menu_ArchiveLanding", "PF_Menu_Battles", "PF_Menu_Challenges", "PF_Menu_DailyBounties", "PF_Menu_Dungeon",
        "PF_Menu_KingdomLanding", "PF_Menu_Season", "PF_Menu_SelectHero", "PF_Menu_Shop", "PF_Menu_Skirmish", "PF_Menu_Tavern",
        "PF_Menu_Versus", "QuestPass/PF_Menu_QuestPass",
    ];

    /// <summary>Payments may come a minute late.</summary>
    [Fact]
    public async Task ItOffersWhatANewOneOffers()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.FrameTime = LongFrame;
        MonkeyTests.GiveAccount(game, Beginning.Rich, [.. Lessons.AllBut()]);
        var player = new AttentivePlayer(game);
        var money = Fortune;
        var stale = new List<string>();
        foreach (var screen in screens)
            Compare(screen, () =>
            {
                money = Fortune - money;
                game.Server!.ChangeOther(game.Client.Member!.MemberId, purses.Select(purse => new ChangeIntSet(purse, money)));
                game.Step(() => purses.All(purse => game.Client.Member.RootResource.GetInt(purse) == money), "money");
            });
        Assert.True(stale.Count == 0, string.Join('\n', stale));
        Assert.Empty(game.Errors);

        void Compare(string screen, Action happen)
        {
            for (var tab = 0; Open(screen, tab) is { } open; tab++)
            {
                happen();
                player.Wait(FramesToSettle);
                var old = Read(open);
                stale.AddRange(old.Except(Read(Open(screen, tab)!)).Select(offer => $"{screen} {tab}: {offer}"));
            }
        }

        VyrnMenu? Open(string screen, int tab)
        {
            player.GoHome();
            VyrnMenu? opened = null;
            MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, screen, null, menu => opened = menu);
            player.Step(() => opened is { InputBlocked: false }, screen);
            var tabs = (opened as VyrnTabbedMenu)?.TabButtons ?? [];
            if (tab > 0 && tab >= tabs.Length) return null;
            if (tabs.ElementAtOrDefault(tab) is { Interactable: true, Object.ActiveInHierarchy: true } wanted) wanted.IsOn = true;
            player.Wait(FramesToSettle);
            return opened;
        }
    }

    /// <summary>All buttons with their texts and prices.</summary>
    static HashSet<string> Read(VyrnMenu menu) =>
        [.. from button in menu.Object.GetComponentsInChildren<Button>()
            where button.IsActiveAndEnabled
            let texts = button.Object.GetComponentsInChildren<Label>().Where(label => label.IsActiveAndEnabled).Select(label => label.Text)
            select $"{countdown.Replace(string.Join(' ', texts), "")} ({(button.IsInteractable ? "on" : "off")})"];
}
