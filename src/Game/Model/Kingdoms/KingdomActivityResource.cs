using Newtonsoft.Json;

namespace Ostrevan;

/// <summary>One entry of the kingdom's log.</summary>
public sealed class KingdomActivityResource : WrappedResource
{
    public long Date => GetLong("Date", 0);
    public KingdomActivityType ActivityType => (KingdomActivityType)GetInt("ActivityType");

    /// <summary>A JSON array of member information strings and localisation keys, or empty.</summary>
    public string LogParameters => GetString("ActivityLogParameters");

    public string[] Parameters => LogParameters == "" ? [] : JsonConvert.DeserializeObject<string[]>(LogParameters) ?? [];

    /// <summary>Whether they did it, or it was done to them.</summary>
    public bool Names(long memberId) => Array.Exists(Parameters, about =>
        LocalizationCodesUtility.GetMemberInformationFromString(about, out var id, out _, out _, out _) && id == memberId);

    public static ResourceChange Create(long date, KingdomActivityType activityType, string[]? logParameters)
    {
        List<ResourceChange> fields =
            [new ChangeLongSet("Date", date), new ChangeIntSet("ActivityType", (int)activityType)];
        if (logParameters is { Length: > 0 })
            fields.Add(new ChangeStringSet("ActivityLogParameters", JsonConvert.SerializeObject(logParameters)));
        return new ChangeObjectAdd("KingdomActivity", [.. fields]);
    }

    public override void OnAdd(WrappedResource? parentResource)
    {
        Kingdom?.ActivityLog.Add(this);
        Kingdom?.ActivityLog.Sort(ActivityLogComparer);
        base.OnAdd(parentResource);
    }

    public override void OnRemove(WrappedResource? parentResource)
    {
        Kingdom?.ActivityLog.Remove(this);
        base.OnRemove(parentResource);
    }

    /// <summary>Ids rise, also within a second.</summary>
    static int ActivityLogComparer(KingdomActivityResource a, KingdomActivityResource b) =>
        (b.Date, b.ResourceId).CompareTo((a.Date, a.ResourceId));
}
