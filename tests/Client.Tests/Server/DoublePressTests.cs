using System.Numerics;
using Ostrevan.Client.Tests.Monkey;
using Ostrevan.Client.Tests.Presentation.Input;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Hands press twice where once was meant, and by then something else may lie under them.</summary>
public sealed class DoublePressTests(ServerContentFixture fixture)
{
    const float FrameTime = 1 / 20f;
    const double BetweenPresses = 0.2, SecondsToRest = 1;
    const int ErrandId = 77_000;

    /// <summary>Its reward is counted where the player is, and others that can be hurried move up.</summary>
    static ChangeObjectAdd FinishedErrand => new("MinionMission",
    [
        new ChangeStringSet("Name", "[MISSION_NAP_NAME]"), new ChangeIntArrayCreate("RequiredElements", []),
        new ChangeIntArrayCreate("RequiredStats", []), new ChangeLongArrayCreate("MinionResourceIds", []),
        new ChangeStringSet("Reward", "[{ChangeIntAdd,'Coin',5}]"),
        new ChangeIntSet("Status", (int)MinionMissionResource.StatusType.InProgress), new ChangeLongSet("Date", Utc.GetDate()),
        new ChangeTimerObjectAdd(Utc.GetDate() - 60) { ResourceId = ErrandId + 1 },
    ]) { ResourceId = ErrandId };

    /// <summary>Every button of every page.</summary>
    [Theory]
    [InlineData("PF_Menu_Tavern")]
    [InlineData("PF_Menu_Shop")]
    [InlineData("PF_Menu_Session")]
    [InlineData("Inventory/PF_Menu_Inventory")]
    [InlineData("PF_Menu_KingdomLanding", "PF_Menu_SelectHero", "PF_Menu_VIP", "PF_Menu_Wallet", "PF_Menu_Season", "PF_Menu_Battles")]
    public async Task TheSecondPressSpendsNothingThatTheFirstOneDidNotName(params string[] screens)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        MonkeyTests.GiveAccount(game, Beginning.Rich);
        game.ReturnWith(Enum.GetValues<Tutorials.Id>().Where(lesson => lesson >= 0)
            .Select(ResourceChange (lesson) => new ChangeBitArrayFlagAdd("CompletedTutorials", (int)lesson)).Append(FinishedErrand));
        game.WaitForHub();
        // However slow the network is, the second press comes as soon after the first.
        game.Mishap = () => game.FrameTime = IsServerThinking(game) ? 0 : FrameTime;
        var known = new HashSet<string>();
        var faults = new List<string>();
        foreach (var address in screens)
        {
            for (var page = 0; Open(game, address, page) is { } screen; page++)
                while (FindNext(game, screen, known) is { } button)
                {
                    faults.AddRange(PressTwice(game, button));
                    screen = Open(game, address, page)!;
                }
            Assert.NotEmpty(known);
        }
        Assert.Equal([], faults);
    }

    /// <summary>What the second press has paid.</summary>
    static IEnumerable<string> PressTwice(PlayedGame game, Button button)
    {
        var place = Pointer.PlaceOf(button);
        var label = Describe(button);
        var paid = new List<ChangeIntRemove>();
        var member = game.Client.Member!;
        Press(game, place);
        member.OnChangeSetAppliedEvent += Note;
        Press(game, place);
        member.OnChangeSetAppliedEvent -= Note;
        return paid.Where(cost => !label.Contains((-cost.Value).Localize(), StringComparison.Ordinal)).Select(cost => $"{label}: {cost}");

        void Note(ChangeSet changes, object? _) =>
            paid.AddRange(changes.Changes!.OfType<ChangeIntRemove>().Where(cost => ResourceCache.IsCurrencyHash(cost.Hash)));
    }

    /// <summary>The screen on one of its pages, once more or still. None when it has no such page.</summary>
    /// <param name="page">From the last one: the first often has a button that takes at once what waits on the others.</param>
    static VyrnMenu? Open(PlayedGame game, string address, int page)
    {
        VyrnMenu? screen = null;
        var isAsked = false;
        game.Step(() =>
        {
            if (Lessons.Follow() || IsServerThinking(game) || PlayedGame.Screen is not { InputBlocked: false } shown) return false;
            if (shown.Object.Source?.Name == Path.GetFileName(address)) screen = shown;
            else if (shown is not AnchorBase) shown.OnCloseButton();
            else if (!isAsked) MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, address, FindSample(game, address));
            isAsked = shown is AnchorBase;
            return screen != null;
        }, address);
        var pages = (screen as VyrnTabbedMenu)?.TabButtons.Length ?? 1;
        if (page >= pages) return null;
        (screen as VyrnTabbedMenu)?.ToggleOnTab(pages - 1 - page);
        Rest(game, SecondsToRest);
        return screen;
    }

    static VyrnMenu.MenuData? FindSample(PlayedGame game, string address)
    {
        var template = game.Engine.Assets.Hold<Template>(address)!;
        var data = Tools.Samples.Find(template, game.Client.Member!);
        game.Engine.Assets.Release(template);
        return data;
    }

    /// <summary>Of several that say the same, two: what comes of the first may hide what the second does.</summary>
    static Button? FindNext(PlayedGame game, VyrnMenu screen, HashSet<string> known) =>
        screen.Object.GetComponentsInChildren<Button>().Where(game.Engine.Navigator.CanGoTo).FirstOrDefault(button =>
        {
            var name = $"{screen} {(screen as VyrnTabbedMenu)?.ActiveTabIndex} {Describe(button)}";
            return known.Add(name) || known.Add(name + " again");
        });

    static void Press(PlayedGame game, Vector2 place)
    {
        foreach (var kind in new[] { DeviceEventKind.PointerMove, DeviceEventKind.PointerDown, DeviceEventKind.PointerUp })
            Pointer.Post(game.Engine, kind, place);
        Rest(game, BetweenPresses);
    }

    /// <summary>And until the server has answered.</summary>
    static void Rest(PlayedGame game, double seconds)
    {
        var end = game.Engine.Clock.RealTime + seconds;
        game.Step(() => game.Engine.Clock.RealTime >= end && !IsServerThinking(game) && game.Engine.Events.AcceptsMouse, "rest");
    }

    static bool IsServerThinking(PlayedGame game) => game.Shell.NetClient?.GetSyncListCount() > 0;

    static string Describe(Button button) =>
        string.Join(' ', button.Object.GetComponentsInChildren<Label>().Select(label => label.Text));
}
