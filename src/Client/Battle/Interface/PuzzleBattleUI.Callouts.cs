using System.Numerics;

namespace Ostrevan.Client;

// What is called out about matches and spells.
public sealed partial class PuzzleBattleUI
{
    const int ComboColor = 6;

    // Matches.

    /// <summary>Praises a match, and sends its gems to the spells that live on combos.</summary>
    /// <param name="manaPools">What the hero really has; more is never shown.</param>
    public void ShowComboDisplay(int combo, GemColor color, Vector3 renderTexturePosition, ProgressMaxValue[] manaPools) =>
        ShowComboDisplay(combo, color, renderTexturePosition, place =>
        {
            foreach (var slot in ManaSourceSpellUIs[ComboColor])
                PlayManaTrailEffect(slot.SpellIndex, ComboColor, place, slot.Transform.Position, numTrails: 1, (_, _, end) =>
                {
                    PlayComboManaEffect(slot, combo, end);
                    slot.BeginSetManaPoolValue(MathF.Min(slot.ManaProgressBar!.TargetValue + combo, manaPools[slot.SpellIndex].Current));
                });
        });

    /// <param name="baseAP">What the character has in every turn.</param>
    public void ShowBonusAPDisplay(int bonusAP, int baseAP, GemColor color, Vector3 renderTexturePosition, bool isPlayer)
    {
        if (bonusAP < 1) return;
        CallOut("[+N_AP]".Localize(bonusAP), color, bonusAP, renderTexturePosition, place =>
        {
            var (turn, points) = isPlayer
                ? (PlayerTurnsActiveTurnDisplay, PlayerActionPointsDisplay) : (EnemyActiveTurnDisplay, EnemyActionPointsDisplay);
            PlayAPTrailEffect(place, EffectsArea.ToLocal(turn.MainRotationTarget.Position), isPlayer, () =>
            {
                // It counts from the next turn on.
                points.SetPreviewOffset(points.PreviewOffset + bonusAP);
                if (isPlayer) BouncePlayerActionCounter();
                else BounceEnemyActionCounter();
            });
        }, tellsMore: isPlayer);
    }

    // Whole rows and columns.

    public void ShowStunDisplay(Vector3 renderTexturePosition)
    {
        ControllerManager.Inst?.SetHaptics(HapticFeedbackTypes.ImpactMedium);
        PlayRowEffect(Effects.StunCalloutEffectPrefab, renderTexturePosition);
    }

    public void ShowCleanseOnColumnDisplay(Vector3 renderTexturePosition)
    {
        ControllerManager.Inst?.SetHaptics(HapticFeedbackTypes.ImpactMedium);
        PlayColumnEffect(Effects.CleanseCalloutEffectPrefab, renderTexturePosition);
    }

    // The enemy's spells and talents.

    public void ShowSpellName(SpellData spell)
    {
        CloseCallout();
        SpellNameCallout.Show(LocalizationCodesUtility.SpellName(spell.Id), spell.ManaSource);
    }

    public override void CloseCallout()
    {
        base.CloseCallout();
        SpellNameCallout.Close();
    }

    public SceneObject? PlayEnemySpellCastEffect(int spellIndex) => EnemyHealthDisplay.SpellUIs.SafeGet(spellIndex) is { } slot
        ? CreateEffect(Effects.EnemySpellCastEffectPrefab, EffectsArea.ToLocal(slot.Transform.Position))
        : null;

    public void PlayEnemyPassiveActivatedEffect(string passiveName)
    {
        if (!EnemyStatusEffects.Icons.TryGetValue(passiveName, out var icon) || !icon.Exists()) return;
        CreateEffect(Effects.EnemyPassiveActivatedPrefab, EffectsArea.ToLocal(icon.Transform.Position));
        PassiveCallout.BeginShow();
    }
}
