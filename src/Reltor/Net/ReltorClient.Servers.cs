/*
 * Turns a list of servers into an open connection and keeps the operators' announcements fresh.
 * Ask starts both downloads, and Update polls for their end. ReadProcessList lets Choose pick a
 * release and hands one of its addresses to Open, or ends in ERROR or UPDATE_REQUIRED.
 */
namespace Reltor;

// Finding a server, and what the operators announce.
public abstract partial class ReltorClient
{
    void Ask(string url)
    {
        state = State.PROCESS_LIST_DOWNLOAD;
        processListRequest = new HttpRequest(url);
        ServerStatusUrl = url.Replace(".json", "-status.json", StringComparison.Ordinal);
        serverStatusRequest = new HttpRequest(ServerStatusUrl);
    }

    /// <summary>
    /// A client built with a server's own address has an empty ServerStatusUrl and stops at the
    /// first test. Otherwise the waiting time counts from when the last document was taken, and an
    /// unreadable one leaves ServerStatus null until the next.
    /// </summary>
    void RefreshServerStatus()
    {
        if (ServerStatusUrl.Length == 0) return;
        if (serverStatusRequest == null && ServerStatusLastDate + SERVER_STATUS_CHECK_TIME < Utc.GetDate())
            serverStatusRequest = new HttpRequest(ServerStatusUrl);
        if (serverStatusRequest is not { IsCompleted: true }) return;
        ServerStatusLastDate = Utc.GetDate();
        ServerStatus = ServerDocument.Read<ReltorServerStatus>(Take(ref serverStatusRequest));
        ServerStatus?.Statuses.Sort((a, b) => b.Type.CompareTo(a.Type));
    }

    void ReadProcessList()
    {
        if (processListRequest is not { IsCompleted: true }) return;
        if (ServerDocument.Read<ProcessList>(Take(ref processListRequest)) is not { } list)
        {
            ReltorLog.Track("ROOM_CONNECTION_ERROR_DESCRIPTION " + LastKnownMemberId);
            GiveUp("[ROOM_CONNECTION_ERROR_DESCRIPTION]");
            return;
        }
        var (release, status) = Choose(list);
        if (release == null)
        {
            ReltorLog.Write("ERROR: Could not find a release for my version: " + gameVersion);
            ReltorLog.Track("Could not find a release for my version: " + gameVersion);
            state = State.UPDATE_REQUIRED;
        }
        else if (release.Urls.Count == 0)
        {
            ReltorLog.Write("ERROR: Could not find a server.");
            ReltorLog.Track("Could not find a server");
            state = State.ERROR;
        }
        else
        {
            UpdateAvailable = status == '1';
            Open(release.Urls[Random.Shared.Next(release.Urls.Count)], State.CONNECT);
        }
    }

    /// <summary>The newest release that is not newer than the client; versions compare as texts.</summary>
    (ProcessList_Release? Release, char Status) Choose(ProcessList list)
    {
        var chosen = (ProcessList_Release?)null;
        var chosenStatus = '0';
        foreach (var release in list.Releases)
        {
            // Counts on ascending order: for client "1.2" and releases "1.0", "1.1", "1.3" the
            // loop stops at "1.3" and "1.1" stays chosen. As texts, "1.10" comes before "1.9".
            if (string.CompareOrdinal(gameVersion, release.Version) < 0) break;
            var status = release.UpdateStatus.ElementAtOrDefault((int)PlatformType) is var letter and not '\0' ? letter : '0';
            // A '2' on an older release keeps the choice made before it; on the client's own
            // version it yields no release, which leads to UPDATE_REQUIRED.
            if (status != '2') (chosen, chosenStatus) = (release, status);
            else if (release.Version == gameVersion) return (null, '0');
        }
        return (chosen, chosenStatus);
    }

    /// <summary>
    /// Clears the caller's field, so that a document is read once and RefreshServerStatus can start
    /// another download.
    /// </summary>
    static string Take(ref HttpRequest? request)
    {
        var text = request!.Result;
        request.Dispose();
        request = null;
        return text;
    }
}
