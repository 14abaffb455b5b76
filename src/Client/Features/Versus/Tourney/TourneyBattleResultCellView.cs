namespace Ostrevan.Client;

/// <summary>One battle of a tourney: against whom, how it went, and what it brought.</summary>
public sealed class TourneyBattleResultCellView : ItemRow<TourneyBattleResultResource?>
{
    const float Height = 64, IconSize = 40, ScoreWidth = 160, TimeWidth = 150, TrophyWidth = 64, FreeAlpha = 0.35f;

    readonly Label playerName = Kit.Text("", bold: true), score = Kit.Text("", bold: true, alignment: Anchor.MiddleRight),
        time = Kit.Note(""), trophies = Kit.Text("", alignment: Anchor.MiddleRight);
    readonly TWImage victory = Picture(), battleType = Picture();
    readonly CanvasGroup group = new();
    readonly Button rematch;

    public TourneyBattleResultCellView()
    {
        rematch = Kit.IconButton("SA_MenuIcons[battle]", () => Rematch?.Invoke(Item!.MemberId), Height - 10);
        foreach (var label in new[] { playerName, score, time, trophies }) (label.Wraps, label.Shrinks) = (false, true);
        Kit.ListRow(this, Place(victory), Place(battleType), playerName.Object.Growing(), time.Object.Sized(TimeWidth),
            trophies.Object.Sized(TrophyWidth), score.Object.Sized(ScoreWidth), rematch.Object).Add(group);
        Rectangle!.SizeDelta = new(0, Height);
    }

    static TWImage Picture() => new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };

    static SceneObject Place(TWImage picture) =>
        new SceneObject("Picture", new RectTransform()) { picture, Kit.Stretched(picture.Image!) }.Sized(IconSize, IconSize);

    public required Func<Member?> GetMember { get; init; }

    public Action<long>? Rematch { get; init; }

    /// <summary>Only those who are among the best results can be met again.</summary>
    public Func<bool> OffersRematch { get; init; } = () => false;

    /// <summary>Whether another victory over the same one would bring more.</summary>
    public Func<long, bool> IsBetterAvailable { get; init; } = _ => false;

    /// <summary>A defeat without points has a row of its own, too: it may have cost trophies.</summary>
    protected override void Show(TourneyBattleResultResource? result)
    {
        group.Alpha = result != null ? 1 : FreeAlpha;
        rematch.Object.SetActive(result != null && OffersRematch() && result.TourneyLeaderboardEntryId != -1);
        if (result != null) Fill(result, GetMember()!);
        else
        {
            foreach (var label in new[] { playerName, score, time, trophies }) label.Text = TextUtility.ColorString("Text_Detail", "-");
            victory.ClearImage();
            battleType.ClearImage();
        }
    }

    void Fill(TourneyBattleResultResource result, Member member)
    {
        playerName.PlainText = LocalizationUtility.GetNameFromMemberInfoString(result.Name, member);
        score.Text = TextUtility.ColorString(result.IsVictory ? "Text_Beige" : "Text_Detail", result.TourneyScore.Localize());
        if (result.TourneyScoreBonusPercentage is not 0 and var bonus)
            score.Text += $" <size=75%>({ColorGain(bonus, PuzzleGoalRewardCellView.GetText(bonus))})";
        time.SetLocalizedText(TimeUtility.GetTimeSincePeriodStringDynamic(result.Date, member.GetDate(), out var units), units);
        trophies.Text = ColorGain(result.TrophiesEarned, result.TrophiesEarned.Localize(true));
        victory.SetImageAddress(AssetAddressUtility.PvPTourneyBattleResult(result.IsVictory));
        battleType.SetImageAddress(AssetAddressUtility.PvPTourneyBattleType(result.IsDefense));
        rematch.SetCallToAction(IsBetterAvailable(result.MemberId));
    }

    static string ColorGain(int gain, string text) =>
        TextUtility.ColorString(gain < 0 ? "Difficulty_VeryHard" : "Difficulty_Normal", text);
}
