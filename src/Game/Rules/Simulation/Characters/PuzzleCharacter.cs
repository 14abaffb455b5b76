namespace Ostrevan;

/// <summary>One combatant: the player's hero or an enemy.</summary>
[BlobPack]
public partial class PuzzleCharacter : BattleEventLuaObjectBase
{
    [BlobPack] public CharacterDataProgress? CharacterProgress;
    [BlobPack] public ProgressMaxValue LifePoints;
    [BlobPack] public ProgressMaxValue Armor;
    [BlobPack] public ProgressMaxValue Resistance;

    /// <summary>One pool for each equipped spell, in the order of the spells.</summary>
    [BlobPack] public ProgressMaxValue[] SpellManaPools = [];

    [BlobPack] public Dictionary<string, List<StatusEffectTracker>> CurrentStatusEffects = [];
    [BlobPack] public Dictionary<string, float> StatusEffectModifiers = [];

    /// <summary>Steers the choice of matches; by mana source.</summary>
    [BlobPack] public List<float> CachedManaColorWeightings = new(7);

    /// <summary>None for a character that only the encounter holds.</summary>
    public BattleGame? BattleGame;

    GameVariables Variables => BattleGame?.Variables ?? GameVariables.Inst;

    public PuzzleCharacter()
    {
    }

    /// <param name="initialise">Whether it gets its life, armour, resistance and mana at once.</param>
    public PuzzleCharacter(
        CharacterDataProgress progress, int characterId, bool isPlayer, BattleGame? battleGame, string? name,
        bool initialise)
    {
        CharacterId = characterId;
        IsPlayer = isPlayer;
        CharacterProgress = progress;
        progress.OwnerId = characterId;
        BattleGame = battleGame;
        Name = name ?? "";
        SpellManaPools = new ProgressMaxValue[progress.Spells?.Length ?? 0];
        if (initialise) InitialiseCharacterStartingValues(recalculate: false);
    }

    [BlobPack] public int CharacterId { get; set; }
    [BlobPack] public bool IsPlayer { get; set; }

    /// <summary>Replaces the name of the character data; empty for none.</summary>
    [BlobPack] public string Name { get; set; } = "";

    [BlobPack] public int SpellsCast { get; set; }
    [BlobPack] public int TurnsTaken { get; set; }
    [BlobPack] public bool Initialised { get; set; }

    /// <summary>The running total of damage and healing that no pool could take.</summary>
    [BlobPack] public int SyncOverflow { get; set; }

    [BlobPack] public float StatusEffectBuffModifier { get; set; } = 1;
    [BlobPack] public float StatusEffectDebuffModifier { get; set; } = 1;
    [BlobPack] CharacterStats? _CachedStats { get; set; }

    public PuzzleCharacterBrain? Brain { get; set; }

    /// <summary>Whether every script of the character has loaded.</summary>
    public bool FullLuaLoaded { get; set; }

    /// <summary>-1 while no spell is being cast.</summary>
    public int CastingSpellIndex { get; set; } = -1;

    public CharacterStats Stats =>
        _CachedStats ?? throw new InvalidOperationException("_CachedStats not calculated yet!!");

    public bool IsDead => LifePoints.Current < 1;
    public bool IsElite => CharacterProgress!.IsElite;
    public bool IsBoss => CharacterProgress!.IsBoss;
    public bool IsMiniBoss => CharacterProgress!.IsMiniBoss;
    public bool IsEpic => CharacterProgress!.IsEpic();
    public bool IsPlayerClass => CharacterData.IsInPlayerCharacterIdRange(CharacterProgress!.Id);
    public bool HasLuaToLoad => !string.IsNullOrEmpty(CharacterProgress?.MonsterAbilityFileBase);
    public DamageType AttackDamageType =>
        CharacterProgress!.GetWeaponDamageType() | (IsElite ? DamageType.Elite : DamageType.None);

    public string GetName() => Name.Length > 0 ? Name : CharacterProgress!.Name();

    /// <param name="recalculate">Whether scripts, items and effects have their say about the stats.</param>
    public void InitialiseCharacterStartingValues(bool recalculate)
    {
        var baseStats = CharacterProgress!.CurrentStats!;
        FillPools(baseStats, isArmorCapped: true);
        if (recalculate) RecalculateStats();
        else _CachedStats ??= new CharacterStats(baseStats);
        FillPools(Stats, isArmorCapped: false);
        for (var i = 0; i < SpellManaPools.Length; i++)
        {
            if (GetSpellOfPool(i) is not { SpellData: { } spell }) continue;
            var start = MathUtility.Round(Stats.StartingMana[(int)spell.ManaSource] * spell.ManaCost![0]);
            SpellManaPools[i].Init(start, currentMatchesMax: true, uncapped: false, spell.ManaCost);
        }
        Initialised = true;
    }

    public void RecalculateStats()
    {
        var baseStats = CharacterProgress!.CurrentStats!;
        var stats = new CharacterStats(baseStats) + InvokeOnQueryStatModifiers();
        foreach (var (effect, stackCount, element) in ActiveStatusEffects())
            stats += effect.InvokeQueryStatModifiers(
                CharacterId, baseStats, stackCount, StatusEffectBuffModifier, StatusEffectDebuffModifier, element);
        _CachedStats = InvokeOnPostQueryStatModifiers(stats);
    }

    /// <param name="normalisedLifePointsValue">1 for full life.</param>
    public void Revive(float normalisedLifePointsValue)
    {
        var baseStats = CharacterProgress!.CurrentStats!;
        LifePoints.Current = MathUtility.Round(LifePoints.TotalMax * normalisedLifePointsValue);
        Armor.Current = Math.Max(MathUtility.Round(baseStats.Armor * normalisedLifePointsValue), Armor.Current);
        Resistance.Current = Math.Max(
            MathUtility.Round(baseStats.Resistance * normalisedLifePointsValue), Resistance.Current);
    }

    void FillPools(CharacterStats stats, bool isArmorCapped)
    {
        LifePoints.Init(stats.GetMaxLife(applyLifeBonus: true), currentMatchesMax: true, uncapped: false);
        Armor.Init(stats.Armor, currentMatchesMax: true, uncapped: !isArmorCapped);
        Resistance.Init(stats.Resistance, currentMatchesMax: true, uncapped: !isArmorCapped);
    }

    /// <summary>A character of its own, as if it had come over the wire.</summary>
    internal PuzzleCharacter DeepCopy()
    {
        var blob = new Blob(1024);
        blob.Pack(this);
        blob.SetOffset(0);
        return blob.UnpackObject<PuzzleCharacter>();
    }
}
