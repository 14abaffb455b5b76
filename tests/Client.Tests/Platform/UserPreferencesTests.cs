using Ostrevan.Client.Tests.Assets;
using Ostrevan.Client.Tests.Core;
using Tabletop;
using static Ostrevan.Client.MessageDialog;
using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client.Tests.Platform;

public sealed class UserPreferencesTests : IDisposable
{
    readonly AssetBench bench = new();
    readonly SaveDataManager before = SaveDataManager.Inst;
    readonly string folder = Directory.CreateTempSubdirectory("login").FullName;

    public UserPreferencesTests() => SaveDataManager.Inst = new SaveDataManager(new PreferenceStore());

    public void Dispose()
    {
        Connection.LocalServer = null;
        SaveDataManager.Inst = before;
        Connection.SetActiveLoginDetails(null, -1, "");
        bench.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void ChoicesAreKeptWithinTheirRange()
    {
        Asset.QualityLevel = 7;
        Settings.BloomIterations = 40;
        Settings.WorldMapMode = 1;
        Assert.Equal((2, 16, 0), (Asset.QualityLevel, Settings.BloomIterations, Settings.WorldMapMode));
    }

    [Fact]
    public void TheFrameRateVariesAt60UnlessThePlayerHasChosen()
    {
        Assert.False(Settings.VariableFrameRateEnabled);
        Settings.TargetFps = 1;
        Assert.True(Settings.VariableFrameRateEnabled);
        Settings.VariableFrameRateEnabled = false;
        Assert.False(Settings.VariableFrameRateEnabled);
    }

    [Fact]
    public void EachServerEnvironmentHasItsOwnLogin()
    {
        Connection.OnlineServerEnvironment = "Production";
        Connection.SetOnlineServerLoginDetails(5_000_000_000, "token");
        Connection.OnlineServerEnvironment = "Staging";
        Assert.Equal((-1, ""), (Connection.OnlineServerLoginMemberId, Connection.OnlineServerLoginToken));

        Connection.OnlineServerEnvironment = "Production";
        Assert.Equal((5_000_000_000, "token"), (Connection.OnlineServerLoginMemberId, Connection.OnlineServerLoginToken));

        Connection.ResetLoginDetails();
        Assert.Equal((-1, ""), (Connection.OnlineServerLoginMemberId, Connection.OnlineServerLoginToken));
    }

    [Fact]
    public void WhoeverAlsoPlaysOnAServerElsewhereStaysKnownOnBoth()
    {
        Connection.SetLocalServerLoginDetails(7, "elsewhere");
        Connection.LocalServer = new LocalServer(folder);
        Connection.SetLocalServerLoginDetails(1, "home");
        Connection.LocalServer = null;
        Assert.Equal((7, "elsewhere", 0), Connection.FindLogin(isLocal: true));
        Connection.LocalServer = new LocalServer(folder);
        Assert.Equal((1, "home", 0), Connection.FindLogin(isLocal: true));
    }

    /// <summary>Before accounts had a database, only the settings knew the way into them, by the name that is now for servers elsewhere.
    /// </summary>
    [Theory]
    [InlineData(true, 7, "older")]
    [InlineData(false, -1, "")]
    public void WhoeverComesBackAfterLongFindsTheirAccount(bool isFromHere, long id, string token)
    {
        Connection.SetLocalServerLoginDetails(7, "older");
        var accounts = Directory.CreateDirectory(Path.Combine(folder, "Accounts")).FullName;
        if (isFromHere) File.WriteAllText(Path.Combine(accounts, "7.account"), "");
        Connection.LocalServer = new LocalServer(folder);
        Assert.Equal((id, token, 0), Connection.FindLogin(isLocal: true));
        Connection.ResetLoginDetails(isServer: false);
        Assert.Equal((-1, "", 0), Connection.FindLogin(isLocal: true));
    }

    /// <summary>A guest has opened their own account again, and then something happens to one of the files that know the way.</summary>
    /// <param name="isOlder">They did so in an older version of the game, which has left more behind.</param>
    [Theory]
    [InlineData("settings.json", null, false)]
    [InlineData("settings.json", 0, true)]
    [InlineData("Accounts/login.json", null, false)]
    [InlineData("Accounts/login.json", null, true)]
    [InlineData("Accounts/login.json", 20, false)]
    [InlineData("Accounts/login.json", 0, true)]
    public void WhoeverHasChangedAccountsStaysWithTheLast(string damaged, int? length, bool isOlder)
    {
        var file = Path.Combine(folder, damaged);
        var login = Path.Combine(folder, "Accounts", "login.json");
        LogIn(1, "guest");
        var before = File.ReadAllBytes(login);
        LogIn(2, "own");
        if (isOlder) File.WriteAllBytes(login + ".before", before);
        LogIn(2, "own");
        if (length is { } left) File.WriteAllBytes(file, File.ReadAllBytes(file)[..left]);
        else File.Delete(file);
        Open();
        Assert.Equal((2, "own", 0), Connection.FindLogin(isLocal: true));

        void LogIn(long id, string token)
        {
            Open();
            Connection.SetLocalServerLoginDetails(id, token);
            SaveDataManager.Inst.SaveCoroutineImmediate();
        }

        void Open()
        {
            SaveDataManager.Inst = new SaveDataManager(new PreferenceStore(Path.Combine(folder, "settings.json")));
            Connection.LocalServer = new LocalServer(folder);
        }
    }

    [Fact]
    public void AnEnvironmentStoredByAnotherVersionDoesNotCount()
    {
        Connection.OnlineServerEnvironment = "Staging";
        Connection.OnlineServerEnvironmentVersion = "0.0.1";
        Assert.Equal("", Connection.OnlineServerEnvironment);
    }

    [Fact]
    public void IncompleteCloudDetailsChangeNothing()
    {
        Connection.SetCloudDetails(isLocal: false, 7, "cloud");
        Connection.SetCloudDetails(isLocal: false, 0, "other");
        Connection.SetCloudDetails(isLocal: false, 8, "");
        Assert.Equal((7, "cloud"), (Connection.OnlineServerCloudId, Connection.OnlineServerCloudToken));
    }

    [Fact]
    public void StoredSoundAndLanguageAreAppliedAtTheStart()
    {
        using var texts = new TextBench();
        Settings.MusicValue = 0.25f;
        Settings.SelectedLanguage = LocalizationCodesUtility.LanguageType.English;

        var task = InitUserPrefs();
        texts.Assets.Frames(5);

        Assert.False(task.IsRunning);
        Assert.True(texts.Texts.LocalizationLoaded);
        Assert.Equal((0.25f, 0.8f), (Volume("Music"), Volume("SFX")));

        static float Volume(string bus) => Engine.Current.Audio.GetParameter("Volume_" + bus);
    }

    [Fact]
    public void ConsentIsAskedUntilItIsAnsweredOrTheAccountIsKnown()
    {
        Assert.True(ConsentOptions.ShouldShowConsentMessages([]));
        Connection.SetCloudDetails(isLocal: false, 7, "cloud");
        Assert.False(ConsentOptions.ShouldShowConsentMessages([]));

        var question = new GameVariables.ConsentMessages("", "", "", "", "", null, false) { SaveDataKey = "Agreed" };
        Assert.True(ConsentOptions.ShouldShowConsentMessages([question]));
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void EverythingIsDeletedOnlyAfterTwoAgreements(bool first, bool second)
    {
        var overlay = new MenuSystem { Layer = MenuSystem.LayerType.Overlay };
        ResetStaticVariables();
        Screens.Register(bench.Engine);
        new SceneObject("Overlay", new RectTransform()) { overlay }.Awaken();
        Settings.CachedSupportId = "kept";
        bench.Frames();

        Assert.True(ResetSaveData.ResetAllSaveData());
        Assert.False(ResetSaveData.ResetAllSaveData());
        Answer(first);
        if (first) Answer(second);

        Assert.Equal(first && second ? "" : "kept", Settings.CachedSupportId);
        if (first && second) Answer(false);
        bench.Frames(5);
        Assert.False(ResetSaveData.IsShowingResetSaveDataMenu);
        Assert.Equal(first && second, ((QuietHost)bench.Engine.Host).HasQuit);
        overlay.Object.Destroy();
        bench.Frames();

        void Answer(bool yes)
        {
            bench.Frames(6);
            var dialog = Assert.IsType<MessageDialog>(overlay.CurrentMenu);
            if (yes) dialog.OnButtonConfirm();
            else dialog.OnButtonCancel();
            bench.Frames(6);
        }
    }
}
