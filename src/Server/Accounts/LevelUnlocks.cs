namespace Ostrevan.Server.Accounts;

/// <summary>Parts of the game open when a hero reaches a level.</summary>
static class LevelUnlocks
{
    /// <summary>What the account has earned and does not have yet.</summary>
    public static AccountFlag[] FindNew(Member member) =>
    [
        .. from level in GameVariables.Inst.Features.HeroLevelAccountFlags
           where level.Key <= member.GetHighestHeroLevel(forceCalculate: true)
           from flag in level.Value
           where !member.IsAccountFlagSet(flag)
           select flag,
    ];

    public static ChangeBitArrayFlagAdd Open(AccountFlag flag) => new("AccountFlags", (int)flag);
}
