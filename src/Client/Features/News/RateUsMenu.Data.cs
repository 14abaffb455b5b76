namespace Ostrevan.Client;

public partial class RateUsMenu : VyrnMenu
{
    /// <param name="ratingTrigger">What the player has just done, for statistics.</param>
    /// <param name="enableNeverShowPrompt">Whoever has played long may refuse for good.</param>
    public sealed class InitData(string ratingTrigger, bool enableNeverShowPrompt) : MenuData
    {
        public string RatingTrigger { get; } = ratingTrigger;
        public bool EnableNeverShowPrompt { get; } = enableNeverShowPrompt;
    }
}
