using PlatformIndependent;

namespace Ostrevan.Client;

// What screens ask before they offer an action.
public partial class VyrnMenu
{
    /// <summary>The help entry for this menu.</summary>
    public Tutorials.Id HelpTutorialId { get; set; }
    public Tutorials.Id[] _RelatedAdventurersGuides { get; set; } = [];
    public virtual Tutorials.Id HelpGuideTutorialId => HelpTutorialId;
    public virtual Tutorials.Id[] RelatedAdventurersGuides => _RelatedAdventurersGuides;

    /// <summary>What the platform is told of when the player comes here.</summary>
    public ActivityUtility.ActivityCategoty[] ActivityUpdateCategories { get; set; } = [];

    public bool HasPremiumPrivileges =>
        (RequiredAccountPrivileges & (AccountPrivilegeFlags.Communications | AccountPrivilegeFlags.Multiplayer)) != 0;

    /// <summary>Whether there is a shop to go to. One that sells for the game's own money only will do, unless the player wants to spend
    /// real money.</summary>
    /// <param name="isForMoney">Then the player is told why not.</param>
    public static bool CheckStoreIsAccessible(bool isForMoney)
    {
        var isOpen = IShop.Current is { IsInitialised: true } && IAPManager.Inst?.InitialisationStatus switch
        {
            IAPManager.InitialisationStates.Success or IAPManager.InitialisationStates.Disconnected => true,
            IAPManager.InitialisationStates.Failed or null => !isForMoney,
            _ => false,
        };
        if (!isOpen && isForMoney) MessageDialog.ShowMessage("[ERROR]", "[ERROR_SHOP_STORE_CLOSED]");
        return isOpen;
    }

    /// <summary>Blocked by the player, here or on the platform.</summary>
    public virtual bool IsMemberBlocked(long memberId) =>
        NetMember?.IsMemberBlocked(memberId) == true || GameServices.Platform.IsPlatformUserBlocked(memberId);

    /// <summary>None while the player may not have friends yet.</summary>
    protected int CountFriendInvites() =>
        NetMember?.HasUnlockedSocial() == true ? NetClient?.InboundFriendInviteMemberIds.Count(id => !IsMemberBlocked(id)) ?? 0 : 0;

    /// <summary>Where the mouse pointer of a gamepad goes when the menu shows.</summary>
    public void SetInitialSelection(RectTransform? element, bool allowNull)
    {
        if (element != null || allowNull) InitialSelection = element;
    }

    /// <summary>What comes next is green, and keys and gamepad begin there.</summary>
    /// <param name="isFirstDue">Otherwise the second step is next.</param>
    public void ShowNextStep(Button first, Button second, bool isFirstDue)
    {
        first.SetCallToAction(isFirstDue);
        second.SetCallToAction(!isFirstDue);
        InitialSelection = (isFirstDue ? first : second).Rectangle;
    }
}
