namespace Ostrevan.Server.Accounts;

/// <summary>What players decide about themselves and about their game, and what they don't want to be asked again.</summary>
sealed class PlayerSettings(Member member)
{
    const string Phobias = "PhobiaSettings";

    /// <summary>In seconds. The client waits an hour longer.</summary>
    const int TimeBetweenNames = 24 * 60 * 60;

    readonly long now = member.GetDate();

    public ResourceChange[] Rename(string name)
    {
        if (GameVariables.ValidateHeroName(name, null) is { Length: > 0 } fault) throw new RefusedException(fault);
        // Whoever keeps their name can still change it today.
        if (name.Trim() == member.Name) return [];
        if (member.LastNameChangeDate + TimeBetweenNames > now) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        return [new ChangeStringSet("MemberName", name.Trim()), new ChangeLongSet("LastNameChangeDate", now)];
    }

    /// <summary>Who asks twice does not wait longer.</summary>
    public ResourceChange[] RequestDeletion() =>
        member.IsAccountDeletionActive()
            ? [] : [new ChangeLongSet("AccountDeletionDate", now + GameVariables.Inst.AccountDeletionLeewaySeconds)];

    public static IEnumerable<ResourceChange> SetNotifications(string[] names, int[] states)
    {
        if (names.Length != states.Length || names.Except(ResourceCache.Notification.Types).Any()
            || states.Any(state => state is not (0 or 1))) throw new RefusedException("[ERROR]");
        return names.Zip(states, (name, state) => new ChangeIntSet(ResourceCache.PushNotification(name), state));
    }

    public ResourceChange ChangePhobia(PhobiaType phobia, int level)
    {
        if (phobia != PhobiaType.Arachnophobia || level is not (0 or 1)) throw new RefusedException("[ERROR]");
        return member.PhobiaSettings is { Length: > 0 }
            ? new ChangeIntArraySet(Phobias, (int)phobia, level) : new ChangeIntArrayCreate(Phobias, [level]);
    }

    /// <summary>Each moment counts once. When the player may be asked then, the next question has to wait.</summary>
    public IEnumerable<ResourceChange> ConsumeRateUsTrigger(int index)
    {
        if (index < 0 || index >= GameVariables.Inst.RateUsTriggers.Length) throw new RefusedException("[ERROR]");
        if (member.RateUsFlags.IsSet(index)) yield break;
        yield return new ChangeBitArrayFlagAdd(ResourceCache.RateUsFlags, index);
        if (GameVariables.Inst.DisableRateUsPrompt || member.IsAccountFlagSet(AccountFlag.SkipRateUsConversation)
            || now < GameVariables.Inst.GetNextRateUsTriggerDate(member)) yield break;
        yield return new ChangeLongSet("RateUsLastDate", now);
        yield return new ChangeIntSet("RateUsTriggerCount", member.RateUsTriggerCount + 1);
    }
}
