using Ostrevan.Client.Tests.Core;
using Ostrevan.Game.Tests.Util;
using Ostrevan.Server.Net;
using Ostrevan.Server.Samples;
using Ostrevan.Server.Storage;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>The whole client in its main scene and a server of its own, both stepped by the test.</summary>
sealed class PlayedGame : IAsyncDisposable
{
    public const string LocalServer = "TWJ_LOCAL_SERVER_URL";

    /// <summary>Far from midnight, when everybody is sent home to begin the new day.</summary>
    public const int Noon = 12 * 60 * 60;

    /// <summary>Seconds that the game goes on while it waits for an answer.</summary>
    const float LongestLead = 2;
    /// <summary>Nobody reads what is gone sooner.</summary>
    const int FramesToRead = 8;

    /// <summary>There is one at a time, and a test that fails before it begins has no end that would close its own.</summary>
    static PlayedGame? open;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("game");
    readonly ServerContentFixture fixture;
    readonly RecordedLog log = new();
    readonly SaveDataManager preferences = SaveDataManager.Inst;
    readonly StorageManager storage = StorageManager.Inst;

    PlayedGame(ServerContentFixture fixture) => this.fixture = fixture;

    bool beginsWithPrologue;
    Content content = null!;
    float lead;

    public Engine Engine { get; private set; } = null!;
    public GameServer? Server { get; private set; }
    public StructureController Shell => StructureController.Inst!;
    public Client Client => Shell.NetClient!;
    public List<string> Errors => log.Errors;

    /// <summary>The last one that the game has shown to the player.</summary>
    public string OpenedFolder { get; private set; } = "";
    public bool OpensFolders { get; set; } = true;
    public Action? PictureTaken { get; set; }

    /// <summary>Whether the game has closed itself.</summary>
    public bool HasQuit { get; private set; }
    public bool KeepsScreenOn { get; private set; }

    /// <summary>In which colours the gamepad has shone.</summary>
    public List<Color> Lights { get; } = [];

    /// <summary>Long frames play long stretches fast.</summary>
    public float FrameTime { get; set; } = 1 / 60f;

    /// <summary>Frames between two looks of the server at its post: how far away it is.</summary>
    public int Distance { get; set; } = 1;

    /// <summary>How long the computer has slept, besides what its usual clock counts.</summary>
    public TimeSpan Slept { get; set; }

    /// <summary>Whether somebody answers who is none of the game's own servers.</summary>
    public bool HasOtherServer { get; set; }

    /// <summary>Something that happens between two frames, whoever waits for what.</summary>
    public Action? Mishap { get; set; }

    /// <summary>Looks like the key of a text, and the player has written it.</summary>
    public string? TypedKey { get; set; }

    /// <param name="content">What the client finds beside its program.</param>
    public static async Task<PlayedGame> StartAsync(
        ServerContentFixture fixture, bool withServer = true, bool beginsWithPrologue = false, Content? content = null)
    {
        if (open != null) await open.DisposeAsync();
        var game = new PlayedGame(fixture) { beginsWithPrologue = beginsWithPrologue, content = content ?? Content.Find() };
        open = game;
        if (withServer) await game.StartServerAsync();
        game.StartClient();
        return game;
    }

    public async Task StartServerAsync()
    {
        Server = await GameServer.StartAsync(fixture.Content, GameDatabase.TryOpen(Path.Combine(folder.FullName, "accounts"))!);
        Server.Accounts.GivesHero = !beginsWithPrologue;
        Environment.SetEnvironmentVariable(LocalServer, Server.Url);
    }

    public async Task StopServerAsync()
    {
        await Server!.DisposeAsync();
        Server = null;
    }

    public void StartClient()
    {
        Engine = OneGame.Begin(new Host(this), content);
        Log.Written += Note;
        Screens.Register(Engine);
        MessageDialog.ResetStaticVariables();
        Engine.Scenes.Load(0);
    }

    /// <summary>The player closes the game.</summary>
    public void StopClient()
    {
        Engine.Application.End();
        Engine.Close();
        Log.Written -= Note;
    }

    public void RestartClient()
    {
        StopClient();
        HasQuit = false;
        StartClient();
    }

    /// <summary>Who has an account here passes it without a press.</summary>
    public void CloseTitle()
    {
        EngagementMenu? title = null;
        Step(() => (title = MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu as EngagementMenu)
            is { InputBlocked: false } or { IsMenuClosing: true }, "title");
        title!.ButtonPressToContinue();
    }

    /// <summary>From the title screen into the game.</summary>
    public Member EnterHub()
    {
        CloseTitle();
        Step(() => Shell.CurrentRoomController is AnchorRoomController or PrologueRoomController, "way into the game");
        if (Shell.CurrentRoomController is PrologueRoomController) SkipPrologue();
        Step(() => Shell.CurrentRoomController is AnchorRoomController, "hub");
        return Client.Member!;
    }

    /// <summary>The player comes back, and much has changed since.</summary>
    public Member ReturnWith(params IEnumerable<ResourceChange> changes)
    {
        var account = Server!.Sessions.Single(session => session.Member != null).Member!;
        account.ApplyChangeSet(ChangeSet.Of(0, [.. changes]));
        Server.Accounts.Save(account);
        RestartClient();
        return EnterHub();
    }

    /// <summary>In place of the beginner comes whoever plays the samples, and has seen much.</summary>
    public Member EnterHubAsSample()
    {
        var id = EnterHub().MemberId;
        StopClient();
        Server!.Accounts.Save(SampleAccounts.CreateMember(Server.Content, id));
        StartClient();
        return EnterHub();
    }

    /// <summary>Both sides hold the same account after all that was done.</summary>
    public void AssertSameOnServer()
    {
        var own = Client.Member!;
        var servers = Server!.Sessions.Single(session => session.Member != null).Member!;
        // Behind its answer comes all that was told before.
        Step(((ClientRoom)Client.PrimaryRoom!).Do_GetServerTime().GetComplete, "the server's time");
        Assert.Equal(AccountText.Describe(servers.RootResource).Order(), AccountText.Describe(own.RootResource).Order());
    }

    void SkipPrologue()
    {
        var skip = ((ClientRoom_Prologue)Client.PrimaryRoom!).Do_Skip();
        Step(() => skip.GetComplete() && Client.PrimaryRoom is ClientRoom_Hero, "hero room");
        var create = ((ClientRoom_Hero)Client.PrimaryRoom!).Do_Create("Aldra", 1, -1);
        Step(create.GetComplete, "hero");
        RestartClient();
        CloseTitle();
    }

    /// <summary>Where the player sits. Each machine has a data folder of its own.</summary>
    public string Machine { get; set; } = "player";

    public string PlayerFolder => Path.Combine(folder.FullName, Machine);

    public StoredRecords StoredAccount(long memberId) => new(Server!.Database, "account", memberId);

    public void Step(Func<bool> isDone, string what = "")
    {
        for (var patience = new Patience(); !isDone();)
        {
            if (patience.IsOver()) throw new TimeoutException($"{what}: {Describe()}");
            Mishap?.Invoke();
            if (Engine.Clock.Frame % Distance == 0) Server?.Update();
            var time = FindFrameTime();
            Engine.Frame(time);
            // Only to whoever has to answer: on a busy machine, others would have each frame's turn as well.
            if (time == 0 || lead > 0) Thread.Yield();
            if (Engine.Clock.Frame % FramesToRead == 0) Read();
            // A server that is a program of its own takes the time it needs.
            if (UserPreferences.Connection.LocalServer == null && Engine.Tasks.LateWait is { } late)
                throw new TimeoutException($"{late}: {Describe()}");
        }
    }

    /// <summary>No clock may run ahead before: an answer that has been under way for a week counts as lost.</summary>
    public void AwaitAnswers() => Step(() => Client.GetSyncListCount() == 0, "answers");

    /// <summary>Longer than a double click takes.</summary>
    public void WaitUntilSeen()
    {
        var begin = Engine.Clock.RealTime;
        Step(() => Engine.Clock.RealTime > begin + 1, "a look");
    }

    /// <summary>In the settings, to which the bar leads from nearly everywhere, and back.</summary>
    public void TakeAnotherName(string name, VyrnMenu from)
    {
        from.SendMenuControllerEvent(VyrnMenu.MenuEvent_ShowSettingsMenu);
        var settings = WaitForMenu<SettingsMenu>(MenuSystem.LayerType.Primary);
        settings.Send(MenuMessages.ShowChangeMemberName);
        WaitForMenu<SettingsChangeMemberNameMenu>(MenuSystem.LayerType.Popup).NameField.Text = name;
        Press("[CHANGE_HEADER]");
        Step(() => Client.Member!.Name == name && settings.IsOwnersActiveMenu() && !settings.InputBlocked, "new name");
        settings.SendBackButtonEvent();
        Step(() => from.IsOwnersActiveMenu() && !from.InputBlocked, "the way back");
    }

    /// <summary>Wherever a test comes, all texts have been written, and one can leave by mouse.</summary>
    void Read()
    {
        if (ShownKeys.Find(Engine).FirstOrDefault(text => TypedKey == null || !text.Contains(TypedKey)) is { } key)
            throw new InvalidOperationException($"The player reads {key}: {Describe()}");
        if (MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu is { InputBlocked: false, CloseButton: { } close } menu
            && MenuSystem.Get(MenuSystem.LayerType.Utility)!.CurrentMenu is SystemBarMenu { InputBlocked: false }
            && close.Rectangle!.GetWorldArea() is var area
            && area.Top - area.Height / 4 > Engine.Screen.Height - SystemBarLook.GetBottom(isNarrow: false))
            throw new InvalidOperationException($"{menu} is closed by a button below the system bar: {Describe()}");
    }

    /// <summary>The client's patience must not run ahead of a network that needs real time.</summary>
    float FindFrameTime()
    {
        var client = StructureController.Inst?.NetClient;
        var isWaiting = client != null && (!client.GetConnected() || client.PrimaryRoom == null);
        if (isWaiting && (Server != null || HasOtherServer || UserPreferences.Connection.LocalServer != null)) return 0;
        lead = client?.GetSyncListCount() > 0 ? lead + FrameTime : 0;
        return lead > LongestLead ? 0 : FrameTime;
    }

    public T WaitForMenu<T>(MenuSystem.LayerType layer) where T : VyrnMenu
    {
        Step(() => MenuSystem.Get(layer)?.CurrentMenu is T { InputBlocked: false }, typeof(T).Name);
        Read();
        return (T)MenuSystem.Get(layer)!.CurrentMenu!;
    }

    /// <summary>Does what lessons ask for, and puts away what comes up by itself.</summary>
    public AnchorBase WaitForHub()
    {
        var primary = MenuSystem.Get(MenuSystem.LayerType.Primary)!;
        Step(() =>
        {
            // Nobody can press anything under a loading screen. A second press would close the screen that comes next.
            if (Lessons.Follow() || LoadingScreenUtility.IsAnyLoadingScreenActive || MenuSystem.AnyMenuSystemInputBlocked) return false;
            if (primary.CurrentMenu is { InputBlocked: false } and not AnchorBase) primary.CurrentMenu.OnCloseButton();
            return Screen is AnchorBase { InputBlocked: false };
        }, "hub");
        return (AnchorBase)primary.CurrentMenu!;
    }

    /// <summary>Presses a button with this text as soon as the player can, on the topmost screen.</summary>
    public void Press(string text)
    {
        Button? button = null;
        Step(() => (button = Screen is { InputBlocked: false } screen
            ? screen.Object.GetComponentsInChildren<Button>().FirstOrDefault(CanPress) : null) != null, text);
        button!.Click();

        bool CanPress(Button button) => button.IsInteractable && button.Object.GetComponentInChildren<Label>()?.Text == text.Localize();
    }

    /// <summary>Says yes to a question about a loss. Whoever presses the green button, or confirms once too often, loses nothing.</summary>
    public void AcceptLoss()
    {
        var question = WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        Assert.Same(question.Button0.Rectangle, question.InitialSelection);
        question.OnButtonConfirm();
    }

    /// <summary>Says yes before gems or crowns go.</summary>
    public void ConfirmPrice(int price)
    {
        var question = WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        Assert.Contains(price.Localize(), question.Message.Text);
        question.OnButtonConfirm();
    }

    public static VyrnMenu? Screen => new[] { MenuSystem.LayerType.Overlay, MenuSystem.LayerType.Popup, MenuSystem.LayerType.Primary }
        .Select(layer => MenuSystem.Get(layer)?.CurrentMenu).FirstOrDefault(menu => menu != null);

    /// <summary>Presses on until a lesson of several steps is over.</summary>
    /// <param name="over">The popup that it explains, if it is one.</param>
    public void ReadLesson(Tutorials.Id lesson, VyrnMenu? over = null) => Step(() =>
    {
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        if (popups.CurrentMenu is TutorialMenu step) step.OnControllerEvent("Okay", null);
        return Client.Member!.HasCompletedTutorial(lesson) && popups.CurrentMenu == over && !popups.Transitioning;
    }, $"{lesson}");

    public async ValueTask DisposeAsync()
    {
        open = null;
        StopClient();
        StructureController.ResetMonitorPlatformEventValues();
        if (Server != null) await Server.DisposeAsync();
        Environment.SetEnvironmentVariable(LocalServer, null);
        (SaveDataManager.Inst, StorageManager.Inst) = (preferences, storage);
        log.Dispose();
        UserPreferences.Connection.SetActiveLoginDetails(null, -1, "");
        folder.Delete(recursive: true);
    }

    void Note(LogLevel level, string message, Exception? cause)
    {
        if (level == LogLevel.Error) Errors.Add(cause == null ? message : $"{message}\n{cause}");
    }

    public string Describe()
    {
        var menus = MenuSystem.All.Select(system =>
            $"{system.Layer}: {string.Join(", ", system.CurrentMenus)}{(system.Transitioning ? " (moving)" : "")}");
        // There is none while the game begins anew.
        var shell = StructureController.Inst;
        return $"client {shell?.NetClient?.GetState()}, room {shell?.NetClient?.PrimaryRoom?.RoomType}, "
            + $"input blocked {shell?.BlockInputCount}, syncs {shell?.SyncCount}\n"
            + string.Join('\n', menus) + "\n"
            + (MenuSystem.Get(MenuSystem.LayerType.Overlay)?.CurrentMenu is MessageDialog dialog ? dialog.Message.Text + "\n" : "")
            + string.Join('\n', Errors) + (Errors.Count > 0 ? $"\n{log.Origin}" : "");
    }

    sealed class Host(PlayedGame game) : IHost
    {
        public string Clipboard { get; set; } = "";
        public ISoundDevice? Sound => null;
        public string DataFolder => game.PlayerFolder;
        public TimeSpan Uptime => Utc.Clock.GetElapsedTime(0) + game.Slept;
        public bool OpenLink(string address) => true;

        public bool OpenFolder(string path)
        {
            if (game.OpensFolders) game.OpenedFolder = path;
            return game.OpensFolders;
        }

        public string PictureFolder => Path.Combine(DataFolder, "Pictures");
        public Task<bool> SavePicture(string file)
        {
            game.PictureTaken?.Invoke();
            return Task.FromResult(true);
        }

        public void Quit() => game.HasQuit = true;
        public void KeepScreenOn(bool isOn) => game.KeepsScreenOn = isOn;
        public void Light(string gamepad, Color color) => game.Lights.Add(color);
    }
}
