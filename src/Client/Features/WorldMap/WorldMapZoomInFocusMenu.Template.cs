namespace Ostrevan.Client;

public sealed partial class WorldMapZoomInFocusMenu
{
    [Template(AssetAddressConstants.Menu_WorldMap_Focus)]
    static SceneObject Build()
    {
        WorldMapZoomInFocusMenu menu = null!;
        var input = new InputHandlerMap();
        var loading = Cover();
        var black = Cover();
        menu = new WorldMapZoomInFocusMenu
        {
            MenuReplaceType = ReplaceType.PopOver, SystemBarMode = SystemBarModeType.None, MapInputReceiver = input, LoadingFader = loading,
            FullScreenFadeController = black,
        };
        var skip = (VyrnButton)Kit.NewButton();
        skip.Clicked = () => menu.ButtonSkip();
        skip.IgnoreBlockedInput = true;
        // A press anywhere shortens the way.
        var area = new SceneObject("Map", new RectTransform().Stretch()) { new Image { Color = Color.Clear }, input, skip };
        // A map that stands still lets presses through, and what lies below may be out of sight.
        return Kit.Menu(menu, Kit.Stretched(new Image { Color = Color.Clear }), area, loading, black);
    }

    [Sample]
    static MenuData Sample() =>
        new InitData(DataManager<ChapterQuestData>.Get(700001)!.Parts![2].Location, nodesToSpawnQuestId: 700001, nodesToSpawnPartIndex: 2);

    static CanvasGroupController Cover()
    {
        var group = new CanvasGroup { Alpha = 0, BlocksRaycasts = false };
        var cover = new CanvasGroupController { CanvasGroup = group };
        _ = new SceneObject("Cover", new RectTransform().Stretch()) { group, cover, Kit.Stretched(new Image { Color = Palette.Night }) };
        return cover;
    }
}
