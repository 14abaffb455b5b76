namespace Ostrevan.Client;

/// <summary>Warns once before the first battle with something that many people fear, and offers to have it look different.</summary>
public sealed class PrebattlePhobiaPromptDisplay : RequestListener
{
    const int LooksDifferent = 1;

    public required SceneObject ContentArea { get; init; }
    public required Label TitleText { get; init; }
    public required Label DescriptionAText { get; init; }
    public required Label DescriptionBText { get; init; }

    public VyrnMenu? ParentMenu { get; private set; }
    public PhobiaType PhobiaType { get; private set; } = PhobiaType.None;

    /// <summary>It lies over what it is put on, until it is answered.</summary>
    public static PrebattlePhobiaPromptDisplay Create()
    {
        PrebattlePhobiaPromptDisplay prompt = null!;
        Label title = Kit.Text("", FontSizes.Body, Palette.Ink, bold: true, Anchor.MiddleCenter), meeting = Line(), offer = Line();
        var answers = Kit.Row(
            Kit.Button("[OKAY]", () => prompt.ButtonCloseDisplay()), Kit.Button("[VIEW_SETTINGS?]", () => prompt.ButtonShowSettings()));
        var sheet = Kit.Parchment(Kit.Spacer(), title, meeting, offer, Kit.Spacer(), answers);
        sheet.GetComponent<VerticalGroup>()!.Spacing = 4;
        ((RectTransform)sheet.Transform).Stretch();
        sheet.Add(new LayoutElement { IgnoresLayout = true });
        prompt = new PrebattlePhobiaPromptDisplay
        {
            ContentArea = sheet, TitleText = title, DescriptionAText = meeting, DescriptionBText = offer,
        };
        sheet.Add(prompt);
        sheet.SetActive(false);
        return prompt;

        static Label Line() => Kit.Text("", FontSizes.Note, Palette.QuietInk, alignment: Anchor.MiddleCenter);
    }

    /// <summary>Whether the player has still to be asked before a battle.</summary>
    public static bool IsDue(Member? member, BattleData? battle) =>
        member != null && FindFeared(battle) is { Phobia: var phobia } && IsOpen(member, phobia);

    public void SetData(VyrnMenu? parentMenu, BattleData? battleData) => SetData(parentMenu, FindFeared(battleData));

    public void SetData(VyrnMenu? parentMenu, CharacterData? characterData)
    {
        SetActive(false);
        if (characterData == null) return;
        (ParentMenu, PhobiaType) = (parentMenu, characterData.Phobia);
        if (!characterData.IsPhobia || parentMenu?.NetMember is not { } member) return;
        if (IsOpen(member, PhobiaType)) Show(PhobiaType);
    }

    /// <summary>The strongest one that is feared tells.</summary>
    static CharacterData? FindFeared(BattleData? battle) => battle == null ? null
        : new[] { battle.BossId, battle.MiniBossId }.Concat(battle.EnemyIds ?? [])
            .Where(CharacterData.IsInEnemyCharacterIdRange)
            .Select(DataManager<CharacterData>.Get).FirstOrDefault(character => character?.IsPhobia == true);

    /// <summary>Whoever was in the settings first has made the choice there.</summary>
    static bool IsOpen(Member member, PhobiaType phobia) =>
        !member.IsPhobiaFlagSet(phobia.AsFlag()) && !member.IsPhobiaModeEnabled(phobia);

    internal void Show(PhobiaType phobia)
    {
        SetActive(true);
        TitleText.SetLocalizedText(LocalizationCodesUtility.GetPhobiaTitle(phobia, header: true));
        DescriptionAText.SetLocalizedText("[CONFRONT_N_NEXT_BATTLE]", LocalizationCodesUtility.GetPhobiaTypeName(phobia).Localize());
        DescriptionBText.SetLocalizedText("[CHANGE_N_PHOBIA_SETTINGS]", LocalizationCodesUtility.GetPhobiaTitle(phobia).Localize());
    }

    public void SetActive(bool active) => ContentArea.SetActive(active);

    /// <summary>Whoever has gone to the settings by another way has chosen there.</summary>
    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (sync.Is(Requests.ChangePhobiaSetting)) SetActive(false);
    }

    public void ButtonShowSettings()
    {
        ParentMenu?.Ask((ClientRoom room) => room.Do_Generic_ChangePhobiaSetting(PhobiaType, LooksDifferent));
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_PhobiaSettings, new PhobiaSettingsMenu.InitData(PhobiaType));
        SetActive(false);
    }

    public void ButtonCloseDisplay()
    {
        ParentMenu?.Ask((ClientRoom room) => room.Do_SetPhobiaFirstEncounterFlag(PhobiaType.AsFlag()));
        SetActive(false);
    }
}
