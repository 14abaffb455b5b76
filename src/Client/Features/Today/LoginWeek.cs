namespace Ostrevan.Client;

/// <summary>The gifts for turning up, one a day. Who misses a day goes on where they were.</summary>
static class LoginWeek
{
    /// <summary>Of the hero who gets the first gift.</summary>
    public static int FirstLevel => GameVariables.Inst.Features.GetAccountFlagLevelUnlock(AccountFlag.DailyLoginRewardsUnlocked);

    /// <param name="isClaimed">Whether today's gift is marked as taken.</param>
    public static void Show(DoorShelf shelf, Member member, IReadOnlyList<ResourceChange> rewards, bool isClaimed)
    {
        var today = member.DailyLoginRewardDayIndex;
        foreach (var (day, door) in shelf.Doors.Index())
        {
            door.Object.SetActive(day < rewards.Count);
            if (day >= rewards.Count) continue;
            // Who may not have gifts yet gets none tomorrow.
            var state = day < today ? DayDoor.State.Taken : day == today ? DayDoor.State.Today
                : day == today + 1 && member.HasUnlockedDailyLoginRewards() ? DayDoor.State.Next : DayDoor.State.Later;
            door.SetData(day, state, isClaimed: day < today || day == today && isClaimed,
                day == today ? FindGiven(member, rewards[day]) : rewards[day]);
        }
        shelf.Enlarge(today);
    }

    /// <summary>Where chance had a hand in it, the account remembers what it was.</summary>
    public static ResourceChange FindGiven(Member member, ResourceChange reward)
    {
        if (string.IsNullOrEmpty(member.DailyLoginRewardCached)) return reward;
        var parser = new RecipeParser();
        var given = parser.ExpectResourceChange(parser.Tokenize(member.DailyLoginRewardCached))!;
        return RewardUtility.GetDisplayResourceChanges(given) is [{ } only] ? only : given;
    }
}
