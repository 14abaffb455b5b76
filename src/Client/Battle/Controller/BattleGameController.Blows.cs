using System.Numerics;

namespace Ostrevan.Client;

// Blows and healing: figures move, numbers rise, bars follow, and the camera feels it.
public sealed partial class BattleGameController
{
    const float BarSeconds = 0.4f, SecondsBetweenHits = 0.2f, StrongestShake = 5;
    const int GemThresholdForSmallElementalDamage = 5, GemThresholdForLargeElementalDamage = 10;

    static readonly Between damageDirectionalStrengthRange = (125, 175);

    FighterEffects Effects { get; } = new();

    // Where effects meet the figures, in the effects area of the interface.

    Vector3 GetCharacterMidEffectPosition(BattleCharacterController? character) =>
        character.Exists() && character.AttachMiddleEffects.Exists() ? PlaceInEffectsArea(character.AttachMiddleEffects) : Vector3.Zero;

    Vector3 GetCharacterBaseEffectPosition(BattleCharacterController? character) =>
        character.Exists() ? PlaceInEffectsArea(character.Transform) : Vector3.Zero;

    Vector3 PlaceInEffectsArea(Transform point) => TransformWorldSpaceRenderTextureSpaceToLocalSpace(point, UI.EffectsArea);

    void ShowDamage(BattleActionDealDamage action)
    {
        if (Game.GetCharacter(action.TargetCharacterId) is not { } target) return;
        var (attacker, figure) = (GetBattleCharacter(action.AttackingCharacterId), GetBattleCharacter(action.TargetCharacterId));
        if (!attacker.Exists() || !figure.Exists())
        {
            BeginShowHealth(target);
            return;
        }
        if (action.DamageSource == BattleActionDealDamage.SourceType.StatusEffect) AudioManager.PostEvent("DamageOverTime", figure.Object);
        var drift = damageDirectionalStrengthRange.Draw();
        PlayCharacterAttack(action.DamageData ?? [], attacker, figure, target, attacker.HitEffectPrefab,
            target == PlayerCharacter ? -drift : drift, action.DamageSource);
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
        var (isBodyHit, elementalHits) = (false, 0);

        if (hasSwing)
        {
            var blow = Show.Hold(Part.Blow);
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
        if (elemental.Length > 0) BeginBusy(HitWithElementsAsync(), Part.Elements);
        else if (!hasSwing && physical.Length == 0) BeginShowHealth(targetCharacter);

        void HitBody()
        {
            isBodyHit = true;
            BeginShowHealth(targetCharacter, (elemental.Length + 1) * SecondsBetweenHits + BarSeconds);
            UI.BeginPlayDamageAmountEffects(
                physical, GetCharacterMidEffectPosition(target), directionalStrength, onHitAction: null, SecondsBetweenHits,
                ignorePooledEffects: true);
            Shake(strength, hitEffectPrefab, leastFelt: 0.4f);
        }

        IEnumerator<Wait> HitWithElementsAsync()
        {
            // Mana that strikes has to arrive beside its spell first.
            yield return Wait.Until(() => Show.IsFree(Part.Blow | Part.Mana));
            yield return Wait.For(BeginPlayElementalDamageEffect(elemental, target, directionalStrength, SecondsBetweenHits, _ =>
            {
                if (elementalHits++ == 0) BeginSetHealthBar(targetCharacter, elemental.Length * SecondsBetweenHits + BarSeconds);
                if (elementalHits == 1 && !isBodyHit) UpdateCharacterPortraitHealth(targetCharacter);
                Shake(strength / elemental.Length, null, leastFelt: 0.5f);
            }, ignorePooledEffects: damageSource != BattleActionDealDamage.SourceType.MatchResolution));
        }

        void Shake(float force, Template? effect, float leastFelt)
        {
            var velocity = new Vector3(0, -force, 0);
            target.PlayHit(isBlocked, effect);
            RequestCameraShakeAt(target.Transform.Position, velocity);
            ControllerManager.Inst?.SetImpact(
                ControllerManager.CalculateVibrationIntensityFromVelocity(velocity), leastFelt, leastFelt + 0.2f, leastFelt + 0.4f);
        }
    }

    TaskHandle BeginPlayElementalDamageEffect(PuzzleBattleDamageData[] elementalDamage, BattleCharacterController targetCharacter,
        float damageNumberDirection, float timeBetweenEffects, Action<PuzzleBattleDamageData>? onHit, bool ignorePooledEffects) =>
        UI.BeginPlayDamageAmountEffects(elementalDamage, GetCharacterMidEffectPosition(targetCharacter), damageNumberDirection, hit =>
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

    void ResolveHealAction(BattleActionHeal action)
    {
        if (GetBattleCharacter(action.TargetCharacterId) is not { } target) return;
        BeginShowHealth(Game.GetCharacter(action.TargetCharacterId)!);
        UI.PlayHealAmountEffect(
            action.TotalAmountHealed, action.Type, GetCharacterMidEffectPosition(target), hasBonusHealing: false,
            directionalStrength: 0, target.InstanceId);
        if (target.AttachMiddleEffects.Exists())
            target.InstantiatePooledChild(Effects.GainedEffectPrefabs[(int)action.Type], target.AttachMiddleEffects);
    }

    // What both sides have left.

    /// <summary>Lets everything that shows a character's life, armour and resistance run to what it has now.</summary>
    void BeginShowHealth(PuzzleCharacter? character, float seconds = BarSeconds)
    {
        if (character == null) return;
        BeginSetHealthBar(character, seconds);
        UpdateCharacterPortraitHealth(character);
    }

    /// <summary>Partners have none.</summary>
    void BeginSetHealthBar(PuzzleCharacter character, float seconds)
    {
        TellAudio();
        if (character == PlayerCharacter) UI.PlayerHealthDisplay.BeginSet(character, seconds);
        else if (character == EnemyCharacter) UI.EnemyHealthDisplay.BeginSet(character, seconds);
    }

    void TellAudio() => AudioManager.Battle = new(
        GameInstance.GetNumEnemies(), GameInstance.GetNumEnemiesRemaining(), PlayerCharacter.LifePoints.Value,
        EnemyCharacter.LifePoints.Value);

    void UpdateCharacterPortraitHealth(PuzzleCharacter? character)
    {
        if (character != null) UI.UpdateCharacterPortraitHealth(character, effects: true);
    }

    void UpdateCharacterPortraitHealth(int characterId) => UpdateCharacterPortraitHealth(GameInstance.GetCharacter(characterId));

    /// <param name="ofPlayer">Or of the enemy.</param>
    internal void RefreshSpellUI(bool ofPlayer)
    {
        var (slots, pools) = FindSpells(ofPlayer);
        for (var i = 0; i < Math.Min(slots.Length, pools.Length); i++) slots[i]?.BeginSetManaPoolValue(pools[i]);
    }

    (PuzzleSpellUI[] Slots, ProgressMaxValue[] Pools) FindSpells(bool ofPlayer) => ofPlayer
        ? (UI.SpellUIs, PlayerCharacter.SpellManaPools)
        : (UI.EnemyHealthDisplay.SpellUIs, EnemyCharacter.SpellManaPools);

    // What the camera and the hands feel.

    internal static float GetShakeStrength(int physicalDamage, int elementalDamage, int mostLife, bool isCritical) =>
        MathF.Min((physicalDamage + 2f * elementalDamage) / mostLife * 18, StrongestShake) * (isCritical ? 1.5f : 1);
}
