namespace Ostrevan.Client;

/// <summary>A desktop computer: a browser, and the services that stand in for those of a store. Nobody there takes ratings.</summary>
public sealed class DesktopPlatform : PlainPlatform
{
    public override bool IsPurchasable(string storeCode) =>
        PlatformIndependent.IAPManager.Inst?.GetPurchasableItem(storeCode) is { Available: true };
    public override bool OpenUrl(string url) => Engine.Current.Host.OpenLink(url);
    public override bool IsPlatformUserBlocked(long memberId) => UserManager.Inst?.IsPlatformUserBlocked(memberId) == true;
    public override void UpdateAchievement(int achievement, int progress) =>
        AchievementManager.UpdateAchievementStatic(achievement, progress);
}
