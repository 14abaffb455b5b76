namespace Ostrevan.Client;

/// <summary>Says plainly how a game has ended, where no results can follow.</summary>
public static class ResultMessage
{
    public static TaskHandle BeginShowResultMessage(bool victory, Action<MessageDialog.Result> resultsDelegate) =>
        MessageDialog.ShowMessage(
            "[RESULT]", victory ? "Victory!" : "Defeat...", GameManager.IsInPlayground ? "Play Again" : "Return to Anchor Menu",
            resultsDelegate: resultsDelegate);
}
