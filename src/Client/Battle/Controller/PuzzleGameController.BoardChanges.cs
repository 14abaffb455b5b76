using System.Numerics;
using System.Runtime.CompilerServices;

namespace Ostrevan.Client;

// What becomes of the gems: matches break one after the other while the table shakes, and words tell of all other changes.
public abstract partial class PuzzleGameController<TPuzzleGame, TPuzzleInstance>
{
    protected const float DelayBetweenIndividualMatchResolution = 0.07f;
    const int MinComboBeforeDisplay = 3;

    protected abstract PuzzleGameUI GameUI { get; }

    /// <summary>What has been destroyed since the board began to resolve; the more, the harder it shakes.</summary>
    protected int DestroyedGemValue { get; set; }

    /// <summary>The next actions wait for it.</summary>
    protected internal TaskHandle BeginBusy(IEnumerator<Wait> sequence, Part part = Part.Table, [CallerMemberName] string by = "")
    {
        return Engine.Tasks.Start(HoldAsync(), under: Object);

        IEnumerator<Wait> HoldAsync()
        {
            using (Show.Hold(part, by: by)) yield return Wait.For(sequence);
        }
    }

    IEnumerator<Wait> DestroyMatchesAsync(PuzzleBoardActionDestroyMatches action)
    {
        if (action.ResolvingTurn) AudioManager.PostEvent($"Cascade{Math.Min(action.CascadeCount, Variables.MaxAudioCascades)}");
        var destructions = new List<TaskHandle>();
        foreach (var match in action.MatchesToDestroy ?? [])
        {
            if (ShowMatch(match, action.ActiveTurnCharacterId) && action.CascadeCount > 0)
                ControllerManager.Inst?.SetHaptics(HapticFeedbackTypes.ImpactLight);
            destructions.Add(GamePuzzleBoard.DestroyMatch(match, ShowBigGemLevelChangeEffect));
            yield return Wait.Seconds(DelayBetweenIndividualMatchResolution);
        }
        foreach (var destruction in destructions) yield return Wait.For(destruction);
    }

    /// <summary>As it breaks.</summary>
    /// <returns>Whether it is worth more than that.</returns>
    protected abstract bool ShowMatch(MatchData match, int activeCharacterId);

    protected void ShakeFor(MatchData match)
    {
        DestroyedGemValue += match.GetGemValue();
        var velocity = new Vector3(0, (DestroyedGemValue - MinComboBeforeDisplay + 2) * -0.16f, 0);
        RequestCameraShake(velocity);
        if (match.MatchColor.IsManaGemType()) LightGamepad(match.MatchColor, velocity);
    }

    /// <summary>It shines in the colour of the gems for as long as it shakes.</summary>
    static void LightGamepad(GemColor color, Vector3 velocity)
    {
        var seconds = ControllerManager.EstimateVibrationDurationFromIntensity(
            ControllerManager.CalculateVibrationIntensityFromVelocity(velocity));
        ControllerManager.Inst?.AddControllerLighting(
            ColorPaletteManager.GetColorForGem(color), seconds * 0.75f, seconds * 0.25f, delayOff: 0.05f);
    }

    // In words.

    protected internal static void NotifyPlayer(string title, string text) =>
        GameNotificationMenu.ShowGameNotification(title, text, "", headerRarityColour: RarityType.Mythic);

    void TellOf(PuzzleBoardAction action)
    {
        if (action is PuzzleBoardActionDestroyGems destroyed) ShowDestroyedGems(destroyed);
        else if (action is PuzzleBoardActionTransformGems transformed) ShowTransformation(transformed);
    }

    Vector3? GetGemEffectsAreaPositionFromId(int gemId) =>
        GameUI.TransformBoardRenderTexturePositionToEffectsArea(GetGemRenderTexturePositionFromId(gemId));

    void ShowDestroyedGems(PuzzleBoardActionDestroyGems action)
    {
        if (action.DestroyedGems is not { Length: > 0 } gems) return;
        var (type, place) = (gems[0].Type, gems.Length == 1 ? GetGemEffectsAreaPositionFromId(gems[0].Id) : null);
        if (gems.Any(gem => gem.Type != type)) type = -1;
        ShowBoardChange(
            action.GemEffectMultiplier > 0
                ? LocalizationCodesUtility.GetDestroyedGems(gems.Length, type) : LocalizationCodesUtility.GetRemovedGems(gems.Length, type),
            gems.Length, type, place);
        DestroyedGemValue += gems.Sum(HelperExtensions.GetGemValue);
    }

    /// <summary>Tells what gems have become; when only their levels change, tells it of each.</summary>
    void ShowTransformation(PuzzleBoardActionTransformGems action)
    {
        if (action.GemIdsToTransform is not { Length: > 0 } ids) return;
        var (level, color, type) = (action.BigGemLevels, action.NewColor, action.TransformToType);
        if (level > 0 && !action.KeepExistingGemLevels
            && ids.All(id => GetGem(id) is { } gem && gem.Color == color && gem.GemLevel != level))
        {
            foreach (var id in ids) ShowBigGemLevelChangeEffect(id, type, level - GetGem(id)!.GemLevel);
            return;
        }
        ShowBoardChange(
            LocalizationCodesUtility.GetCreatedGems(ids.Length, type >= 0 ? type : (int)color), ids.Length, type,
            ids.Length == 1 ? GetGemEffectsAreaPositionFromId(ids[0]) : null);
    }

    void ShowBigGemLevelChangeEffect(int gemId, int gemType, int levelChange)
    {
        var size = Math.Abs(levelChange);
        ShowBoardChange(LocalizationCodesUtility.GetBigGemLevelsChanged(levelChange > 0, size), size, gemType,
            GetGemEffectsAreaPositionFromId(gemId));
    }

    void ShowBoardChange(string key, int count, int gemType, Vector3? place)
    {
        if (key.Localize(count) is { Length: > 0 } text) GameUI.PlayBoardChangeEffect(text, gemType, place);
    }
}
