using static Ostrevan.AssetAddressConstants;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client;

/// <summary>Goes to the hero room, takes another hero and comes back, all behind one loading screen.</summary>
static class HeroSwitch
{
    const float Patience = 1;

    public static TaskHandle Begin(SelectHeroPopupMenu popup, long heroId) => LoadingScreenUtility.DoWithLoadingScreen(
        ChangeHeroAsync(popup, heroId), Menu_LoadingScreen, new LoadingMenu.InitData(AssetAddressUtility.DungeonBackground(0)));

    static IEnumerator<Wait> ChangeHeroAsync(SelectHeroPopupMenu popup, long heroId)
    {
        if (popup.NetMember is not { } member || member.GetHero(heroId) == null) yield break;
        HeroMenu.SkipCharacterLoad = true;
        try
        {
            popup.Send(MenuMessages.ChooseHero);
            popup.CloseMenu();
            var idle = 0f;
            while (FindSelection() == null && idle < Patience)
            {
                yield return Wait.NextFrame;
                idle = IsOnTheWay ? 0 : idle + Engine.Current.Clock.Delta;
            }
            if (FindSelection() is not { } selection) yield break;
            selection.Play(heroId);
            yield return Wait.NextFrame;
            yield return Wait.While(() => IsMoving);
        }
        finally
        {
            HeroMenu.SkipCharacterLoad = false;
            // Who could not change stays there, and wants to see somebody.
            if (member.GetActiveHero()?.ResourceId != heroId) (Get(LayerType.Primary)?.CurrentMenu as SelectHeroMenu)?.LoadMenu();
        }
    }

    /// <summary>Also between the server's answer and the room, and while the screen of the heroes fades in.</summary>
    static bool IsOnTheWay =>
        IsMoving || StructureController.Inst is { BlockInputCount: > 0 } || Get(LayerType.Primary)?.CurrentMenu is SelectHeroMenu;

    /// <summary>Also while the server has not answered yet.</summary>
    static bool IsMoving =>
        StructureController.Inst?.NetClient?.GetSyncListCount() > 0 || Get(LayerType.Primary) is not { InputBlocked: false };

    static SelectHeroMenu? FindSelection() =>
        Get(LayerType.Primary)?.CurrentMenu is SelectHeroMenu { InputBlocked: false } menu ? menu : null;
}
