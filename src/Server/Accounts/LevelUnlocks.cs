namespace Ostrevan.Server.Accounts;

/// <summary>Parts of the game open when a hero reaches a level.</summary>
static class LevelUnlocks
{
    /// <summary>What the account has earned and does not have yet.</summary>
    public static AccountFlag[] FindNew(Member member) => FindNew(member, member.GetHighestHeroLevel(forceCalculate: true));

    /// <summary>The same for a level that a hero is about to get.</summary>
    public static AccountFlag[] FindNew(Member member, int heroLevel) =>
    [
        .. from level in GameVariables.Inst.Features.HeroLevelAccountFlags
           where level.Key <= heroLevel
           from flag in level.Value
           where !member.IsAccountFlagSet(flag)
           select flag,
    ];

    public static bool IsOpenAt(int heroLevel, AccountFlag flag) =>
        GameVariables.Inst.Features.GetAccountFlagLevelUnlock(flag) is >= 0 and var level && level <= heroLevel;

    public static ChangeBitArrayFlagAdd Open(AccountFlag flag) => new(ResourceCache.AccountFlags, (int)flag);
}
