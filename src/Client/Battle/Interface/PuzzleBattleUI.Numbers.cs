using System.Numerics;

namespace Ostrevan.Client;

// Numbers that rise over the battle: damage, healing, mana. Places are those of the floating-text area.
public sealed partial class PuzzleBattleUI
{
    const float RoomToRise = 130;

    static readonly Between drift = (0.7f, 1.3f);

    /// <summary>What the last number of each spell that lives on combos has told, by the id of its card.</summary>
    readonly Dictionary<int, int> comboMana = [];

    // Damage.

    public void PlayDamageAmountEffect(int damageAmount, Vector3 effectLocation, bool wasCrit, float directionalStrength) =>
        PlayFloatingTextEffect(Effects.DamageDisplayPrefab, damageAmount, wasCrit, effectLocation, directionalStrength * drift.Draw());

    void PlayDamageAmountEffect(PuzzleBattleDamageData dmgData, Vector3 effectLocation, float directionalStrength)
    {
        var isElemental = dmgData.ElementType != ElementType.None;
        var icon = isElemental ? AssetAddressUtility.ElementIcon(dmgData.ElementType)
            : dmgData.BlockTriggered
                ? AssetAddressUtility.LocalAtlasedSpriteAddress(AssetAddressConstants.SA_PuzzleBattleUI, "icon_block") : "";
        PlayFloatingTextEffect(
            GetDamageDisplayPrefab(dmgData), dmgData.AppliedDamage, hasBonus: false, effectLocation, directionalStrength, iconAddress: icon,
            fontMaterialAddress: isElemental ? AssetAddressUtility.ElementFontMaterial(dmgData.ElementType) : "");
    }

    public Template GetDamageDisplayPrefab(PuzzleBattleDamageData dmgData) => dmgData switch
    {
        { AffinityReaction: ElementAffinityType.High } => Effects.EffectiveElementalDamageDisplayPrefab,
        { AffinityReaction: ElementAffinityType.Low } => Effects.IneffectiveElementalDamageDisplayPrefab,
        { ElementType: not ElementType.None } => Effects.ElementalDamageDisplayPrefab,
        { CriticalHitTriggered: true } => Effects.CriticalDamageDisplayPrefab,
        { BlockTriggered: true } => Effects.IneffectiveDamageDisplayPrefab,
        _ => Effects.DamageDisplayPrefab,
    };

    /// <summary>One number after the other; they rise on while the battle goes on. Mana that still waits beside a spell flies to the target
    /// as damage of its element.</summary>
    public TaskHandle BeginPlayDamageAmountEffects(IReadOnlyList<PuzzleBattleDamageData> damageData, Vector3 effectLocation,
        float directionalStrength, Action<PuzzleBattleDamageData>? onHitAction, float timeBetweenDamageNumbers, bool ignorePooledEffects) =>
        // The blow may arrive when the fight has been left.
        !this.Exists() ? default : Engine.Tasks.Start(
            PlayDamageAmountsAsync(
                damageData, effectLocation, directionalStrength, onHitAction, timeBetweenDamageNumbers, ignorePooledEffects),
            under: Object);

    IEnumerator<Wait> PlayDamageAmountsAsync(
        IReadOnlyList<PuzzleBattleDamageData> damageData, Vector3 effectLocation, float directionalStrength,
        Action<PuzzleBattleDamageData>? onHitAction, float timeBetweenDamageNumbers, bool ignorePooledEffects)
    {
        for (var i = 0; i < damageData.Count; i++)
        {
            var hit = damageData[i];
            var place = effectLocation + i * new Vector3(new Between(-5, 5).Draw(), new Between(-2, 2).Draw(), 0);
            if (!ignorePooledEffects && TakeStagedMana(hit.ElementType) is { } marker)
            {
                PlayDamageTrailEffect(
                    hit, EffectsArea.ToLocal(marker.Transform.Position), EffectsArea.ToWorldPoint(place), onHitAction,
                    place, directionalStrength);
                ObjectPoolController.Destroy(marker.Object);
            }
            else
            {
                onHitAction?.Invoke(hit);
                PlayDamageAmountEffect(hit, place, directionalStrength);
            }
            yield return Wait.Seconds(timeBetweenDamageNumbers);
        }
    }

    StagingManaEffect? TakeStagedMana(ElementType element)
    {
        var stage = Array.FindIndex(SpellUIs, spell => (int)spell.ManaSource == (int)element && HasStagingManaEffect(spell.SpellIndex));
        if (stage < 0) return null;
        var marker = ManaStagingEffects[stage];
        ManaStagingEffects[stage] = null;
        return marker;
    }

    /// <summary>Shows the number where the trail arrives.</summary>
    public void PlayDamageTrailEffect(
        PuzzleBattleDamageData dmgData, Vector3 startPos, Vector3 endPos, Action<PuzzleBattleDamageData>? onHitAction,
        Vector3 effectLocation, float directionalStrength, float randomDirection = 0) =>
        PlayDamageTrailEffect(dmgData, startPos, endPos, hit =>
    {
        onHitAction?.Invoke(hit);
        PlayDamageAmountEffect(hit, effectLocation, directionalStrength);
    }, randomDirection);

    // Healing and mana.

    public TaskHandle BeginPlayHealAmountEffects(
        int healAmount, BattleActionHeal.HealType healType, Vector3 effectLocation, float directionalStrength,
        float timeBetweenDamageNumbers, int instanceIdReference)
    {
        PlayHealAmountEffect(healAmount, healType, effectLocation, hasBonusHealing: false, directionalStrength, instanceIdReference);
        return Engine.Tasks.Start(MecUtility.WaitForSeconds(timeBetweenDamageNumbers), under: Object);
    }

    public void PlayHealAmountEffect(int healAmount, BattleActionHeal.HealType healType, Vector3 effectLocation, bool hasBonusHealing,
        float directionalStrength, int instanceIdReference)
    {
        var template = healType switch
        {
            BattleActionHeal.HealType.Resistance => Effects.HealResistanceDisplayPrefab,
            BattleActionHeal.HealType.Armor => Effects.HealArmorDisplayPrefab,
            _ => Effects.HealingDisplayPrefab,
        };
        // Numbers rise faster than words, and would pass through those of the same stack.
        PlayFloatingTextEffect(
            template, (healAmount < 0 ? "" : "+") + healAmount.Localize(), hasBonusHealing, effectLocation, directionalStrength,
            instanceIdReference: -instanceIdReference);
    }

    /// <summary>Matches break so soon after each other that their numbers would cover each other: one that is still there gives way to the
    /// sum.</summary>
    void PlayComboManaEffect(PuzzleSpellUI slot, int amount, Vector3 place)
    {
        var id = slot.InstanceId;
        if (LastActiveTextEffects.TryGetValue(id, out var last))
        {
            amount += comboMana[id];
            ObjectPoolController.Destroy(last.Object);
        }
        comboMana[id] = amount;
        PlayManaGainedPulseEffectPlayer(amount, ComboColor, place, id);
    }

    public void PlayManaGainedPulseEffectPlayer(
        int manaGainedAmount, int manaSourceIndex, Vector3 effectLocalPosition, int instanceIdReference = 0)
    {
        CreateEffect(Effects.PlayerManaGainedPulseEffectPrefabs[manaSourceIndex], effectLocalPosition);
        // The number rises, and would cross the panel that hangs above an enemy's spells.
        var isUnderPanel = effectLocalPosition.Y > EffectsArea.Rect.Top - HealthBar.PanelHeight - 2 * PuzzleSpellUI.SmallSize;
        PlayManaGainedEffect(manaGainedAmount, manaSourceIndex, effectLocalPosition - new Vector3(0, isUnderPanel ? RoomToRise : 0, 0),
            instanceIdReference);
    }

    public void PlayManaGainedEffect(int manaGainedAmount, int manaTypeIndex, Vector3 effectLocation, int instanceIdReference = 0) =>
        PlayFloatingTextEffect(
            Effects.ManaGainedDisplayPrefabs.SafeGet(manaTypeIndex) ?? Effects.ManaGainedDisplayPrefabs[^1],
            "[MANA_GAINED_EFFECT]".Localize(manaGainedAmount.Localize()), hasBonus: false, effectLocation,
            instanceIdReference: instanceIdReference);

    public void PlayHeroicEffortEffect(Vector3 effectLocation)
    {
        AudioManager.PostEvent("HeroicEffort");
        PlayFloatingTextEffect(Effects.HeroicEffortPrefab, "[HEROIC_EFFORT!_HEADER]", hasBonus: false, effectLocation);
    }
}
