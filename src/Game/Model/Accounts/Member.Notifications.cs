namespace Ostrevan;

// Which messages the player wants on the device and by mail.
public partial class Member
{
    public bool Push_Device => Flag(NameHash.Push_Device);
    public bool Push_Device_InGameMail => Flag(NameHash.Push_Device_InGameMail);
    public bool Push_Device_DailyOffer => Flag(NameHash.Push_Device_DailyOffer);
    public bool Push_Device_SpecialOffer => Flag(NameHash.Push_Device_SpecialOffer);
    public bool Push_Device_Tourney => Flag(NameHash.Push_Device_Tourney);
    public bool Push_Device_Events => Flag(NameHash.Push_Device_Events);
    public bool Push_Device_Kingdom => Flag(NameHash.Push_Device_Kingdom);
    public bool Push_Device_KingdomChat => Flag(NameHash.Push_Device_KingdomChat);
    public bool Push_Device_Social => Flag(NameHash.Push_Device_Social);
    public bool Push_Device_Inactivity => Flag(NameHash.Push_Device_Inactivity);
    public bool Push_Device_Follower => Flag(NameHash.Push_Device_Follower);
    public bool Push_Device_Minion => Flag(NameHash.Push_Device_Minion);
    public bool Push_Device_QuestPass => Flag(NameHash.Push_Device_QuestPass);
    public bool Push_Device_Season => Flag(NameHash.Push_Device_Season);
    public bool Push_Device_Adventure => Flag(NameHash.Push_Device_Adventure);

    public bool Push_Email => Flag(NameHash.Push_Email);
    public bool Push_Email_InGameMail => Flag(NameHash.Push_Email_InGameMail);
    public bool Push_Email_DailyOffer => Flag(NameHash.Push_Email_DailyOffer);
    public bool Push_Email_SpecialOffer => Flag(NameHash.Push_Email_SpecialOffer);
    public bool Push_Email_Tourney => Flag(NameHash.Push_Email_Tourney);
    public bool Push_Email_Events => Flag(NameHash.Push_Email_Events);
    public bool Push_Email_Kingdom => Flag(NameHash.Push_Email_Kingdom);
    public bool Push_Email_KingdomChat => Flag(NameHash.Push_Email_KingdomChat);
    public bool Push_Email_Social => Flag(NameHash.Push_Email_Social);
    public bool Push_Email_Inactivity => Flag(NameHash.Push_Email_Inactivity);
    public bool Push_Email_Follower => Flag(NameHash.Push_Email_Follower);
    public bool Push_Email_Minion => Flag(NameHash.Push_Email_Minion);
    public bool Push_Email_QuestPass => Flag(NameHash.Push_Email_QuestPass);
    public bool Push_Email_Season => Flag(NameHash.Push_Email_Season);

    public int GetPushNotificationTypeState(string notificationType, int defaultValue) =>
        RootResource.GetInt(ResourceCache.PushNotification(notificationType), defaultValue);

    public bool HasPushNotificationTypeEnabled(string notificationType) =>
        GetPushNotificationTypeState(notificationType, 0) == 1;
}
