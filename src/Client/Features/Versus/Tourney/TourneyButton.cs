using System.Numerics;

namespace Ostrevan.Client;

/// <summary>One tourney among the kinds of duels: what it asks for, and how the player stands in it.</summary>
public sealed class TourneyButton : VyrnBehaviour
{
    const float Height = 170, ShieldSize = 74, IconSize = 34;

    readonly Label remainingTime = Kit.Note("", Palette.Cream), tokens = Kit.Text("", bold: true), league = Kit.Text("", bold: true),
        trophies = Kit.Text(""), tier = Kit.Note("", Palette.Cream), rules = Kit.Text("", alignment: Anchor.MiddleRight);
    readonly TWImage shield = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } },
        element = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
    readonly ProgressBar rewardProgress = ProgressBar.Create("bar_brass", height: 22);
    SceneObject joined = null!;

    public required MetroTile Tile { get; init; }
    public required MenuNotificationIcon Notification { get; init; }

    public static TourneyButton Create(Action onClick)
    {
        var tile = MetroTile.Create(onClick, height: Height);
        tile.ShowPhotographs();
        tile.TitleText!.Object.Parent!.Within(new(0.03f, 0.05f), new(0.5f, 0.7f));
        var button = new TourneyButton { Tile = tile, Notification = MenuNotificationIcon.OnCorner(tile.Object, overhang: 0) };
        foreach (var label in new[] { button.league, button.trophies, button.tier }) (label.Wraps, label.Shrinks) = (false, true);
        foreach (var label in new[] { button.remainingTime, button.tokens, button.league, button.rules })
            label.Look = new TextLook(Outline: 4, OutlineColor: Palette.Night);
        var place = Kit.Column(4, button.league, Kit.Row(12, button.trophies.Object.Growing(), button.tier), button.rewardProgress);
        button.joined = Kit.Row(12, Picture(button.shield, ShieldSize), place.Growing()).Within(new(0.5f, 0.06f), new(0.97f, 0.7f));
        tile.Object.Add(button);
        tile.Object.Add(button.joined);
        tile.Object.Add(button.rules.Object.Within(new(0.5f, 0.06f), new(0.97f, 0.7f)));
        tile.Object.Add(Kit.Row(14, Picture(button.element, IconSize), Kit.Icon("SA_MenuIcons[hourglass]", 24).Object,
            button.remainingTime.Object.Growing(), Kit.Icon("SA_PvPMenu[token]", 28).Object, button.tokens).Within(
                new(0.03f, 0.72f), new(0.94f, 0.97f)));
        return button;
    }

    static SceneObject Picture(TWImage picture, float size) =>
        new SceneObject("Picture", new RectTransform()) { picture, Kit.Stretched(picture.Image!) }.Sized(size, size);

    /// <param name="progress">None when the player has not joined.</param>
    /// <returns>Whether the tourney is open to the player.</returns>
    public bool SetData(Member member, PvPTourneyData tourney, TourneyProgressResource? progress, int unlockLevel)
    {
        var level = Math.Max(tourney.LevelRequirement, unlockLevel);
        var isOpen = member.HasUnlockedTourneyType(tourney.Type) && member.HighestHeroLevel >= level;
        Tile.SetBackgroundImage(TourneyPictures.Background(tourney));
        Tile.SetTheme(tourney.ColorScheme);
        Tile.SetText(LocalizationCodesUtility.TourneyName(tourney.Type), tourney.LocalizeTourneySubtitle());
        element.Object.SetActive(tourney.TourneyElement != ElementType.None);
        if (tourney.TourneyElement != ElementType.None) element.SetImageAddress(
            AssetAddressUtility.MasteryIcon((int)tourney.TourneyElement));
        var most = member.GetResourceCap(ResourceCapType.TourneyTokens);
        tokens.SetLocalizedText("[N/N_MAX_SIZED]", progress?.Energy ?? most, most);
        MecUtility.BeginUpdateCountdownLabel(remainingTime, tourney.EndDate, member.GetDateOffset(), OnTourneyEnded);
        Notification.SetData(progress?.CanCollectRewards(tourney.RewardTierPointRequirement!) == true);
        joined.SetActive(progress != null && isOpen);
        rules.Object.SetActive(progress == null || !isOpen);
        if (progress != null && isOpen) ShowProgress(member, tourney, progress);
        else if (!isOpen) rules.SetLocalizedText("[TOURNEYS_LOCKED]", level);
        else rules.Text = tourney.LocalizeRules(level, includeElement: true);
        Tile.Interactable = isOpen;
        return isOpen;
    }

    void ShowProgress(Member member, PvPTourneyData tourney, TourneyProgressResource progress)
    {
        var (points, next) = (tourney.RewardTierPointRequirement!, 0);
        shield.SetImageAddress(AssetAddressUtility.PvPLeagueIcon(progress.League));
        league.SetLocalizedText(LocalizationCodesUtility.VersusLeague(progress.League));
        trophies.SetLocalizedText("[DUEL_TROPHIES]", "[N_SLASH_N]".Localize(
            member.GetTourneyTrophies(tourney.Type).Localize(),
            GameVariables.Inst.PvP.GetTrophiesRequiredForLeague(progress.League + 1).Localize()));
        rewardProgress.Initialise(progress.TotalPoints, progress.GetNextRewardTierPoints(points, ref next));
        tier.SetLocalizedText("[TOURNEY_TIER_N]", Math.Min(next + 1, points.Length));
    }

    void OnTourneyEnded() => remainingTime.SetLocalizedText("[TOURNEY_HAS_ENDED]");
}
