namespace Ostrevan.Client;

/// <summary>Leads to what the hero wears, and tells how good it is.</summary>
public sealed partial class AnchorGearButton : AccountListener
{
    bool countsUniqueGearOnly;

    public required Label GearScoreText { get; init; }
    public required VyrnButton Button { get; init; }
    public MenuNotificationIcon? NotificationIcon { get; init; }

    /// <param name="notifyOnUniqueGearOnly">Counts only kinds that the player has never had before.</param>
    public void SetData(Member member, bool notifyOnUniqueGearOnly)
    {
        countsUniqueGearOnly = notifyOnUniqueGearOnly;
        ShowFromNowOn(member);
    }

    protected override void Show(Member member)
    {
        GearScoreText.SetLocalizedText(member.GetActiveHero()?.GetGearScore() ?? 0);
        NotificationIcon?.SetData(member.GetNumNewItems(countsUniqueGearOnly) + member.GetNumNewSpells(countsUniqueGearOnly));
    }
}
