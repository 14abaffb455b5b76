namespace Ostrevan.Desktop.Tests;

public sealed unsafe class KeyboardTests(TestWindow window)
{
    const int EnterSymbol = 0xFF0D;

    [Fact]
    public void LettersComeBeforeTheEnterThatFollowsThem()
    {
        Assert.SkipUnless(XServer.IsThere, "Nothing presses keys here.");
        var devices = new DeviceInput();
        window.Run(() =>
        {
            using var person = new XServer();
            person.TurnToWindow();
            var input = window.Listen(devices);
            window.Opened.TakeText(new Rect(0, 0, 1, 1));
            foreach (var symbol in new[] { 'h', 'i', EnterSymbol }) person.Type(symbol);
            TestWindow.Settle(input);
            window.Opened.TakeText(null);
            return 0;
        });
        var told = devices.Take().ToArray().Where(happened =>
            happened.Kind == DeviceEventKind.Text || happened is { Kind: DeviceEventKind.KeyDown, Code: (int)Key.Enter });
        Assert.Equal(['h', 'i', (int)Key.Enter], told.Select(happened => happened.Code));
    }
}
