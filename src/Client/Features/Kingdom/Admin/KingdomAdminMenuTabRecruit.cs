namespace Ostrevan.Client;

/// <summary>Who may come in, and what strangers read.</summary>
public sealed class KingdomAdminMenuTabRecruit : KingdomAdminMenuTabPanel
{
    const int MostCitadelLevel = 9_999, Styles = 5;
    const float ArrowSize = 56;

    readonly KingdomSettingField message, heroLevel, citadelLevel;
    readonly KingdomQualitySetting inviteOnly;
    readonly Slider style = Kit.Slider(0);
    readonly Label styleName = Kit.Note("");
    /// <summary>As the kingdom was when the page heard of it last. Whatever differs the player has changed.</summary>
    (bool InviteOnly, int Style) filled;

    KingdomAdminMenuTabRecruit() : base(KingdomAdminMenu.TabType.Recuit)
    {
        message = KingdomSettingField.OfText(KingdomAdminMenuTabManage.LongestMessage, OnSettingChanged);
        heroLevel = KingdomSettingField.OfNumber(GameVariables.Inst.MaxHeroLevel, OnSettingChanged);
        citadelLevel = KingdomSettingField.OfNumber(MostCitadelLevel, OnSettingChanged);
        inviteOnly = new KingdomQualitySetting(Kingdom.KingdomSettingsFlag.InviteOnly, OnSettingChanged);
        style.Maximum = Styles - 1;
        style.WholeSteps = true;
        style.ValueChanged = _ =>
        {
            ShowStyle();
            OnSettingChanged();
        };
    }

    public static VyrnTabPanel Create()
    {
        var page = new KingdomAdminMenuTabRecruit();
        return Kit.Page(page, page.message.Under("[KINGDOM_ADMIN_INVITATION]"), page.heroLevel.After("[KINGDOM_ADMIN_HERO]"),
            page.citadelLevel.After("[KINGDOM_ADMIN_CITADEL]"),
            Kit.Row(14, Kit.Column(2, Kit.Text("[KINGDOM_ADMIN_STYLE]", bold: true), page.styleName).Growing(),
                Kit.IconButton("SA_MenuIcons[back]", () => page.style.Value--, ArrowSize).Object,
                page.style.Object.Growing(), Kit.IconButton("SA_MenuIcons[next]", () => page.style.Value++, ArrowSize).Object).Tall(76),
            page.inviteOnly.Object,
            Kit.Spacer(), Kit.Row(page.UpdateButton.Object));
    }

    void ShowStyle() => styleName.SetLocalizedText($"[KINGDOM_STYLE_{(int)style.Value}]");

    protected override void RefreshInputs(bool keepsTouched)
    {
        message.Fill(LocalizationUtility.GetRecruitmentMessage(Kingdom, NetMember), keepsTouched);
        heroLevel.Fill(Kingdom.MinimumHeroLevelRequirement, keepsTouched);
        citadelLevel.Fill(Kingdom.MinimumCitadelLevelRequirement, keepsTouched);
        var before = filled;
        filled = (Kingdom.InviteOnly, Kingdom.PlayStyle);
        if (!keepsTouched || inviteOnly.IsOn == before.InviteOnly) inviteOnly.SetWithoutNotify(filled.InviteOnly);
        if (!keepsTouched || (int)style.Value == before.Style) style.SetWithoutNotify(filled.Style);
        ShowStyle();
    }

    protected override KingdomChanges BuildAdminChanges() => new()
    {
        RecruitmentMessage = message.ChangedMessage, MinimumHeroLevel = heroLevel.ChangedNumber,
        MinimumCitadelLevel = citadelLevel.ChangedNumber,
        IsInviteOnly = inviteOnly.IsOn == filled.InviteOnly ? -1 : inviteOnly.IsOn.AsInt(),
        PlayStyle = (int)style.Value == filled.Style ? -1 : (int)style.Value,
    };
}
