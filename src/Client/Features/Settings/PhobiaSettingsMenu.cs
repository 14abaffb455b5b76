using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

/// <summary>Lets creatures that the player can't bear look like something else.</summary>
public sealed class PhobiaSettingsMenu : VyrnMenu
{
    const float Width = 900, PictureHeight = 420;

    readonly SceneObject picture = new("Character", new RectTransform());

    public required Label TitleText { get; init; }
    public required TWImage CharacterImage { get; init; }
    public required SettingsToggleEntry SettingToggle { get; init; }
    public required SettingsRow Row { get; init; }
    public PhobiaType PhobiaType { get; private set; } = PhobiaType.None;

    int PhobiaSetting => NetMember!.GetPhobiaSettingValue(PhobiaType);

    [Template(AssetAddressConstants.Menu_PhobiaSettings)]
    static SceneObject Build()
    {
        var choice = SettingsToggleEntry.Create(["[DISABLED_HEADER]", "[ENABLED_HEADER]"]);
        var image = new Image { KeepsAspect = true, RaycastTarget = false };
        var menu = new PhobiaSettingsMenu
        {
            TitleText = Kit.Heading(""), CharacterImage = new TWImage { Image = image }, SettingToggle = choice,
            Row = SettingsRow.Create("[SETTINGS_SPIDERS]", " ", choice.WithGamepadButton()),
        };
        menu.picture.Add(Kit.Stretched(image).Object);
        menu.picture.Add(menu.CharacterImage);
        return Kit.Popup(menu.TitleText, menu, Width, menu.picture.Tall(PictureHeight), menu.Row);
    }

    [Sample]
    static MenuData Sample() => new InitData(PhobiaType.Arachnophobia);

    /// <summary>The way here may have changed the setting just now.</summary>
    public override void LoadData(MenuData? menuData)
    {
        PhobiaType = menuData!.As<InitData>().PhobiaType;
        MecUtility.DoActionWhenFalse(this, () => IsAnswerDue(NetClient), () =>
        {
            Ask((ClientRoom room) => room.Do_SetPhobiaFirstEncounterFlag(PhobiaType.AsFlag()));
            SettingToggle.SetOnOptionChanged(OnSettingToggleOptionChanged, PhobiaSetting);
            // Whoever has been here has chosen, also who leaves it as it was.
            OnSettingToggleOptionChanged(PhobiaSetting);
            RefreshData();
            base.LoadData(menuData);
        });
    }

    /// <summary>Whether the account may still be about to change.</summary>
    public static bool IsAnswerDue(Client? client) => client?.GetSyncList().Any(sync => sync.Is(Requests.ChangePhobiaSetting)) == true;

    void OnSettingToggleOptionChanged(int setting) =>
        AskAndShow((ClientRoom room) => room.Do_Generic_ChangePhobiaSetting(PhobiaType, setting), _ => RefreshData(), RefreshData);

    void RefreshData()
    {
        SettingToggle.Show(PhobiaSetting);
        TitleText.SetLocalizedText(GetPhobiaTitle(PhobiaType, header: true));
        Row.Explain("[PHOBIA_TOGGLE_HELP]".Localize(GetPhobiaTitle(PhobiaType).Localize(), GetPhobiaTypeName(PhobiaType).Localize()));
        var character = AssetAddressUtility.PhobiaCharacterRender(PhobiaType, useReplacementRender: PhobiaSetting > 0);
        picture.SetActive(CharacterImage.TrySetImageAddress(character));
    }

    public sealed class InitData(PhobiaType phobiaType) : MenuData
    {
        public PhobiaType PhobiaType { get; } = phobiaType;
    }
}
