namespace Ostrevan.Client;

/// <summary>Founds a kingdom, for those who would rather cook themselves.</summary>
public sealed class KingdomCreateNewKingdomMenu : VyrnMenu
{
    public required InputField NameInput { get; init; }
    public required TWButtonCost CreateButton { get; init; }

    [Template(AssetAddressConstants.Menu_KingdomCreate)]
    static SceneObject Build()
    {
        KingdomCreateNewKingdomMenu menu = null!;
        menu = new KingdomCreateNewKingdomMenu
        {
            NameInput = Kit.InputField("[KINGDOM_NAME_EMPTY]"), CreateButton = TWButtonCost.Create(() => menu.ButtonCreate()),
        };
        menu.NameInput.SubmitBy(menu.CreateButton.Button!);
        menu.InitialSelection = menu.NameInput.Rectangle;
        return Kit.Popup("[CREATE_KINGDOM_HEADER]", menu,
            Kit.Spokesman("Seneschal", Kit.Text("[CREATE_KINGDOM_DESC]", color: Palette.Ink, bold: true)),
            menu.NameInput.Object, Kit.Row(menu.CreateButton.Object));
    }

    public override void LoadData(MenuData? menuData)
    {
        NameInput.CharacterLimit = GameVariables.Inst.KingdomMaxNameLength;
        CreateButton.SetText("[CREATE_KINGDOM]");
        ShowPrices(() =>
        {
            PriceTag.Hang(CreateButton, Price, NetMember!);
            CreateButton.SetInteratable(CanPayOrFindMore(Price));
        });
        CreateButton.Button!.SetCallToAction(false);
        base.LoadData(menuData);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        BeginWriting(NameInput);
    }

    internal static ResourceChange[] Price =>
        [.. GameVariables.Inst.CreateKingdomCost.Select(cost => new ChangeIntRemove(cost.Key, -(int)cost.Value))];

    public void ButtonCreate()
    {
        if (CanPay(Price)) Ask((ClientRoom_Social room) => room.Do_Create(NameInput.Text), _ => ComeIn(), () => BeginWriting(NameInput));
        else GoToWhatIsMissing(Price);
    }

    /// <summary>The kingdom's room comes anew.</summary>
    void ComeIn()
    {
        Send(MenuMessages.ReloadRoom);
        CloseMenu();
    }
}
