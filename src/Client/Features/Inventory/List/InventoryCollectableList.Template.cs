using System.Numerics;

namespace Ostrevan.Client;

public partial class InventoryCollectableList
{
    const float ButtonSize = 60, FilterHeight = 44;

    public static InventoryCollectableList Create(CollectableVaultMode vaultMode = CollectableVaultMode.Equip)
    {
        InventoryCollectableList list = null!;
        var title = Kit.Text("", FontSizes.Heading, bold: true);
        var capacity = Kit.Note("");
        var empty = Kit.Text("", color: Palette.Quiet, alignment: Anchor.MiddleCenter);
        var filterText = Kit.Note("");
        filterText.MinimumSize = 14;
        var order = Kit.Note("");
        var rows = Kit.List();
        // The frame that shows where keys are needs room above the first row.
        rows.Padding = new Padding(0, 0, 8, 0);
        var nothing = Kit.Inset(empty.Object.Growing()).Within(new(0.12f, 0.36f), new(0.88f, 0.64f));
        var table = new SceneObject("Table",
            new RectTransform()) { ((SceneObject)rows).Within(Vector2.Zero, Vector2.One), nothing }.Within(Vector2.Zero, Vector2.One);
        var listGroup = Faded(table);
        var wheelGroup = Faded(GemWheel.Build(120).Placed(new Vector2(0.5f)));
        var view = CreateViewButton(() => list.ButtonCycleViewType());
        var worn = IconToggle("worn", isOn => list.ToggleShowEquipped(isOn));
        var salvage = IconToggle("hammer", isOn => list.ToggleSetMassSalvageDisplayActive(isOn));
        var filter = IconToggle("filter", isOn =>
        {
            if (isOn) list.ButtonShowFilter();
        });
        var filterLine = new SceneObject("Filter",
            new RectTransform
            {
                AnchorMin = Vector2.UnitY, AnchorMax = Vector2.One, Pivot = new Vector2(0.5f, 1), SizeDelta = new Vector2(0, FilterHeight),
            })
        {
            Kit.Ornament("pill"), filterText.Object.Within(new(0.03f, 0), new(0.97f, 1)),
        };
        list = new InventoryCollectableList
        {
            CollectableScroller = rows, CollectableScrollerCanvasController = listGroup,
            LoadingWheelCanvasGroup = wheelGroup, VaultMode = vaultMode,
            NoCollectables = nothing, NoCollectablesText = empty, TextHeader = title, TextVaultCapacity = capacity, SortOrderText = order,
            MassSalvageModeToggle = salvage, ViewModeToggle = view, ShowEquippedToggle = worn, FilterOptionsToggle = filter,
            FilterTextGroup = filterLine, FilterText = filterText, FilterActiveScrollerPaddingTop = FilterHeight + 8,
        };
        nothing.SetActive(false);
        filterLine.SetActive(false);
        Kit.Panel(
            Kit.Row(10, title, Kit.Column(0, capacity, order), Kit.Spacer(), worn.Object, view.Object, filter.Object, salvage.Object)
                .Tall(ButtonSize),
            new SceneObject("Rows", new RectTransform()) { table, filterLine, wheelGroup }.Growing()).Add(list);
        return list;
    }

    static CanvasGroupController Faded(SceneObject sceneObject)
    {
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup { Alpha = 0, BlocksRaycasts = false, Interactable = false } };
        sceneObject.Add(group.CanvasGroup);
        sceneObject.Add(group);
        return group;
    }

    /// <summary>Its picture tells how the list is seen now.</summary>
    static VyrnButton CreateViewButton(Action onClick)
    {
        var button = new VyrnButton { Clicked = onClick };
        var picture = CreateIcon("rows");
        var pictures = new SpriteTransitioner
        {
            Targets = [picture],
            Sprites = [Of(ViewType.Compact, "tiles"), Of(ViewType.Detailed, "lines"), Of(ViewType.DetailedNames, "rows")],
        };
        var body = Kit.Pressable("View", button, "button", picture.Object).Sized(ButtonSize, ButtonSize);
        body.Add(pictures);
        body.Add(new SelectableVisualController { Source = button, Targets = [pictures] });
        return button;

        static VisualThemeData<Sprite?> Of(ViewType view, string icon) =>
            new(VisualStateFlagType.None, Kit.Sprite($"SA_MenuIcons[{icon}]"), $"{view}");
    }

    static Image CreateIcon(string icon) =>
        Kit.Stretched(new Image { Sprite = Kit.Sprite($"SA_MenuIcons[{icon}]"), KeepsAspect = true, RaycastTarget = false }, 13);

    /// <summary>Parchment while it is on.</summary>
    internal static VyrnToggle IconToggle(string icon, Action<bool>? onChanged = null)
    {
        var picture = CreateIcon(icon);
        var mark = Kit.Stretched(Kit.Ornament("tab_on"));
        var toggle = new VyrnToggle { Mark = mark, ValueChanged = onChanged };
        Kit.Pressable("Toggle", toggle, "button", mark.Object, picture.Object).Sized(ButtonSize, ButtonSize);
        return toggle;
    }
}
