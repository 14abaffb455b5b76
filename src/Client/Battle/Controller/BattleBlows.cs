using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Shows blows and healing: figures move, numbers rise, bars follow, and the camera feels it.</summary>
sealed class BattleBlows(BattleGameController battle)
{
    public const float SecondsBetweenHits = 0.2f;
    const float StrongestShake = 5, HealingAsidePerLetter = 25, HealingDrift = 100;
    const int GemThresholdForSmallElementalDamage = 5, GemThresholdForLargeElementalDamage = 10;

    static readonly Between driftRange = (125, 175);

    PuzzleBattleUI UI => battle.UI;
    FighterBars Bars => battle.Bars;
    FighterEffects Effects => battle.Fighters.Effects;

    /// <summary>How far aside numbers fly.</summary>
    public static float DrawDrift() => driftRange.Draw();

    public void Show(BattleActionDealDamage action)
    {
        if (battle.Game.GetCharacter(action.TargetCharacterId) is not { } target) return;
        var attacker = battle.GetBattleCharacter(action.AttackingCharacterId);
        var figure = battle.GetBattleCharacter(action.TargetCharacterId);
        if (!attacker.Exists() || !figure.Exists())
        {
            Bars.BeginShowHealth(target);
            return;
        }
        if (action.DamageSource == BattleActionDealDamage.SourceType.StatusEffect) AudioManager.PostEvent("DamageOverTime", figure.Object);
        var drift = DrawDrift();
        PlayCharacterAttack(action.DamageData ?? [], attacker, figure, target, attacker.HitEffectPrefab,
            target == battle.PlayerCharacter ? -drift : drift, action.DamageSource);
    }

    void PlayCharacterAttack(PuzzleBattleDamageData[] damageData, BattleCharacterController attacker, BattleCharacterController target,
        PuzzleCharacter targetCharacter, Template? hitEffectPrefab, float directionalStrength,
        BattleActionDealDamage.SourceType damageSource)
    {
        BattleGameUtility.GetDamageReactionValues(
            damageData, out var hasSwing, out var isBlocked, out var isCritical, out var physical, out var elemental);
        isBlocked &= !targetCharacter.IsDead;
        var strength = GetShakeStrength(
            physical.Sum(hit => hit.AppliedDamage), elemental.Sum(hit => hit.AppliedDamage),
            targetCharacter.LifePoints.TotalMax, isCritical);
        var isBodyHit = false;
        var elementalHits = 0;

        if (hasSwing)
        {
            var blow = battle.Show.Hold(Part.Blow);
            DynamicResolution.TriggerHighFPS();
            attacker.PlayAttack(() =>
            {
                blow.Dispose();
                target.SetHealth(targetCharacter.LifePoints.Current);
                HitBody();
            });
        }
        else
        {
            target.SetHealth(targetCharacter.LifePoints.Current);
            if (physical.Length > 0) HitBody();
        }
        if (elemental.Length > 0) battle.BeginBusy(HitWithElementsAsync(), Part.Elements);
        else if (!hasSwing && physical.Length == 0) Bars.BeginShowHealth(targetCharacter);

        void HitBody()
        {
            isBodyHit = true;
            Bars.BeginShowHealth(targetCharacter, (elemental.Length + 1) * SecondsBetweenHits + FighterBars.Seconds);
            UI.BeginPlayDamageAmountEffects(
                physical, battle.Fighters.FindEffectPlace(target), directionalStrength, onHitAction: null, SecondsBetweenHits,
                ignorePooledEffects: true);
            Shake(strength, hitEffectPrefab, leastFelt: 0.4f);
        }

        IEnumerator<Wait> HitWithElementsAsync()
        {
            // Mana that strikes has to arrive beside its spell first.
            yield return Wait.Until(() => battle.Show.IsFree(Part.Blow | Part.Mana));
            yield return Wait.For(BeginPlayElementalDamageEffect(elemental, target, directionalStrength, SecondsBetweenHits, _ =>
            {
                if (elementalHits++ == 0)
                    Bars.BeginSetHealthBar(targetCharacter, elemental.Length * SecondsBetweenHits + FighterBars.Seconds);
                if (elementalHits == 1 && !isBodyHit) Bars.UpdatePortrait(targetCharacter);
                Shake(strength / elemental.Length, null, leastFelt: 0.5f);
            }, ignorePooledEffects: damageSource != BattleActionDealDamage.SourceType.MatchResolution));
        }

        void Shake(float force, Template? effect, float leastFelt)
        {
            var velocity = new Vector3(0, -force, 0);
            target.PlayHit(isBlocked, effect);
            battle.Shake.EmitAt(target.Transform.Position, velocity);
            ControllerManager.Inst?.SetImpact(
                ControllerManager.CalculateVibrationIntensityFromVelocity(velocity), leastFelt, leastFelt + 0.2f, leastFelt + 0.4f);
        }
    }

    public TaskHandle BeginPlayElementalDamageEffect(PuzzleBattleDamageData[] elementalDamage, BattleCharacterController targetCharacter,
        float damageNumberDirection, float timeBetweenEffects, Action<PuzzleBattleDamageData>? onHit, bool ignorePooledEffects) =>
        UI.BeginPlayDamageAmountEffects(elementalDamage, battle.Fighters.FindEffectPlace(targetCharacter), damageNumberDirection, hit =>
        {
            if (hit.ElementType is not (ElementType.None or ElementType.Count) && targetCharacter.Exists())
                targetCharacter.InstantiatePooledChild(EffectsFor(hit)[(int)hit.ElementType]);
            if (hit.Source != BattleActionDealDamage.SourceType.StatusEffect)
                AudioManager.PostEvent($"Impact_{hit.ElementType}", targetCharacter.Object);
            onHit?.Invoke(hit);
        }, timeBetweenEffects, ignorePooledEffects);

    Template[] EffectsFor(PuzzleBattleDamageData hit) => hit switch
    {
        { Source: not BattleActionDealDamage.SourceType.MatchResolution } => Effects.ElementalDamageEffects,
        { GemsInMatchResolution: < GemThresholdForSmallElementalDamage } => Effects.SmallElementalDamageEffects,
        { GemsInMatchResolution: >= GemThresholdForLargeElementalDamage } => Effects.LargeElementalDamageEffects,
        _ => Effects.ElementalDamageEffects,
    };

    /// <summary>Nothing is to be seen of what heals nothing, as when sour pears have turned it into a blow.</summary>
    public void Show(BattleActionHeal action)
    {
        if (action.TotalAmountHealed == 0 || battle.GetBattleCharacter(action.TargetCharacterId) is not { } target) return;
        Bars.BeginShowHealth(battle.Game.GetCharacter(action.TargetCharacterId)!);
        // Numbers of damage fly the other way, and those of grown heroes are long.
        var side = target == battle.PlayerBattleCharacter ? 1 : -1;
        var aside = side * HealingAsidePerLetter * action.TotalAmountHealed.Localize().Length;
        UI.PlayHealAmountEffect(
            action.TotalAmountHealed, action.Type, battle.Fighters.FindEffectPlace(target) + new Vector3(aside, 0, 0),
            hasBonusHealing: false, side * HealingDrift, target.InstanceId);
        if (target.AttachMiddleEffects.Exists())
            target.InstantiatePooledChild(Effects.GainedEffectPrefabs[(int)action.Type], target.AttachMiddleEffects);
    }

    public static float GetShakeStrength(int physicalDamage, int elementalDamage, int mostLife, bool isCritical) =>
        MathF.Min((physicalDamage + 2f * elementalDamage) / mostLife * 18, StrongestShake) * (isCritical ? 1.5f : 1);
}
