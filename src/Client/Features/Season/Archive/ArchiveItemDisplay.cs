using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A season that has ended: whether its player may go there, what that costs, and what there is to gain now.</summary>
public sealed class ArchiveItemDisplay : ItemRow<SeasonData>
{
    const float Height = 330, PictureShare = 0.5f, ShieldSize = 150, Margin = 24;

    readonly Label state = Kit.Text("", bold: true), extras = Kit.Text("", FontSizes.Note, Palette.Light, bold: true),
        time = Kit.Text("", FontSizes.Note, bold: true);
    readonly SceneObject timeGroup;
    TaskHandle countdown;

    public ArchiveItemDisplay()
    {
        // The time alone would seem to be that of the season.
        timeGroup = PictureTile.Line(extras.Object, Kit.Hourglass(time));
        ArchiveMetroTile = PictureTile.Create(() => Chosen?.Invoke(Item), PictureShare, isBelow: false, tile =>
            [tile.TitleText!.Object, tile.SubTitleText!.Object, timeGroup, state.Object]);
        ArchiveMetroTile.ResourceIcon = TWResourceIcon.Create();
        var tile = ArchiveMetroTile.Object;
        tile.GetComponent<ControlLook>()!.KeepsColors = true;
        var shield = ArchiveMetroTile.ResourceIcon.Object.Placed(Vector2.UnitY, new(Margin, -Margin));
        ((RectTransform)shield.Transform).SizeDelta = new Vector2(ShieldSize);
        tile.Sized(height: Height).Add(shield);
        tile.Add(this);
        ((RectTransform)tile.Transform).SizeDelta = new Vector2(0, Height);
    }

    public MetroTile ArchiveMetroTile { get; }
    public required Func<Member> FindMember { get; init; }
    public Action<SeasonData>? Chosen { get; init; }

    protected override void Show(SeasonData season) => SetData(season, showMinimal: false);

    /// <param name="showMinimal">Without what it is worth now.</param>
    public void SetData(SeasonData season, bool showMinimal)
    {
        var member = FindMember();
        var now = FindMember().GetDate();
        ArchiveMetroTile.SetLayout(new MetroTile.Config
        {
            BackgroundImageOverride = AssetAddressUtility.SeasonBackground(season.FileBase ?? ""),
            IconOverrideAddress = AssetAddressUtility.SeasonShield(season.FileBase), TitleText = season.Name ?? "",
            SubTitleText = DescribeTime(season),
        });
        ArchiveMetroTile.Interactable = Chosen != null;
        var running = EventIdDataManager.GetActiveArchiveSeason(season.Id, now);
        var coming = FindComing(season, now);
        ShowAccess(season, member, isOpen: running?.FreeAccess == true, now);
        var offer = running ?? coming;
        timeGroup.SetActive(offer != null && !showMinimal);
        // It would bring back the season that the row has shown before.
        countdown.Kill();
        if (offer == null || showMinimal) return;
        extras.Text = Describe(offer);
        countdown = MecUtility.BeginUpdateCountdownLabel(
            time, running == null ? offer.StartDate : offer.EndDate, member.GetDateOffset(), () => SetData(season, showMinimal),
            running == null ? "[BEGINS_IN_N]" : "[ENDS_IN_N]");
    }

    /// <summary>Of a story that has run more than once, another run may be the one that opens to all.</summary>
    static EventIdData? FindComing(SeasonData season, long now) => SeasonDataManager.GetAllPreviousSeasons(now)
        .Where(run => run.FileBase == season.FileBase).Select(run => EventIdDataManager.GetUpcomingArchiveSeason(run.Id, now))
        .FirstOrDefault(offer => offer?.EventId == season.Id || offer is { FreeAccess: true });

    /// <summary>The same season may come again.</summary>
    static string DescribeTime(SeasonData season) => string.Join(" - ", new[] { season.StartDate, season.EndDate }.Select(date =>
        Utc.ConvertToDateTime(date).ToString("Y", LocalizationManager.NumberCulture)));

    void ShowAccess(SeasonData season, Member member, bool isOpen, long now)
    {
        var isOwned = member.HasPurchasedSeasonPassForSeasonId(season.Id);
        if (isOwned || isOpen) state.SetLocalizedText(isOwned ? "[ARCHIVE_ITEM_OWNED]" : "[ARCHIVE_ITEM_OPEN]");
        else state.Text = RewardUtility.GetDisplayResourceCosts(
            GameVariables.Inst.Season.GetSeasonArchivePurchaseCost(season.Id, now), iconFirst: true, member: member,
            showPlayerResourceAmount: false);
    }

    static string Describe(EventIdData offer) => string.Join("  ", new[]
    {
        offer.FreeAccess ? "[FREE_ACCESS]".Localize() : "",
        offer.AncientCoinMultiplier > 1
            ? $"{"[BONUS_ANCIENT_COINS]".Localize()} {"[TIMES_N]".Localize(offer.AncientCoinMultiplier.Localize())}" : "",
    }.Where(part => part != ""));
}
