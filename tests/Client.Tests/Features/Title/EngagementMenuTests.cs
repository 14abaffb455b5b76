using Ostrevan.Client.Tests.Features.Loading;
using Tabletop;
using static Ostrevan.Client.MenuSystem;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client.Tests.Features.Title;

public sealed class EngagementMenuTests : IDisposable
{
    readonly (StorageManager, SaveDataManager, IUserData, IPlatform, IDevice) before =
        (StorageManager.Inst, SaveDataManager.Inst, GameServices.UserData, GameServices.Platform, GameServices.Device);

    readonly LoadingBench bench = new(LayerType.Loading, LayerType.Popup, LayerType.Overlay, LayerType.Primary);
    readonly LoginRoomController room = SceneObject.Create("Room").AddComponent(new LoginRoomController());
    int started;

    public EngagementMenuTests()
    {
        SceneObject.Create("PlatformManager").AddComponent<PlatformManager>();
        room.AddLoadGameCallback(() => started++);
        Get(LayerType.Primary)!.OnRequestCurrentRoom = () => room;
    }

    static VyrnMenu? Shown => Get(LayerType.Primary)!.CurrentMenu;
    static MessageDialog? Question => Get(LayerType.Overlay)!.CurrentMenu as MessageDialog;

    public void Dispose()
    {
        EngagementMenu.SkipUserInteraction = false;
        PlatformManager.Inst?.Object.Destroy();
        LocalizationManager.Inst?.Object.Destroy();
        bench.Dispose();
        (StorageManager.Inst, SaveDataManager.Inst, GameServices.UserData, GameServices.Platform, GameServices.Device) = before;
    }

    [Fact]
    public void ANewcomerPressesOnceAndTheLoginBeginsOnce()
    {
        var menu = Open();
        Assert.Equal((true, 1, 1, 0), (menu.RequiresPlayerInput, menu.LogoGroup.Alpha, menu.PressToContinueGroup.Alpha, started));
        Assert.True(UserPreferences.Connection.DidStartNewAccount);

        menu.ButtonPressToContinue();
        menu.ButtonPressToContinue();
        bench.Frames(10);

        Assert.Equal(1, started);
        Assert.Null(Shown);
    }

    [Fact]
    public void KeysAloneStartTheGame()
    {
        Open();
        bench.Engine.Navigator.Submit();
        bench.Frames(10);
        Assert.Equal(1, started);
    }

    [Theory]
    [InlineData(7, 9, false)]
    [InlineData(-1, 0, true)]
    public void NobodyPressesWhoHasAnAccountOrComesBackAfterARestart(long memberId, long cloudId, bool isRestart)
    {
        UserPreferences.Connection.SetOnlineServerLoginDetails(memberId, "token");
        UserPreferences.Connection.SetCloudDetails(false, cloudId, "cloud");
        EngagementMenu.SkipUserInteraction = isRestart;

        Get(LayerType.Primary)!.BeginPushChildMenu("PF_Menu_Engagement");
        bench.Frames(20);

        Assert.Equal(1, started);
        Assert.Null(Shown);
        Assert.False(EngagementMenu.SkipUserInteraction);
    }

    [Fact]
    public void AnAccountThatIsKeptElsewhereIsAskedAboutUntilThePlayerWantsANewOne()
    {
        var saves = new KeptAccount();
        PlatformManager.Inst!.CloudSaves = saves;
        var menu = Open();

        menu.ButtonPressToContinue();
        bench.Frames(20);
        Question!.OnButtonConfirm();
        bench.Frames(20);
        Assert.Equal((0, 1, 1), (started, saves.Links, menu.PressToContinueGroup.Alpha));

        menu.ButtonPressToContinue();
        bench.Frames(20);
        Question!.OnButtonCancel();
        bench.Frames(20);
        Assert.Equal((1, 1), (started, saves.Links));
    }

    /// <summary>Seconds after which the game starts without an answer.</summary>
    [Theory]
    [InlineData(true, 7.5f)]
    [InlineData(false, 3.75f)]
    public void WhoIsNotSignedInWaitsLessForTheCloud(bool isSignedIn, float patience)
    {
        PlatformManager.Inst!.CloudSaves = new KeptAccount { IsPending = true };
        var menu = Open();
        if (!isSignedIn) UserManager.Inst!.OnLogOut();
        Assert.Equal(isSignedIn, UserManager.Inst!.LoggedIn);

        menu.ButtonPressToContinue();
        bench.Frames((int)(patience * 10) - 3);
        Assert.Equal(0, started);
        bench.Frames(25);
        Assert.Equal(1, started);
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void TheWayBackLeadsOutOfTheGameUnlessSomethingIsOpen(bool hasPopup, bool isAsked)
    {
        var menu = Open();
        if (hasPopup) Get(LayerType.Popup)!.BeginPushChildMenu("PF_BaseLoadingMenu");
        bench.Frames(5);

        menu.SendMenuControllerEvent(VyrnMenu.ControllerEvent_Back, new InputActionEvent());
        bench.Frames(5);

        Assert.Equal(isAsked, Question != null);
        Assert.Same(menu, Shown);
    }

    [Fact]
    public void TheSoundAndTheLanguageCanBeSetBeforeAnythingElse()
    {
        SceneObject.Create("Texts").AddComponent(new LocalizationManager()).Init(LanguageType.English);
        Open().SettingsButton.Click();
        bench.Frames(10);
        var settings = Assert.IsType<QuickSettingsMenu>(Get(LayerType.Popup)!.CurrentMenu);
        settings.Object.GetComponentsInChildren<Slider>().Last().Value = 0.25f;
        var languages = settings.Object.GetComponentInChildren<Dropdown>()!;
        languages.Value = languages.Options.Index().First(language => language.Item == "Deutsch").Index;
        bench.Frames(10);
        Assert.NotNull(Question);
        Question.SendBackButtonEvent();
        bench.Frames(10);
        Assert.Equal("English", languages.Options[languages.Value]);
        settings.CloseMenu();
        bench.Frames(10);
        Assert.Equal(0.25f, UserPreferences.Settings.MusicValue);
    }

    [Fact]
    public void TheSettingsBeforeAnythingElseShowThatTheSystemHasEndedTheFullScreen()
    {
        SceneObject.Create("Texts").AddComponent(new LocalizationManager()).Init(LanguageType.English);
        var host = (QuietHost)bench.Engine.Host;
        host.IsFullScreen = true;
        Open().SettingsButton.Click();
        bench.Frames(10);
        var choice = Assert.IsType<QuickSettingsMenu>(Get(LayerType.Popup)!.CurrentMenu).FullScreenSwitch;
        Assert.True(choice.OptionToggles[1].IsOn);
        host.IsFullScreen = false;
        bench.Frames(2);
        Assert.Equal((true, false), (choice.OptionToggles[0].IsOn, choice.OptionToggles[1].IsOn));
    }

    EngagementMenu Open()
    {
        var menu = bench.Push<EngagementMenu>("PF_Menu_Engagement");
        bench.Frames(10);
        Assert.False(menu.InputBlocked);
        return menu;
    }

    sealed class KeptAccount : ICloudSaves
    {
        public int Links { get; private set; }
        public bool IsPending { get; init; }
        public bool HasValidCloudSaveData => !IsPending;
        public string StorageWarning => "";
        public bool KeepsOther => HasValidCloudSaveData;
        public string FindFaults() => "";
        public TaskHandle Look() => default;
        public void Refresh() { }
        public void Replace() { }
        public TaskHandle JoinAccount() => default;

        public TaskHandle RequestCloudSaveAccountLink(float timeOut)
        {
            Links++;
            return default;
        }
    }
}
