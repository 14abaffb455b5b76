namespace Ostrevan.Client;

/// <summary>What there is in a season that was not there before.</summary>
public sealed class SeasonWhatsNewMenu : VyrnMenu
{
    const int MostNews = 4;
    const float IconSize = 72, TwoLines = 96, Width = 1040;

    public required Label AboutLabel { get; init; }
    public required (TWImage Icon, Label Title, Label Subtitle)[] Tiles { get; init; }

    [Template(AssetAddressConstants.Menu_Season_WhatsNew)]
    static SceneObject Build()
    {
        var menu = new SeasonWhatsNewMenu
        {
            AboutLabel = Kit.Text("", color: Palette.Ink, bold: true),
            Tiles = [.. Enumerable.Range(0, MostNews).Select(
                _ => (new TWImage { Image = new Image { KeepsAspect = true, RaycastTarget = false } }, Kit.Text("", bold: true),
                Kit.Note("", Palette.Cream)))],
        };
        var news = menu.Tiles.Select(tile => Kit.Inset(Kit.Row(
            20, new SceneObject("Icon", new RectTransform()) { tile.Icon, tile.Icon.Image! }.Sized(IconSize, IconSize),
                Kit.Column(4, tile.Title, tile.Subtitle).Growing()).Tall(TwoLines)));
        return Kit.Popup("[WHATS_NEW?]", menu, Width, [Kit.Spokesman(AssetAddressConstants.SeasonHostFileBase, menu.AboutLabel), .. news]);
    }

    [Sample]
    static InitData CreateSample(Member member) => new(SeasonDataManager.Get(member.Seasons[0].SeasonId)!);

    public override void LoadData(MenuData? menuData)
    {
        var given = menuData!.As<InitData>();
        var news = given.WhatsNewData;
        AboutLabel.SetLocalizedText(given.About);
        foreach (var (index, (icon, title, subtitle)) in Tiles.Index())
        {
            // The frame round the row.
            title.Transform.Parent!.Parent!.Parent!.Object.SetActive(index < news.Count);
            if (index >= news.Count) continue;
            title.SetLocalizedText(news[index].Title);
            subtitle.SetLocalizedText(news[index].Subtitle);
            icon.SetImageAddress(news[index].IconAddress);
        }
        base.LoadData(menuData);
    }

    public sealed class InitData(SeasonData season) : MenuData
    {
        public string About { get; } = season.NewContentString;
        public IReadOnlyList<BasicMetroTileData> WhatsNewData { get; } = season.WhatsNewData ?? [];
    }
}
