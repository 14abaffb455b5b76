namespace Ostrevan;

public static partial class Requests
{
    // Parties: a few players who choose a battle and fight it together. Platforms are bits, 0 for all.

    public static readonly Request<(bool AllowFriend, bool AllowKingdom, bool AllowPublic, string Session, int Platforms), ValueTuple>
        CreateParty = new("PartyCreate", MovesPlayer: true);
    public static readonly Request<int, (PartySearchResult Found, Optional<int[]> Heroes)> SearchParties = new("PartySearch");
    public static readonly Request<(long Party, bool Force, int Platforms), JoinedParty> JoinParty = new("PartyJoin", MovesPlayer: true);
    public static readonly Request<ValueTuple, ValueTuple> LeaveParty = new("PartyLeave", MovesPlayer: true);
    public static readonly Request<long[], bool> DismissPartyInvites = new("Party_DismissInvites");

    // In a party. Only the leader decides for others.

    public static readonly Request<bool, bool> SetPartyReady = new("ReadyChange");
    public static readonly Request<(int Battle, int Difficulty, bool AllowPublic, bool AllowFriend, bool AllowKingdom),
        (int Battle, int Difficulty, bool AllowPublic, bool AllowFriend, bool AllowKingdom)> ChoosePartyBattle = new("BattleChange");
    public static readonly Request<ValueTuple, ValueTuple> StartPartyBattle = new("BattleStart");
    public static readonly Request<ValueTuple, ValueTuple> JoinPartyBattle = new("BattleJoin", MovesPlayer: true);
    public static readonly Request<long, long> KickPartyMember = new("KickMember");
    public static readonly Request<long, (long Leader, bool IsBattleChanged, int Battle, int Difficulty)> PromotePartyMember =
        new("PromoteToLeader");
    public static readonly Request<long, (long Leader, bool IsBattleChanged, int Battle, int Difficulty)> PromotePartyMemberBySystem =
        new("SystemPromoteToLeader");

    // What the others do.

    public static readonly Notice<PartyMemberInfo> PartyMemberJoined = new("OnMemberJoin");
    public static readonly Notice<long> PartyMemberLeft = new("OnMemberLeave");
    public static readonly Notice<ValueTuple> KickedFromParty = new("OnKicked");
    public static readonly Notice<(long Leader, bool IsBattleChanged, int Battle, int Difficulty)> PartyLeaderChanged =
        new("OnMemberPromoted");
    public static readonly Notice<long> PartyMemberAway = new("OnMemberAway");
    public static readonly Notice<(bool IsPartyInBattle, PartyMemberInfo Member)> PartyMemberBack = new("OnMemberBack");
    public static readonly Notice<(long Member, bool IsReady)> PartyMemberReady = new("OnMemberReadyChange");
    public static readonly Notice<(int Battle, int Difficulty, bool AllowPublic, bool AllowFriend, bool AllowKingdom)> PartyBattleChosen =
        new("OnBattleChange");
    public static readonly Notice<ValueTuple> PartyBattleStarted = new("OnBattleStart");

    /// <summary>In any room: whether the player leads their party, and whether another one waits for them.</summary>
    public static readonly Notice<(bool IsLeader, bool IsInvited)> PartyStanding = new("Generic_PartyStanding");
}
