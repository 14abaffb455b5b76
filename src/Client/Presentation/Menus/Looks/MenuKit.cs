using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The frames that menus stand in. See <see cref="Kit"/>.</summary>
public static class MenuKit
{
    const float PopupWidth = 860, CloseSize = 56, TileWidth = 1240;
    static readonly Vector2 logoSize = new(980, 230);

    extension(Kit)
    {
        /// <summary>What every menu has; the rest is up to the menu.</summary>
        public static SceneObject Menu(VyrnMenu menu, params SceneObject[] parts)
        {
            var group = new CanvasGroup();
            menu.RootCanvas = new Canvas();
            menu.RootCanvasGroup = new CanvasGroupController { CanvasGroup = group };
            return new SceneObject(menu.GetType().Name,
                new RectTransform().Stretch()) { menu, menu.RootCanvas, group, menu.RootCanvasGroup, parts };
        }

        /// <summary>A screen of its own, with the full system bar unless the menu names another one.</summary>
        public static SceneObject Screen(FrameTitle title, VyrnMenu menu, params SceneObject[] content)
        {
            if (menu.SystemBarMode == SystemBarModeType.Ignore) menu.SystemBarMode = SystemBarModeType.Full;
            var panel = Kit.Panel([.. title.Parts, .. content]);
            panel.Add(new ScreenFrame { Menu = menu });
            // The other bars have a way back.
            if (menu.SystemBarMode is SystemBarModeType.None or SystemBarModeType.Compact) panel.AddClose(menu);
            return Kit.Menu(menu, MenuBlocker.Build(), panel);
        }

        /// <summary>A screen of several panels: side by side, or one below the other in an upright window.</summary>
        public static SceneObject PanelScreen(VyrnMenu menu, params SceneObject[] panels)
        {
            if (menu.SystemBarMode == SystemBarModeType.Ignore) menu.SystemBarMode = SystemBarModeType.Full;
            var table = Kit.Halves(panels);
            table.Add(new ScreenFrame { Menu = menu });
            return Kit.Menu(menu, MenuBlocker.Build(), table);
        }

        /// <summary>Large tiles below each other, on the bare table.</summary>
        public static SceneObject TileScreen(VyrnMenu menu, SceneObject list)
        {
            menu.SystemBarMode = SystemBarModeType.Full;
            var root = Kit.Menu(menu, MenuBlocker.Build(), list);
            root.Add(new TableLayout(isNarrow =>
            {
                var top = SystemBarLook.GetBottom(isNarrow) + TableLayout.Edge;
                var edge = TableLayout.Edge;
                var width = Math.Min(TileWidth, TableLayout.Width - 2 * edge);
                list.At((TableLayout.Width - width) / 2, top, width, TableLayout.Height - top - edge);
            }));
            return root;
        }

        /// <summary>The game's name, where the title has it.</summary>
        public static SceneObject GameLogo() => new SceneObject("Logo", new RectTransform { SizeDelta = logoSize })
        {
            new Image { Sprite = Kit.Sprite("SA_Title[logo]"), KeepsAspect = true, RaycastTarget = false },
        }.Placed(new Vector2(0.5f, 0.955f));

        /// <summary>Darkens the edges of the window.</summary>
        public static SceneObject Vignette() =>
            Kit.Stretched(new Image { Sprite = Kit.Sprite("SA_CommonComponents[vignette]"), RaycastTarget = false });

        /// <summary>A dark hollow in the wood, for texts with colours of their own.</summary>
        public static SceneObject Inset(params SceneObject[] content) => new("Inset", new RectTransform())
        {
            Kit.Ornament("field"),
            new VerticalGroup { Padding = new Padding(20, 14), Spacing = 8, ChildAlignment = Anchor.MiddleCenter }, content,
        };

        /// <summary>A window over what the player was doing, as high as its content.</summary>
        public static SceneObject Popup(FrameTitle title, VyrnMenu menu, params SceneObject[] content) =>
            Kit.Popup(title, menu, PopupWidth, content);

        /// <inheritdoc cref="Popup(FrameTitle, VyrnMenu, SceneObject[])"/>
        public static SceneObject Popup(FrameTitle title, VyrnMenu menu, float width, params SceneObject[] content)
        {
            menu.MenuReplaceType = ReplaceType.PopOver;
            var panel = Kit.Panel([.. title.Parts, .. content]).Placed(new Vector2(0.5f));
            panel.Add(new WindowFitter { Width = width, FindCover = () => FindCover(menu) });
            // Some questions want an answer.
            if (!menu.BlockControllerBackButton) panel.AddClose(menu);
            var popup = Kit.Menu(menu, MenuBlocker.Build(showsGame: true), panel);
            popup.Add(new PopupEntrance());
            return popup;
        }

        /// <summary>Lies around a menu, below which one still sees what it is about: a press there closes it. It is named as a blocker, so
        /// that a gamepad's buttons turn no pages below either.</summary>
        public static SceneObject Outside(VyrnMenu menu)
        {
            var outside = Kit.NewButton();
            outside.Clicked = menu.OnCloseButton;
            outside.Navigation = NavigationMode.None;
            return new SceneObject("OutsideBlocker", new RectTransform().Stretch()) { new Image { Color = Color.Clear }, outside };
        }

        /// <summary>A screen of several pages, each made by <see cref="Page"/>.</summary>
        public static SceneObject TabbedScreen(FrameTitle title, VyrnTabbedMenu menu, params (string Name, VyrnTabPanel Page)[] pages) =>
            Kit.TabbedScreen(title, menu, footer: null, [.. pages]);

        /// <inheritdoc cref="TabbedScreen(FrameTitle, VyrnTabbedMenu, ValueTuple{string, VyrnTabPanel}[])"/>
        /// <param name="footer">Stands below every page.</param>
        /// <param name="pages">None leaves a place among the tabs empty.</param>
        public static SceneObject TabbedScreen(
            FrameTitle title, VyrnTabbedMenu menu, SceneObject? footer, params (string Name, VyrnTabPanel? Page)[] pages) =>
            Kit.Screen(title, menu, Kit.TabbedPages(menu, footer, pages));

        /// <summary>The tabs, the room for their pages, and what stands below it.</summary>
        internal static SceneObject[] TabbedPages(
            VyrnTabbedMenu menu, SceneObject? footer, params (string Name, VyrnTabPanel? Page)[] pages)
        {
            var group = new ToggleGroup();
            menu.TabButtons = [.. pages.Select(page => page.Page == null ? null : Tab(page.Name, page.Page, group))];
            var tabs = Kit.Row(10, [.. menu.TabButtons.OfType<VyrnTabToggle>().Select(tab => tab.Object)]);
            tabs.Add(group);
            var room = Kit.Box("Pages").Growing();
            foreach (var tab in menu.TabButtons.OfType<VyrnTabToggle>()) room.Add(tab.ActivatedPanel!);
            return footer == null ? [tabs, room] : [tabs, room, footer];
        }

        /// <summary>What one tab shows.</summary>
        public static VyrnTabPanel Page(VyrnTabPanel panel, params SceneObject[] content)
        {
            _ = new SceneObject(panel.GetType().Name, new RectTransform().Stretch())
            {
                panel, new VerticalGroup { Spacing = 18, ChildAlignment = Anchor.UpperCenter }, content,
            };
            return panel;
        }
    }

    /// <summary>The system bar lies over the room's screens, but not over the layer of popups.</summary>
    static float FindCover(VyrnMenu menu) =>
        menu.Owner?.Layer == MenuSystem.LayerType.Primary && MenuSystem.Get(MenuSystem.LayerType.Utility)?.CurrentMenu is SystemBarMenu
            ? SystemBarLook.GetBottom(Engine.Current.Screen.Orientation == Orientation.Portrait) : 0;

    static VyrnTabToggle Tab(string name, VyrnTabPanel panel, ToggleGroup group)
    {
        var tab = Kit.Tab(name, new VyrnTabToggle { ActivatedPanel = panel, Group = group });
        tab.Notification = MenuNotificationIcon.OnCorner(tab);
        AddLock(tab);
        return tab;
    }

    /// <summary>A lock and the level that opens it, at the end of the tab.</summary>
    static void AddLock(VyrnTabToggle tab)
    {
        tab.LockedLabel = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleRight);
        tab.LockedTipButton = (VyrnButton)Kit.NewButton();
        var place = new RectTransform
        {
            AnchorMin = Vector2.UnitX, AnchorMax = Vector2.One, Pivot = new Vector2(1, 0.5f), SizeDelta = new Vector2(90, 0),
        };
        tab.Object.Add(new SceneObject("Lock", place)
        {
            new Image { Color = Color.Clear }, tab.LockedTipButton,
            new HorizontalGroup
            {
                FillsAcross = false, Padding = new Padding(0, 12, 0, 0), Spacing = 6, ChildAlignment = Anchor.MiddleRight,
            },
            tab.LockedLabel, Kit.Icon("SA_MenuIcons[lock]", 28),
        }.Framed());
        tab.LockedTipButton.Object.SetActive(false);
    }

    /// <summary>Half of a screen, whatever stands on it, so that the halves of several menus fit together.</summary>
    internal static SceneObject Half(this SceneObject part)
    {
        part.Add(new LayoutElement { LayoutPriority = 6, MinHeight = 1, PreferredHeight = 1 });
        return part;
    }

    internal static void AddClose(this SceneObject panel, VyrnMenu menu) => menu.CloseButton = panel.AddClose(menu.OnCloseButton);

    internal static Button AddClose(this SceneObject panel, Action onClick)
    {
        var close = Kit.IconButton("SA_MenuIcons[close]", onClick, CloseSize);
        close.Object.Placed(Vector2.One, new Vector2(18, 18));
        close.Object.GetComponent<LayoutElement>()!.IgnoresLayout = true;
        panel.Add(close.Object);
        return close;
    }
}

/// <summary>The place of a screen: below the system bar, and not wider than one can read.</summary>
sealed class ScreenFrame : WindowLayout
{
    const float Margin = 24, MaxWidth = 1760;

    public required VyrnMenu Menu { get; init; }
    /// <summary>For a screen on which more stands than the frame. It is told whether the window is upright.</summary>
    public Func<bool, Rect>? FindPlace { get; set; }

    protected override void Arrange()
    {
        if (FindPlace?.Invoke(IsNarrow) is { } place)
        {
            Object.At(place);
            return;
        }
        var side = MathF.Max(Margin, (Engine.Screen.Width - MaxWidth) / 2);
        Rectangle!.Stretch(side, Margin, side,
            Menu.SystemBarMode == SystemBarModeType.None ? Margin : SystemBarLook.GetBottom(IsNarrow) + Margin / 2);
    }
}

/// <summary>What stands at the top of a frame: a text, or a label that the menu writes itself. An empty text is none.</summary>
public readonly struct FrameTitle
{
    readonly SceneObject[]? parts;

    FrameTitle(params SceneObject[] parts) => this.parts = parts;

    internal SceneObject[] Parts => parts ?? [];

    public static implicit operator FrameTitle(string text) => text.Length == 0 ? new FrameTitle() : Kit.Heading(text);
    public static implicit operator FrameTitle(Label label) => new(label, Kit.Divider());
}
