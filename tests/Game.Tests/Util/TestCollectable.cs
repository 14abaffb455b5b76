namespace Ostrevan.Game.Tests.Util;

/// <summary>A collectable of which a test sets what it needs.</summary>
sealed class TestCollectable : ICollectable
{
    public int RarityIndex { get; init; }
    public int ElementIndex { get; init; } = -1;
    public int CollectableId { get; init; }
    public long ResourceId { get; init; }
    public int ResourceHash { get; init; }
    public int Level { get; init; }
    public int ActualLevel => Level;
    public GivenLevels Given { get; init; }
    public int LevelRequirement => 0;
    public int Flags => DisplayFlags;
    public int DisplayFlags { get; set; }
    public string ShardType { get; init; } = "Weapon";
    public string EvolutionMaterialType { get; init; } = "Rune";
    public bool Upgradeable { get; init; } = true;
    public bool LimitedAvailability => false;
    public int RelicType { get; init; } = 1;
    public object? Record { get; init; }
    public float GearScore { get; init; }

    public string GetName() => "";

    public T? GetBaseData<T>() where T : class => Record as T;

    public ICollectable? GetSimilarCollectableResource(Member member, long resourceId) => null;

    public bool CanBeConsumed(out string errorReason) => CollectableUtility.CanBeConsumed(this, out errorReason, "");

    public bool IsEquippedInAnyLoadout(Member member, out List<(long HeroId, long LoadoutId)> equippedHeroLoadoutIds)
    {
        equippedHeroLoadoutIds = [];
        return false;
    }

    public float GetGearScore(int heroLevel) => GearScore;

    public ICollectable CreateLoadoutProgress(int heroLevel) => this;
}
