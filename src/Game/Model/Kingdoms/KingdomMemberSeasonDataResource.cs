namespace Ostrevan;

/// <summary>The crests that one member earned for the kingdom in one season.</summary>
public sealed class KingdomMemberSeasonDataResource : WrappedResource
{
    public int SeasonId => GetInt("SeasonId");
    public long MemberId => GetLong("MemberId", 0);
    public int Crests => GetInt("Crests");

    public override void OnAdd(WrappedResource? parentResource)
    {
        var seasons = Kingdom!.SeasonDatas;
        if (!seasons.TryGetValue(SeasonId, out var records)) seasons[SeasonId] = records = [];
        records.Add(this);
    }

    public override void OnRemove(WrappedResource? parentResource) =>
        Kingdom!.SeasonDatas.GetValueOrDefault(SeasonId)?.Remove(this);
}
