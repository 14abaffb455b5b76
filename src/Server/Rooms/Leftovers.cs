namespace Ostrevan.Server.Rooms;

/// <summary>Sees to it that nobody loses what they have earned because they were away.</summary>
sealed class Leftovers(GameServer server, Member member, Arrival arrival)
{
    /// <summary>Of those that have been collected. The others go by their dates.</summary>
    const int MostOldMails = 100;

    public const string Sender = "[MAIL_SENDER_Seneschal]";

    RecipeParser? parser;

    /// <summary>What an event still owed comes by mail. The rest goes when it is surely over: a clock that has run ahead may be set right.
    /// </summary>
    public IEnumerable<ResourceChange> EndEvents()
    {
        var certain = server.PlayedDays.FindCertain(member);
        foreach (var progress in member.HolidayEvents)
        {
            if (DataManager<HolidayEventData>.Get(progress.HolidayEventId) is not { } holiday || arrival.Now <= holiday.EndDate) continue;
            var tiers = Enumerable.Range(0, progress.GetCurrentTaskRewardTier() + 1)
                .Where(tier => !progress.HasCollectedRewardIndex(tier)).ToArray();
            List<ResourceChange> owed = [];
            ResourceUtility.AddOrConsolidateRange(owed, tiers.SelectMany(
                tier => server.Recipes.ChangesOf(holiday.RewardRecipeIds?.ElementAtOrDefault(tier))).ToArray().FitTo(member));
            if (owed.Count > 0)
            {
                yield return MailResource.Create(
                    "[MAIL_EVENT_TITLE]", "[MAIL_EVENT_BODY]", arrival.Now, owed, Sender, bodyValues: holiday.Title ?? "");
                yield return new ChangeNavigate(
                    progress.ResourceId, [.. tiers.Select(tier => new ChangeBitArrayFlagAdd("CollectedFlags", tier))]);
            }
            if (certain < holiday.EndDate) continue;
            if (member.GetTaskByResourceId(progress.TaskResourceId) is { } task)
                yield return new ChangeObjectRemove("Task", task.ResourceId);
            yield return new ChangeObjectRemove("HolidayEventProgress", progress.ResourceId);
        }
    }

    /// <summary>Old mails go. The time of those that came while the player was away begins only now, and gifts have none: they wait.
    /// </summary>
    public IEnumerable<ResourceChange> SortMails()
    {
        var tooMany = member.Mails.Where(mail => mail.Collected).OrderByDescending(mail => mail.CollectDate).Skip(MostOldMails).ToHashSet();
        foreach (var mail in member.Mails)
        {
            var isOver = !mail.IsInTime(arrival.Now);
            if (mail.EndDate > 0 && !mail.Collected && HasGift(mail))
                yield return new ChangeNavigate(mail.ResourceId, new ChangeLongSet("EndDate", 0));
            else if (isOver && !mail.Collected && mail.Date >= arrival.LastDay)
                yield return new ChangeNavigate(
                    mail.ResourceId, new ChangeLongSet("EndDate", arrival.Now + GameVariables.Inst.DefaultMailLifeTime));
            else if (isOver || tooMany.Contains(mail)) yield return new ChangeObjectRemove("Mail", mail.ResourceId);
        }
    }

    bool HasGift(MailResource mail) =>
        mail.ResourceChanges != "" && mail.GetResourceChangeList(parser ??= new RecipeParser()).Length > 0;

    /// <summary>What was done for the kingdom. The week before still counts: its titles may not be awarded yet.</summary>
    public IEnumerable<ResourceChange> ForgetWeeks()
    {
        var lastWeek = GameVariables.GetLastWeeklyReset(GameVariables.GetLastWeeklyReset(arrival.Now) - 1);
        var lastPeriod = GameVariables.GetLastBattlePassReset(arrival.Now);
        return member.WeeklyDatas.Where(week => week.Date < lastWeek || week.Date > arrival.Now).Concat<WrappedResource>(
            member.FourWeeklyDatas.Where(period => period.Date < lastPeriod || period.Date > arrival.Now))
            .Select(record => new ChangeObjectRemove(record));
    }
}
