namespace Ostrevan;

/// <summary>One hero of the account.</summary>
public partial class HeroResource : WrappedResource
{
    public HeroResource() => DefeatedEnemyFlags.SetParent(this);

    public string Name => GetString(NameHash.Name);
    public int CharacterId => GetInt(NameHash.CharacterId);
    public int SkinId => GetInt(NameHash.SkinId, -1);
    public int Level => GetInt(NameHash.Level);
    public long Experience => GetLong(NameHash.Experience);
    public bool Active => GetInt(NameHash.Active) == 1;
    public long ActiveLoadoutId => GetLong(NameHash.ActiveLoadoutId);
    public int SkirmishDifficulty => GetInt(NameHash.SkirmishDifficulty);
    public int SkirmishMaxDifficulty => GetInt(NameHash.SkirmishMaxDifficulty, 2);

    /// <summary>Picks the skirmish on offer, by its remainder.</summary>
    public int SkirmishRand => GetInt(NameHash.SkirmishRand);

    public int FavouriteBattleMode => GetInt(NameHash.FavouriteBattleMode);

    /// <summary>By character id of the enemy, counted from the first one.</summary>
    public BitArrayWrapper DefeatedEnemyFlags { get; } = new("EnemiesDefeated", 5);

    public List<LoadoutResource> Loadouts { get; } = [];

    /// <summary>Sorted by chapter.</summary>
    public List<QuestProgressResource> QuestProgress { get; } = [];

    public List<NpcStandingResource> NpcStandings { get; } = [];
    public List<SingleBattleResource> SingleBattles { get; } = [];
    public List<DungeonResource> Dungeons { get; } = [];

    /// <summary>The quest progress that belongs to no follower.</summary>
    public QuestProgressResource? StoryQuestProgress { get; set; }

    public HuntProgressResource? ActiveHuntProgress { get; set; }

    public LoadoutResource? ActiveLoadout => GetLoadout(ActiveLoadoutId);

    /// <summary>-1 without an active loadout.</summary>
    public int ActiveLoadoutIndex => ActiveLoadout?.LoadoutSlotIndex ?? -1;

    public LoadoutResource? GetLoadout(long resourceId) => Loadouts.Find(loadout => loadout.ResourceId == resourceId);

    public LoadoutResource? GetLoadoutBySlotIndex(int slotIndex) =>
        Loadouts.Find(loadout => loadout.LoadoutSlotIndex == slotIndex);

    public SingleBattleResource? GetSingleBattle(int battleIndex) =>
        SingleBattles.Find(battle => battle.BattleIndex == battleIndex);

    public bool IsMainHero() => Member!.MainHeroResourceId == ResourceId;

    /// <summary>Slots beyond the table are open to everybody.</summary>
    public bool IsSpellEquipSlotUnlocked(int spellEquipIndex) =>
        Level >= GameVariables.Inst.SpellSlotUnlockLevel.ElementAtOrDefault(spellEquipIndex);

    public int GetNpcStanding(string name) =>
        NpcStandings.Find(standing => standing.Name == name)?.Value ?? GameVariables.Inst.FollowerInitialStanding;

    public override string GetMinimalDescription() => Name;

    public override void OnValidate(WrappedResource? parentWrappedResource)
    {
        if (ActiveLoadoutId > 0 && ActiveLoadout == null)
            throw new InvalidOperationException(
                $"active loadout does not exist?!?!?!?! {ResourceId} {ActiveLoadoutId}");
    }

    public override void OnAdd(WrappedResource? parentResource) => Member!.Heroes.Add(this);
    public override void OnRemove(WrappedResource? parentResource) => Member!.Heroes.Remove(this);
}
