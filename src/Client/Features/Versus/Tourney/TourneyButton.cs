using System.Numerics;

namespace Ostrevan.Client;

/// <summary>One tourney among the kinds of duels: what it asks for, and how the player stands in it.</summary>
public sealed class TourneyButton : VyrnBehaviour
{
    internal const float PictureShare = 0.34f;
    const float ShieldSize = 74, IconSize = 34, LineHeight = 36;

    readonly Label remainingTime = Kit.Note("", Palette.Cream), tokens = Kit.Text("", bold: true),
        league = Kit.Text("", FontSizes.Note, bold: true), trophies = Kit.Note("", Palette.Cream), tier = Kit.Note("", Palette.Cream),
        rules = Kit.Note("", Palette.Cream);
    readonly TWImage shield = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } },
        element = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
    readonly ProgressBar rewardProgress = ProgressBar.Create("bar_brass", height: 28, isTold: true);
    SceneObject joined = null!;

    public required MetroTile Tile { get; init; }
    public MenuNotificationIcon Notification { get; private set; } = null!;

    public static TourneyButton Create(Action onClick)
    {
        TourneyButton button = null!;
        var tile = PictureTile.Create(onClick, PictureShare, isBelow: false, tile =>
        {
            button = new TourneyButton { Tile = tile };
            return button.Build();
        });
        button.Notification = MenuNotificationIcon.OnCorner(tile.Object, overhang: 0);
        tile.Object.Add(button);
        return button;
    }

    /// <summary>What it is, how long it lasts, and how the player stands, or else what it asks for.</summary>
    SceneObject[] Build()
    {
        foreach (var label in new[] { league, trophies, tier, tokens }) (label.Wraps, label.Shrinks) = (false, true);
        var steps = Kit.Row(12, tier, rewardProgress.Object.Sized(flexible: 1));
        steps.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        joined = Kit.Row(14, Picture(shield, ShieldSize), Kit.Column(4, league, trophies, steps).Growing());
        return
        [
            Kit.Row(12, Tile.TitleText!.Object.Growing(), Picture(element, IconSize)).Tall(LineHeight), Tile.SubTitleText!.Object,
            joined, rules.Object, Kit.Row(12, Kit.Icon("SA_MenuIcons[hourglass]", 24).Object, remainingTime.Object.Growing(),
                Kit.Icon("SA_PvPMenu[token]", 28).Object, tokens).Tall(LineHeight),
        ];
    }

    static SceneObject Picture(TWImage picture, float size) =>
        new SceneObject("Picture", new RectTransform()) { picture, Kit.Stretched(picture.Image!) }.Sized(size, size);

    /// <param name="progress">None when the player has not joined.</param>
    /// <returns>Whether the tourney is open to the player.</returns>
    public bool SetData(Member member, PvPTourneyData tourney, TourneyProgressResource? progress)
    {
        var level = tourney.GetEntryLevel();
        var isOpen = tourney.IsOpenTo(member);
        Tile.SetBackgroundImage(TourneyPictures.Background(tourney));
        Tile.SetText(LocalizationCodesUtility.TourneyName(tourney.Type), tourney.LocalizeTourneySubtitle());
        element.Object.SetActive(tourney.TourneyElement != ElementType.None);
        if (tourney.TourneyElement != ElementType.None) element.SetImageAddress(
            AssetAddressUtility.MasteryIcon((int)tourney.TourneyElement));
        MecUtility.BeginUpdateCountdownLabel(remainingTime, tourney.EndDate, member.GetDateOffset(), OnTourneyEnded,
            onCountdownUpdated: _ => ShowTokens(member, tourney));
        Notification.SetData(progress?.CanCollectRewards(tourney.RewardTierPointRequirement!) == true);
        joined.SetActive(progress != null && isOpen);
        rules.Object.SetActive(progress == null || !isOpen);
        if (progress != null && isOpen) ShowProgress(member, tourney, progress);
        else if (!isOpen) rules.SetLocalizedText(GetLockText(member, level), level);
        else rules.Text = tourney.LocalizeRules(level, includeElement: true);
        Tile.Interactable = isOpen;
        return isOpen;
    }

    /// <summary>Of what the player has done already it says nothing.</summary>
    static string GetLockText(Member member, int level) =>
        member.IsAccountFlagSet(AccountFlag.VersusBattleFought) ? "[FEATURE_UNLOCKS_AT_LEVEL_N]"
            : member.HighestHeroLevel < level ? "[TOURNEYS_LOCKED]" : "[TOURNEYS_LOCKED_TILL_DUEL]";

    /// <summary>New ones may come while the player looks.</summary>
    void ShowTokens(Member member, PvPTourneyData tourney)
    {
        var most = member.GetResourceCap(ResourceCapType.TourneyTokens);
        tokens.SetLocalizedText("[N/N_MAX_SIZED]", member.CountTourneyTokens(tourney) ?? most, most);
    }

    void ShowProgress(Member member, PvPTourneyData tourney, TourneyProgressResource progress)
    {
        shield.SetImageAddress(AssetAddressUtility.PvPLeagueIcon(progress.League));
        league.SetLocalizedText(LocalizationCodesUtility.VersusLeague(progress.League));
        trophies.SetLocalizedText(
            "[DUEL_TROPHIES]", LocalizationUtility.LocalizeTrophies(member.GetTourneyTrophies(tourney.Type), progress.League));
        TourneySteps.Show(tier, rewardProgress, progress, tourney.RewardTierPointRequirement!);
    }

    void OnTourneyEnded() => remainingTime.SetLocalizedText("[TOURNEY_HAS_ENDED]");
}
