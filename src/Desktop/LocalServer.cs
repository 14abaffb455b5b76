using Ostrevan.Server;
using Ostrevan.Server.Accounts;
using Ostrevan.Server.Net;
using Reltor;

namespace Ostrevan.Desktop;

/// <summary>The game's server, inside the game's own program, unless the player has named another one. Client and server share
/// the rules and their tables, so it works on the frame's thread, in the time that frames leave.</summary>
sealed class LocalServer : IDisposable
{
    const string AddressVariable = "TWJ_LOCAL_SERVER_URL";

    readonly Task<GameServer>? starting;

    /// <summary>Starts it aside, while the window opens.</summary>
    public LocalServer(string dataFolder)
    {
        if (string.IsNullOrEmpty(Environment.GetEnvironmentVariable(AddressVariable)))
            starting = Task.Run(() => StartAsync(Path.Combine(dataFolder, "Accounts")));
    }

    /// <summary>Waits until it can answer, and tells the client where it is.</summary>
    /// <exception cref="IOException">It cannot use its port or its folder.</exception>
    public void Open()
    {
        if (starting != null) Environment.SetEnvironmentVariable(AddressVariable, starting.GetAwaiter().GetResult().Url);
    }

    public void Update()
    {
        if (starting is { IsCompletedSuccessfully: true }) starting.Result.Update();
    }

    public void Dispose()
    {
        if (starting is { IsCompletedSuccessfully: true }) starting.Result.DisposeAsync().AsTask().GetAwaiter().GetResult();
    }

    static async Task<GameServer> StartAsync(string accountFolder)
    {
        var content = ServerContent.Find();
        var tables = Task.Run(() =>
        {
            content.LoadTables();
            PackAccount(content);
        });
        var server = await GameServer.StartAsync(content, accountFolder).ConfigureAwait(false);
        await tables.ConfigureAwait(false);
        return server;
    }

    /// <summary>The first time takes long, and would hold up the login.</summary>
    static void PackAccount(ServerContent content)
    {
        var account = Blob.Of(AccountRecipes.CreateMember(0, content.Read("Server/NewAccount.recipes")));
        new Blob(account.GetBuffer(), 0, account.GetSize()).UnpackObject<Member>();
    }
}
