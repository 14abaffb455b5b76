namespace Ostrevan.Client;

public partial class ReportMenu : VyrnMenu
{
    /// <param name="chatMessageId">-1 when the report is not about a message.</param>
    public sealed class InitData(long chatMessageId, long memberId, string memberName) : MenuData
    {
        public long ChatMessageId { get; } = chatMessageId;
        public long MemberId { get; } = memberId;
        public string MemberName { get; } = memberName;
    }
}
