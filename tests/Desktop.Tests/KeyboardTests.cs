using Ostrevan.Desktop.Devices;

namespace Ostrevan.Desktop.Tests;

public sealed class KeyboardTests(TestWindow window)
{
    const int EnterSymbol = 0xFF0D;

    [Fact]
    public void LettersComeBeforeTheEnterThatFollowsThem()
    {
        Assert.SkipUnless(XServer.IsThere, "Nothing presses keys here.");
        var devices = new DeviceInput();
        window.Run(() =>
        {
            var input = new DesktopInput(devices, null);
            using var person = new XServer();
            person.PointAtWindow();
            person.TakeKeyboard();
            for (var i = 0; i < 5; i++) Look();
            devices.Take();
            foreach (var symbol in new[] { 'h', 'i', EnterSymbol }) person.Type(symbol);
            for (var i = 0; i < 3; i++) Look();
            return 0;

            void Look()
            {
                person.Wait();
                Thread.Sleep(5);
                input.Poll();
            }
        });
        var told = devices.Take().ToArray().Where(happened =>
            happened.Kind == DeviceEventKind.Text || happened is { Kind: DeviceEventKind.KeyDown, Code: (int)Key.Enter });
        Assert.Equal(['h', 'i', (int)Key.Enter], told.Select(happened => happened.Code));
    }
}
