namespace Reltor;

// The handshake, the keep-alive, and coming back after a loss.
public abstract partial class ReltorClient
{
    const int HandshakeReplySize = 17;

    void ShakeHands()
    {
        // Asked first: a connection that opens between the two questions must not count as failed.
        var isConnecting = socket?.GetConnecting() == true;
        if (socket is { } open && open.GetConnected())
        {
            open.Queue(Blob.Of(
                Handshake.Id, Handshake.ProtocolVersion, gameVersion, switchMemberId, switchToken, reconnectClientId,
                reconnectToken, LastAcceptSyncId));
            open.Flush();
            (switchMemberId, switchToken, handshakeStarted) = (0, 0, Utc.GetDate());
            state = state == State.CONNECT ? State.HANDSHAKE : State.RECONNECT_HANDSHAKE;
            return;
        }
        // The first connection may take its time, its owner sets the limit; later ones get one try.
        var waits = state == State.CONNECT && !hasSwitched ? socket != null : isConnecting;
        if (!waits) FailToConnect();
    }

    void FailToConnect()
    {
        ReltorLog.Track("ROOM_CONNECTION_ERROR_DESCRIPTION " + LastKnownMemberId);
        GiveUp("[ROOM_CONNECTION_ERROR_DESCRIPTION]");
        ReltorLog.Write("RECCONECT FAILS!!!!");
    }

    void ReadHandshake()
    {
        if (socket!.Recieve() is { } reply)
        {
            if (reply.GetSize() == HandshakeReplySize && reply.UnpackBool()) Enter(reply);
            else RefuseHandshake();
        }
        else if (socket.GetClosed() && !socket.GetPending() || handshakeStarted + PING_TIMEOUT < Utc.GetDate()) ComeBack();
    }

    void Enter(Blob reply)
    {
        (reconnectClientId, reconnectToken) = (reply.UnpackInt(), reply.UnpackLong());
        var received = reply.UnpackInt();
        foreach (var sent in sentSyncs)
            if (sent.SyncId > received) socket!.Queue(sent.Blob);
        state = State.CONNECTED;
        LastServerResponseDate = Utc.GetDate();
        // One from before the loss says nothing about the new connection.
        if (pingStarted < LastServerResponseDate) ping = null;
        ReltorLog.Write("connect success!!!!");
    }

    void RefuseHandshake()
    {
        ReltorLog.Track("bad handshake blob " + LastKnownMemberId);
        GiveUp("[CONNECT_BAD_HANDSHAKE]");
        DropSocket();
    }

    /// <summary>Reads what has come, then looks after the connection and sends what is gathered.</summary>
    void Pump()
    {
        while (socket?.Recieve() is { } message)
            if (!Accept(message)) return;
        if (socket is not { } open || !open.GetConnected())
        {
            ComeBack();
            return;
        }
        if (PrimaryRoom != null) KeepAlive(open);
        CompleteRoomChange();
        SendWhatWaited();
        open.Flush();
    }

    void ComeBack()
    {
        if (Utc.GetDate() > LastServerResponseDate + LAST_RESPONSE_ASSUME_SUSPENDED_TIME && state == State.CONNECTED
            || ++reconnectsInVain > MostReconnects)
        {
            GiveUp("[ROOM_CONNECTION_ERROR_DESCRIPTION]");
            DropSocket();
            return;
        }
        DropSocket();
        // Who was never let in has no connection to come back to, and must not seem to have one.
        Open(Url, state == State.HANDSHAKE ? State.CONNECT : State.RECONNECT);
    }

    void KeepAlive(IClientSocket open)
    {
        var now = Utc.GetDate();
        if (ping != null)
        {
            if (ping.GetComplete())
            {
                if (ping.GetError()) open.Disconnect();
                ping = null;
                LastServerResponseDate = now;
            }
            else if (pingStarted + PING_TIMEOUT < now)
            {
                open.Disconnect();
                ping = null;
                ReltorLog.Write("ping timeout");
            }
        }
        else if (LastServerResponseDate + PING_TIME < now)
        {
            if (syncList.Count == 0) (ping, pingStarted) = (PrimaryRoom!.Do_Ping(), now);
            else if (LastServerResponseDate + PING_TIME + PING_TIMEOUT < now)
            {
                open.Disconnect();
                ReltorLog.Write($"**************** existing syncs timed out {syncList.Count}\n"
                    + string.Concat(syncList.Select(sync => $"\t{sync.SyncName}\n")));
            }
        }
    }
}
