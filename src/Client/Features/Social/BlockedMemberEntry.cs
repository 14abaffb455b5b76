namespace Ostrevan.Client;

/// <summary>Somebody whom the player has blocked.</summary>
public sealed class BlockedMemberEntry : ItemRow<BlockedMemberResource>
{
    readonly BlockedMemberListMenu menu;
    readonly Label name = Kit.Text("", bold: true), date = Kit.Note("");

    public BlockedMemberEntry(BlockedMemberListMenu menu)
    {
        this.menu = menu;
        name.Wraps = false;
        name.Shrinks = true;
        Kit.ListRow(this, Kit.Column(0, name, date).Growing(), Kit.Button("[UNBLOCK_HEADER]", () => menu.Unblock(Item.MemberId)).Object);
    }

    protected override void Show(BlockedMemberResource member)
    {
        name.PlainText = LocalizationUtility.GetName(member, memberForUgcCheck: null);
        date.Text = TimeUtility.GetTimeSincePeriodString(
            member.BlockedDate, menu.NetMember!.GetDate(), out var units, LocalizationManager.Inst?.LocalizationCode).Localize(units);
    }
}
