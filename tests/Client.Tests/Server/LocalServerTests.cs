using System.Diagnostics;
using Tabletop;
using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client.Tests.Server;

/// <summary>The server as players have it: a program of its own, which may end at any moment.</summary>
public sealed class LocalServerTests(ServerContentFixture fixture) : IDisposable
{
    readonly string folder = CreateFolder();
    /// <summary>The one that the program reads.</summary>
    readonly LaterClock clock = new(TimeProvider.System.GetUtcNow());

    static string CreateFolder()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Elsewhere a process does not tell its arguments, and no test could end its server.");
        return Directory.CreateTempSubdirectory("data").FullName;
    }

    public void Dispose()
    {
        Connection.LocalServer = null;
        Connection.SetOwnServerAddress("");
        foreach (var server in FindServers()) End(server);
        Directory.Delete(folder, recursive: true);
        clock.Dispose();
    }

    /// <summary>Those of this test's folder. The runtime gives its own name to what it starts.</summary>
    IEnumerable<Process> FindServers() => new[] { "Ostrevan.Server", "dotnet" }.SelectMany(Process.GetProcessesByName)
        .Where(process => ReadArguments(process).Contains(folder, StringComparison.Ordinal));

    static string ReadArguments(Process process)
    {
        try
        {
            return File.ReadAllText($"/proc/{process.Id}/cmdline");
        }
        catch (IOException)
        {
            return "";
        }
    }

    static void End(Process server)
    {
        server.Kill();
        server.WaitForExit();
    }

    /// <summary>On Windows terminals have a table of letters of their own.</summary>
    [Fact]
    public async Task AFolderThatCannotBeUsedIsCalledByItsName()
    {
        var home = Directory.CreateDirectory(Path.Combine(folder, "Żółw")).FullName;
        var accounts = Path.Combine(home, "Accounts");
        File.WriteAllText(accounts, "");
        var before = Environment.GetEnvironmentVariable("LC_ALL");
        Environment.SetEnvironmentVariable("LC_ALL", "pl_PL.ISO-8859-1");
        var answer = await new LocalServer(home).Find();
        Environment.SetEnvironmentVariable("LC_ALL", before);
        Assert.Equal(("[DATA_FOLDER_NOT_WRITABLE]", accounts), (answer.Fault, answer.Detail));
    }

    [Fact]
    public async Task AServerThatIsKilledCostsNoAnsweredRequest()
    {
        Connection.LocalServer = new LocalServer(folder);
        await using var game = await PlayedGame.StartAsync(fixture, withServer: false);
        var id = game.EnterHub().MemberId;
        var random = new Random(4);
        var answered = "";
        for (var round = 0; round < 4; round++)
        {
            var asked = answered;
            for (var end = Stopwatch.GetTimestamp() + random.Next(60) * Stopwatch.Frequency / 1000; Stopwatch.GetTimestamp() < end;)
            {
                asked = $"Wick {round} {random.Next(1000)}";
                var rename = ((ClientRoom)game.Client.PrimaryRoom!).Do_SetActiveLoadoutName(asked);
                game.Step(() => rename.GetComplete() || Stopwatch.GetTimestamp() >= end);
                if (rename.GetComplete()) answered = asked;
            }
            var lost = game.Client;
            var old = Assert.Single(FindServers());
            End(old);
            game.Step(
                () =>
                    StructureController.Inst is { NetClient: { Member: not null } client, CurrentRoomController: AnchorRoomController }
                        && client != lost,
                $"round {round}");
            Assert.Equal(id, game.Client.Member!.MemberId);
            var kept = game.Client.Member.GetActiveHero()!.ActiveLoadout!.Name;
            if (answered != "") Assert.Contains(kept, new[] { answered, asked });
            answered = kept;
        }
    }

    [Fact]
    public Task ABattleGoesOnWhenItsServerIsKilled() => KillInBattleAsync(2);

    [Fact(Explicit = true)]
    public Task ABattleGoesOnWhenItsServerIsKilledFiftyTimes() => KillInBattleAsync(50);

    async Task KillInBattleAsync(int count)
    {
        Connection.LocalServer = new LocalServer(folder);
        await using var game = await PlayedGame.StartAsync(fixture, withServer: false);
        game.EnterHub();
        game.FrameTime = 1 / 20f;
        var mishaps = new Mishaps(game, count, framesBetween: 150, () =>
        {
            var lost = game.Client;
            End(Assert.Single(FindServers()));
            // Whoever cannot move between two such ends reads that the fight was given up.
            new AttentivePlayer(game).Step(
                () => StructureController.Inst is { NetClient: { Member: not null } client, CurrentRoomController: not LoginRoomController }
                    && client != lost, "the way back");
            return true;
        });
        mishaps.Begin();
        var player = new StoryOnScreen(game);
        player.PlayUntil(() => mishaps.Count >= count && player.IsBetweenBattles);
    }

    /// <param name="isFirst">The settings are new, and another window gets its account while this one gets its own.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task AnAccountIsFoundWithoutTheSettings(bool isFirst)
    {
        var own = Connection.LocalServer = new LocalServer(folder);
        await using var game = await PlayedGame.StartAsync(fixture, withServer: false);
        var id = game.EnterHub().MemberId;
        var login = own.Login;
        game.StopClient();
        foreach (var file in Directory.GetFiles(game.PlayerFolder, "settings.json*")) File.Delete(file);
        if (isFirst)
        {
            own.Login = (-1, "");
            game.Mishap = () =>
            {
                if (StructureController.Inst?.NetClient is { PrimaryRoom: ClientRoom_Login } client && client.GetSyncListCount() > 0)
                    new LocalServer(folder).Login = login;
            };
        }
        game.StartClient();
        Assert.Equal(id, game.EnterHub().MemberId);
        Assert.Equal(id, Connection.LocalServerLoginMemberId);
    }

    /// <summary>As two questions have promised it.</summary>
    [Fact]
    public async Task WhoeverDeletesSavedDataBeginsWithANewHero()
    {
        var own = Connection.LocalServer = new LocalServer(folder);
        await using var game = await PlayedGame.StartAsync(fixture, withServer: false);
        var id = game.EnterHub().MemberId;
        var token = own.Login.Token;
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.True(ResetSaveData.ResetAllSaveData());
        foreach (var answer in new[] { "[YES_HEADER]", "[YES_HEADER]", "[QUIT]" }) game.Press(answer);
        game.Step(() => game.HasQuit, "end");
        game.StopClient();
        Assert.Equal(-1, own.Login.MemberId);
        Assert.DoesNotContain(Directory.GetFiles(own.AccountFolder, "login*"), file => File.ReadAllText(file).Contains(token));
        Assert.False(Directory.Exists(Path.Combine(game.PlayerFolder, "services")));
        game.StartClient();
        Assert.NotEqual(id, game.EnterHub().MemberId);
    }

    /// <summary>As the settings promise it to whoever gets another computer.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoeverCopiesTheFolderTakesEverythingAlong(bool isKilled)
    {
        var copied = Directory.CreateDirectory(Path.Combine(folder, "copied")).FullName;
        Connection.LocalServer = new LocalServer(folder);
        await using var game = await PlayedGame.StartAsync(fixture, withServer: false);
        var id = game.EnterHub().MemberId;
        var rename = ((ClientRoom)game.Client.PrimaryRoom!).Do_SetActiveLoadoutName("Packed");
        game.Step(rename.GetComplete, "name");
        if (isKilled) End(Assert.Single(FindServers()));

        // Somebody has played on the other computer before.
        Move("another", copied);
        Assert.NotEqual(id, game.EnterHub().MemberId);
        game.StopClient();
        End(FindServers().Single(server => ReadArguments(server).Contains(copied, StringComparison.Ordinal)));
        Process.Start("cp", ["-r", Path.Combine(folder, "Accounts"), copied]).WaitForExit();
        game.StartClient();
        Assert.Equal((id, "Packed"), (game.EnterHub().MemberId, game.Client.Member!.GetActiveHero()!.ActiveLoadout!.Name));

        void Move(string machine, string data)
        {
            game.StopClient();
            (game.Machine, Connection.LocalServer) = (machine, new LocalServer(data));
            game.StartClient();
        }
    }

    [Fact]
    public async Task AFolderThatIsDeletedInPlayIsToldAndComesBack()
    {
        Connection.LocalServer = new LocalServer(folder);
        await using var game = await PlayedGame.StartAsync(fixture, withServer: false);
        var id = game.EnterHub().MemberId;
        // The server could write a file into a folder that is being emptied.
        Directory.Move(Path.Combine(folder, "Accounts"), Path.Combine(folder, "Deleted"));
        Directory.Delete(Path.Combine(folder, "Deleted"), recursive: true);
        Assert.Equal("[FOLDER_GONE]".Localize(), game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).Message.Text);
        game.Press("[RESTART_HEADER]");
        Assert.Equal(id, game.EnterHub().MemberId);
    }

    /// <summary>The settings show where everything is. A new password comes by a letter that stays in sight until it is used.</summary>
    [Fact]
    public async Task AccountsOfThisComputerAreToldAsWhatTheyAre()
    {
        const string Email = "wick@example.com";
        var own = Connection.LocalServer = new LocalServer(folder);
        await using var game = await PlayedGame.StartAsync(fixture, withServer: false);
        game.EnterHub();
        var link = ((ClientRoom)game.Client.PrimaryRoom!).Do_MemberRegister(Email, "forgotten", 0);
        game.Step(link.GetComplete, "address");
        game.Mishap = () =>
        {
            // The hub has a gift, at its own time.
            if (MenuSystem.Get(MenuSystem.LayerType.Popup)?.CurrentMenu is FreebieInterstitialMenu { InputBlocked: false } gift)
                gift.CloseMenu();
        };
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).SendMenuControllerEvent(
            VyrnMenu.MenuEvent_ShowSettingsMenu, new SettingsMenu.SettingsMenuData(SettingsMenu.TabType.Account));
        var settings = game.WaitForMenu<SettingsMenu>(MenuSystem.LayerType.Primary);
        Assert.Contains(settings.Object.GetComponentsInChildren<Label>(), label =>
            label.Text.Contains(own.AccountFolder, StringComparison.Ordinal));
        game.Press("[OPEN_FOLDER]");
        Assert.Equal(Path.Combine(folder, "Accounts"), game.OpenedFolder);

        game.Press("[RESTORE_HEADER]");
        var restore = game.WaitForMenu<SettingsRestoreAccountMenu>(MenuSystem.LayerType.Popup);
        restore.EmailField.Text = "nobody@example.com";
        game.Press("[FORGOT_PASSWORD]");
        Assert.Equal(("nobody@example.com", true), (restore.ForgottenEmailField.Text, restore.ForgottenEmailField.IsEditing));
        game.Press("[SEND_PASSWORD]");
        game.Step(() => restore.ForgottenErrorText.Text == "[PASSWORD_RESET_UNKNOWN]".Localize(), "nobody");
        restore.ForgottenEmailField.Text = Email;
        game.Press("[SEND_PASSWORD]");
        game.Step(() => restore.LetterText.Object.ActiveInHierarchy, "letter");
        Assert.Equal(Email, restore.EmailField.Text);
        restore.PasswordField.Text = restore.LetterText.Text.Split('\n').Single(line => line.Length == 12 && !line.Contains(' '));
        game.Press("[FIND_ACCOUNT]");
        game.Step(() => restore.FoundBodyContent.ActiveInHierarchy, "the account");
    }

    [Fact]
    public async Task WindowsThatOpenTogetherShareOneServer()
    {
        var answers = await Task.WhenAll(Enumerable.Range(0, 4).Select(_ => new LocalServer(folder).Find()));
        Assert.StartsWith("ws://", Assert.Single(answers.Distinct()).Address);
        // Those who came too late need a moment to go.
        for (var patience = new Patience(); FindServers().Count() > 1; Thread.Sleep(20)) Assert.False(patience.IsOver());
        Assert.Single(FindServers());
    }

    /// <summary>Somebody has tidied up while the first one is played in.</summary>
    [Fact]
    public async Task AWindowFindsTheServerWithoutTheFilesThatTellOfIt()
    {
        var first = await new LocalServer(folder).Find();
        Assert.StartsWith("ws://", first.Address);
        foreach (var file in new[] { "server.address", "server.lock" }) File.Delete(Path.Combine(folder, "Accounts", file));
        Assert.Equal(first, await new LocalServer(folder).Find());
    }

    [Fact]
    public async Task AFolderThatCannotBeWrittenIsToldUntilItCan()
    {
        var taken = Path.Combine(folder, "taken");
        File.WriteAllText(taken, "");
        Connection.LocalServer = new LocalServer(taken);
        await using var game = await PlayedGame.StartAsync(fixture, withServer: false);
        var dialog = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        Assert.Contains(taken, dialog.Message.Text);
        File.Delete(taken);
        dialog.OnButtonCancel();
        game.EnterHub();
    }
}
