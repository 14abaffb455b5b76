namespace Ostrevan.Client;

/// <summary>Something to do today, and how far one is with it. A press leads to where it is done.</summary>
public sealed partial class DailiesTaskCellView : VyrnScrollListCellView
{
    DisplayData? shown;

    public required Label TitleLabel { get; init; }
    public required Label SubtitleLabel { get; init; }
    public required TWImage Icon { get; init; }
    public required ProgressBar ProgressBar { get; init; }
    public required SceneObject RewardArea { get; init; }
    public required TWResourceIcon RewardIcon { get; init; }
    public required Label RewardAmountLabel { get; init; }
    /// <summary>Stands before the reward on cards.</summary>
    public Label? BringsLabel { get; set; }
    /// <summary>Says how little is missing. Only the first of a list has one.</summary>
    public Label? GoLabel { get; set; }

    public Action<string>? DeepLinkCallback { get; set; }
    public string DeepLink { get; private set; } = "";

    public void SetData(DisplayData data)
    {
        shown = data;
        DeepLink = data.DeepLink;
        TitleLabel.SetLocalizedText(data.ConciseTitleText);
        SubtitleLabel.SetLocalizedText(data.SubtitleText == data.ConciseTitleText ? data.TitleText : data.SubtitleText);
        SubtitleLabel.Object.SetActive(SubtitleLabel.Text != TitleLabel.Text);
        Icon.SetImageAddress(data.IconAddress);
        ShowProgress(data);
        ShowReward(data);
        GoLabel?.SetLocalizedText(data.Remaining > 0 ? "[DAILIES_N_MORE]" : "[DAILIES_GO_ON]", data.Remaining);
    }

    public override void RefreshCellView()
    {
        base.RefreshCellView();
        if (shown != null) SetData(shown);
    }

    /// <summary>Of battles in slots, one reads how many are won.</summary>
    void ShowProgress(DisplayData data)
    {
        ProgressBar.ProgressLocalization = data.ProgressIsPercent ? "[N_PERCENT]" : data.ProgressKey;
        if (data.ProgressPips > 0) ProgressBar.Initialise(data.ProgressPips - data.Remaining, data.ProgressPips);
        else ProgressBar.Initialise(data.ProgressValue, data.ProgressMax);
    }

    void ShowReward(DisplayData data)
    {
        var amount = data.Reward.GetAmount(alwaysPositive: true);
        var hasReward = data.Reward != null || data.RewardIconAddress != "";
        RewardArea.SetActive(hasReward);
        BringsLabel?.SetLocalizedText(hasReward ? "[DAILIES_BRINGS]" : "");
        if (data.Reward != null) RewardIcon.SetImage(data.Reward);
        else RewardIcon.SetIconAddress(data.RewardIconAddress);
        RewardAmountLabel.Object.SetActive(amount > 0 || data.BonusMultiplier > 0);
        if (data.BonusMultiplier > 0) RewardAmountLabel.SetLocalizedText("[TIMES_N]", data.BonusMultiplier.Localize());
        else RewardAmountLabel.Text = amount.Localize();
    }

    void OnButtonEvent()
    {
        if (DeepLink != "") DeepLinkCallback?.Invoke(DeepLink);
    }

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
        /// <summary>As <see cref="ProgressBar.ProgressLocalization"/>: nearly everything here counts fights.</summary>
        public string ProgressKey { get; init; } = ProgressBar.Done;
        /// <summary>Its amount is 0 where it is not known.</summary>
        public ResourceChange? Reward { get; init; }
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
