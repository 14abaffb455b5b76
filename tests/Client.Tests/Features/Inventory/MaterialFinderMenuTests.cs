using Ostrevan.Client.Tests.Core;
using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Features.Inventory;

public sealed class MaterialFinderMenuTests : IDisposable
{
    readonly Member member;
    readonly MenuBench bench;

    public MaterialFinderMenuTests(ServerContentFixture fixture)
    {
        member = SampleAccounts.CreateMember(fixture.Content);
        bench = new MenuBench(member);
        bench.Push(new VyrnMenu());
    }

    public void Dispose() => bench.Dispose();

    /// <summary>A newcomer has not met everybody yet.</summary>
    [Theory]
    [InlineData("Rune0", 1, "[CITADEL_DESC_HUNTER_LOCKED]")]
    [InlineData("Crystal_Guard", 0, "[UNLOCKED_AT_LV_N]")]
    [InlineData("Honor", 0, "[UNLOCKED_AT_LV_N]")]
    [InlineData("Honor", 2, "[UNLOCKED_AT_LV_N]")]
    [InlineData("Glyph", 1, "[UNLOCKED_AT_LV_N]")]
    public void APlaceThatIsStillClosedTellsWhatOpensIt(string material, int place, string reason)
    {
        var open = Open(material).Entries[place];
        Assert.True(open.Button.Interactable);
        Assert.NotEqual(reason, open.DescriptionLabel.Text);

        member.ApplyChangeSet(ChangeSet.Of(0,
            new ChangeObjectRemove(member.FindFollower("Hunter")!.ResourceId),
            new ChangeBitArrayFlagRemove("AccountFlags", (int)AccountFlag.BattlesUnlocked),
            new ChangeBitArrayFlagRemove("AccountFlags", (int)AccountFlag.LiveEventsUnlocked),
            new ChangeBitArrayFlagRemove("AccountFlags", (int)AccountFlag.VersusUnlocked)));
        var closed = Open(material).Entries[place];
        Assert.False(closed.Button.Interactable);
        Assert.Equal(reason, closed.DescriptionLabel.Text);
    }

    /// <summary>The first chapter opens only the first of them.</summary>
    [Theory]
    [InlineData("Relic3_02", "After chapter II")]
    [InlineData("Relic3_03", "After chapter III")]
    public void ADungeonThatIsStillClosedTellsItsChapter(string material, string reason)
    {
        using var texts = new TextBench().Load();
        Assert.True(GameVariables.Inst.MaterialFinder.TryGetMaterialFinderData(material, out var places, out _));
        var link = DeepLinkUtility.CreateDeepLinkQueryString(places.LocationDeepLinks[0]);
        Assert.Equal((false, reason), (DeepLinkUtility.CanAccessDeepLink(member, link), DeepLinkUtility.ExplainLock(member, link)));
    }

    /// <summary>Whoever looks for more of it has met that price.</summary>
    [Theory]
    [InlineData("Crystal_Seneschal", "superior relic")]
    [InlineData("Food", "Followers")]
    public void AMaterialTellsWhatElseItPaysFor(string material, string use)
    {
        using var texts = new TextBench().Load();
        Assert.Contains(use, LocalizationCodesUtility.GetResourceDescription(ResourceCache.TypeHash[material]).Localize());
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void WhoeverCannotKeepAsMuchAsItCostsLearnsWhoMakesRoom(int overCap, bool isTold)
    {
        var dragon = member.FindFollower("Dragon")!.ResourceId;
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(dragon, new ChangeIntSet("Level", 1))));
        var text = Open("Ore", member.GetOreCap() + overCap).MaterialDescriptionLabel.Text;
        Assert.Equal(isTold, text.Contains("[ORE_CAPACITY_INCREASE]", StringComparison.Ordinal));
    }

    MaterialFinderMenu Open(string material, int price = 0)
    {
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_MaterialFinder, new MaterialFinderMenu.InitData(material, price));
        bench.Frames(16);
        return Assert.IsType<MaterialFinderMenu>(bench.Primary.CurrentMenu);
    }
}
