namespace Ostrevan.Client;

/// <summary>Founds a party.</summary>
public sealed class CreatePartyMenu : VyrnMenu
{
    /// <summary>As the player has chosen last.</summary>
    static (bool IsPublic, bool AllowFriends, bool AllowKingdom) chosen = (true, true, true);

    public required PartyVisibilityChoice Visibility { get; init; }

    [Template(AssetAddressConstants.Menu_CreateParty)]
    static SceneObject Build()
    {
        var menu = new CreatePartyMenu { Visibility = PartyVisibilityChoice.Create() };
        return Kit.Popup("[CREATE_PARTY_HEADER]", menu, Kit.Text("[CREATE_PARTY_HELP]", alignment: Anchor.MiddleCenter).Object,
            menu.Visibility.Object, Kit.Row(Kit.CallToAction("[CREATE_PARTY]", menu.ButtonCreateParty)));
    }

    public override void OnEnter()
    {
        Visibility.SetData(chosen.IsPublic, chosen.AllowFriends, chosen.AllowKingdom, NetMember!.IsInKingdom);
        base.OnEnter();
    }

    public void ButtonCreateParty()
    {
        Send(MenuMessages.CreateParty, Visibility.Flags);
        CloseMenu();
    }

    public override void OnPop()
    {
        chosen = (Visibility.PublicParty, Visibility.AllowFriends, Visibility.AllowKingdom);
        base.OnPop();
    }
}
