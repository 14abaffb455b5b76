using Ostrevan.Desktop.Devices;

namespace Ostrevan.Desktop.Tests;

public sealed class MouseTests(TestWindow window)
{
    /// <param name="moves">d and u press and let go the left button, a stroke is the time in which the game looks. With s
    /// the system tells of a press that the window has not heard of yet.</param>
    /// <param name="isLate">On Windows the window has seen a press before the system tells of it.</param>
    [Theory]
    [InlineData("d|u|", "down up")]
    [InlineData("d||||u|", "down up", true)]
    [InlineData("d|u|", "down up", true)]
    [InlineData("du|", "down up", true)]
    [InlineData("dud||u", "down up down up", true)]
    [InlineData("du|", "down up")]
    [InlineData("dudu|", "down up down up")]
    [InlineData("dud||u", "down up down up")]
    [InlineData("d|ud|u|", "down up down up")]
    [InlineData("s||d|u|", "down up")]
    public void EveryPressIsToldOnceHoweverShortItIs(string moves, string expected, bool isLate = false)
    {
        Assert.SkipUnless(XServer.IsThere, "Nothing moves the mouse here.");
        var devices = new DeviceInput();
        window.Run(() =>
        {
            var first = new ToldPresses();
            IMousePresses presses = moves.Contains('s') ? first
                : isLate ? new LatePresses(new LinuxMousePresses()) : new LinuxMousePresses();
            var clock = new Clock();
            var input = new DesktopInput(devices, presses, clock);
            using var person = new XServer();
            person.PointAtWindow();
            for (var i = 0; i < 5; i++) Look();
            devices.Take();
            foreach (var move in moves)
                if (move == '|') Look();
                else if (move == 's') first.Add(0);
                else if (move == 'd') person.Press();
                else person.LetGo();
            for (var i = 0; i < 5; i++) Look();
            return 0;

            void Look()
            {
                person.Wait();
                Thread.Sleep(5);
                clock.Milliseconds += 20;
                input.Poll();
            }
        });
        var told = devices.Take().ToArray().Where(happened => happened.Kind is DeviceEventKind.PointerDown or DeviceEventKind.PointerUp);
        Assert.Equal(expected, string.Join(" ", told.Select(happened => happened.Kind == DeviceEventKind.PointerDown ? "down" : "up")));
    }

    sealed class Clock : TimeProvider
    {
        public long Milliseconds { get; set; }
        public override long TimestampFrequency => 1000;
        public override long GetTimestamp() => Milliseconds;
    }

    sealed class ToldPresses : List<int>, IMousePresses
    {
        public void Read(List<int> pressed)
        {
            pressed.AddRange(this);
            Clear();
        }
    }

    sealed class LatePresses(IMousePresses system) : IMousePresses
    {
        readonly List<int> before = [];

        public void Read(List<int> pressed)
        {
            pressed.AddRange(before);
            before.Clear();
            system.Read(before);
        }
    }
}
