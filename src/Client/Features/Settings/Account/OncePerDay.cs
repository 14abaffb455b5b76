namespace Ostrevan.Client;

/// <summary>How long players wait between changes that are allowed once a day. All times are in seconds.</summary>
static class OncePerDay
{
    /// <summary>An hour more than is told, so that the server's clock has got there too.</summary>
    const long Wait = 90_000;

    const long ToldWait = 86_400;

    public static bool IsOver(long elapsed) => elapsed >= Wait;

    public static (int Hours, int Minutes) GetTimeLeft(long elapsed)
    {
        var left = (int)Math.Max(0, ToldWait - elapsed);
        return (left / 3600, left / 60 % 60);
    }

    /// <summary>Whoever waits on the screen sees the time pass, and gets what they wait for.</summary>
    public static TaskHandle LookAgain(VyrnMenu menu, TaskHandle running, long elapsed, Action show)
    {
        var now = menu.NetMember!.GetDate();
        return MecUtility.DoActionAtNextDate(menu, running, IsOver(elapsed) ? [] : [now + 1], now, show);
    }
}
