namespace Ostrevan;

/// <summary>Turns the gems destroyed in a turn into moves, mana and damage.</summary>
public class BattleActionDoMatchEffect : BattleAction
{
    readonly float gemEffectMultiplier;

    /// <summary>The destroyed gems by colour.</summary>
    public readonly List<MatchData.GemInfo>?[] GemPool = new List<MatchData.GemInfo>?[(int)GemColor.BaseGemTypeCount];

    /// <summary>By spell.</summary>
    public int[]? ActiveCharacterManaGained;

    public int TotalBonusMoves;
    public PuzzleBattleDamageData[]? DamageData;

    public BattleActionDoMatchEffect(
        BattleGame battleGame, MatchData[]? matchesDestroyed, MatchData[]? matchesMade, int activeCharacterId,
        int opponentCharacterId, float gemEffectMultiplier, bool resolvingPlayerTurn)
        : base(battleGame)
    {
        MatchesDestroyed = matchesDestroyed;
        MatchesMade = matchesMade;
        ActiveCharacterId = activeCharacterId;
        OpponentCharacterId = opponentCharacterId;
        this.gemEffectMultiplier = gemEffectMultiplier;
        ResolvingTurn = resolvingPlayerTurn;
    }

    public MatchData[]? MatchesDestroyed { get; }
    public MatchData[]? MatchesMade { get; }
    public int ActiveCharacterId { get; }
    public int OpponentCharacterId { get; }
    public bool ResolvingTurn { get; }

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        if (MatchesDestroyed == null) throw new InvalidOperationException("No match data intialised!");
        var active = battleGame.GetCharacter(ActiveCharacterId)
            ?? throw new InvalidOperationException("ActiveCharacter is null!");
        var opponent = battleGame.GetCharacter(OpponentCharacterId)
            ?? throw new InvalidOperationException("OpponentCharacter is null!");

        TotalBonusMoves = 0;
        foreach (var match in MatchesDestroyed)
        {
            Collect(match);
            TotalBonusMoves += battleGame.Variables.GetAPForMatchSize(match);
        }
        if (TotalBonusMoves > 0) battleGame.PuzzleBoard.AddExtraMoves(ActiveCharacterId, TotalBonusMoves);

        var damage = new List<PuzzleBattleDamageData>();
        ActiveCharacterManaGained = new int[active.SpellManaPools.Length];
        for (var color = 0; color < GemPool.Length; color++)
            if (GemPool[color] is { Count: > 0 } gems)
                ResolveColor(battleGame, color, gems, active, opponent, damage);

        // A combo spell gains from every gem of the matches made, whatever its colour.
        var gemsMade = 0;
        foreach (var match in MatchesMade ?? []) gemsMade += match?.Size ?? 0;
        SplitAmongSpells(active, (int)ManaSourceType.Combo, gemsMade, 1);
        ActiveCharacterManaGained = active.ApplyMana(ActiveCharacterManaGained);

        DamageData = [.. damage];
        if (DamageData.Length > 0)
            battleInstance.QueueAction(
                new BattleActionDealDamage(
                    DamageData, OpponentCharacterId, ActiveCharacterId, battleGame,
                    BattleActionDealDamage.SourceType.MatchResolution));
        battleInstance.QueueAction(new PuzzleBoardActionTurnResolved(ActiveCharacterId, battleGame.PuzzleBoard));
    }

    void Collect(MatchData match)
    {
        (GemPool[(int)match.MatchColor] ??= []).AddRange(match.Gems!);
        foreach (var gem in match.ExtraDestroyedGemInfo ?? [])
            if (gem.Color.IsInRange(GemPool)) (GemPool[gem.Color] ??= []).Add(gem);
    }

    void ResolveColor(
        BattleGame battleGame, int color, List<MatchData.GemInfo> gems, PuzzleCharacter active,
        PuzzleCharacter opponent, List<PuzzleBattleDamageData> damage)
    {
        var variables = battleGame.Variables;
        var isMana = color < (int)ElementType.Count;
        var masteryModifier = isMana ? active.Stats.GetMasteryBonusManaMultiplier(color) : 1;
        var gemValue = gems.GetGemValue(out var damageMultiplier);
        var gemsBySpell = SplitAmongSpells(
            active, color, gemValue,
            MathUtility.Round(variables.BasePlayerManaValue * masteryModifier * gemEffectMultiplier));
        if (isMana)
        {
            if (variables.BattleDealManaChipDamage)
                AddChipDamage(variables, (ElementType)color, gemsBySpell, damageMultiplier, active, opponent, damage);
            return;
        }

        if (!active.DoesNeedSkullMatchesToAttack() || !active.CanAttack) return;
        var extraGems = Math.Max(0, gemValue - variables.MatchSize);
        var strength = variables.PowerMatchDamageSizeBaseMultiplier.ClampedGet(gemValue - 1)
            + variables.PowerMatchDamageSizeBonusMultiplier.ClampedGet(extraGems) * extraGems;
        damage.Add(
            active.DoWeaponAttack(
                battleGame.GameRNGoddess, opponent, strength * gemEffectMultiplier * damageMultiplier,
                canRollCrit: true, BattleActionDealDamage.SourceType.WeaponAttack));
    }

    /// <summary>A hit for each spell of the colour, by the gems that it got.</summary>
    void AddChipDamage(
        GameVariables variables, ElementType element, int[] gemsBySpell, int damageMultiplier, PuzzleCharacter active,
        PuzzleCharacter opponent, List<PuzzleBattleDamageData> damage)
    {
        var baseMultipliers = variables.ElementalMatchDamageSizeBaseMultiplier;
        foreach (var gemCount in gemsBySpell)
        {
            if (gemCount == 0) continue;
            var baseMultiplier = baseMultipliers.Length == 0 ? 0 : baseMultipliers.ClampedGet(gemCount - 1);
            var elementalDamage = MathUtility.Round(
                baseMultiplier * active.Stats.RollElementalDamage(element, opponent.IsElite));
            var extraGems = Math.Max(0, gemCount - variables.MatchSize);
            var bonus = variables.ElementalMatchDamageSizeBonusMultiplier.ClampedGet(extraGems) * extraGems + 1;
            var hit = active.CalculateDamageData(
                opponent, MathUtility.Round(bonus * elementalDamage * gemEffectMultiplier * damageMultiplier),
                DamageType.Elemental, element, isCriticalHit: false,
                BattleActionDealDamage.SourceType.MatchResolution);
            hit.GemsInMatchResolution = gemCount;
            damage.Add(hit);
        }
    }

    /// <summary>Credits the mana and returns the gems for each spell of the colour. What does not divide evenly goes
    /// to the first spells.</summary>
    int[] SplitAmongSpells(PuzzleCharacter character, int color, int gemValue, int manaPerGem)
    {
        var spellIndices = character.GetSpellIndiciesOfColor(color);
        var gemsBySpell = new int[spellIndices.Length];
        for (var i = 0; i < spellIndices.Length; i++)
        {
            var (share, remainder) = Math.DivRem(gemValue, spellIndices.Length);
            gemsBySpell[i] = share + (i < remainder ? 1 : 0);
            ActiveCharacterManaGained![spellIndices[i]] += gemsBySpell[i] * manaPerGem;
        }
        return gemsBySpell;
    }
}
