using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class AdventureMapMenu
{
    [Template(AssetAddressConstants.Menu_AdventureMap)]
    static SceneObject Build()
    {
        AdventureMapMenu menu = null!;
        var start = TWButton.On(Kit.CallToAction("", () => menu.ButtonSelectDifficulty()));
        var (header, supplies, view) = (AdventureHeader.Create(), AdventureSupplies.Create(() => menu), AdventureMapView.Create());
        var (title, panel) = (Kit.Panel(header.Object), view.ActivatedPanel);
        SceneObject[] shortcuts =
        [
            Kit.Button("[ADVENTURE_GEAR]", () => menu.ButtonOpenInventoryGear()).Object,
            Kit.Button("[ADVENTURE_RULES]", () => menu.ButtonShowInfo()).Object,
            Kit.Button("[HOW_TO_PLAY]", () => menu.ButtonShowHelp()).Object,
        ];
        menu = new AdventureMapMenu
        {
            HeroButton = AnchorHeroButton.Create(AdventureMapLayout.ShortcutHeight), Effects = new MenuStatusEffectLoader(),
            SystemBarMode = SystemBarModeType.Full, MenuRoomRequest = (int)RoomType.Adventure, View = view,
            MapInputReceiver = view.MapInputReceiver, LoadingFader = view.LoadingFader, Header = header, Supplies = supplies,
            StartButton = start,
        };
        var root = Kit.Menu(menu, [view.Area, title, menu.HeroButton.Object, .. shortcuts, supplies.Health, supplies.ShopButton.Object,
            supplies.ReviveButton.Object, panel.Object, view.ForkNote, start.Object, view.LoadingFader.Object]);
        root.Add(menu.Effects);
        root.Add(new AdventureMapLayout
        {
            Title = title, Hero = menu.HeroButton.Object, Shortcuts = shortcuts, Health = supplies.Health,
            BesideHealth = [supplies.ShopButton.Object, supplies.ReviveButton.Object],
            Cards = [panel.Object, view.ForkNote, start.Object],
        });
        return root;
    }
}

/// <summary>The map fills the window; what is told about it stands at its edges, in a wide window on the right, since the way leads
/// up.</summary>
sealed class AdventureMapLayout : WindowLayout
{
    const float Margin = 40, NarrowMargin = 24, CardWidth = 580, CardHeight = 92, TitleWidth = 860, TitleHeight = 192,
        HealthWidth = 560, ShopWidth = 380, Gap = 16, Floor = 136,
        ShortcutWidth = 270, HeroPart = ShortcutHeight + Gap;

    internal const float ShortcutHeight = 64;

    /// <summary>How far the map moves for a stop to be seen next to the cards.</summary>
    static readonly Vector3 besideCards = new(28, 0, 0);

    public static Vector3 Shift => IsNarrow ? Vector3.Zero : besideCards;

    public required SceneObject Title { get; init; }
    public required SceneObject Hero { get; init; }
    public required SceneObject[] Shortcuts { get; init; }
    public required SceneObject Health { get; init; }
    /// <inheritdoc cref="Cards"/>
    public required SceneObject[] BesideHealth { get; init; }
    /// <summary>Of which one is shown at a time.</summary>
    public required SceneObject[] Cards { get; init; }

    protected override void Arrange()
    {
        var margin = IsNarrow ? NarrowMargin : Margin;
        var width = Engine.Screen.Width - 2 * margin;
        Title.Place(IsNarrow ? new Vector2(0.5f, 1) : Vector2.One, IsNarrow ? 0 : -margin,
            -SystemBarLook.GetBottom(IsNarrow) - NarrowMargin / 2,
            IsNarrow ? width : TitleWidth, TitleHeight);
        PlaceShortcuts(margin, width);
        Health.Place(Vector2.Zero, margin, margin, IsNarrow ? (width - Gap) * 0.58f : HealthWidth, Floor);
        foreach (var button in BesideHealth)
            button.Place(Vector2.Zero, IsNarrow ? margin + (width - Gap) * 0.58f + Gap : margin + HealthWidth + Gap, margin,
                IsNarrow ? (width - Gap) * 0.42f : ShopWidth, Floor);
        foreach (var card in Cards)
            card.Place(IsNarrow ? new Vector2(0.5f, 0) : new Vector2(1, 0), IsNarrow ? 0 : -margin,
                IsNarrow ? margin + Floor + Gap : margin, IsNarrow ? width : CardWidth, CardHeight);
    }

    /// <summary>In a corner, or side by side below the title.</summary>
    void PlaceShortcuts(float margin, float width)
    {
        var top = SystemBarLook.GetBottom(IsNarrow) + NarrowMargin / 2 + (IsNarrow ? TitleHeight + Gap : 0);
        var part = (width - HeroPart + Gap) / Shortcuts.Length;
        Hero.At(margin, top, ShortcutHeight, ShortcutHeight);
        foreach (var (index, button) in Shortcuts.Index())
            if (IsNarrow) button.At(margin + HeroPart + index * part, top, part - Gap, ShortcutHeight);
            else if (index == 0) button.At(margin + HeroPart, top, ShortcutWidth - HeroPart, ShortcutHeight);
            else button.At(margin, top + index * (ShortcutHeight + Gap), ShortcutWidth, ShortcutHeight);
    }
}
