using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Ostrevan.Client;

/// <summary>Who is behind a notification.</summary>
/// <param name="MemberId">-1 when nobody says.</param>
readonly record struct NotificationSender(string Name, long MemberId)
{
    /// <param name="metadata">A JSON object, or just the name.</param>
    public static NotificationSender Read(string metadata)
    {
        if (!metadata.StartsWith('{')) return new NotificationSender(metadata, -1);
        try
        {
            var fields = JObject.Parse(metadata);
            return new NotificationSender(
                $"{fields[Constants.NOTIFICATION_METADATA_SENDER_NAME]}",
                long.TryParse($"{fields[Constants.NOTIFICATION_METADATA_SENDER_MEMBER_ID]}", out var id) ? id : -1);
        }
        catch (JsonReaderException)
        {
            return new NotificationSender("", -1);
        }
    }
}
