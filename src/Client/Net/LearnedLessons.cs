namespace Ostrevan.Client;

/// <summary>Lessons whose end the server has not confirmed yet. When a connection is lost for good, what was on its way is lost too, and
/// nobody wants the same lesson twice.</summary>
static class LearnedLessons
{
    static readonly HashSet<(long MemberId, int Lesson)> unconfirmed = [];

    /// <summary>No screen waits for the answer, and whoever comes back sooner is not taught again.</summary>
    public static void Learn(Member member, int lesson)
    {
        if (lesson != Tutorials.INVALID) member.ApplyChangeSet(ChangeSet.Of(
            member.GetDate(), new ChangeBitArrayFlagAdd(ResourceCache.CompletedTutorialsFieldName, lesson)));
    }

    public static void Remember(long memberId, int lesson)
    {
        if (lesson != Tutorials.INVALID) unconfirmed.Add((memberId, lesson));
    }

    public static void Confirm(long memberId, int lesson) => unconfirmed.Remove((memberId, lesson));

    /// <summary>The player has come back.</summary>
    public static void Repeat(Client client)
    {
        if (client is not { Member: { } member, PrimaryRoom: ClientRoom room }) return;
        foreach (var (_, lesson) in unconfirmed.Where(known => known.MemberId == member.MemberId).ToArray())
        {
            Learn(member, lesson);
            room.Do_MarkTutorialComplete(lesson);
        }
    }
}
