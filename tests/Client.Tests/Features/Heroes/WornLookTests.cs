using Ostrevan.Client.Tests.Features.Kingdoms;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Heroes;

/// <summary>Whoever wears another look is seen in it everywhere, not only on the table at home.</summary>
public sealed class WornLookTests : IDisposable
{
    const int Skin = 2;

    readonly KingdomBench bench;
    readonly string dressed;

    public WornLookTests(ServerContentFixture fixture)
    {
        bench = new KingdomBench(fixture, 3);
        var hero = bench.Member.GetActiveHero()!;
        bench.Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(hero.ResourceId, new ChangeIntSet("SkinId", Skin))));
        foreach (var member in bench.Room.MemberInfos) (member.HeroCharacterId, member.HeroSkinId) = (hero.CharacterId, Skin);
        dressed = $"{DataManager<CharacterData>.Get(hero.CharacterId)!.FileBase}_{Skin:00}";
    }

    public void Dispose() => bench.Dispose();

    [Fact]
    public void AtTheKingdomsDoorAndTable()
    {
        var landing = bench.Await<KingdomLandingMenu>();
        landing.OnEnter();
        Assert.Equal(3, landing.Guests.Count(IsDressed));
        var table = (KingdomMenuTabOverview)bench.Open(KingdomMenu.TabType.Overview).ActivePanel!;
        Assert.Equal(3, table.Guests.Count(guest => IsDressed(guest.Figure.GetComponentInChildren<TWImage>(includeInactive: true)!)));
    }

    [Fact]
    public void BesideTheirOwnWords()
    {
        ScreenBench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_KingdomAdmin);
        Assert.Contains(FiguresOf(bench.Await<KingdomAdminMenu>()), IsDressed);
        ScreenBench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_Settings);
        Assert.Contains(FiguresOf(bench.Await<SettingsMenu>()), IsDressed);

        static TWImage[] FiguresOf(VyrnMenu menu) => [.. menu.Object.GetComponentsInChildren<TWImage>()];
    }

    [Fact]
    public void OnTheSmallPortraitInTheBar()
    {
        var summary = HeroSummary.Create();
        summary.RefreshSummary(bench.Member, bench.Member);
        Assert.True(summary.Portrait.IsSetAddress(AssetAddressUtility.HeroPortrait(dressed)));
    }

    bool IsDressed(TWImage figure) => figure.IsSetAddress(AssetAddressUtility.ConversationPortrait(dressed));
}
