namespace Ostrevan.Client.Tests.Features.Hub.Menu;

public sealed class HubHeroTests(ServerContentFixture fixture) : IDisposable
{
    readonly HubBench hub = new(fixture);

    public void Dispose() => hub.Dispose();

    [Fact]
    public void TheHeroIsLoadedAnewOnlyWhenHeLooksDifferent()
    {
        var model = hub.Menu.HeroPortrait.CharacterInstance;
        Assert.True(hub.Menu.HeroPortrait.ModelVisible);
        hub.Enter();
        Assert.Same(model, hub.Menu.HeroPortrait.CharacterInstance);

        var hero = hub.Member.GetActiveHero()!;
        hub.Change(new ChangeNavigate(hero.ResourceId, new ChangeIntSet("CharacterId", 8)));
        hub.Enter();
        Assert.NotSame(model, hub.Menu.HeroPortrait.CharacterInstance);
        Assert.Equal("PF_Witch_Male", hub.Menu.HeroPortrait.CharacterPreviewPrefabAddress);
        Assert.True(hub.Menu.HeroPortrait.ModelVisible);
        Assert.False(hub.Menu.InputBlocked);
    }

    [Fact]
    public void AHeroWhoIsReplacedOnTheWayDoesNotBlockTheHub()
    {
        var hero = hub.Member.GetActiveHero()!;
        hub.Change(new ChangeNavigate(hero.ResourceId, new ChangeIntSet("CharacterId", 8)));
        hub.Menu.OnEnter();
        Assert.True(hub.Menu.InputBlocked);
        hub.Change(new ChangeNavigate(hero.ResourceId, new ChangeIntSet("CharacterId", 6)));
        hub.Enter();
        Assert.False(hub.Menu.InputBlocked);
        Assert.Equal("PF_Warlock_Male", hub.Menu.HeroPortrait.CharacterPreviewPrefabAddress);
    }

    /// <summary>Of two heroes on their way, the one that was wanted last comes.</summary>
    [Fact]
    public void ALaterHeroTakesThePlaceOfAnEarlierOne()
    {
        var display = hub.Menu.HeroPortrait;
        List<string> shown = [];
        display.BeginLoadCharacterPreview(null, 0, "PF_Assassin_Male", () => shown.Add("Assassin"));
        display.BeginLoadCharacterPreview(null, 8, "PF_Witch_Male", () => shown.Add("Witch"));
        hub.Frames(30);
        Assert.Equal(["Witch"], shown);
        Assert.StartsWith("PF_Witch_Male", display.CharacterInstance!.Name);
        Assert.Single(display.CharacterPreview!.Transform.Children, child => child.Object.Name.StartsWith("PF_", StringComparison.Ordinal));
    }
}
