using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class AdventureMapMenu
{
    [Template(AssetAddressConstants.Menu_AdventureMap)]
    static SceneObject Build()
    {
        AdventureMapMenu menu = null!;
        var start = TWButton.On(Kit.CallToAction("", () => menu.ButtonSelectDifficulty()));
        var header = AdventureHeader.Create(() => menu.ButtonShowInfo());
        var supplies = AdventureSupplies.Create(() => menu);
        var view = AdventureMapView.Create();
        var title = Kit.Panel(header.Object);
        var panel = view.ActivatedPanel;
        var gear = AnchorGearButton.Create(() => menu.ButtonOpenInventoryGear());
        menu = new AdventureMapMenu
        {
            HeroButton = AnchorHeroButton.Create(AdventureMapLayout.WideFloor), GearButton = gear, Effects = new MenuStatusEffectLoader(),
            SystemBarMode = SystemBarModeType.Full, MenuRoomRequest = (int)RoomType.Adventure, View = view,
            MapInputReceiver = view.MapInputReceiver, LoadingFader = view.LoadingFader, Header = header, Supplies = supplies,
            StartButton = start,
        };
        var root = Kit.Menu(menu, [view.Area, title, menu.HeroButton.Object, supplies.Health, gear.Object, supplies.ShopButton.Object,
            supplies.ReviveButton.Object, panel.Object, view.ForkNote, start.Object, supplies.Potions, view.LoadingFader.Object]);
        root.Add(menu.Effects);
        root.Add(new AdventureMapLayout
        {
            Title = title, Hero = menu.HeroButton.Object, Supplies = supplies, Gear = gear.Object.GetComponent<HubTile>()!,
            Cards = [panel.Object, view.ForkNote], Start = start.Object,
        });
        return root;
    }
}

/// <summary>The map fills the window. What is told of the way stands above it, what the hero has along below it.</summary>
sealed class AdventureMapLayout : WindowLayout
{
    const float Margin = 40, NarrowMargin = 24, CardWidth = 580, CardHeight = 92, TitleWidth = 960, TitleHeight = 206, Gap = 16,
        HealthWidth = 400, GearWidth = 300, ShopWidth = 360, NarrowTileWidth = 190;

    internal const float WideFloor = 136;

    public required SceneObject Title { get; init; }
    public required SceneObject Hero { get; init; }
    public required AdventureSupplies Supplies { get; init; }
    public required HubTile Gear { get; init; }
    /// <summary>Of which one is shown at a time.</summary>
    public required SceneObject[] Cards { get; init; }
    /// <summary>Until the player has set out.</summary>
    public required SceneObject Start { get; init; }

    protected override void OnCreated() => Supplies.PotionsShown = Arrange;

    protected override void Arrange()
    {
        var (margin, floor) = IsNarrow ? (NarrowMargin, HubTile.NarrowHeight) : (Margin, WideFloor);
        var width = Engine.Screen.Width - 2 * margin;
        Title.At(margin, SystemBarLook.GetBottom(IsNarrow) + NarrowMargin / 2, IsNarrow ? width : TitleWidth, TitleHeight);
        foreach (var tile in new[] { Gear, Supplies.ShopButton }) tile.SetNarrow(IsNarrow);
        // Its name has all the room.
        Supplies.ShopButton.About.SetActive(false);
        Supplies.ShopButton.Name.Wraps = true;
        // Where the cards stand above the bottles, they make room for them.
        var tray = IsNarrow && Supplies.Potions.ActiveSelf ? WideFloor + Gap : 0;
        var health = IsNarrow ? width - floor - 2 * NarrowTileWidth - 3 * Gap : HealthWidth;
        var left = margin;
        Stand(floor, Hero);
        Stand(IsNarrow ? NarrowTileWidth : GearWidth, Gear.Object);
        Supplies.Potions.Place(Vector2.Zero, left, margin + floor + Gap, health, WideFloor);
        Stand(health, Supplies.Health);
        Stand(IsNarrow ? NarrowTileWidth : ShopWidth, Supplies.ShopButton.Object, Supplies.ReviveButton.Object);
        var bottom = IsNarrow ? margin + floor + Gap + tray : margin;
        Lay(Start, bottom);
        // What lies ahead can be looked at before.
        foreach (var card in Cards) Lay(card, Start.ActiveSelf ? bottom + CardHeight + Gap : bottom);

        void Lay(SceneObject card, float y) => card.Place(
            IsNarrow ? new Vector2(0.5f, 0) : new Vector2(1, 0), IsNarrow ? 0 : -margin, y, IsNarrow ? width : CardWidth, CardHeight);

        // Side by side, from the lower left corner.
        void Stand(float space, params SceneObject[] parts)
        {
            foreach (var part in parts) part.Place(Vector2.Zero, left, margin, space, floor);
            left += space + Gap;
        }
    }
}
