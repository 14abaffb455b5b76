namespace Ostrevan.Client;

/// <summary>About a way through the story.</summary>
public sealed class BenchmarkCampaignHeaderData(string runId, bool conversationsSpedUp, AISettings aiSettings) : BenchmarkHeaderData
{
    public string RunId = runId;
    public float PuzzleResolutionAnimationSpeed = UserPreferences.PuzzleGame.PuzzleGameResolutionSpeed;
    public bool SpedUpConversations = conversationsSpedUp;
    public int NumLosses;
    public AISettings AISettings = aiSettings;
}
