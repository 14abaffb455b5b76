using Ostrevan.Client.Tools;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Hub.Menu;

/// <summary>The home hub of the sample account, open and idle, stepped by hand.</summary>
sealed class HubBench : IDisposable
{
    const string Address = "PF_Menu_AnchorBase";

    public HubBench(
        ServerContentFixture fixture, Func<Member, ResourceChange>? prepare = null, Action<AnchorRoomInfo>? offer = null)
    {
        Engine = OneGame.Begin();
        Screens.Register(Engine);
        Member = SampleAccounts.CreateMember(fixture.Content);
        Change(new ChangeIntSet("DateOffset", (int)(Now - Utc.GetDate())));
        if (prepare != null) Change(prepare(Member));
        var hub = SampleAccounts.CreateHub(fixture.Content, Member);
        offer?.Invoke(hub);
        Engine.Assets.Load<Template>(Address, template => ScreenPreview.Open(template!, Address, Member, hub));
        Frames(60);
        Menu = Assert.IsType<AnchorBase>(MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu);
    }

    /// <summary>The account's date: the first holiday event has just begun.</summary>
    public static long Now => DataManager<HolidayEventData>.Inst!.AllData![0].StartDate + 60;

    public Engine Engine { get; }
    public Member Member { get; }
    public AnchorBase Menu { get; }

    /// <summary>What the server has been asked. It does not answer.</summary>
    public string[] Asked => [.. Menu.NetClient!.GetSyncList().Select(request => request.SyncName)];

    /// <summary>The title of the dialog that is up.</summary>
    public string? Dialog => (MenuSystem.Get(MenuSystem.LayerType.Overlay)?.CurrentMenu as MessageDialog)?.Title.Text;

    public void Change(ResourceChange change) => Member.ApplyChangeSet(ChangeSet.Of(Member.GetDate(), change));

    public void Frames(int count, float delta = 1 / 30f)
    {
        for (var i = 0; i < count; i++) Engine.Frame(delta);
    }

    /// <summary>As when the player comes back from another screen.</summary>
    public void Enter()
    {
        Menu.OnEnter();
        Frames(30);
    }

    public void Dispose() => Engine.Close();
}
