using Ostrevan.Client.Tools;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Kingdoms;

/// <summary>The door to the kingdom of the sample account.</summary>
sealed class KingdomBench : ScreenBench
{
    public KingdomBench(ServerContentFixture fixture, int members) : base(fixture)
    {
        Engine.Assets.Load<Template>(AssetAddressConstants.Menu_KingdomLanding, template => ScreenPreview.Open(
            template!, AssetAddressConstants.Menu_KingdomLanding, Member,
            SampleAccounts.CreateHub(fixture.Content, Member),
            kingdom: SampleAccounts.CreateKingdomRoom(fixture.Content, Member, members)));
        Room = Await<KingdomLandingMenu>().Owner!.GetCurrentRoomController<SocialRoomController>()!.KingdomRoom!.NetRoomInfo;
    }

    /// <summary>The one that the screens show.</summary>
    public KingdomRoomInfo Room { get; }

    public KingdomMenu Open(KingdomMenu.TabType tab)
    {
        Primary.BeginPushChildMenu(AssetAddressConstants.Menu_Kingdom, new KingdomMenu.InitData(tab));
        return Await<KingdomMenu>();
    }
}
