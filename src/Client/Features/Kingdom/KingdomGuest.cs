namespace Ostrevan.Client;

/// <summary>A member who sits at the kingdom's table.</summary>
public sealed class KingdomGuest
{
    const string Own = "[KINGDOM_YOU]";

    readonly TableGuest guest;
    KingdomMemberInfo? member;

    public KingdomGuest(Action<KingdomMemberInfo> onPressed) => guest = new TableGuest(() => onPressed(member!));

    public SceneObject Figure => guest.Figure;
    public SceneObject Card => guest.Card;

    /// <param name="shown">None leaves the chair empty.</param>
    public void Show(KingdomMemberInfo? shown, Member viewer)
    {
        member = shown;
        if (shown == null)
        {
            guest.Hide();
            return;
        }
        var isOwn = shown.MemberId == viewer.MemberId;
        guest.Show(shown.HeroCharacterId, shown.HeroSkinId, isOwn);
        if (isOwn) guest.Name.SetLocalizedText(Own);
        else guest.Name.PlainText = LocalizationUtility.GetName(shown, viewer);
        guest.About.SetLocalizedText("[KINGDOM_N_CRESTS]", shown.CrestsWeekly.Localize());
    }
}
