using System.Numerics;

namespace Ostrevan.Client;

// What is called out over the board, and the light on it.
public abstract partial class PuzzleGameUI
{
    /// <summary>By the colour of the gems.</summary>
    static readonly Color[] calloutColors =
    [
        new(0.3f, 0.8f, 1), new(0.4f, 0.9f, 0.3f, 0.8f), new(1, 0.3f, 0.35f, 0.8f), new(0.95f, 0.7f, 0.2f, 0.8f),
        new(0.9f, 0.4f, 0.9f, 0.8f),
    ];

    static readonly Color otherCalloutColor = new(1, 1, 1, 0.8f);

    /// <summary>Of one match. Those of two would cover each other, and the gems.</summary>
    readonly List<MatchCalloutEffect> openCallouts = [];
    float matchCalloutEffectHeight;

    public float MatchCalloutEffectHeight => matchCalloutEffectHeight != 0
        ? matchCalloutEffectHeight
        : matchCalloutEffectHeight = Effects.MatchCalloutEffectPrefab.Prototype.GetComponent<RectTransform>()!.Height;

    /// <summary>Praises a match.</summary>
    /// <param name="combo">Its gems.</param>
    /// <param name="onComplete">Gets the place where the praise has ended.</param>
    public void ShowComboDisplay(int combo, GemColor color, Vector3 renderTexturePosition, Action<Vector3>? onComplete = null)
    {
        var bonus = combo - GameVariables.Inst.MatchSize;
        if (bonus < 0) return;
        var key = $"[COMBO_{bonus}]";
        var label = LocalizationManager.Inst?.EntryExists(key) == true ? key : "[COMBO_MAX]";
        CallOut(label, color, bonus, renderTexturePosition, onComplete);
    }

    /// <param name="tellsMore">Of the match that was praised last, from a place beside that praise.</param>
    protected void CallOut(
        string label, GemColor color, int bonus, Vector3 renderTexturePosition, Action<Vector3>? onComplete, bool tellsMore = false)
    {
        // Words over the board would be read through its panel.
        var callout = CreateEffect(Effects.MatchCalloutEffectPrefab, ToEffectsArea(renderTexturePosition), FloatingTextEffectsArea)
            .GetComponent<MatchCalloutEffect>()!;
        var tint = calloutColors.SafeGet((int)color, otherCalloutColor);
        if (!tellsMore) CloseCallout();
        openCallouts.Add(callout);
        callout.BeginPlayEffect(label, tint, bonus, () =>
        {
            // It tells its end also when the battle was left meanwhile.
            if (callout.Exists()) onComplete?.Invoke(callout.Transform.LocalPosition);
        });
    }

    /// <summary>Gems that can be moved are not covered.</summary>
    public virtual void CloseCallout()
    {
        foreach (var callout in openCallouts) callout.IfExists()?.Close();
        openCallouts.Clear();
    }

    protected Vector3 ToEffectsArea(Vector3 renderTexturePosition) =>
        TransformBoardRenderTexturePositionToEffectsArea(renderTexturePosition)!.Value;

    // Whole rows and columns.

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
}
