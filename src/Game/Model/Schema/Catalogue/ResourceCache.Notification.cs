namespace Ostrevan;

public partial class ResourceCache
{
    /// <summary>The switches of the notifications: two channels, and each topic on each of them.</summary>
    public static class Notification
    {
        public const string Device = "Device";
        public const string Email = "Email";

        public const string InGameMail = "InGameMail";
        public const string DailyOffer = "DailyOffer";
        public const string SpecialOffer = "SpecialOffer";
        public const string Tourney = "Tourney";
        public const string Events = "Events";
        public const string Kingdom = "Kingdom";
        public const string KingdomChat = "KingdomChat";
        public const string Social = "Social";
        public const string Inactivity = "Inactivity";
        public const string Follower = "Follower";
        public const string Minion = "Minion";
        public const string QuestPass = "QuestPass";
        public const string Season = "Season";
        public const string Adventure = "Adventure";

        static readonly string[] Topics =
        [
            InGameMail, DailyOffer, SpecialOffer, Tourney, Events, Kingdom, KingdomChat,
            Social, Inactivity, Follower, Minion, QuestPass, Season, Adventure,
        ];

        public static readonly string[] Types =
            [Device, .. Topics.Select(DeviceNotification), Email, .. Topics.Select(EmailNotification)];

        /// <summary>Stay off when the player accepts notifications.</summary>
        public static readonly string[] DoNotAutoEnableTypes =
            [Device, Email, DeviceNotification(KingdomChat), EmailNotification(KingdomChat)];

        public static string DeviceNotification(string notificationType) => Device + "_" + notificationType;

        public static string EmailNotification(string notificationType) => Email + "_" + notificationType;
    }
}
