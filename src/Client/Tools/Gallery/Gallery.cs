using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>One page for each area of the engine: its proof, and the first example for every screen.</summary>
public sealed class Gallery : Component
{
    const float Margin = 28, TabHeight = 64, TabSpacing = 16;

    static readonly (string Name, Func<SceneObject> Build)[] pages =
    [
        ("Stage", StagePage.Build),
        ("Effects", EffectsPage.Build),
        ("Pieces", PiecesPage.Build),
        ("Duel", DuelPage.Build),
        ("Controls", ControlsPage.Build),
        ("Texts", TextsPage.Build),
        ("Lists", ListsPage.Build),
        ("Pictures", PicturesPage.Build),
        ("Motion", MotionPage.Build),
        ("Entrances", EntrancesPage.Build),
        ("Sounds", SoundsPage.Build),
        ("Devices", DevicesPage.Build),
        ("Dialogs", DialogsPage.Build),
        ("Rewards", RewardsPage.Build),
        ("Prizes", PrizesPage.Build),
        ("Icons", IconsPage.Build),
        ("Tiles", TilesPage.Build),
        ("Passes", PassesPage.Build),
        ("Collectables", CollectablesPage.Build),
        ("Progress", ProgressPage.Build),
        ("Ranks", RanksPage.Build),
        ("Battle", BattlePage.Build),
        ("Heroes", HeroesPage.Build),
        ("Summaries", SummariesPage.Build),
        ("Stat lines", StatLinesPage.Build),
        ("Pickers", PickersPage.Build),
        ("Chest panels", ChestPanelsPage.Build),
        ("Goods", GoodsPage.Build),
        ("Quests", QuestsPage.Build),
        ("Battle tiles", BattleTilesPage.Build),
        ("Odds", OddsPage.Build),
        ("Fitting", FittingPage.Build),
        ("Surfaces", SurfacesPage.Build),
        ("Scripts", LuaFrameworkDemo.Build),
    ];

    readonly List<Toggle> tabs = [];
    readonly GridGroup tabRows = new() { Spacing = new Vector2(TabSpacing) };
    SceneObject? page;

    public required RectTransform Room { get; init; }

    /// <summary>The whole window, below the tabs and the page.</summary>
    public RectTransform Behind { get; } = new RectTransform().Stretch();

    public static string[] PageNames => [.. pages.Select(entry => entry.Name)];

    [Template("Gallery")]
    static SceneObject BuildFirst() => Build("Stage");

    /// <summary>The gallery with one of its pages open.</summary>
    public static SceneObject Build(string name)
    {
        var room = new RectTransform();
        var gallery = new Gallery { Room = room };
        var group = new ToggleGroup();
        gallery.tabs.AddRange(pages.Select(entry => Kit.Tab(entry.Name, group, () => gallery.Open(entry.Build))));
        gallery.first = Math.Max(0, Array.FindIndex(pages, entry => entry.Name == name));
        return new SceneObject("Gallery", new RectTransform())
        {
            new Canvas(), gallery, group,
            new SceneObject("Night", new RectTransform().Stretch()) { new NightBackdrop { RaycastTarget = false } },
            new SceneObject("Behind", gallery.Behind),
            new SceneObject("Frame", new RectTransform().Stretch(Margin, Margin, Margin, 24))
            {
                new VerticalGroup { Spacing = 20 },
                new SceneObject("Tabs", new RectTransform()) { gallery.tabRows, gallery.tabs.Select(tab => (SceneObject)tab) },
                new SceneObject("Room", room).Growing(),
            },
        };
    }

    int first;

    protected override void OnCreated() => ArrangeTabs();
    protected override void OnRectangleChanged() => ArrangeTabs();

    /// <summary>In two rows, or in five on an upright window, where each has room for its name.</summary>
    void ArrangeTabs()
    {
        var room = Rectangle!.Size;
        var rows = room.X > room.Y ? 2 : 5;
        tabRows.Columns = (tabs.Count + rows - 1) / rows;
        tabRows.CellSize = new Vector2((room.X - 2 * Margin + TabSpacing) / tabRows.Columns - TabSpacing, TabHeight);
    }

    protected override void OnStarted()
    {
        tabs[first].IsOn = true;
        tabs[first].Select();
    }

    void Open(Func<SceneObject> build)
    {
        page?.Destroy();
        page = build();
        page.Transform.SetParent(Room, keepWorldPlacement: false);
        ((RectTransform)page.Transform).Stretch();
    }
}
