namespace Ostrevan.Client;

/// <summary>One page of the kingdom.</summary>
public abstract class KingdomMenuTabPanel(KingdomMenu.TabType tab) : StateTabPanel((int)tab)
{
    protected KingdomMenu ParentKingdomMenu => (KingdomMenu)ParentTabbedMenu!;
    protected Kingdom Kingdom => ParentKingdomMenu.KingdomData!;
    protected KingdomRoomInfo RoomInfo => ParentKingdomMenu.SocialRoomInfo!;
    protected long Now => NetMember!.GetDate();

    /// <summary>What the player has seen who has opened the page.</summary>
    public virtual KingdomNotificationFlags GetKingdomNotificationsToClear() => KingdomNotificationFlags.None;

    /// <summary>At the end the page looks again. A moment later: clocks may differ.</summary>
    protected void CountDown(Label label, long date, string text) => MecUtility.BeginUpdateCountdownLabel(
        label, date, NetMember!.GetDateOffset(), () => MecUtility.DoActionAfterDelay(this, 1, LookAgain), text);

    /// <summary>The tabs tell of it, too.</summary>
    void LookAgain()
    {
        RefreshData();
        if (ParentKingdomMenu.KingdomData != null) ParentKingdomMenu.RefreshStates();
    }
}
