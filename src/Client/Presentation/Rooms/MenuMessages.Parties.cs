/*
 * Declares the messages with which menus create, join, run and leave a party. Two names are shared
 * by two messages each, told apart by the shape of their data.
 */
namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // Parties.

    public static readonly MenuMessage<(bool AllowFriend, bool AllowKingdom, bool AllowPublic)> CreateParty = new("CreateParty");
    /// <summary>
    /// Three flags alone read as CreateParty; a fourth item, the string, makes the item counts
    /// differ, so only this one fits.
    /// </summary>
    public static readonly MenuMessage<(bool AllowFriend, bool AllowKingdom, bool AllowPublic, string Session)> CreatePartyOfSession =
        new(CreateParty.Name);
    public static readonly MenuMessage<long> JoinParty = new("JoinParty");
    /// <summary>
    /// A bare long fits JoinParty, while a pair such as (5L, true) fits only this one.
    /// </summary>
    public static readonly MenuMessage<(long Party, bool Force)> JoinPartyByForce = new(JoinParty.Name);
    public static readonly MenuMessage LeaveParty = new("LeaveParty");
    public static readonly MenuMessage<bool> SetPartyReady = new("SetReady");
    public static readonly MenuMessage StartPartyBattle = new("StartBattle");
    public static readonly MenuMessage JoinPartyBattle = new("JoinBattle");
    public static readonly MenuMessage<long> KickPartyMember = new("KickPartyMember");
    public static readonly MenuMessage<long> PromotePartyMember = new("PromotePartyMember");
}
