namespace Ostrevan.Client;

/// <summary>What the kingdom is called, what its notice says, and what it expects of its members.</summary>
public sealed class KingdomAdminMenuTabManage : KingdomAdminMenuTabPanel
{
    /// <summary>As much as the server takes.</summary>
    internal const int LongestMessage = 200;
    const int MostCrests = 9_999;

    readonly KingdomSettingField name, message, crests;

    KingdomAdminMenuTabManage() : base(KingdomAdminMenu.TabType.Manage)
    {
        name = KingdomSettingField.OfText(GameVariables.Inst.KingdomMaxNameLength, OnSettingChanged);
        message = KingdomSettingField.OfText(LongestMessage, OnSettingChanged);
        crests = KingdomSettingField.OfNumber(MostCrests, OnSettingChanged);
    }

    public static VyrnTabPanel Create()
    {
        var page = new KingdomAdminMenuTabManage();
        return Kit.Page(page, page.name.Under("[KINGDOM_ADMIN_NAME]"), page.message.Under("[KINGDOM_ADMIN_NOTICE]"),
            page.crests.After("[KINGDOM_ADMIN_CRESTS]"), Kit.Spacer(), Kit.Row(page.UpdateButton.Object));
    }

    protected override void RefreshInputs(bool keepsTouched)
    {
        name.Fill(LocalizationUtility.GetName(Kingdom, NetMember), keepsTouched);
        message.Fill(LocalizationUtility.GetLoginMessage(Kingdom, NetMember), keepsTouched);
        crests.Fill(Kingdom.WeeklyCrestRequirement, keepsTouched);
    }

    protected override KingdomChanges BuildAdminChanges() =>
        new() { Name = name.ChangedText, LoginMessage = message.ChangedMessage, WeeklyCrestRequirement = crests.ChangedNumber };
}
