using System.Numerics;

namespace Ostrevan.Client;

public partial class FlashOfferListMenu
{
    const int MostRows = 6;
    const float Width = 620, Edge = 24, Padding = 26, RowSpacing = 8;

    [Template(AssetAddressConstants.Menu_FlashOfferList)]
    static SceneObject Build()
    {
        FlashOfferListMenu menu = null!;
        var list = Kit.List(whenEmpty: "[NO_OFFERS]");
        list.Rectangle!.Stretch(Padding, Padding, Padding + 8, Padding);
        list.Spacing = RowSpacing;
        var top = new Vector2(0.5f, 1);
        var panel = new RectTransform { AnchorMin = top, AnchorMax = top, Pivot = top, SizeDelta = new Vector2(Width, 0) };
        menu = new FlashOfferListMenu
        {
            Panel = panel, MenuReplaceType = ReplaceType.PopOver,
            Offers = list.Object.AddComponent(
                new ItemList<InterstitialOfferData>(list, () => new TWButtonFlashOffer(menu, offer => menu.Open(offer)))),
        };
        var frame = new SceneObject("Panel", panel) { Kit.Ornament("panel"), list };
        frame.Add(new BelowSystemBar { Menu = menu });
        var screen = Kit.Menu(menu, Kit.Outside(menu), frame);
        frame.AddClose(menu);
        return screen;
    }

    [Sample]
    static MenuData Sample(Member member)
    {
        Samples.FlashOffer(member, "NAMES", new ChangeIntRemove("Gem", -450), new ChangeIntAdd("Relic2", 2));
        Samples.FillVault(member);
        return new InitData(new Vector3(500, 0, 0), 0);
    }

    sealed class BelowSystemBar : WindowLayout
    {
        public required FlashOfferListMenu Menu { get; init; }

        protected override void Arrange()
        {
            Rectangle!.AnchoredPosition = Rectangle.AnchoredPosition with { Y = -SystemBarLook.GetBottom(IsNarrow) - Edge };
            Menu.StayInWindow();
        }
    }
}
