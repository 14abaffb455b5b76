namespace Ostrevan.Client;

public sealed partial class BuildingMenuReforge
{
    public const string TemplateAddress = "Tavern/PF_Menu_FollowerReforging";

    const float ElementSize = 84, Gap = 16;

    [Template(TemplateAddress)]
    static SceneObject Build()
    {
        BuildingMenuReforge menu = null!;
        var group = new ToggleGroup { AllowsNone = true };
        VyrnToggle[] elements = [.. Enumerable.Range(0, (int)ElementType.Count).Select(element =>
            BuildElement(element, group, () => menu.RefreshButton()))];
        var row = Kit.Row(10, [.. elements.Select(element => element.Object)]);
        row.Add(group);
        var list = InventoryCollectableList.Create(CollectableVaultMode.View);
        list.MassSalvageModeToggle!.Object.SetActive(false);
        menu = new BuildingMenuReforge
        {
            InventoryList = list, SelectGearOption = VaultCollectableCellView.CreateRow(), ElementSelectGroup = row,
            ReforgeSelectionHelpLabel = Kit.Text("[REFORGE_SELECT_ITEM]", color: Palette.QuietInk, alignment: Anchor.MiddleCenter),
            Outlook = ReforgeOutlook.Create(), CurrentElementLabel = Kit.Text("", color: Palette.Ink), ElementSelectionButtons = elements,
        };
        menu.SelectGearOption.OnPrimaryClicked = _ => menu.ShowDetails();
        var root = Build(menu,
        [
            menu.ReforgeSelectionHelpLabel, menu.SelectGearOption.Object.Tall(VaultRowCellView.RowHeight),
            menu.Outlook.Object, menu.CurrentElementLabel, row,
        ]);
        root.Add(list.Object);
        list.Object.Add(new TableLayout(isNarrow => TownSide.PlaceBeside(list.Object, isNarrow, Gap)));
        return root;
    }

    [Sample]
    static MenuData Sample() => new InitData("Weaponsmith", 4);

    static VyrnToggle BuildElement(int element, ToggleGroup group, Action onChanged)
    {
        var mark = Kit.Ornament("tab_on");
        var picture = new Image { Sprite = Kit.Sprite(AssetAddressUtility.MasteryIcon(element)), KeepsAspect = true,
            RaycastTarget = false };
        var toggle = new VyrnToggle { Group = group, Mark = mark, ValueChanged = _ => onChanged() };
        Kit.Pressable("Element", toggle, "slot", Kit.Stretched(mark), Kit.Stretched(picture, 12)).Sized(ElementSize, ElementSize);
        return toggle;
    }
}
