using System.Runtime.CompilerServices;
using Ostrevan.Client.Tests.Monkey;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Whoever plays for an evening opens hundreds of screens, and memory is not to grow with them.</summary>
public sealed class ClosedScreenTests(ServerContentFixture fixture)
{
    const float LongFrame = 1 / 30f;

    static readonly string[] screens =
    [
        "PF_Menu_Battles", "PF_Menu_Shop", "PF_Menu_Tavern", "PF_Menu_KingdomLanding", "Inventory/PF_Menu_Inventory", "PF_Menu_SelectHero",
        "PF_Menu_Session", "PF_Menu_StoryMap", "PF_Menu_VIP", "PF_Menu_Friends", "PF_Menu_Settings", "PF_Menu_Mail", "PF_Menu_Chat",
        "PF_Menu_ChangeHeroName", "PF_Menu_Season", "PF_Menu_Wallet", "PF_Menu_HelpCenter",
    ];

    [Fact]
    public async Task NothingOfAScreenStaysOnceItIsClosed()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        MonkeyTests.GiveAccount(game, Beginning.Rich);
        game.WaitForHub();
        game.FrameTime = LongFrame;
        // The first time brings what all of them share.
        foreach (var address in screens) OpenAndClose(game, address);
        var menus = new List<WeakReference>();
        var objects = CountObjects(game);
        foreach (var address in screens) menus.Add(OpenAndClose(game, address));
        // The one that was left last may still be on the stack of this thread.
        OpenAndClose(game, screens[0]);

        GC.Collect();
        Assert.Empty(menus.Where(menu => menu.IsAlive).Select(menu => menu.Target!.ToString()));
        Assert.Equal([], CountObjects(game).Where(count => count.Value > objects.GetValueOrDefault(count.Key)));
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference OpenAndClose(PlayedGame game, string address)
    {
        var template = game.Engine.Assets.Hold<Template>(address)!;
        var data = Tools.Samples.Find(template, game.Client.Member!);
        game.Engine.Assets.Release(template);
        VyrnMenu? opened = null;
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, address, data, menu => opened = menu);
        // A lesson may lead back to the hub.
        game.Step(() => !Lessons.Follow() && opened != null && (!opened.Exists() || !opened.InputBlocked), address);
        game.WaitForHub();
        return new WeakReference(opened);
    }

    /// <summary>By the names of their roots and their own, when no sign of a slow request is shown any more.</summary>
    static Dictionary<string, int> CountObjects(PlayedGame game)
    {
        var loading = MenuSystem.Get(MenuSystem.LayerType.Loading)!;
        game.Step(() => !loading.Transitioning && loading.CurrentMenus.Count == 0, "the end of loading");
        game.Engine.Frame(LongFrame);
        return game.Engine.Scenes.Roots
            .SelectMany(root => root.GetComponentsInChildren<Transform>(true).Select(part => $"{root.Name}/{part.Object.Name}"))
            .CountBy(name => name).ToDictionary();
    }
}
