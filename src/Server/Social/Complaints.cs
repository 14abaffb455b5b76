namespace Ostrevan.Server.Social;

/// <summary>Keeps players from those they don't want to hear of, and tells the owner of the server who behaves badly.</summary>
sealed class Complaints(GameServer server, Member member)
{
    const int MostReportsADay = 20, MostBlocked = 200;

    /// <param name="name">Of somebody who is gone, but whose words still stand in a chat.</param>
    public ResourceChange Block(long id, string name)
    {
        if (id == member.MemberId) throw new RefusedException("[ERROR]");
        if (member.GetMemberBlocked(id) != null) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        if (member.BlockedMembers.Count >= MostBlocked) throw new RefusedException("[ERROR_BLOCKED_FULL]");
        return BlockedMemberResource.Create(id, server.FindMember(id)?.Name ?? Shorten(name), member.GetDate());
    }

    static string Shorten(string name) => KingdomTexts.Clean(name[..Math.Min(name.Length, GameVariables.Inst.HeroNameCharacterMax)]);

    public ResourceChange Unblock(long id) =>
        member.GetMemberBlocked(id) is { } blocked
            ? new ChangeObjectRemove(blocked.Type, blocked.ResourceId) : throw new RefusedException("[ERROR_OUT_OF_DATE]");

    /// <param name="message">Of the chat; −1 for none.</param>
    public void Report(long id, ReportReason reason, long message)
    {
        if (reason is < 0 or >= ReportReason.Count) throw new RefusedException("[ERROR]");
        var path = Path.Combine(server.Database.Folder, "reports.txt");
        var begin = $"{Utc.Clock.GetUtcNow():yyyy-MM-dd}\t{member.MemberId}\t";
        // Whoever reports everybody is read no more that day, but need not know.
        if (File.Exists(path) && File.ReadLines(path).Count(line => line.StartsWith(begin, StringComparison.Ordinal)) >= MostReportsADay)
            return;
        // Names change, and what was said is soon forgotten.
        File.AppendAllText(
            path, $"{begin}{id}\t{reason}\t{message}\t{server.FindMember(id)?.Name}\t{server.Chats.Find(message, id, member)?.Body}\n");
    }
}
