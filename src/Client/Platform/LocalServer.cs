using System.ComponentModel;
using System.Diagnostics;
using System.Text;

namespace Ostrevan.Client;

/// <summary>The server that the game brings along, a program of its own. All windows of a user share one.</summary>
public sealed class LocalServer(string dataFolder)
{
    const string Program = "Ostrevan.Server";

    /// <summary>For a backup that holds the file of the login: without what is new there, the next start opens the account before.
    /// </summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(2);

    readonly PreferenceStore login = new(Path.Combine(dataFolder, "Accounts", "login.json"));
    Task<Answer>? prepared;

    /// <param name="Address">Empty when there is no server.</param>
    /// <param name="Fault">The key of the text that tells the player why.</param>
    /// <param name="Detail">Stands in that text.</param>
    public sealed record Answer(string Address, string Fault = "", string Detail = "");

    /// <summary>Kept beside the accounts too: whoever loses the settings has it still. The id is −1 when there is none.</summary>
    public (long MemberId, string Token) Login
    {
        get
        {
            login.Refresh();
            return (login.GetLong("Member Id", -1), login.GetText("Token"));
        }
        set
        {
            // The version before would only remember another account, or one that is given up.
            login.Refresh();
            login.DeleteAll();
            if (value.MemberId != -1)
            {
                login.Set("Member Id", value.MemberId);
                login.Set("Token", value.Token);
            }
            login.Flush(patience);
        }
    }

    /// <summary>Whoever copies it has all accounts, and the way into the one that is played.</summary>
    public string AccountFolder { get; } = Path.Combine(dataFolder, "Accounts");

    /// <summary>Whether the account is from before the server had a database. Its file has stayed.</summary>
    public bool HasFileOf(long memberId) => File.Exists(Path.Combine(AccountFolder, $"{memberId}.account"));

    /// <summary>No post brings what it writes to players: it lies here in files.</summary>
    public string[] FindLetters() => Directory.Exists(LetterFolder) ? Directory.GetFiles(LetterFolder) : [];

    string LetterFolder => Path.Combine(AccountFolder, "Letters");

    /// <summary>Lets it start while the window opens.</summary>
    public void Prepare() => prepared = Task.Run(FindAsync);

    /// <summary>Starts it when it does not run. Never fails: what is wrong stands in the answer.</summary>
    public Task<Answer> Find() => Interlocked.Exchange(ref prepared, null) ?? Task.Run(FindAsync);

    /// <summary>A second server finds the folder taken, tells where the first one is, and ends.</summary>
    async Task<Answer> FindAsync()
    {
        try
        {
            using var server = Process.Start(CreateStart())!;
            server.StandardInput.Close();
            if (await server.StandardOutput.ReadLineAsync().ConfigureAwait(false) is not { } line)
                return new Answer("", "[SERVER_NOT_STARTED]", await server.StandardError.ReadLineAsync().ConfigureAwait(false) ?? "");
            return line.Split('\t') is [['[', ..] fault, .. var detail] ? new Answer("", fault, string.Concat(detail)) : new Answer(line);
        }
        catch (Exception exception) when (exception is IOException or Win32Exception)
        {
            return new Answer("", "[SERVER_NOT_STARTED]", exception.Message);
        }
    }

    /// <summary>The way in which this program was started works for the server too: by the runtime, or as a program that finds
    /// it.</summary>
    ProcessStartInfo CreateStart()
    {
        var own = Environment.ProcessPath!;
        var server = Path.Combine(AppContext.BaseDirectory, Program);
        var isRuntime = Path.GetFileNameWithoutExtension(own) == "dotnet";
        // The server must not wait for a reader once the window has gone, and so gets no terminal of ours.
        return new ProcessStartInfo(isRuntime ? own : server + (OperatingSystem.IsWindows() ? ".exe" : ""),
            isRuntime ? [server + ".dll", dataFolder] : [dataFolder])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true, CreateNoWindow = true,
            // Windows would read it by another table of letters than it was written with.
            StandardOutputEncoding = Encoding.UTF8, StandardErrorEncoding = Encoding.UTF8,
        };
    }
}
