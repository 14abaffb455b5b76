namespace Ostrevan.Client;

/// <summary>A battle that also pays in the currency of a season.</summary>
public sealed class MetroTileSeasonBattleDetails : MetroTileBattleDetails
{
    const float IconSize = 44;

    public Label? RewardText { get; set; }
    public required TWResourceIcon RewardIcon { get; init; }
    public required ResourceToolTipButton RewardTooltipButton { get; init; }

    /// <inheritdoc cref="MetroTileBattleDetails.Create"/>
    public static new MetroTileSeasonBattleDetails Create(float width)
    {
        var text = Kit.Text("", bold: true);
        var explanation = new ResourceToolTipButton();
        var button = (VyrnButton)Kit.NewButton();
        (explanation.Button, button.Clicked) = (button, explanation.ShowTooltip);
        var tile = new MetroTileSeasonBattleDetails
        {
            RewardText = text, RewardIcon = TWResourceIcon.Create(), RewardTooltipButton = explanation,
            CharacterPreview = CreateFigure(),
        };
        var reward = Kit.Pressable(
            "Reward", button, "row", Kit.Row(10, Kit.Note("[REWARDS]"), Kit.Spacer(), tile.RewardIcon.Object.Sized(IconSize, IconSize),
                text).Within(new(0.03f, 0), new(0.97f, 1)));
        reward.Add(explanation);
        return Dress(tile, width, reward.Tall(IconSize + 16));
    }

    public void SetSeasonData(
        VyrnMenu? owner, Member member, HeroResource hero, BattleData battleData, int difficulty, SeasonData seasonData,
        MetroTile.Config? layoutConfig = null)
    {
        var now = member.GetDate();
        var isCurrent = seasonData.Id == SeasonDataManager.GetActiveSeasonId(now);
        if (RewardText.Exists()) RewardText.Text = DescribeReward(member, battleData, difficulty, seasonData, isCurrent, now);
        if (isCurrent)
        {
            RewardIcon.SetIconAddress(
                AssetAddressUtility.SeasonCurrencyIcon(seasonData.FileBase ?? "", small: false), subColor: Color.Clear);
            RewardTooltipButton.SetData(
                ResourceCache.TypeHash["SeasonCurrency"], AssetAddressConstants.SeasonCurrencyFileBase(seasonData.FileBase ?? ""));
        }
        else
        {
            RewardIcon.SetIconAddress(AssetAddressUtility.ResourceIcon("AncientCoin"), subColor: Color.Clear);
            RewardTooltipButton.SetData(ResourceCache.TypeHash["AncientCoin"]);
        }
        SetData(owner, hero, battleData, difficulty, playerCount: 1, layoutConfig
            ?? new MetroTile.Config { BackgroundImageOverride = AssetAddressUtility.SeasonBackground(seasonData.FileBase ?? "") });
    }

    /// <summary>A day has only so many battles that pay. From past seasons one gets no more than is left of the day's old
    /// coins.</summary>
    static string DescribeReward(Member member, BattleData battle, int difficulty, SeasonData season, bool isCurrent, long now)
    {
        var variables = GameVariables.Inst.Season;
        var pay = variables.GetBattlePay(battle.BattleType, difficulty);
        if (isCurrent)
            return member.GetSeasonProgress(season.Id) is { Energy: < 1 } ? DescribeRange(0, 0) : DescribeRange(pay.Min, pay.Max);
        var bonus = variables.GetAncientCoinBonus(season.Id, now);
        // The day counts coins with their bonus, which the text adds by itself.
        var left = (int)(Math.Max(0, variables.GetAncientCoinDailyCap(season.Id, now) - member.AncientCoinsDailyCount) / bonus);
        var text = DescribeRange(Math.Min(pay.Min, left), Math.Min(pay.Max, left));
        return bonus > 1
            ? text + TextUtility.ColorString(new Color(0, 1, 0), $" ({"[TIMES_N]".Localize(bonus.Localize())})") : text;
    }

    static string DescribeRange(int least, int most) => least < most ? $"{least} - {most}" : $"{least}";
}
