namespace Ostrevan.Client;

/// <summary>Tells what room for one more hero costs.</summary>
public sealed class NewHeroSlotMenu : VyrnMenu
{
    public required Label SecoondaryDetails { get; init; }
    public required Button CostButton { get; init; }

    [Template(AssetAddressConstants.Menu_NewHeroSlot)]
    static SceneObject Build()
    {
        NewHeroSlotMenu? menu = null;
        menu = new NewHeroSlotMenu
        {
            SecoondaryDetails = Kit.Note("", Palette.QuietInk), CostButton = Kit.CallToAction("[FREE]", () => menu!.Buy()),
            MenuRoomRequest = (int)RoomType.Hero,
        };
        menu.InitialSelection = menu.CostButton.Rectangle;
        var about = Kit.Text("[1_HERO_SLOT_DETAILS_01]", color: Palette.Ink, bold: true);
        return Kit.Popup(
            "[1_HERO_SLOT_HEADER]", menu, Kit.Spokesman("Seneschal", about, menu.SecoondaryDetails), menu.CostButton.Object);
    }

    void Buy() => Sell(
        Owner!.GetCurrentRoomController<HeroRoomController>()!.GetNewHeroSlotCosts(),
        () => Ask((ClientRoom_Hero room) => room.Do_NewSlot(), _ => CloseMenu()));

    public override void LoadData(MenuData? menuData)
    {
        var room = Owner!.GetCurrentRoomController<HeroRoomController>()!;
        SecoondaryDetails.SetLocalizedText("[1_HERO_SLOT_DETAILS_02]", room.GetFreeHeroSlotCount());
        // Nobody needs it before those are taken.
        var places = room.GetHeroSlotCount() - room.GetHeroCount();
        if (places > 0) SecoondaryDetails.Text += $"\n{"[1_HERO_SLOT_DETAILS_03]".Localize(places)}";
        ShowPrices(() => ShowPrice(room.GetNewHeroSlotCosts(), NetMember!));
        base.LoadData(menuData);
    }

    void ShowPrice(ResourceChange[] costs, Member member)
    {
        CostButton.Object.GetComponentInChildren<Label>(
            includeInactive: true)!.Text = RewardUtility.GetDisplayResourceCosts(costs, member: member);
        CostButton.SetCallToAction(!RewardUtility.HasResourceCost(costs));
        CostButton.Interactable = member.EvaluateChanges(costs, member.GetDate());
    }
}
