using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A live event on the list: who waits there, how far the player is, and how long it stays.</summary>
sealed class LiveEventButton : ItemRow<LiveEventData>
{
    const float Height = 600, PictureShare = 0.42f, SignSize = 56, TokenSize = 44, BarHeight = 30;

    readonly MetroTile tile;
    readonly Label time = Kit.Text("", FontSizes.Note, Palette.Light, bold: true), level = Kit.Text("", bold: true),
        tokens = Kit.Text("", bold: true), chest = Kit.Text("", FontSizes.Note, bold: true);
    readonly TWImage primaryElement = Sign(), secondaryElement = Sign(), tokenIcon = Sign(TokenSize);
    readonly ProgressBar score = ProgressBar.Create("bar_brass", isTold: true);
    readonly MenuNotificationIcon notification;
    readonly SceneObject progressGroup;

    public LiveEventButton()
    {
        foreach (var label in new[] { level, tokens, chest }) label.Wraps = false;
        progressGroup = Kit.Row(14, chest, score.Object.Growing()).Tall(BarHeight);
        // Without the bar the words stand alone.
        progressGroup.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        tile = PictureTile.Create(() => Open!(Item), PictureShare, isBelow: false, tile =>
        [
            PictureTile.Line(Kit.Hourglass(time)), tile.TitleText!.Object, tile.SubTitleText!.Object,
            Kit.Row(16, primaryElement.Object, secondaryElement.Object, level.Object, tokenIcon.Object,
                tokens.Object.Growing()).Tall(SignSize),
            progressGroup,
        ]);
        notification = MenuNotificationIcon.OnCorner(tile, overhang: 0);
        tile.Object.Add(this);
        ((RectTransform)tile.Transform).SizeDelta = new Vector2(0, Height);
    }

    public required Func<Member> FindMember { get; init; }
    public required Action<LiveEventData> Open { get; init; }

    static TWImage Sign(float size = SignSize)
    {
        var image = new TWImage { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
        new SceneObject("Element", new RectTransform()) { image, image.Image! }.Sized(size, size);
        return image;
    }

    protected override void Show(LiveEventData liveEvent)
    {
        var member = FindMember();
        var rules = GameVariables.Inst.LiveEvent;
        var progress = member.GetLiveEventProgress(liveEvent.EventId);
        var tier = rules.FindTier(member, liveEvent);
        tile.SetLayout(new MetroTile.Config(liveEvent)
        {
            BackgroundImageOverride = BattlePictures.AddressOf(liveEvent.BattleId, isUpright: true),
        });
        ShowElements(liveEvent.Element, liveEvent.GetSecondaryElementFromBattleId());
        level.SetLocalizedText("[LV_N]", rules.FindEnemies(member, liveEvent, tier).EnemyLevels![^1]);
        var most = progress?.EnergyMax ?? liveEvent.StartingMaxEnergy;
        tokenIcon.SetImageAddress(AssetAddressUtility.EnergyIcon(liveEvent.EventType, small: false));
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
        var collected = progress?.CollectedRewardTier ?? -1;
        var earned = progress?.UncollectedRewardTier ?? -1;
        notification.SetData(earned > collected, Math.Max(0, earned - collected));
        if (progress == null) return;
        // They are opened one after the other.
        var next = collected + 1;
        var isLeft = next < scores.Length;
        chest.SetLocalizedText(isLeft ? "[CHEST_N]" : "[ALL_REWARDS_COLLECTED]", (next + 1).ToNumeral());
        score.Object.SetActive(isLeft);
        if (isLeft) score.Initialise(Math.Min(progress.Score, scores[next]), scores[next]);
    }
}
