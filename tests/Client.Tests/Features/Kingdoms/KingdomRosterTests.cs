using Tabletop;

namespace Ostrevan.Client.Tests.Features.Kingdoms;

public sealed class KingdomRosterTests(ServerContentFixture fixture)
{
    [Theory]
    [InlineData(29, "[KINGDOM_INVITE]")]
    [InlineData(30, "[EVERY_CHAIR_TAKEN]")]
    public void NobodyIsInvitedIntoAFullKingdom(int members, string words)
    {
        using var bench = new KingdomBench(fixture, members);
        var invite = ((KingdomMenuTabRoster)bench.Open(KingdomMenu.TabType.Roster).ActivePanel!).InviteButton;
        Assert.Equal((words.Localize(), members < 30), (invite.Label!.Text, invite.IsInteractable()));
    }

    /// <summary>Below the list it was taken for the name of whatever was cut off there.</summary>
    [Fact]
    public void TheRankOfAMemberStandsWithTheName()
    {
        using var bench = new KingdomBench(fixture, members: 3);
        var member = bench.Room.MemberInfos[0];
        ScreenBench.Primary.BeginPushChildMenu(
            AssetAddressConstants.Menu_KingdomMemberProfile, new KingdomMemberProfileMenu.InitData(member, bench.Member));
        var menu = bench.Await<KingdomMemberProfileMenu>();
        var title = bench.Room.Kingdom!.GetKingdomRankTitle(member.KingdomRank, member.KingdomRankType, bench.Member).Localize();
        var rank = menu.Object.GetComponentsInChildren<Label>().First(label => label.IsActiveAndEnabled && label.Text == title);
        Assert.True(rank.Rectangle!.GetWorldArea().Y > ((RectTransform)menu.HeroDetails.Transform).GetWorldArea().Top);
    }

    /// <summary>Until then the card would show who stood there before.</summary>
    [Fact]
    public void AHeroIsSeenWhenItHasCome()
    {
        using var bench = new KingdomBench(fixture, members: 3);
        var page = (KingdomMenuTabRoster)bench.Open(KingdomMenu.TabType.Roster).ActivePanel!;
        AwaitHeroes();
        var member = page.Members.Items[0];
        var stage = ConversationManager.Inst!.FindMember(member.MemberId)!;
        var before = stage.CharacterGameObject;
        member.HeroCharacterId = DataManager<CharacterData>.Inst!.AllData!.First(character =>
            character!.FileBase is "Witch_Female" or "Shaman_Male" && character.Id != member.HeroCharacterId)!.Id;
        page.Members.View.RefreshActiveCells();
        Assert.Equal((before, false), (stage.CharacterGameObject, PictureOf(0)!.Enabled));
        AwaitHeroes();
        Assert.NotEqual(before, stage.CharacterGameObject);

        void AwaitHeroes()
        {
            for (var i = 0; i < 300 && PictureOf(0) is not { Enabled: true }; i++) bench.Frames(1);
            Assert.True(PictureOf(0)!.Enabled);
        }

        RawImage? PictureOf(int place) =>
            page.Members.View.ActiveCells.ElementAtOrDefault(place)?.Object.GetComponentInChildren<RawImage>();
    }
}
