namespace Ostrevan.Server.Rooms;

/// <summary>The player's mailbox.</summary>
public sealed class MailRoom : GameRoom
{
    static readonly MailRoomInfo information = new()
    {
        Categories = [.. Enumerable.Range(0, MailResource.NUM_MAIL_TYPE)
            .Select(type => new MailCategory { CategoryId = type, Name = $"[MAIL_CATEGORY_{type:00}]" })],
    };

    RecipeParser? parser;

    public MailRoom(Session session) : base(session)
    {
        Accept(Requests.CollectMail, request =>
            request.Mail == Requests.AnyMail ? CollectAll(request.Type) : Collect(request.Mail, request.Choice.Choice));
        Accept(Requests.OpenKingdomInvite, mail =>
            new KingdomSearch(Server, Member).Describe(Server.Kingdoms.Find(FindInvite(mail).InviteId)
                ?? throw new RefusedException("[ERROR_KINGDOM_GONE]")));
        Accept(Requests.AnswerKingdomInvite, request => AnswerInvite(request.Mail, request.Accepts));
        Accept(Requests.SendMailToOneself, mail =>
            Apply(MailResource.Create(mail.Title, mail.Body, Member.GetDate(), mail.Attachments, mailType: mail.Type)));
    }

    public override RoomType RoomType => RoomType.Mail;

    public override Blob CreateRefreshData() => Blob.Of(information);

    (ChangeSet, MailRoomInfo) Collect(long id, ResourceChangeChoice? choice)
    {
        if (Member.GetMail(id) is not { } mail || !CanBeCollected(mail)) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        var rewards = Read(mail);
        if (rewards.OfType<IResourceChangeWithChoice>().Any(open => !open.SetAndValidateChoiceData(choice)))
            throw new RefusedException("[ERROR]");
        return Give([mail], rewards);
    }

    /// <summary>Only what needs no look at it: gifts that leave something open wait for their players.</summary>
    (ChangeSet, MailRoomInfo) CollectAll(int type)
    {
        if (type != MailResource.MAIL_TYPE_GENERAL) throw new RefusedException("[ERROR]");
        var mails = Member.Mails.Where(mail =>
            mail.MailType is not (MailResource.MAIL_TYPE_NOTIFICATIONS or MailResource.MAIL_TYPE_INVITATIONS) && CanBeCollected(mail))
            .Select(mail => (Mail: mail, Rewards: Read(mail))).Where(letter => !letter.Rewards.HasChoice()).ToArray();
        if (mails.Length == 0) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        List<ResourceChange> rewards = [];
        ResourceUtility.AddOrConsolidateRange(rewards, mails.SelectMany(letter => letter.Rewards));
        return Give([.. mails.Select(letter => letter.Mail)], rewards);
    }

    bool CanBeCollected(MailResource mail) => !mail.Collected && !mail.IsInvite && mail.IsInTime(Member.GetDate());

    ResourceChange[] Read(MailResource mail) => mail.ResourceChanges == "" ? [] : mail.GetResourceChangeList(parser ??= new RecipeParser());

    /// <summary>What becomes of the mails is told apart, because the player is shown the answer as what they have got.</summary>
    (ChangeSet, MailRoomInfo) Give(MailResource[] mails, IEnumerable<ResourceChange> rewards)
    {
        var now = Member.GetDate();
        var read = mails.Select(mail => new ChangeNavigate(
            mail.ResourceId, new ChangeIntSet("MailType", MailResource.MAIL_TYPE_COLLECTED), new ChangeLongSet("CollectDate", now)));
        Session.Push(this, Requests.AccountChanged, Change(read));
        return (Change(rewards), information);
    }

    /// <summary>Who joins comes to the kingdom later.</summary>
    ChangeSet AnswerInvite(long id, bool accepts)
    {
        var kingdom = FindInvite(id).InviteId;
        return accepts ? Membership.Join(kingdom) : Change(KingdomInvitations.Remove(Member, kingdom));
    }

    MailResource FindInvite(long id) =>
        Member.GetMail(id) is { IsInvite: true } invite ? invite : throw new RefusedException("[ERROR_OUT_OF_DATE]");
}
