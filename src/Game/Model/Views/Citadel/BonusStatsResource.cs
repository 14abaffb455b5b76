namespace Ostrevan;

/// <summary>What completed goals add to the stats of every hero.</summary>
public class BonusStatsResource : WrappedResource
{
    /// <summary>A point is worth a tenth of a percent of the hero's own stat.</summary>
    public const float BONUS_STATS_MULTIPLIER = 0.1f;

    public int Power => GetInt(NameHash.Power);
    public int Masteries => GetInt(NameHash.Masteries);
    public int Speed => GetInt(NameHash.Speed);
    public int Vitality => GetInt(NameHash.Vitality);
    public float CoinBonus => GetInt(NameHash.CoinBonus);

    public bool HasAnyBonuses => Power != 0 || Masteries != 0 || Speed != 0 || Vitality != 0 || CoinBonus != 0;

    public CharacterStats GetAsBonusCharacterStatsObject() => new()
    {
        Power = Power,
        Vitality = Vitality,
        Speed = Speed,
        CoinBonus = CoinBonus,
        Masteries = [.. Enumerable.Repeat(Masteries, (int)ElementType.Count)],
    };

    public void GetBonusStats(List<CharacterStats> list, CharacterStats stats) =>
        list.AddBonus(stats, GetAsBonusCharacterStatsObject(), BONUS_STATS_MULTIPLIER);

    public override void OnAdd(WrappedResource? parentResource) => Member!.AllBonusStats.Add(this);
    public override void OnRemove(WrappedResource? parentResource) => Member!.AllBonusStats.Remove(this);
}
