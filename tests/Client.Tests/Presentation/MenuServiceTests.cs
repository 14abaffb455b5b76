using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation;

public sealed class MenuServiceTests : IDisposable
{
    readonly IPlatform platformBefore = GameServices.Platform;
    readonly MenuBench bench;

    public MenuServiceTests(ServerContentFixture fixture)
    {
        GameServices.Platform = new Lonely();
        bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
    }

    public void Dispose()
    {
        bench.Dispose();
        GameServices.Platform = platformBefore;
    }

    [Theory]
    [InlineData("", 0, true, false, "")]
    [InlineData("Coin", 100, true, false, "")]
    [InlineData("Gem", 100, false, true, "")]
    [InlineData("Crown", 1_000_000, false, false, "ShowShopUpsellMenu")]
    public void OnlyPremiumCurrencyIsAskedForAndWhatIsMissingLeadsToTheShop(
        string currency, int price, bool isPaidAtOnce, bool asks, string message)
    {
        var isPaid = false;
        var menu = bench.Push(new VyrnMenu());
        bench.Room.Messages.Clear();
        menu.ShowResourceSpendConfirmationOrUpsellMenu(currency == "" ? null : new ChangeIntRemove(currency, -price), () => isPaid = true);
        bench.Frames();

        Assert.Equal(isPaidAtOnce, isPaid);
        Assert.Equal(asks, bench.Dialogs.CurrentMenu is MessageDialog);
        Assert.Equal(message, string.Join(' ', bench.Room.Messages));
        (bench.Dialogs.CurrentMenu as MessageDialog)?.OnButtonConfirm();
        bench.Frames();
        Assert.Equal(isPaidAtOnce || asks, isPaid);
    }

    [Fact]
    public void NobodyPaysForWhatHasEndedMeanwhile()
    {
        var isPaid = false;
        var menu = bench.Push(new VyrnMenu());
        menu.ShowResourceSpendConfirmationOrUpsellMenu(new ChangeIntRemove("Gem", -100), () => isPaid = true);
        bench.Frames();
        menu.Object.Destroy();
        ((MessageDialog)bench.Dialogs.CurrentMenu!).OnButtonConfirm();
        bench.Frames();
        Assert.False(isPaid);
    }

    [Theory]
    [InlineData(false, "nothing fits")]
    [InlineData(true, "has held VyrnMenu for 10 s")]
    public void AMenuWhoseWorkFailsTakesInputAgain(bool isLost, string error)
    {
        var menu = bench.Push(new VyrnMenu());
        var begun = bench.Engine.Clock.Time;
        var heard = new List<string>();
        using var log = new HeardLog((_, message, _) => heard.Add(message));
        if (isLost) menu.HoldInput();
        else menu.BeginLoadAssetReference(AssetAddressConstants.Menu_Wallet, _ => throw new InvalidOperationException("nothing fits"));
        Assert.True(menu.InputBlocked);
        while (menu.InputBlocked && bench.Engine.Clock.Time < begun + 2 * Hold.Longest) bench.Frames(1);
        Assert.False(menu.InputBlocked);
        Assert.Equal(isLost, bench.Engine.Clock.Time >= begun + Hold.Longest);
        Assert.Single(heard, message => message.Contains(error, StringComparison.Ordinal));
    }

    [Fact]
    public void WithoutAPartyThePlatformShowsNobodyToJoin()
    {
        var sessions = new Sessions();
        var manager = SceneObject.Create("Platform").AddComponent<PlatformManager>();
        manager.Services = manager.Services with { OnlineSessions = sessions };
        bench.Push(new VyrnMenu()).OpenOrUpdateOnlineSession();
        Assert.Equal("closed", sessions.State);
        manager.Object.Destroy();
        bench.Frames(1);
    }

    sealed class Sessions : OnlineSessionManager
    {
        public string State { get; private set; } = "";
        public override void StartMultiplayerSession(OnlineSessionData session) => State = session.SessionName;
        public override void StopMultiplayerSession() => State = "closed";
    }

    [Fact]
    public void AMenuThatThePlatformForbidsIsNotShown()
    {
        var menu = bench.Push(new VyrnMenu { RequiredAccountPrivileges = AccountPrivilegeFlags.Multiplayer });
        Assert.IsType<MessageDialog>(bench.Dialogs.CurrentMenu).OnButtonCancel();
        bench.Frames();
        Assert.False(menu.Exists());
        Assert.False(bench.Primary.InputBlocked);
    }

    /// <summary>The map has a camera of its own.</summary>
    [Fact]
    public void WhatTheUsualCameraSawLastHidesNoOtherView()
    {
        var camera = ReferenceHandle.Get<Camera>("BaseCamera")!;
        var window = camera.GetComponent<RenderAfterTransparentPass>()!.Window;
        RenderAfterTransparentPass.Push();
        bench.Frames();
        Assert.True(window.IsActiveAndEnabled);
        bench.Engine.Screen.Resize(3840, 2160);
        bench.Frames();
        Assert.Equal((3840, bench.Engine.World.WindowPicture), (window.Texture!.Width, window.Texture));
        Assert.Same(window.Texture, GameManager.GetRenderTexture(ClientConstants.RenderSpace.World));
        camera.Enabled = false;
        bench.Frames();
        Assert.False(window.IsActiveAndEnabled);
        RenderAfterTransparentPass.Pop();
    }

    [Fact]
    public void WhatBendsTheWorldBehindItHasAPictureOfIt()
    {
        var glass = new SceneObject("Glass") { new OpaqueTextureToggle() }.Awaken();
        Assert.NotNull(RenderAfterTransparentPass.GrabTexture);
        glass.Destroy();
        bench.Frames(1);
        Assert.Null(RenderAfterTransparentPass.GrabTexture);
    }

    [Fact]
    public void TheSoftPictureOfTheWorldGoesWithTheLastMenuThatWantsIt()
    {
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        PushPopup();
        PushPopup();
        Assert.NotNull(RenderAfterTransparentPass.GrabTexture);
        // The map has a camera of its own, which must be seen.
        var camera = ReferenceHandle.Get<Camera>("BaseCamera")!;
        camera.Enabled = false;
        bench.Frames(1);
        Assert.Equal((null, false),
            (RenderAfterTransparentPass.GrabTexture, camera.GetComponent<RenderAfterTransparentPass>()!.Window.Enabled));
        camera.Enabled = true;

        // The lower one is never told that its pop is complete.
        popups.BeginPopAllMenus();
        bench.Frames();
        Assert.Null(RenderAfterTransparentPass.GrabTexture);
        Assert.Null(bench.Engine.World.WindowPicture);

        void PushPopup()
        {
            var menu = new VyrnMenu { MenuReplaceType = ReplaceType.PopOver };
            new SceneObject("Popup", new RectTransform()) { menu, MenuBlocker.Build() }.Awaken();
            popups.BeginPushChildMenu(menu, popups);
            bench.Frames();
        }
    }

    [Fact]
    public void ThePauseMenuOpensOnceHoweverOftenItIsAskedFor()
    {
        var menu = bench.Push(new VyrnMenu());
        for (var press = 0; press < 2; press++)
        {
            menu.SendMenuControllerEvent(VyrnMenu.MenuEvent_ShowPauseMenu);
            bench.Frames();
        }
        Assert.Single(MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenus);
    }

    [Fact]
    public void AScreenThatDoesNotExistYetSaysSo()
    {
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, "PF_Nowhere");
        bench.Frames();
        Assert.IsType<MessageDialog>(bench.Dialogs.CurrentMenu);
    }

    [Fact]
    public void TheOverlayCountsItsDotsAndLetsBackPass()
    {
        var overlay = new OverlayMenu { LoadingText = new Label(), LoadingTextAnimationRate = 2 };
        var texts = Enumerable.Range(0, 10).Select(_ =>
        {
            overlay.UpdateAnimation();
            return overlay.LoadingText.Text.Length;
        });
        Assert.Equal([0, 0, 1, 1, 2, 2, 3, 3, 3, 0], texts);
        Assert.False(overlay.OnControllerEvent(VyrnMenu.ControllerEvent_Back, null));
        Assert.True(overlay.OnControllerEvent("Okay", null));
    }

    [Fact]
    public void AStateEndsBeforeTheNextOneBegins()
    {
        var menu = bench.Push(new Clockwork());
        menu.ChangeState(0);
        bench.Frames(2);
        Assert.Equal(0.2f, menu.StateTimer, 0.01f);
        menu.ChangeState(0);
        menu.ChangeState(1);
        menu.ChangeState(-1);
        bench.Frames(2);
        Assert.Equal("enter tick tick exit enter exit", string.Join(' ', menu.Diary));
        Assert.Equal((-1, 1, 0f), (menu.CurrentStateIndex, menu.LastStateIndex, menu.StateTimer));
    }

    sealed class Lonely : PlainPlatform
    {
        public override bool HasMultiplayerPrivilege => false;
    }

    sealed class Clockwork : StateMachineMenu
    {
        public List<string> Diary { get; } = [];
        public override int CurrentStateIndex { get; set; } = -1;
        public override int LastStateIndex { get; set; } = -1;
        public override OnEnterStateDelegate?[] OnEnterStateFunctions => [() => Diary.Add("enter"), null];
        public override OnUpdateStateDelegate?[] OnUpdateStateFunctions => [() => Diary.Add("tick")];
        public override OnExitStateDelegate?[] OnExitStateFunctions => [() => Diary.Add("exit")];
    }
}
