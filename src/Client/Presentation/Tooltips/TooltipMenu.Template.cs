using System.Numerics;

namespace Ostrevan.Client;

public partial class TooltipMenu
{
    const float Width = 640, Margin = 24;

    [Template(AssetAddressConstants.Menu_Tooltip)]
    [Template(AssetAddressConstants.Menu_Tooltip_EventModifier)]
    [Template(AssetAddressConstants.Menu_SimpleTooltip)]
    [Template(AssetAddressConstants.Menu_SimpleTooltipPointed)]
    static SceneObject Build() =>
    Build(HelpTooltip.Create(), (panel, area) => new TooltipMenu { ToolTipPanel = panel, ToolTipSafeArea = area });

    [Template(AssetAddressConstants.Menu_Tooltip_EmojiPack)]
    static SceneObject BuildForEmojis() =>
        Build(HelpTooltipEmojiPack.Create(), (panel, area) => new TooltipMenu { ToolTipPanel = panel, ToolTipSafeArea = area });

    [Sample]
    static MenuData Sample() => new InitData(default, ResourceCache.TypeHash["Coin"]);

    protected static SceneObject Build(HelpTooltip panel, Func<HelpTooltip, RectTransform, TooltipMenu> create)
    {
        var place = (RectTransform)panel.Object.Transform;
        (place.Pivot, place.SizeDelta) = (Vector2.Zero, new Vector2(Width, 0));
        panel.Object.Add(new ContentFitter { Height = FitMode.Preferred });
        return BuildAround(panel.Object, (_, area) => create(panel, area));
    }

    /// <summary>A panel that goes when anything outside is pressed.</summary>
    internal static SceneObject BuildAround(SceneObject panel, Func<SceneObject, RectTransform, VyrnMenu> create)
    {
        var area = new RectTransform().Stretch(Margin, Margin, Margin, Margin);
        var menu = create(panel, area);
        menu.MenuReplaceType = ReplaceType.PopOver;
        var place = (RectTransform)panel.Transform;
        place.AnchorMin = place.AnchorMax = new Vector2(0.5f);
        var edge = new RectTransform
        {
            AnchorMin = Vector2.Zero, AnchorMax = Vector2.UnitX, Pivot = Vector2.Zero, SizeDelta = new Vector2(0, Margin / 2),
        };
        menu.InitialSelection = edge;
        return Kit.Menu(
            menu, Kit.Outside(menu), new SceneObject("SafeArea", area) { new FitToSafeArea() }, panel,
            new SceneObject("Edge", edge)
            {
                new Image { Color = Color.Clear }, new TooltipEdge { Clicked = menu.OnCloseButton },
                new CloseOnResize { Close = menu.OnCloseButton },
            });
    }
}
