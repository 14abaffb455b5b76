using static Ostrevan.Client.BattlesMenu;

namespace Ostrevan.Client;

// Where a press leads.
public sealed partial class FavouriteBattleButton
{
    const string KingdomDefense = "menu0=KingdomLanding&menu1=Kingdom&tab1=Defense&exitEarly1";

    public void OnButtonSelected()
    {
        if (ParentMenu is not { InputBlocked: false } menu) return;
        switch (FavouriteBattleMode)
        {
            case BattleModes.Story: menu.SendMenuControllerEvent("ShowStoryMapMenu"); break;
            case BattleModes.Season: AnchorBase.OpenSeason(); break;
            case BattleModes.KingdomDefense when menu.NetMember?.IsInKingdom == true: OpenKingdomDefense(); break;
            default:
                if (menu.Owner is { } owner && AddressOf(FavouriteBattleMode) is { } address) MenuSystem.BeginOpenMenu(owner.Layer, address);
                break;
        }
    }

    static string? AddressOf(BattleModes mode) => mode switch
    {
        BattleModes.Hunt => "PF_Menu_Hunts",
        BattleModes.Versus => "PF_Menu_Versus",
        BattleModes.Challenges => "PF_Menu_Challenges",
        BattleModes.Events => "PF_Menu_Events",
        BattleModes.Skirmish => "PF_Menu_Skirmish",
        BattleModes.Dungeon => "PF_Menu_Dungeon",
        BattleModes.Party => "PF_Menu_Party",
        BattleModes.KingdomDefense => "PF_Menu_KingdomLanding",
        BattleModes.Archive => "PF_Menu_ArchiveLanding",
        BattleModes.Adventure => "PF_Menu_Adventure",
        _ => null,
    };

    /// <summary>There are no links into the depth of other screens yet: the first screen on the way opens.</summary>
    static void OpenKingdomDefense()
    {
        Debug.LogWarning($"The link '{KingdomDefense}' is followed to its first screen only.");
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, "PF_Menu_KingdomLanding");
    }
}
