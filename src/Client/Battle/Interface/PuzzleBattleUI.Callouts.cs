using System.Numerics;

namespace Ostrevan.Client;

// What is called out about matches and spells, and the light on the board.
public sealed partial class PuzzleBattleUI
{
    const int ComboColor = 6;

    /// <summary>By the colour of the gems.</summary>
    static readonly Color[] calloutColors =
    [
        new(0.3f, 0.8f, 1), new(0.4f, 0.9f, 0.3f, 0.8f), new(1, 0.3f, 0.35f, 0.8f), new(0.95f, 0.7f, 0.2f, 0.8f), new(0.9f, 0.4f, 0.9f, 0.8f),
    ];

    static readonly Color otherCalloutColor = new(1, 1, 1, 0.8f);

    float matchCalloutEffectHeight;

    public float MatchCalloutEffectHeight => matchCalloutEffectHeight != 0
        ? matchCalloutEffectHeight
        : matchCalloutEffectHeight = Effects.MatchCalloutEffectPrefab.Prototype.GetComponent<RectTransform>()!.Height;

    // Matches.

    /// <summary>Praises a match, and sends its gems to the spells that live on combos.</summary>
    /// <param name="combo">The gems of the match.</param>
    /// <param name="manaPools">What the hero really has; more is never shown.</param>
    public void ShowComboDisplay(int combo, GemColor color, Vector3 renderTexturePosition, ProgressMaxValue[] manaPools)
    {
        var bonus = combo - GameVariables.Inst.MatchSize;
        if (bonus < 0) return;
        var key = $"[COMBO_{bonus}]";
        CallOut(LocalizationManager.Inst?.EntryExists(key) == true ? key : "[COMBO_MAX]", color, bonus, renderTexturePosition, place =>
        {
            foreach (var slot in ManaSourceSpellUIs[ComboColor])
                PlayManaTrailEffect(slot.SpellIndex, ComboColor, place, slot.Transform.Position, numTrails: 1, (_, _, end) =>
                {
                    PlayManaGainedPulseEffectPlayer(combo, ComboColor, end);
                    slot.BeginSetManaPoolValue(MathF.Min(slot.ManaProgressBar!.TargetValue + combo, manaPools[slot.SpellIndex].Current));
                });
        });
    }

    /// <param name="baseAP">What the character has in every turn.</param>
    public void ShowBonusAPDisplay(int bonusAP, int baseAP, GemColor color, Vector3 renderTexturePosition, bool isPlayer)
    {
        if (bonusAP < 1) return;
        CallOut("[+N_AP]".Localize(bonusAP), color, bonusAP, renderTexturePosition, place =>
        {
            var (turn, points) = isPlayer ? (PlayerTurnsActiveTurnDisplay, PlayerActionPointsDisplay) : (EnemyActiveTurnDisplay, EnemyActionPointsDisplay);
            PlayAPTrailEffect(place, EffectsArea.ToLocal(turn.MainRotationTarget.Position), isPlayer, () =>
            {
                points.Increment(bonusAP);
                if (isPlayer) BouncePlayerActionCounter();
                else BounceEnemyActionCounter();
            });
        });
    }

    void CallOut(string label, GemColor color, int bonus, Vector3 renderTexturePosition, Action<Vector3> onComplete)
    {
        var callout = CreateEffect(Effects.MatchCalloutEffectPrefab, ToEffectsArea(renderTexturePosition)).GetComponent<MatchCalloutEffect>()!;
        callout.BeginPlayEffect(label, calloutColors.SafeGet((int)color, otherCalloutColor), bonus, () =>
        {
            // It tells its end also when the battle was left meanwhile.
            if (callout.Exists()) onComplete(callout.Transform.LocalPosition);
        });
    }

    Vector3 ToEffectsArea(Vector3 renderTexturePosition) => TransformBoardRenderTexturePositionToEffectsArea(renderTexturePosition)!.Value;

    // Whole rows and columns.

    public void ShowStunDisplay(Vector3 renderTexturePosition) => PlayRowEffect(Effects.StunCalloutEffectPrefab, renderTexturePosition);

    public void ShowCleanseOnColumnDisplay(Vector3 renderTexturePosition) => PlayColumnEffect(Effects.CleanseCalloutEffectPrefab, renderTexturePosition);

    public void PlayRowEffect(Template effectPrefab, Vector3 renderTexturePosition) =>
        Engine.Tasks.Start(SweepAsync(effectPrefab, renderTexturePosition, Vector3.UnitX, Board.Rect.Width / 2), under: Object);

    public void PlayColumnEffect(Template effectPrefab, Vector3 renderTexturePosition) =>
        Engine.Tasks.Start(SweepAsync(effectPrefab, renderTexturePosition, -Vector3.UnitY, Board.Rect.Height / 2), under: Object);

    /// <summary>Comes in quickly, lingers in the middle, and leaves on the other side.</summary>
    IEnumerator<Wait> SweepAsync(Template template, Vector3 renderTexturePosition, Vector3 direction, float half)
    {
        const float Linger = 50, SecondsToCross = 0.1f, SecondsToLinger = 0.8f;
        var start = ToEffectsArea(renderTexturePosition);
        var effect = CreateEffect(template, start);
        var group = effect.GetComponent<CanvasGroupController>()!;
        group.BeginFade(0, 1, SecondsToCross);
        yield return Wait.For(MoveTo(half - Linger, SecondsToCross));
        yield return Wait.For(MoveTo(half + Linger, SecondsToLinger));
        group.BeginFade(group.Alpha, 0, SecondsToCross);
        yield return Wait.For(MoveTo(2 * half, SecondsToCross));
        ObjectPoolController.Destroy(effect);

        Tween MoveTo(float way, float seconds) => Engine.Tweens.Start(
            effect.Transform, Tweened.LocalPosition, start + way * direction, seconds, new TweenOptions(Ease.CircIn));
    }

    // The board.

    public void PlayShuffleBoardEffect() => CreateEffect(Effects.ShuffleBoardEffectPrefab, Vector3.Zero);

    public void PlayGemExplodeEffect(IGameController gameController, int gemId, int colorIndex) =>
        CreateEffect(Effects.GemExplodeEffectPrefabs[colorIndex], ToEffectsArea(gameController.GetGemRenderTexturePositionFromId(gemId)));

    public SceneObject SpawnEnemyGemHighlight(Vector3 renderTexturePosition) =>
        CreateEffect(Effects.EnemyGemSwapHighlightPrefab, ToEffectsArea(renderTexturePosition));

    // The enemy's spells and talents.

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
