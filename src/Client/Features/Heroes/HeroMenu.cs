namespace Ostrevan.Client;

/// <summary>A screen of the hero room, in which one character stands in full sight.</summary>
public abstract class HeroMenu : VyrnMenu
{
    protected HeroMenu()
    {
        MenuRoomRequest = (int)RoomType.Hero;
        // Another hero is what players come here for; nothing of it could go on with the old one.
        CanSwapHero = false;
    }

    /// <summary>The next screen is only passed through, behind a loading screen.</summary>
    public static bool SkipCharacterLoad { get; set; }

    public required HeroStage Stage { get; init; }
    public ConversationCharacterLoader HeroPortrait => Stage.Figure;
    public required Button MainButton { get; init; }

    /// <summary>The character that is shown; 0 for none.</summary>
    public abstract int DetailsCharacterId { get; }

    /// <summary>The look that it is shown in; -1 for the one that everybody has.</summary>
    protected virtual int ShownSkinId => -1;

    public bool HasLoadedCharacterPreview() => !HeroPortrait.IsLoadingCharacter;

    public override void OnEnter()
    {
        AudioManager.SetGameState("Menu");
        Stage.ShowPlace(StructureController.GetCurrentEnvironmentId());
        base.OnEnter();
    }

    /// <summary>A closer look at who is shown.</summary>
    public virtual void ButtonShowHeroPreview()
    {
        if (!InputBlocked)
            MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_CharacterPreview, new CharacterPreviewMenu.InitData(DetailsCharacterId, ShownSkinId));
    }
}
