namespace Ostrevan.Client;

public partial class CollectablePickerMenu
{
    const float ListHeight = 460;
    /// <summary>Room for the frames round what is chosen.</summary>
    const float MarkEdge = 10;

    [Template(AssetAddressConstants.Menu_CollectablePicker)]
    [Template(AssetAddressConstants.Menu_CollectablePicker_Item)]
    [Template(AssetAddressConstants.Menu_CollectablePicker_Spell)]
    [Template(AssetAddressConstants.Menu_CollectablePicker_Minion)]
    static SceneObject Build()
    {
        CollectablePickerMenu menu = null!;
        var title = Kit.Heading("[EVOLVE_HEADER]");
        var help = Kit.Text("", alignment: Anchor.MiddleCenter);
        var list = Kit.List();
        (list.Padding, list.Spacing) = (new Padding(0, MarkEdge), 2 * MarkEdge);
        var currencies = new CurrencyDisplayList { CurrencyItems = [CurrencyItem.Create(), CurrencyItem.Create(), CurrencyItem.Create()] };
        menu = new CollectablePickerMenu
        {
            TextHelp = help, TextFluxHelp = Kit.Note(""), HeaderEffectColor = new PopupMenuEffectColor { HeaderText = title },
            CurrencyDisplay = currencies, Scroller = list, ListGroup = list.Object.Sized(height: ListHeight),
            NoItemsGroup = Kit.Inset(Kit.Text("[NO_EVOLVE_MATERIALS]", alignment: Anchor.MiddleCenter)),
            SelectionCountLabel = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter),
            ConfirmButton = Kit.CallToAction("[EVOLVE_HEADER]", () => menu.OnConfirmSelection()),
        };
        title.Object.Add(menu.HeaderEffectColor);
        menu.TextFluxHelp.Alignment = Anchor.MiddleCenter;
        var purse = Kit.Row([.. currencies.CurrencyItems.Select(item => item.Object)]);
        purse.Add(currencies);
        return Kit.Popup(title, menu, help.Object, menu.TextFluxHelp.Object, purse, menu.ListGroup, menu.NoItemsGroup,
            menu.SelectionCountLabel.Object, Kit.Row(menu.ConfirmButton));
    }

    /// <summary>For a piece that there are others of, with flux to choose as well.</summary>
    [Sample]
    static MenuData Sample(Member member)
    {
        var piece = member.GetItem(Samples.WornItem(member))!;
        var first = Samples.NewId(member);
        var copies = Enumerable.Range(1, 7).Select(at => new ChangeObjectAdd("Item",
            [new ChangeIntSet("ItemId", piece.ItemId), new ChangeIntSet("Level", at),
                new ChangeIntSet("CurrentRarity", piece.CurrentRarity), new ChangeIntSet("Element", at % 5)]) { ResourceId = first + at });
        member.ApplyChangeSet(ChangeSet.Of(0, [.. copies, new ChangeIntAdd("FluxEpic", 2)]));
        return new InitData(piece, 4, null, "[COLLECTABLE_PICKER_HELP_ITEM]");
    }
}
