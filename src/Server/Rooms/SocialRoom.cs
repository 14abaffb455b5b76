namespace Ostrevan.Server.Rooms;

/// <summary>The player's kingdom. For a player without one, where kingdoms are found and founded.</summary>
public sealed class SocialRoom : GameRoom
{
    readonly string context;

    public SocialRoom(Session session, string context = "") : base(session)
    {
        this.context = context;
        AcceptVisitors();
        AcceptMembers();
        AcceptAffairs();
    }

    public override RoomType RoomType => RoomType.Social;

    /// <summary>The one that the player sees here; 0 for none.</summary>
    public long KingdomId { get; private set; }

    KingdomKeeper Keeper => KingdomKeeper.Of(Server, Member);
    KingdomSearch Search => new(Server, Member);
    KingdomRanks Ranks => new(Server, Member);
    KingdomTreasury Treasury => new(Server, Member);

    public override Blob CreateRefreshData()
    {
        if (Member.IsInKingdom) Server.TurnKingdom(Member.KingdomId);
        var view = new KingdomView(Server, Member).Describe(context);
        KingdomId = view.Kingdom?.KingdomId ?? 0;
        return Blob.Of(view);
    }

    void AcceptVisitors()
    {
        Accept(Requests.FoundKingdom, request => Move(Membership.Found(request.Name, request.Description, request.LoginMessage)));
        Accept(Requests.JoinKingdom, kingdom => Move(Membership.Join(kingdom)));
        Accept(Requests.LeaveKingdom, request => Move(Membership.Leave(request.Kingdom, request.Disbands)));
        Accept(Requests.SearchKingdoms, wanted =>
            Search.Find(wanted.FromStyle, wanted.ToStyle, wanted.HeroLevel, wanted.CitadelLevel, wanted.Name, wanted.Offset));
        Accept(Requests.GetKingdomLeaderboards, () => Search.GetLeaderboards());
    }

    void AcceptMembers()
    {
        Accept(Requests.KickMember, member => Ranks.Kick(member));
        Accept(Requests.PromoteMember, request => Ranks.Promote(request.Member, request.Rank));
        Accept(Requests.DemoteMember, request => Ranks.Demote(request.Member, request.Rank));
        Accept(Requests.TransferLeadership, HandOver);
        Accept(Requests.ChooseRankTitle, ChooseTitle);
        Accept(Requests.TellNewLook, _ => Keeper.TellMembers(exceptFor: 0));
    }

    void AcceptAffairs()
    {
        Accept(Requests.ChangeKingdom, ChangeKingdom);
        Accept(Requests.BuySpiritShield, () => Treasury.BuySpiritShield());
        Accept(Requests.BuyKingdomGift, () => Treasury.BuyGift());
        Accept(Requests.BuyBazaarRestock, () => Treasury.BuyRestock());
        Accept(Requests.BuyBazaarDeal, BuyDeal);
        Accept(Requests.StartKingdomDefense, request => new KingdomDefenses(Server, Keeper).Start(Session, request.Defense));
        Accept(Requests.SeeKingdomNews, news => Apply(new ChangeIntFlagRemove("KingdomNotificationFlags", news)));
    }

    /// <summary>The kingdom's room comes anew, with or without a kingdom.</summary>
    ChangeSet Move(ChangeSet answer)
    {
        Session.MoveTo(new SocialRoom(Session, context));
        return answer;
    }

    (long[], int[], ChangeSet) HandOver(long member)
    {
        var (members, ranks, changes) = Ranks.HandOver(member);
        return (members, ranks, Change(changes));
    }

    ChangeSet ChooseTitle(int form)
    {
        var keeper = Keeper;
        var changes = Apply(new ChangeIntSet("KingdomRankNameType", Below(form, 2)));
        keeper.TellMembers(Member.MemberId);
        return changes;
    }

    (ChangeSet, ChangeSet) ChangeKingdom(KingdomChanges wanted)
    {
        var (kingdom, account) = new KingdomSettings(Server, Member).Save(wanted);
        return (kingdom, Change(account));
    }

    /// <summary>The records go ahead: what is in the answer is shown as won.</summary>
    (ChangeSet, ChangeSet) BuyDeal(BazaarPurchase wanted)
    {
        var bazaar = new KingdomBazaar(Server, Member);
        var sale = bazaar.Sell(wanted);
        Session.Push(this, Requests.AccountChanged, Change(sale.Records));
        return (Give(sale.Goods), bazaar.Book(wanted.Count));
    }
}
