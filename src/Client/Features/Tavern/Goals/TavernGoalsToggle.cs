namespace Ostrevan.Client;

/// <summary>Leads to one kind of goals, and tells what they have brought.</summary>
public sealed class TavernGoalsToggle : VyrnBehaviour
{
    const float RankHeight = 36;

    public const float Height = TableKit.StateTabHeight + RankHeight;

    public required string GoalContext { get; init; }
    public required VyrnToggle Toggle { get; init; }
    /// <summary>The colour tells how rare the rank is.</summary>
    public required Label RankLabel { get; init; }
    public required Label BonusValueLabel { get; init; }
    public required MenuNotificationIcon NotificationIcon { get; init; }

    public static TavernGoalsToggle Create(string context, ToggleGroup group, Action onChosen)
    {
        var bonus = Kit.Note("");
        var rank = Kit.Text("", FontSizes.Note, bold: true);
        var below = new SceneObject("Rank", new RectTransform()) { Kit.Count(rank).Placed(new(0.5f), default) }.Tall(RankHeight);
        var tab = Kit.StateTab(
            new VyrnToggle { SwitchedOn = onChosen }, group, Kit.Text(LocalizationCodesUtility.GetGoalCategoryName(context), bold: true),
            bonus, below);
        var toggle = new TavernGoalsToggle
        {
            GoalContext = context, Toggle = tab, RankLabel = rank, BonusValueLabel = bonus,
            NotificationIcon = MenuNotificationIcon.OnCorner(tab.Object),
        };
        tab.Object.Add(toggle);
        return toggle;
    }

    /// <param name="rank">How many goals of the kind have been collected.</param>
    /// <param name="notifications">The goals that wait to be collected.</param>
    public void SetData(int rank, string bonus, int notifications) =>
        SetData("[GOALS_RANK_N]".Localize(rank), GameVariables.Inst.GetRarityForLevel(rank), bonus, notifications);

    /// <summary>As rare as the share that has been reached.</summary>
    public void SetData(int reached, int all, int notifications)
    {
        var share = Math.Clamp((float)reached / Math.Max(1, all), 0, 1);
        SetData("[N_SLASH_N]".Localize(reached, all), (int)MathF.Round(share * (int)RarityType.Mythic), bonus: "", notifications);
    }

    void SetData(string rank, int rarity, string bonus, int notifications)
    {
        RankLabel.Text = rank;
        RankLabel.Color = ColorPaletteManager.GetColorForRarity(rarity, bright: true);
        BonusValueLabel.Text = bonus;
        BonusValueLabel.Object.SetActive(bonus != "");
        NotificationIcon.SetData(notifications);
    }
}
