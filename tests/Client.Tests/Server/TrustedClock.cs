using Ostrevan.Server.Net;

namespace Ostrevan.Client.Tests.Server;

static class TrustedClock
{
    /// <summary>Somebody has played on the days before, too, so the server is sure that what is over by its clock is over.</summary>
    public static void NoteDaysBefore(this GameServer server)
    {
        for (var days = 2; days >= 0; days--) server.PlayedDays.Note(Utc.GetDate() - days * TimeUtility.SECONDS_IN_DAY);
    }
}
