namespace Ostrevan;

/// <summary>What the rules ask of the platform the game runs on.</summary>
public interface IPlatform
{
    PlatformType Type { get; }
    bool HasUserGeneratedContentPrivilege { get; }
    bool HasCrossPlayPrivilege { get; }
    bool HasMultiplayerPrivilege { get; }
    bool HasPremiumSubscription { get; }

    /// <summary>With whom the player may talk who plays elsewhere.</summary>
    CrossNetworkCommunicationPrivilegeType CrossPlayCommunications { get; }
    bool IsPlatformUserBlocked(long memberId);

    /// <returns>False when nothing on this system opens web pages.</returns>
    bool OpenUrl(string url);

    /// <summary>Leads the player to where the store takes opinions.</summary>
    void ShowRatePopup();

    /// <summary>Whether the platform's store offers the product with this code.</summary>
    bool IsPurchasable(string storeCode);
    void UpdateAchievement(int achievement, int progress);

    /// <summary>Whether the platform's store takes the player's opinion of the game.</summary>
    bool CanShowRatePopup { get; }

    /// <summary>Whether players decide here if they are sold chests whose contents they don't know.</summary>
    bool CanBlockLootBoxes { get; }
}

/// <summary>A platform that grants every privilege and blocks nobody.</summary>
public class PlainPlatform : IPlatform
{
    public virtual PlatformType Type => PlatformType.PC;
    public virtual bool HasUserGeneratedContentPrivilege => true;
    public virtual bool HasCrossPlayPrivilege => true;
    public virtual bool HasMultiplayerPrivilege => true;
    public virtual bool HasPremiumSubscription => false;
    public virtual CrossNetworkCommunicationPrivilegeType CrossPlayCommunications => CrossNetworkCommunicationPrivilegeType.Everyone;
    public virtual bool IsPlatformUserBlocked(long memberId) => false;
    public virtual bool OpenUrl(string url) => true;
    public virtual void ShowRatePopup() { }
    public virtual bool IsPurchasable(string storeCode) => false;
    public virtual void UpdateAchievement(int achievement, int progress) { }
    public virtual bool CanShowRatePopup => false;
    public virtual bool CanBlockLootBoxes => false;
}
