namespace Ostrevan;

public partial class PuzzleCharacter
{
    public int RollWeaponDamage(RNGoddess rng, bool isTargetElite, bool rollCrit, out bool isCriticalHit) =>
        Stats.RollWeaponDamage(rng, isTargetElite, rollCrit, out isCriticalHit);

    public PuzzleBattleDamageData DoWeaponAttack(
        RNGoddess rng, PuzzleCharacter targetCharacter, float damageMultiplier, bool canRollCrit,
        BattleActionDealDamage.SourceType source)
    {
        // The bonus against the elite comes with the damage of the hit, not of the weapon.
        var damage = RollWeaponDamage(rng, isTargetElite: false, canRollCrit, out var isCriticalHit);
        return CalculateDamageData(
            targetCharacter, MathUtility.Round(damage * damageMultiplier), AttackDamageType, ElementType.None,
            isCriticalHit, source);
    }

    /// <summary>A hit with what the attacker adds to it.</summary>
    public PuzzleBattleDamageData CalculateDamageData(
        PuzzleCharacter targetCharacter, int damageAmount, DamageType damageType, ElementType element,
        bool isCriticalHit, BattleActionDealDamage.SourceType source)
    {
        if (element != ElementType.None)
            damageAmount = Stats.AddElementalDamageBonus(damageAmount, (int)element, isElite: false);
        if (targetCharacter.IsElite) damageAmount += Stats.AddEliteDamageBonus(damageAmount);

        var hasAffinity = true;
        if (targetCharacter.IsPlayer)
        {
            if (targetCharacter != this)
                damageAmount = CalculateGearScoreModifiedDamage(damageAmount, targetCharacter);
            hasAffinity = Variables.BattlePlayerCharacterApplyElementAffinity;
        }
        var affinity = hasAffinity ? targetCharacter.CharacterProgress!.ElementAffinity : ElementType.None;
        var multiplier = element.GetAffinityMultiplerToElement(affinity, out var reaction);
        return new PuzzleBattleDamageData(
            MathUtility.Round(damageAmount * multiplier), damageType, element, blockTriggered: false, isCriticalHit,
            source, gemsInMatch: 0, reaction);
    }

    /// <summary>Enemies hit a hero harder or less hard by the gear scores of both.</summary>
    public int CalculateGearScoreModifiedDamage(int baseDamage, PuzzleCharacter targetCharacter)
    {
        if (IsPlayer || IsPlayerClass || !targetCharacter.IsPlayer) return baseDamage;
        var modifier = GameVariables.GetGearScoreDamageModifier(
            CharacterProgress!.GearScore, targetCharacter.CharacterProgress!.GearScore);
        return baseDamage + MathUtility.Round(modifier * baseDamage);
    }

    /// <summary>What the target takes off a hit.</summary>
    public void CalculateDamageReduction(PuzzleBattleDamageData damageData, RNGoddess rng) =>
        Stats.CalculateDamageReduction(
            damageData, rng, CanBlock && damageData.Source == BattleActionDealDamage.SourceType.WeaponAttack);

    /// <summary>What a hit would take off the pools now, unless it is blocked; in the character's own turn, after the end of that.
    /// </summary>
    public int ForeseeDamage(PuzzleBattleDamageData hit, PuzzleCharacter attackingCharacter, BattleGame battleGame)
    {
        Stats.CalculateDamageReduction(hit, rng: null!, canBlock: false);
        foreseenTurns = battleGame.ActiveCharacter == this ? 1 : 0;
        try
        {
            return RunDamageHooks(hit, attackingCharacter, battleGame).AppliedDamage;
        }
        finally
        {
            foreseenTurns = null;
        }
    }

    /// <param name="ignoreEvents">Whether the amounts are final already.</param>
    public void DealDamage(
        PuzzleBattleDamageData[] damageData, PuzzleCharacter? attackingCharacter, bool ignoreEvents,
        BattleGame? battleGame, Action<int>? onTaken = null)
    {
        var life = LifePoints.Current;
        var armor = Armor.Current;
        var resistance = Resistance.Current;
        int totalApplied = 0, totalAttempted = 0;
        foreach (var entry in damageData)
        {
            var hit = ignoreEvents ? entry : RunDamageEvents(entry, attackingCharacter!, battleGame);
            TakeFromPools(hit);
            totalApplied += hit.AppliedDamage;
            totalAttempted += hit.TotalDamage;
        }
        if (!ignoreEvents)
        {
            // Whoever lives on what they take does so before anything strikes back.
            attackingCharacter!.InvokeOnPostDealDamage(CharacterId, damageData);
            onTaken?.Invoke(totalApplied);
            InvokeOnPostTakeDamage(attackingCharacter.CharacterId, totalAttempted, totalApplied, damageData);
        }

        var actual = life + armor + resistance - SumOfPools;
        if (actual != damageData.TotalAppliedDamage())
            throw new InvalidOperationException(
                $"Mismatch between actual damage ({actual}) and damge data ({damageData.TotalAppliedDamage()})!\n"
                + $"LifePoints: {life} -> {LifePoints.Current}\narmor: {armor} -> {Armor.Current}\n"
                + $"resistance: {resistance} -> {Resistance.Current}\n"
                + $"Damage Data: {JsonUtility.SerializeObject(damageData, pretty: true)}");

        if (LifePoints.Current <= 0) EmptyPools();
    }

    /// <summary>Returns the amount with the bonus.</summary>
    public int HealAmount(
        BattleActionHeal.HealType healType, int healAmount, out int bonusHealing, bool addBonusHealing)
    {
        var wasDead = IsDead;
        bonusHealing = 0;
        if (healAmount > 0 && addBonusHealing)
        {
            bonusHealing = Stats.GetBonusHealing(healAmount);
            bonusHealing = InvokeOnReceiveHeal(healAmount, bonusHealing, healType);
            healAmount += bonusHealing;
        }

        switch (healType)
        {
            case BattleActionHeal.HealType.Life:
                AddToPool(ref LifePoints, healAmount, wasDead);
                break;
            case BattleActionHeal.HealType.Armor:
                AddToPool(ref Armor, healAmount, wasDead);
                break;
            case BattleActionHeal.HealType.Resistance:
                AddToPool(ref Resistance, healAmount, wasDead);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(healType), healType, "unhandled heal type");
        }

        // Healing does not bring anybody back.
        if (wasDead) EmptyPools();
        return healAmount;
    }

    int SumOfPools => LifePoints.Current + Armor.Current + Resistance.Current;

    PuzzleBattleDamageData RunDamageEvents(
        PuzzleBattleDamageData hit, PuzzleCharacter attackingCharacter, BattleGame? battleGame)
    {
        CalculateDamageReduction(hit, battleGame?.GameRNGoddess!);
        return RunDamageHooks(hit, attackingCharacter, battleGame);
    }

    PuzzleBattleDamageData RunDamageHooks(
        PuzzleBattleDamageData hit, PuzzleCharacter attackingCharacter, BattleGame? battleGame)
    {
        hit = attackingCharacter.InvokeOnDealDamage(CharacterId, hit);
        if (battleGame != null)
            hit = battleGame.InvokeOnCharacterTakesDamage(CharacterId, attackingCharacter.CharacterId, hit);
        return InvokeOnTakeDamage(attackingCharacter.CharacterId, hit);
    }

    /// <summary>Armour takes the physical part, resistance the elemental part; the rest and all true damage goes to
    /// life.</summary>
    void TakeFromPools(PuzzleBattleDamageData hit)
    {
        var rest = hit.AppliedDamage;
        var isTrue = hit.Types.HasFlag(DamageType.True);
        if (!isTrue && hit.Types.IsPhysicalDamageType()) TakeFromPool(ref Armor, ref rest);
        if (!isTrue && hit.Types.HasFlag(DamageType.Elemental)) TakeFromPool(ref Resistance, ref rest);
        LifePoints -= rest;
    }

    static void TakeFromPool(ref ProgressMaxValue pool, ref int damage)
    {
        var taken = Math.Min(pool.Current, damage);
        pool -= taken;
        damage -= taken;
    }

    void AddToPool(ref ProgressMaxValue pool, int amount, bool isDead)
    {
        var before = pool.Current;
        pool += Math.Max(amount, -before);
        if (!isDead) SyncOverflow += before + amount - pool.Current;
    }

    void EmptyPools()
    {
        SyncOverflow += SumOfPools;
        LifePoints.Current = Armor.Current = Resistance.Current = 0;
    }
}
