using Ostrevan.Desktop.Devices;

namespace Ostrevan.Desktop.Tests;

public sealed class MouseTests(TestWindow window)
{
    /// <param name="moves">d and u press and let go the left button, digits move the pointer so many tens of pixels from the window's
    /// edge, and at a stroke the game looks. From m on a window manager looks at presses first, and passes them on at p.</param>
    [Theory]
    [InlineData("5d|u|", "down 50, up 50")]
    [InlineData("5du|", "down 50, up 50")]
    [InlineData("5dud||u|", "down 50, up 50, down 50, up 50")]
    [InlineData("5d|ud|u|", "down 50, up 50, down 50, up 50")]
    [InlineData("5du9du|", "down 50, up 50, down 90, up 90")]
    [InlineData("m5dup|", "down 50, up 50")]
    public void EveryPressIsToldOnceAndWhereItWasHoweverShortItIs(string moves, string expected)
    {
        Assert.SkipUnless(XServer.IsThere, "Nothing moves the mouse here.");
        var devices = new DeviceInput();
        window.Run(() =>
        {
            using var person = new XServer();
            var input = window.Listen(devices);
            foreach (var move in moves)
                if (move == '|') TestWindow.Settle(input);
                else if (move == 'd') person.Press();
                else if (move == 'u') person.LetGo();
                else if (move == 'm') person.ManageClicks();
                else if (move == 'p') person.PassClickOn();
                else person.PointAtWindow(10 * (move - '0'));
            return 0;
        });
        var told = devices.Take().ToArray().Where(happened => happened.Kind is DeviceEventKind.PointerDown or DeviceEventKind.PointerUp);
        Assert.Equal(expected, string.Join(", ", told.Select(
            happened => $"{(happened.Kind == DeviceEventKind.PointerDown ? "down" : "up")} {happened.Value.X}")));
    }

    [Fact]
    public void NothingIsToldOfAPointerThatRests()
    {
        var devices = new DeviceInput();
        window.Run(() =>
        {
            window.Listen(new DeviceInput());
            window.Listen(devices);
            return 0;
        });
        Assert.DoesNotContain(devices.Take().ToArray(), happened => happened.Kind == DeviceEventKind.PointerMove);
    }
}
