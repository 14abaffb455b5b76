namespace Ostrevan;

/// <summary>An item, spell or minion, owned or as it enters a battle.</summary>
public interface ICollectable
{
    int RarityIndex { get; }
    int ElementIndex { get; }

    /// <summary>The id of the game data record.</summary>
    int CollectableId { get; }

    long ResourceId { get; }
    int ResourceHash { get; }

    /// <summary>The level it acts at.</summary>
    int Level { get; }

    /// <summary>The level it has reached.</summary>
    int ActualLevel { get; }

    /// <summary>The level that it came with. Those above it were paid, but for what it was given.</summary>
    int FoundLevel => 1;

    GivenLevels Given => default;

    int LevelRequirement { get; }
    int Flags { get; }
    int DisplayFlags { get; set; }

    /// <summary>Names the shards and glyphs that belong to it.</summary>
    string ShardType { get; }

    string EvolutionMaterialType { get; }
    bool Upgradeable { get; }
    bool LimitedAvailability { get; }
    int RelicType { get; }

    string GetName();

    /// <summary>The game data record, if it is of this type.</summary>
    T? GetBaseData<T>() where T : class;

    ICollectable? GetSimilarCollectableResource(Member member, long resourceId);
    bool CanBeConsumed(out string errorReason);
    bool IsEquippedInAnyLoadout(Member member, out List<(long HeroId, long LoadoutId)> equippedHeroLoadoutIds);
    float GetGearScore(int heroLevel);
    ICollectable CreateLoadoutProgress(int heroLevel);
}

public interface ICollectableMinion : ICollectable
{
    MinionDataProgress GetProgress();
}
