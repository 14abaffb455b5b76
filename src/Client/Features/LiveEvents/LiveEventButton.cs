using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A live event on the list: who waits there, how far the player is, and how long it stays.</summary>
sealed class LiveEventButton : ItemRow<LiveEventData>
{
    const float Height = 420, SignSize = 56, BarWidth = 420;

    readonly MetroTile tile;
    readonly Label time = Kit.Text("", FontSizes.Note, Palette.Light, bold: true), level = Kit.Text("", bold: true),
        tokens = Kit.Text("", bold: true), chest = Kit.Text("", FontSizes.Note, bold: true);
    readonly TWImage primaryElement = Sign(), secondaryElement = Sign();
    readonly ProgressBar score = ProgressBar.Create("bar_brass", BarWidth, isTold: true);
    readonly MenuNotificationIcon notification;
    readonly SceneObject progressGroup;

    public LiveEventButton()
    {
        tile = MetroTile.Create(() => Open!(Item), 0, Height);
        tile.ShowPhotographs();
        tile.TitleText!.FontSize = FontSizes.Title;
        notification = MenuNotificationIcon.OnCorner(tile);
        progressGroup = Kit.Row(14, chest, score.Object.Sized(BarWidth, 30));
        var facts = Kit.Row(18, primaryElement.Object, secondaryElement.Object, level, Kit.Icon("SA_MenuIcons[battle]", 34).Object, tokens);
        foreach (var label in new[] { level, tokens, chest }) label.Wraps = false;
        tile.Object.Add(Kit.Count(time).Placed(Vector2.One, new Vector2(-22, -22)));
        tile.Object.Add(facts.Placed(new Vector2(0, 1), new Vector2(24, -20)));
        tile.Object.Add(progressGroup.Placed(new Vector2(0, 1), new Vector2(24, -92)));
        foreach (var group in new[] { facts, progressGroup })
        {
            // Lamps and the moon shine behind them.
            group.GetComponent<HorizontalGroup>()!.Padding = new Padding(18, 4);
            group.Add(Kit.Ornament("pill"));
            group.Add(new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred });
        }
        tile.Object.Add(this);
        ((RectTransform)tile.Transform).SizeDelta = new Vector2(0, Height);
    }

    public required Func<Member> FindMember { get; init; }
    public required Action<LiveEventData> Open { get; init; }

    static TWImage Sign()
    {
        var image = new TWImage { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
        new SceneObject("Element", new RectTransform()) { image, image.Image! }.Sized(SignSize, SignSize);
        return image;
    }

    protected override void Show(LiveEventData liveEvent)
    {
        var (member, rules) = (FindMember(), GameVariables.Inst.LiveEvent);
        var (progress, tier) = (member.GetLiveEventProgress(liveEvent.EventId), rules.FindTier(member, liveEvent));
        tile.SetLayout(new MetroTile.Config(liveEvent)
        {
            BackgroundImageOverride = BattlePictures.AddressOf(liveEvent.BattleId, isUpright: false),
        });
        ShowElements(liveEvent.Element, liveEvent.GetSecondaryElementFromBattleId());
        level.SetLocalizedText(
            "[LV_N]", GearScoreDataManager.BuildDataForLiveEventTier(liveEvent, tier, progress?.BattlesWon ?? 0).EnemyLevels![0]);
        var most = progress?.EnergyMax ?? liveEvent.StartingMaxEnergy;
        tokens.Text = LocalizationUtility.MinOfMaxStyled(progress?.Energy ?? most, most);
        MecUtility.BeginUpdateCountdownLabel(
            time, liveEvent.EndDate, member.GetDateOffset(), () => time.SetLocalizedText("[EXPIRED]"), "[N_TIME_REMAINING]");
        ShowProgress(progress is { Score: < 1 } && progress.Energy >= most ? null : progress,
            liveEvent.RewardsPerTier!.ClampedGet(tier).Scores!);
    }

    void ShowElements(ElementType own, ElementType enemies)
    {
        Show(primaryElement, own);
        Show(secondaryElement, enemies == own ? ElementType.None : enemies);

        static void Show(TWImage sign, ElementType element)
        {
            sign.Object.SetActive(element != ElementType.None);
            if (element != ElementType.None) sign.SetImageAddress(AssetAddressUtility.MasteryIcon(element));
        }
    }

    /// <summary>Who has not begun yet sees only what the event is.</summary>
    void ShowProgress(LiveEventProgressResource? progress, int[] scores)
    {
        progressGroup.SetActive(progress != null);
        var (collected, earned) = (progress?.CollectedRewardTier ?? -1, progress?.UncollectedRewardTier ?? -1);
        notification.SetData(earned > collected, Math.Max(0, earned - collected));
        if (progress == null) return;
        var isLeft = collected + 1 < scores.Length;
        var next = earned == collected ? earned + 1 : earned;
        chest.SetLocalizedText(isLeft ? "[CHEST_N]" : "[ALL_REWARDS_COLLECTED]", (Math.Max(next, 0) + 1).ToRoman());
        score.Object.SetActive(isLeft);
        if (isLeft) score.Initialise(Math.Min(progress.Score, scores.ClampedGet(next)), scores.ClampedGet(next));
    }
}
