using Newtonsoft.Json.Linq;
using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features;

public sealed class CreditsTests(ServerContentFixture fixture)
{
    [Fact]
    public void LinesKeepTheirStyleUntilAnotherIsNamed()
    {
        var credits = new CreditsText(
            "  // a note\r\n#ScrollStartDelaySeconds, 0.5\n#Title, 28, FFD54F\n#Plain\nplain\n\nOstrevan | Title\rand more");
        Assert.Equal("<size=26><#FFFFFF>plain\n\n<size=28><#FFD54F>Ostrevan\n<size=28><#FFD54F>and more\n", credits.Text);
        Assert.Equal((20, 0.5f), (credits.YSpeed, credits.ScrollDelaySeconds));
    }

    [Fact]
    public void CreditsMoveByThemselvesAndEnd()
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        bench.Push(new VyrnMenu());
        SettingsSupportLinkGroup.OpenLink("PF_Menu_Credits", secure: false);
        bench.Frames(20);
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        var menu = Assert.IsType<CreditsMenu>(popups.CurrentMenu);
        bench.Frames(50);
        var way = menu.ScrollingRect.Offset.Y;
        Assert.True(way > 0);
        bench.Frames((int)((menu.ScrollingRect.Overflow.Y - way) / menu.Credits!.YSpeed / 0.1f) + 30);
        Assert.Null(popups.CurrentMenu);
    }

    /// <summary>Whoever adds a library names it there, too.</summary>
    [Fact]
    public void EveryLibraryThatTheGameIsMadeOfIsNamed()
    {
        string[] others =
            ["NativeAssets", "xunit", "Microsoft.Testing", "Microsoft.ApplicationInsights", "Microsoft.Bcl", "Microsoft.Win32", "System."];
        var named = Content.Find().ReadText("GameData/Licenses.txt")!;
        var built = JObject.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Ostrevan.Client.Tests.deps.json")));
        var libraries = ((JObject)built["libraries"]!).Properties().Where(library => (string?)library.Value["type"] == "package");
        string[] missing =
        [
            .. libraries.Select(library => library.Name.Split('/')[0])
                .Where(name => !others.Any(name.Contains) && !named.Contains(name, StringComparison.Ordinal)),
        ];
        Assert.True(missing.Length == 0, string.Join(", ", missing));
    }
}
