namespace Ostrevan.Client;

/// <summary>Lies between a popup and what is below: it takes the clicks, and shows the world softly under a veil.</summary>
public sealed class MenuBlocker : Graphic
{
    static readonly Color veil = Palette.Shade;

    /// <summary>Lets a game of gems be seen: how it stands is what its popups ask about.</summary>
    bool ShowsGame { get; init; }

    /// <summary>Lets the menu be seen that the popup stands beside.</summary>
    public bool ShowsMenus { get; set; }

    static bool IsInGame =>
        MenuSystem.Get(MenuSystem.LayerType.Primary)?.GetCurrentRoomController() is { RoomType: (int)RoomType.Instance
            or (int)RoomType.MinigameInstance };

    /// <summary>As large as its parent.</summary>
    public static SceneObject Build(bool showsGame = false)
    {
        var blocker = new SceneObject("Blocker", new RectTransform().Stretch()) { new MenuBlocker { ShowsGame = showsGame } };
        blocker.Tag = ClientConstants.TagBlockerRenderTarget;
        return blocker;
    }

    protected override void Draw(Painter painter)
    {
        var place = Rectangle!.Rect;
        // Without a place behind the menus there is nothing to see but them.
        if (!ShowsMenus && !(ShowsGame && IsInGame) && MenuEnvironmentController.CurrentLoadedSceneName != ""
            && RenderAfterTransparentPass.GrabTexture is { } world)
            painter.Quad(world, place, new Rect(0, 0, 1, 1), Color * Tint);
        painter.Quad(null, place, new Rect(0, 0, 1, 1), veil * Color * Tint);
    }
}
