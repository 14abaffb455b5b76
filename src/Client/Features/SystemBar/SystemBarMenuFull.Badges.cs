namespace Ostrevan.Client;

// What waits for the player behind the buttons.
public sealed partial class SystemBarMenuFull
{
    public MenuNotificationIcon? MailNotification { get; set; }
    public MenuNotificationIcon? PauseMenuNotifications { get; set; }

    /// <summary>Friend invites, once the player may have friends.</summary>
    public void RefreshPauseMenuNotifications()
    {
        if (NetMember is not { } member) return;
        var count = NetClient?.InboundFriendInviteMemberIds.Count(id => !IsMemberBlocked(id)) ?? 0;
        PauseMenuNotifications?.SetData(member.HasUnlockedSocial() && count > 0, count);
    }

    /// <summary>Invites count whoever sent them; other mail of blocked players does not.</summary>
    public void RefreshMailNotifications(Member member)
    {
        member.HasUncollectedMail(out var count);
        count = Math.Min(count, member.Mails.Count(mail => !mail.Collected && (mail.IsInvite || !IsMemberBlocked(mail.MemberId))));
        MailNotification?.SetData(count > 0 && member.IsAccountFlagSet(AccountFlag.AllowNewsAndMailNotifications), count);
    }

    public void SetNotifications(Member? member = null)
    {
        if ((member ?? NetMember) is { } account) RefreshMailNotifications(account);
    }

    public void RefreshHeroSummary() => RefreshHeroSummary(NetMember);

    public void RefreshHeroSummary(Member? member)
    {
        if (member != null) HeroSummary?.RefreshSummary(member);
    }

    public override bool IsMemberBlocked(long memberId) => memberId != NetMember?.MemberId && base.IsMemberBlocked(memberId);

    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject)
    {
        SetNotifications();
        RefreshHeroSummary();
        MemberUtility.UpdateAvailableAdventurersGuides(NetMember);
    }

    void ListenToNews(bool listens)
    {
        ClientRoom.OnSyncInfoDone -= ClientRoom_OnSyncInfoDone;
        if (listens) ClientRoom.OnSyncInfoDone += ClientRoom_OnSyncInfoDone;
    }

    void ClientRoom_OnSyncInfoDone(EditableSyncInfo sync)
    {
        if (sync.GetError()) return;
        if (sync.SyncName is "Cancel" or "Generic_FriendInvite" or "FriendInviteAccept") RefreshPauseMenuNotifications();
        OnSyncInfoCompleted(sync);
    }
}
