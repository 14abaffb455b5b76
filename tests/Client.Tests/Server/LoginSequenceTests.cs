using Tabletop;
using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client.Tests.Server;

public sealed class LoginSequenceTests(ServerContentFixture fixture) : IAsyncLifetime
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("accounts");
    readonly SaveDataManager before = SaveDataManager.Inst;
    PlayedConnection connection = null!;

    public async ValueTask InitializeAsync()
    {
        SaveDataManager.Inst = new SaveDataManager(new PreferenceStore());
        connection = await PlayedConnection.StartAsync(fixture, folder.FullName);
    }

    public async ValueTask DisposeAsync()
    {
        await connection.DisposeAsync();
        SaveDataManager.Inst = before;
        Connection.SetActiveLoginDetails(null, -1, "");
        folder.Delete(recursive: true);
    }

    /// <returns>Why the way into the game has ended early, or nothing.</returns>
    string Enter()
    {
        // The test's clock runs ahead of the network, and the player's patience with it.
        connection.Enter<ClientRoom_Login>();
        var login = new LoginSequence(connection.Client, isLocal: true);
        foreach (var step in new[] { login.ConnectAsync, login.LogInAsync, (Func<IEnumerator<Wait>>)login.EnterAsync })
        {
            var task = Engine.Current.Tasks.Start(step());
            connection.Step(() => !task.IsRunning);
            if (login.Error != "") break;
        }
        return login.Error;
    }

    [Fact]
    public void PlayersComeBackToTheirAccount()
    {
        Assert.Equal("", Enter());
        var first = connection.Client.Member!.MemberId;
        Assert.IsType<ClientRoom_Anchor>(connection.Client.PrimaryRoom);

        connection.Restart();
        Assert.Equal("", Enter());
        Assert.Equal(first, connection.Client.Member!.MemberId);
    }

    [Fact]
    public void AnAccountThatCannotBeReadIsNotGivenUp()
    {
        Enter();
        var (id, token) = (Connection.LocalServerLoginMemberId, Connection.LocalServerLoginToken);
        File.WriteAllBytes(Path.Combine(folder.FullName, $"{id}.account"), [1]);

        connection.Restart();
        Assert.NotEqual("", Enter());
        Assert.Equal((id, token), (Connection.LocalServerLoginMemberId, Connection.LocalServerLoginToken));
    }

    [Fact]
    public void AnAccountThatIsGoneMakesRoomForANewOne()
    {
        Enter();
        var id = Connection.LocalServerLoginMemberId;
        File.Delete(Path.Combine(folder.FullName, $"{id}.account"));

        connection.Restart();
        Assert.Equal("", Enter());
        Assert.NotEqual(id, Connection.LocalServerLoginMemberId);
    }
}
