namespace Ostrevan.Client;

public sealed partial class DailiesTaskCellView
{
    /// <summary>Something that a player can do a few times a day.</summary>
    /// <param name="ConciseTitleText">What it is called where there is room for one line.</param>
    /// <param name="DeepLink">Leads to where it is done.</param>
    public sealed record DisplayData(string TitleText, string SubtitleText, string ConciseTitleText, string IconAddress, string DeepLink)
    {
        const float AlmostDone = 0.7f;

        /// <summary>How much of the day's share is used.</summary>
        public float ProgressValue { get; set; }
        public float ProgressMax { get; init; } = 1;
        /// <summary>0 for a plain bar. The first pip stands at its beginning.</summary>
        public int ProgressPips { get; init; }
        public bool ProgressIsPercent { get; init; }
        /// <summary>0 for none.</summary>
        public int RewardHash { get; init; }
        /// <summary>0 where it is not known.</summary>
        public int RewardAmount { get; init; }
        /// <summary>For a reward without a type of its own.</summary>
        public string RewardIconAddress { get; init; } = "";
        /// <summary>0 for none.</summary>
        public float BonusMultiplier { get; init; }

        /// <summary>How often it can still be done; 0 for what is told in percent.</summary>
        public int Remaining => ProgressIsPercent ? 0
            : ProgressPips > 0 ? ProgressPips - 1 - (int)MathF.Round(ProgressValue * (ProgressPips - 1))
                : (int)(ProgressMax - ProgressValue);

        /// <summary>Whether little is missing. What can be done twice a day at most always counts.</summary>
        public bool ShowInOverview()
        {
            var threshold = ProgressPips >= 2 ? MathF.Min((ProgressPips - 2f) / ProgressPips, AlmostDone)
                : ProgressIsPercent ? AlmostDone
                : MathF.Min((ProgressMax - 2) / ProgressMax, AlmostDone);
            return ProgressValue / ProgressMax >= threshold;
        }
    }
}
