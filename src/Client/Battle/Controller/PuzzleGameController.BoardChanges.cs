using System.Runtime.CompilerServices;

namespace Ostrevan.Client;

// What becomes of the gems: matches break one after the other while the table shakes.
public abstract partial class PuzzleGameController<TPuzzleGame, TPuzzleInstance>
{
    protected internal const float DelayBetweenIndividualMatchResolution = 0.07f;

    protected abstract PuzzleGameUI GameUI { get; }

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
            destructions.Add(GamePuzzleBoard.DestroyMatch(match, News.TellNewLevel));
            yield return Wait.Seconds(DelayBetweenIndividualMatchResolution);
            // The player has left in between.
            if (!GamePuzzleBoard.Exists()) yield break;
        }
        foreach (var destruction in destructions) yield return Wait.For(destruction);
    }

    /// <summary>As it breaks.</summary>
    /// <returns>Whether it is worth more than that.</returns>
    protected abstract bool ShowMatch(MatchData match, int activeCharacterId);

    protected internal static void NotifyPlayer(string title, string text) =>
        GameNotificationMenu.ShowGameNotification(title, text, "", headerRarityColour: RarityType.Mythic);
}
