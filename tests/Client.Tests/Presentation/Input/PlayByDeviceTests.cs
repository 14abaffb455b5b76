using Ostrevan.Client.Tests.Server;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Input;

/// <summary>The whole game with a server, and only one device in the player's hands.</summary>
public sealed class PlayByDeviceTests(ServerContentFixture fixture)
{
    [Theory]
    [InlineData(DeviceEventKind.GamepadButtonDown, (int)GamepadButton.South)]
    [InlineData(DeviceEventKind.KeyDown, (int)Key.Enter)]
    public async Task OneButtonLeadsFromTheTitleIntoTheGame(DeviceEventKind kind, int use)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.WaitForMenu<EngagementMenu>(MenuSystem.LayerType.Primary);
        for (var i = 0; i < 60; i++) game.Engine.Frame(1 / 60f);

        Press(game.Engine, kind, use);

        game.Step(() => game.Shell.CurrentRoomController is AnchorRoomController, "hub");
        Assert.Empty(game.Errors);
    }

    static void Press(Engine engine, DeviceEventKind down, int code)
    {
        engine.Devices.Post(new DeviceEvent(down, 0, code));
        engine.Frame(1 / 60f);
        engine.Devices.Post(new DeviceEvent(down == DeviceEventKind.KeyDown ? DeviceEventKind.KeyUp : DeviceEventKind.GamepadButtonUp, 0, code));
    }
}
