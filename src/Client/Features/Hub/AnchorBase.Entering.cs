namespace Ostrevan.Client;

// What happens each time the player comes home.
public sealed partial class AnchorBase
{
    const int HeroLayer = 18;

    public override void OnEnter()
    {
        ShowHero();
        AudioManager.SetGameState("Menu");
        if (NetMember is { } member)
        {
            KingdomButton.SetLocked(!member.HasUnlockedSocial());
            FavouriteBattleButton.SetData(member);
            RefreshAnchorTabNotifications();
            RefreshData(member);
        }
        Engine.Tasks.Start(TeachWhenIdleAsync(), under: Object);
        OpenMenuPopups();
        base.OnEnter();
    }

    /// <summary>The model stays when the hero looks as before.</summary>
    void ShowHero()
    {
        if (NetMember?.GetActiveHero() is not { } hero) return;
        var address = CharacterPreviewDisplay.AddressOf(hero);
        HeroPortrait.SetCharacterModelLayer(HeroLayer);
        if (HeroPortrait.CharacterPreviewPrefabAddress == address)
        {
            LookAtHero();
            return;
        }
        HeroGroup.SetAlpha(0);
        EnterBusyRef++;
        var load = HeroPortrait.BeginLoadCharacterPreview(HeroGroup, hero.CharacterId, address, LookAtHero, useAnchorMenuIdle: true);
        // Also when another hero takes the place of this one, or there is no such model.
        MecUtility.DoActionWhenDone(this, load, RemoveEnterBusyRef);
    }

    void LookAtHero()
    {
        HeroPortrait.ToggleViewOffset(false);
        HeroPortrait.EnableCameraMovement(true);
    }

    void RefreshData(Member member)
    {
        var hasNavigation = member.IsAccountFlagSet(AccountFlag.DisplayNavigationBar);
        AnchorBarCanvasGroup.SetActive(hasNavigation);
        SideBarCanvasGroup.SetActive(hasNavigation);
        if (hasNavigation) RefreshHolidayEventList();
        RefreshSeasonEvent();
        AnchorGearButton.SetData(member, notifyOnUniqueGearOnly: false);
        OwnedChestList.SetData(member, OnChestListEntrySelected);
        Layout.SetHasVault(member.DisplayChestVault);
        ChestListCanvasController.BeginSetActivatedStateAndFade(member.DisplayChestVault, duration: 0, onlyRaycasts: false);
    }
}
