namespace Ostrevan.Server.Passes;

/// <summary>What the quest pass has to settle with a player who comes back.</summary>
sealed class QuestPassTurns(GameServer server, Member member)
{
    const string Sender = "[MAIL_SENDER_QUEST_PASS]";

    /// <summary>Before the new day is noted.</summary>
    readonly long last = member.LastResetDate;

    /// <summary>To be asked for when the day is noted.</summary>
    public IEnumerable<ResourceChange> Find()
    {
        if (!member.HasUnlockedQuestPass()) yield break;
        var today = member.LastResetDate;
        var running = member.GetBattlePass(today);
        foreach (var pass in member.BattlePasses.Where(pass => pass != running))
            foreach (var change in End(pass)) yield return change;
        if (running == null) yield return new ChangeNavigateBattlePass(today);
        foreach (var change in PassTasks.Renew(member, last, today)) yield return change;
    }

    /// <summary>Nobody loses what was earned and not taken.</summary>
    IEnumerable<ResourceChange> End(BattlePassResource pass)
    {
        if (new PassRewards(pass, server.Recipes).FindOwed() is { Count: > 0 } owed)
            yield return MailResource.Create("[MAIL_QUEST_PASS_TITLE]", "[MAIL_QUEST_PASS_BODY]", member.GetDate(), owed, Sender);
        yield return new ChangeObjectRemove("BattlePass", pass.ResourceId);
    }
}
