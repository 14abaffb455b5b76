namespace Ostrevan.Utility;

public static partial class CollectableUtility
{
    public static bool CanUpgrade(this ICollectable? collectable, Member member) =>
        collectable.CanUpgrade(member, member.GetDate());
    public static bool CanUpgrade(this ICollectable? collectable, Member member, long date, GameVariables? variables = null) =>
        throw new NotImplementedException();
    public static bool CanUpgrade(
        this ICollectable? collectable, Member member, int targetLevel, int targetRarity, long date,
        GameVariables? variables = null) => throw new NotImplementedException();
    public static void GetHighestUpgradeData(
        this ICollectable collectable, Member member, out int targetLevel, out int targetRarity, long date,
        GameVariables? variables = null) => throw new NotImplementedException();
    public static bool IsImprovement(this ICollectable collectable, Member member) => throw new NotImplementedException();
    public static int GetUpdatedClientFlags(this ICollectable collectable, Member member) =>
        collectable.GetUpdatedClientFlags(collectable.DisplayFlags, member, member.GetDate());
    public static int GetUpdatedClientFlags(this ICollectable collectable, Member member, long date) =>
        collectable.GetUpdatedClientFlags(collectable.DisplayFlags, member, date);
    public static int GetUpdatedClientFlags(this ICollectable collectable, int displayFlags, Member member) =>
        collectable.GetUpdatedClientFlags(displayFlags, member, member.GetDate());
    public static int GetUpdatedClientFlags(this ICollectable collectable, int displayFlags, Member member, long date) =>
        throw new NotImplementedException();
}
