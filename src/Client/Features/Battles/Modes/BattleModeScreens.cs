using static Ostrevan.AssetAddressConstants;
using static Ostrevan.Client.BattlesMenu;

namespace Ostrevan.Client;

/// <summary>Where each kind of battle begins.</summary>
static class BattleModeScreens
{
    public static void Open(VyrnMenu from, BattleModes mode)
    {
        switch (mode)
        {
            case BattleModes.Story: from.Send(MenuMessages.ShowStoryMap); break;
            case BattleModes.Season: OpenSeason(); break;
            case BattleModes.KingdomDefense: OpenKingdomDefense(from.NetMember!); break;
            default:
                if (from.Owner is { } owner && AddressOf(mode) is { } address) MenuSystem.BeginOpenMenu(owner.Layer, address);
                break;
        }
    }

    public static string? AddressOf(BattleModes mode) => mode switch
    {
        BattleModes.Season => Menu_Season,
        BattleModes.Hunt => Menu_Hunts,
        BattleModes.Versus => Menu_Versus,
        BattleModes.Challenges => Menu_Challenges,
        BattleModes.Events => Menu_Events,
        BattleModes.Skirmish => Menu_Skirmish,
        BattleModes.Dungeon => Menu_Dungeon,
        BattleModes.Party => Menu_Party,
        BattleModes.KingdomDefense => Menu_KingdomLanding,
        BattleModes.Archive => Menu_ArchiveLanding,
        BattleModes.Adventure => Menu_Adventure,
        _ => null,
    };

    /// <summary>Who has no kingdom comes to where one finds one.</summary>
    static void OpenKingdomDefense(Member member) => DeepLinkUtility.TryNavigateToDeeplink(
        DeepLinkUtility.CreateDeepLinkQueryString(DeepLinkConstants.KingdomDefenseExitEarly), member);

    /// <summary>The season takes long to load.</summary>
    public static void OpenSeason()
    {
        LoadingScreenUtility.DoWithLoadingScreen(OpenAsync());

        static IEnumerator<Wait> OpenAsync()
        {
            yield return Wait.NextFrame;
            yield return Wait.For(MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, Menu_Season));
        }
    }
}
