using static Ostrevan.Client.MenuSystem;
using static Ostrevan.NotificationType;

namespace Ostrevan.Client;

/// <summary>What the server tells of other players. What would interrupt waits until the player is free.</summary>
sealed class ServerNotifications(StructureController shell)
{
    TaskHandle showNotificationHandle;

    /// <summary>The parties that have asked for the player in the middle of a battle, the last one first.</summary>
    long[] missedPartyInvites = [];

    static Engine Engine => Engine.Current;

    /// <summary>One after the other: the next is taken when the last one has been shown.</summary>
    public void Listen()
    {
        if (showNotificationHandle.IsRunning || !shell.IsNetClientConnected()) return;
        if (shell.NetClient!.PopNotification() is not { } notification) return;
        var type = (NotificationType)notification.Type;
        if (type is PartyInvite or PartyKicked or KingdomKicked)
        {
            showNotificationHandle = Engine.Tasks.Start(ShowNotificationWhenNotBusyAsync(notification), under: shell.Object);
            return;
        }
        if (type is FriendInvite or FriendCancel)
            (Get(LayerType.Utility)?.CurrentMenu as SystemBarMenuFull)?.RefreshPauseMenuNotifications();
        ShowNotification(notification);
    }

    IEnumerator<Wait> ShowNotificationWhenNotBusyAsync(ReltorNotification notification)
    {
        if (GameServices.Platform.IsPlatformUserBlocked(NotificationSender.Read(notification.Metadata).MemberId))
        {
            yield return Wait.For(DismissInviteAsync(notification));
            yield break;
        }
        if (Get(LayerType.Primary)?.TryGetMenu<IHomeMenu>(out var hub) == true) hub.RefreshAnchorTabNotifications();
        yield return Wait.While(
            () => shell.SyncCount > 0 || shell.BlockInputCount > 0
                || IsMenuSystemActive(LayerType.Loading) || IsMenuSystemActive(LayerType.Popup),
            mayLast: true);
        if (shell.IsNetClientConnected()) ShowNotification(notification);
    }

    IEnumerator<Wait> DismissInviteAsync(ReltorNotification notification)
    {
        yield return Wait.While(IsOnTheWay);
        if ((NotificationType)notification.Type == PartyInvite && shell.IsNetClientConnected()
            && shell.NetClient!.PrimaryRoom is ClientRoom room)
            yield return Wait.Until(room.Do_PartyInvite_Dismiss(notification.RelatedId).GetComplete);
    }

    /// <summary>Into another room. Until then nothing can be asked.</summary>
    bool IsOnTheWay() => shell.IsNetClientConnected() && shell.NetClient!.RoomChangePossiblyPending;

    static bool IsMenuSystemActive(LayerType layer) => Get(layer) is { } menus && (menus.Transitioning || menus.CurrentMenu != null);

    /// <summary>Whoever is in the room that it is about sees it there.</summary>
    bool CanViewNotification(ReltorNotification notification)
    {
        var platform = GameServices.Platform;
        var mayMeet = platform.HasCrossPlayPrivilege && platform.HasUserGeneratedContentPrivilege;
        var room = (RoomType?)shell.CurrentRoomController?.RoomType;
        return (NotificationType)notification.Type switch
        {
            PartyInvite => mayMeet && platform.HasMultiplayerPrivilege && IsExpectedAt(notification.RelatedId),
            PartyKicked => mayMeet && platform.HasMultiplayerPrivilege && room is not (null or RoomType.Party),
            KingdomKicked => mayMeet && platform.HasMultiplayerPrivilege && room is not (null or RoomType.Social),
            FriendInvite or FriendInviteAccept or FriendCancel => mayMeet,
            _ => true,
        };
    }

    /// <summary>While the invitation waited, the player may have sat down there, or the chair may be gone.</summary>
    bool IsExpectedAt(long party) =>
        shell.NetClient is { InParty: true } client ? client.PartyId != party : shell.NetClient?.PartyInvitePending == true;

    void ShowNotification(ReltorNotification notification)
    {
        if (!CanViewNotification(notification)) return;
        var title = $"[NOTIFICATION_{notification.Type:00}_TITLE]";
        if ((NotificationType)notification.Type == PartyInvite)
        {
            if (shell.NetClient?.PrimaryRoom is ClientRoom_Instance)
                missedPartyInvites = [notification.RelatedId, .. missedPartyInvites.Except([notification.RelatedId])];
            var text = LocalizationManager.GetText(notification.Body, NotificationSender.Read(notification.Metadata).Name);
            GameNotificationMenu.ShowGameNotification(
                title, text, "", headerRarityColour: RarityType.Rare, onNotificationSelected: () =>
                {
                    missedPartyInvites = [.. missedPartyInvites.Except([notification.RelatedId])];
                    OpenPartyInvite(notification.RelatedId);
                });
            return;
        }
        if ((NotificationType)notification.Type is PartyKicked or KingdomKicked)
            GameNotificationMenu.ShowGameNotification(title, notification.Body.Localize(), "", headerRarityColour: RarityType.Rare);
        var menu = Get(LayerType.Primary)?.CurrentMenu;
        shell.CurrentRoomController?.OnControllerEvent(menu, MenuMessages.Notified.Name, notification);
        shell.SecondaryRoomSendOnControllerEvent(menu, MenuMessages.Notified.Name, notification);
    }

    /// <summary>Whoever fights hardly reads a notice, so the invitation waits at home for as long as there is a chair.</summary>
    /// <returns>Whether the player has one.</returns>
    public bool ShowMissedPartyInvite(VyrnMenu hub)
    {
        var parties = missedPartyInvites;
        missedPartyInvites = [];
        if (parties.Length == 0 || shell.NetClient is not { ShowPendingPartyInvite: true, Member: { } member }
            || !member.HasUnlockedSocial()) return false;
        Engine.Tasks.Start(ShowFirstWithChairAsync(hub, parties), under: hub.Object);
        return true;
    }

    /// <summary>Nobody has asked, so nobody reads why a party is left out.</summary>
    IEnumerator<Wait> ShowFirstWithChairAsync(VyrnMenu hub, long[] parties)
    {
        using var hold = hub.HoldInput(mayLast: true);
        foreach (var party in parties)
        {
            // The ways in the bar are open meanwhile.
            yield return Wait.While(IsOnTheWay);
            if (!shell.IsNetClientConnected() || shell.NetClient!.PrimaryRoom is not ClientRoom room) yield break;
            var request = room.Do_GetPartyInfo(party);
            yield return Wait.Until(request.GetComplete);
            if (request.GetError() || request.Result is not { Count: > 0 }) continue;
            if (hub.IsOwnersActiveMenu()) OpenPartyInvite(party);
            yield break;
        }
    }

    public void OpenPartyInvite(long partyId)
    {
        if (shell.NetClient?.Member?.HasUnlockedSocial() == true)
            shell.CurrentRoomController?.OnControllerEvent(null, MenuMessages.ShowPartyInvite.Name, partyId);
        else MessageDialog.ShowMessage("[ERROR]", LocalizationUtility.CompanyComesLater());
    }
}
