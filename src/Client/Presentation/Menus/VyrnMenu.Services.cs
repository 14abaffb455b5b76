namespace Ostrevan.Client;

// What screens ask before they offer an action.
public partial class VyrnMenu
{
    /// <summary>The help entry for this menu.</summary>
    public Tutorials.Id HelpTutorialId { get; set; }
    public Tutorials.Id[] _RelatedAdventurersGuides { get; set; } = [];
    public virtual Tutorials.Id HelpGuideTutorialId => HelpTutorialId;
    public virtual Tutorials.Id[] RelatedAdventurersGuides => _RelatedAdventurersGuides;

    public bool HasPremiumPrivileges =>
        (RequiredAccountPrivileges & (AccountPrivilegeFlags.Communications | AccountPrivilegeFlags.Multiplayer)) != 0;

    /// <summary>Blocked by the player, here or on the platform.</summary>
    public virtual bool IsMemberBlocked(long memberId) =>
        NetMember?.IsMemberBlocked(memberId) == true || GameServices.Platform.IsPlatformUserBlocked(memberId);

    /// <summary>Where the mouse pointer of a gamepad goes when the menu shows.</summary>
    public void SetInitialSelection(RectTransform? element, bool allowNull)
    {
        if (element != null || allowNull) InitialSelection = element;
    }
}
