using System.Runtime.InteropServices;

namespace Ostrevan.Server.Net;

/// <summary>The server as a program of its own, for all windows of one user. The first window starts it; whoever starts another one
/// is told where the first one is. It ends by itself soon after its last player has gone.</summary>
public sealed class ServerProcess
{
    /// <summary>At the folder, from which somebody may delete what is needed.</summary>
    const int TurnsBetweenLooks = 10;

    static readonly TimeSpan patience = TimeSpan.FromSeconds(20), pollTime = TimeSpan.FromMilliseconds(50);

    /// <summary>Client and server must have the same rules: this changes with every build of them.</summary>
    static readonly string build = $"{GameBuild.Id} {typeof(ServerProcess).Module.ModuleVersionId}";

    readonly string folder;
    readonly string addressFile;

    ServerProcess(string dataFolder)
    {
        folder = Path.Combine(dataFolder, "Accounts");
        addressFile = Path.Combine(folder, "server.address");
    }

    /// <summary>Tells in one line where a server is, or the key of a text that says why there is none, with its argument behind a
    /// tabulator. When the server is this one, it then serves.</summary>
    public static async Task RunAsync(string dataFolder, TextWriter answer)
    {
        var process = new ServerProcess(dataFolder);
        try
        {
            // The players' windows may end with their terminal; others play on.
            using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Ignore);
            using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Ignore);
            await process.FindOrServeAsync(answer).ConfigureAwait(false);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            var trouble = exception as DiskException ?? new DiskException(exception);
            await answer.WriteLineAsync(
                $"{(trouble.Message == "[DISK_FULL]" ? trouble.Message : "[DATA_FOLDER_NOT_WRITABLE]")}\t{process.folder}")
                .ConfigureAwait(false);
        }
        catch (ContentException exception)
        {
            await answer.WriteLineAsync($"[CONTENT_DAMAGED]\t{exception.Message}").ConfigureAwait(false);
        }
    }

    static void Ignore(PosixSignalContext signal) => signal.Cancel = true;

    async Task FindOrServeAsync(TextWriter answer)
    {
        var content = ServerContent.Find();
        for (var start = Environment.TickCount64; Environment.TickCount64 - start < patience.TotalMilliseconds;
            await Task.Delay(pollTime).ConfigureAwait(false))
        {
            // Whoever has the folder is still starting, and may take its time.
            if (!File.Exists(addressFile)) start = Environment.TickCount64;
            if (GameDatabase.TryOpen(folder) is { } database)
            {
                await ServeAsync(content, database, answer).ConfigureAwait(false);
                return;
            }
            if (await FindRunningAsync().ConfigureAwait(false) is not { } address) continue;
            await answer.WriteLineAsync(address).ConfigureAwait(false);
            return;
        }
        await answer.WriteLineAsync("[OTHER_VERSION_RUNNING]").ConfigureAwait(false);
    }

    /// <summary>None while it is still starting, has just ended, or has other rules.</summary>
    async Task<string?> FindRunningAsync()
    {
        try
        {
            var address = await ReadAddressAsync().ConfigureAwait(false);
            // No proxy finds a server on this computer.
            using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false }) { Timeout = TimeSpan.FromSeconds(2) };
            client.DefaultRequestHeaders.TryAddWithoutValidation("User-Agent", build);
            return await client.GetStringAsync(address.Replace("ws:", "http:", StringComparison.Ordinal)).ConfigureAwait(false) == build
                ? address : null;
        }
        catch (Exception exception)
            when (exception is IOException or HttpRequestException or TaskCanceledException
                or InvalidOperationException or UriFormatException)
        {
            return null;
        }
    }

    /// <summary>The server that begins may delete it meanwhile, which Windows allows only with the reader's consent.</summary>
    async Task<string> ReadAddressAsync()
    {
        using var file = new StreamReader(
            new FileStream(addressFile, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete));
        return await file.ReadToEndAsync().ConfigureAwait(false);
    }

    async Task ServeAsync(ServerContent content, GameDatabase database, TextWriter answer)
    {
        var log = new ServerLog(Path.Combine(folder, "server.log"));
        Console.SetError(log);
        Console.SetOut(log);
        PatientFile.Delete(addressFile);
        var tables = Task.Run(content.LoadTables);
        var check = Task.Run(() => ContentCheck.Run(content.Folder));
        await using var server = await GameServer.StartAsync(content, database, tables).ConfigureAwait(false);
        await check.ConfigureAwait(false);
        server.MakesDevelopers = File.Exists(Path.Combine(folder, "developers"));
        server.Open(build);
        WriteAddress(server.Url);
        await answer.WriteLineAsync(server.Url).ConfigureAwait(false);
        await answer.FlushAsync().ConfigureAwait(false);
        Serve(server);
    }

    /// <summary>Whoever reads it finds all of it.</summary>
    void WriteAddress(string address)
    {
        File.WriteAllText(addressFile + ".new", address);
        PatientFile.Move(addressFile + ".new", addressFile);
    }

    void Serve(GameServer server)
    {
        for (var turn = 0; !server.IsDeserted && server.Database.Fault == null; turn++)
        {
            server.WaitForRequests(pollTime);
            try
            {
                var looksAround = turn % TurnsBetweenLooks == 0;
                if (looksAround) server.Database.StayInPlace();
                server.Update();
                if (looksAround && !File.Exists(addressFile)) WriteAddress(server.Url);
            }
            catch (Exception exception) when (exception is not OutOfMemoryException)
            {
                // One player's trouble must not end the others' game.
                Debug.LogException(exception);
            }
        }
        if (server.Database.Fault is { } fault) server.GiveUp(fault);
    }
}
