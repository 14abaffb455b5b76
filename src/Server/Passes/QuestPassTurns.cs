namespace Ostrevan.Server.Passes;

/// <summary>What the quest pass has to settle with a player who comes back.</summary>
sealed class QuestPassTurns(GameServer server, Member member, Arrival arrival)
{
    const string Sender = "[MAIL_SENDER_QUEST_PASS]";

    public IEnumerable<ResourceChange> Find()
    {
        if (!member.HasUnlockedQuestPass()) yield break;
        var running = member.GetBattlePass(arrival.Today);
        foreach (var pass in member.BattlePasses.Where(pass => pass != running && IsOver(pass)))
            foreach (var change in End(pass)) yield return change;
        if (running == null) yield return new ChangeNavigateBattlePass(arrival.Today);
        foreach (var change in PassTasks.Renew(member, arrival)) yield return change;
    }

    /// <summary>One that was paid for while the clock ran ahead is still to come.</summary>
    bool IsOver(BattlePassResource pass) =>
        !WrongClock.IsBehind(arrival.Now) && (pass.Date <= arrival.Now || pass.BattlePassType == BattlePassType.Free);

    /// <summary>Nobody loses what was earned and not taken. One that was paid for stays until its time has surely passed.</summary>
    IEnumerable<ResourceChange> End(BattlePassResource pass)
    {
        var rewards = new PassRewards(pass, server.Recipes);
        if (rewards.FindOwed() is { Count: > 0 } owed)
        {
            yield return MailResource.Create("[MAIL_QUEST_PASS_TITLE]", "[MAIL_QUEST_PASS_BODY]", arrival.Now, owed, Sender);
            yield return rewards.NoteOwed();
        }
        if (pass.BattlePassType == BattlePassType.Free
            || GameVariables.GetNextBattlePassReset(pass.Date) <= server.PlayedDays.FindCertain(member))
            yield return new ChangeObjectRemove("BattlePass", pass.ResourceId);
    }
}
