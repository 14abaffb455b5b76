/*
 * Reads a mail's fields, decides whether the player may see and open it, and builds the changes
 * that create one. IsWaiting joins the three conditions: not collected, not past its end, and not
 * kept back by the platform. The platform checks apply only while the type is invitation. Each
 * factory ends in the long Create, which leaves out optional fields that are empty. OnAdd and
 * OnRemove keep the member's mail list in step and need Member to be set.
 */
using System.Text;

namespace Ostrevan;

/// <summary>A mail in the player's account. Collecting its attachments changes its type.</summary>
public sealed class MailResource : WrappedResource
{
    public const int MAIL_TYPE_GENERAL = 0;
    public const int MAIL_TYPE_NOTIFICATIONS = 1;
    public const int MAIL_TYPE_INVITATIONS = 2;
    /// <summary>
    /// A state kept in the type field: once set, the mail's former type can no longer be read from
    /// MailType.
    /// </summary>
    public const int MAIL_TYPE_COLLECTED = 3;
    /// <summary>
    /// One past the highest type, so it has to grow when a type is added.
    /// </summary>
    public const int NUM_MAIL_TYPE = 4;

    public const int INVITE_TYPE_KINGDOM = 0;
    public const int INVITE_TYPE_FRIEND = 1;
    public const int INVITE_TYPE_PARTY = 2;
    public const int NUM_INVITE_TYPE = 3;

    /// <summary>
    /// A key in square brackets, the same form as the kingdom invite's title and body.
    /// </summary>
    public const string DEFAULT_MAIL_SENDER = "[MAIL_SENDER_Vyrn]";

    public int MailType => GetInt("MailType");
    public long Date => GetLong("Date", 0);
    /// <summary>
    /// Values below 1 mean that the mail doesn't expire.
    /// </summary>
    public long EndDate => GetLong("EndDate", 0);
    public bool Collected => MailType == MAIL_TYPE_COLLECTED;
    public long CollectDate => GetLong("CollectDate", 0);
    public long GlobalMailId => GetLong("GlobalMailId", 0);

    /// <summary>A member information string or a localisation key.</summary>
    public string Sender => GetString("Sender");

    public long MemberId => GetLong("MemberId", 0);
    public string Title => GetString("Title");
    public string TitleValues => GetString("TitleValues");
    public string Body => GetString("Body");
    public string BodyValues => GetString("BodyValues");
    /// <summary>
    /// The list form of the body's values. CreateWithArray fills this and leaves BodyValues
    /// unwritten.
    /// </summary>
    public string[]? BodyValuesArray => GetStringArray("BodyValuesArray");
    public string CustomOpenButtonText => GetString("OpenButtonText");

    /// <summary>The attachments, as recipe text.</summary>
    public string ResourceChanges => GetString("ResourceChanges");

    /// <summary>What the invitation is for: the id of a kingdom, for one.</summary>
    public long InviteId => GetLong("InviteId", 0);

    /// <summary>
    /// 0 is a real value, the kingdom, so ask IsInvite whether there is an invitation at all.
    /// </summary>
    public int InviteType => GetInt("InviteType");
    /// <summary>
    /// Rests on the id, not the mail type, so a change of type alone doesn't alter the answer.
    /// </summary>
    public bool IsInvite => InviteId != 0;

    /// <summary>
    /// Turns false when the type becomes collected, and the platform checks then no longer hide the
    /// mail.
    /// </summary>
    bool IsInvitationMail => MailType == MAIL_TYPE_INVITATIONS;

    /// <summary>
    /// Reads the stored text again on each call, so keep the result if it is needed more than once.
    /// </summary>
    public ResourceChange[] GetResourceChangeList(RecipeParser? parser = null) =>
        StoredChanges.Read(ResourceChanges, parser);

    /// <summary>An invitation that the player's platform does not let them follow.</summary>
    public bool IsBlockedByPrivileges()
    {
        if (!IsInvitationMail) return false;
        var platform = GameServices.Platform;
        // One missing privilege is enough to block. Without the multiplayer privilege alone, a
        // party invitation is blocked but a kingdom invitation is not.
        return !platform.HasUserGeneratedContentPrivilege
            || !platform.HasCrossPlayPrivilege
            || (InviteType == INVITE_TYPE_PARTY && !platform.HasMultiplayerPrivilege);
    }

    /// <summary>
    /// MemberId is the member who invites. The type is tested first, so the platform isn't asked
    /// about other mails.
    /// </summary>
    public bool HasBlockedPlatformUser() => IsInvitationMail && GameServices.Platform.IsPlatformUserBlocked(MemberId);

    /// <summary>Players don't see what their platform keeps from them.</summary>
    public bool IsShown() => !IsBlockedByPrivileges() && !HasBlockedPlatformUser();

    /// <summary>Some mails have no end.</summary>
    public bool IsInTime(long date) => EndDate < 1 || date < EndDate;

    /// <summary>Whether the player can still open it.</summary>
    public bool IsWaiting(long date) => !Collected && IsInTime(date) && IsShown();

    /// <summary>
    /// Appends without sorting, so the list follows the order of adding, not the date.
    /// </summary>
    public override void OnAdd(WrappedResource? parentResource) => Member!.Mails.Add(this);

    public override void OnRemove(WrappedResource? parentResource) => Member!.Mails.Remove(this);

    // The recipes that send a mail.

    public static ChangeObjectAdd Create(
        int mailType, string title, string? titleValues, string body, string? bodyValues, string sender, long date,
        IEnumerable<ResourceChange>? changes = null, string? openButtonText = "", long globalMailId = -1,
        string[]? bodyValuesArray = null)
    {
        // The required fields, written whatever their value. EndDate is an exclusive limit: date
        // 1000 with a lifetime of 500 gives 1500, and IsInTime is true at 1499 but false at 1500.
        List<ResourceChange> fields =
        [
            new ChangeIntSet("MailType", mailType),
            new ChangeStringSet("Title", title),
            new ChangeStringSet("Body", body),
            new ChangeStringSet("Sender", sender),
            new ChangeLongSet("Date", date),
            new ChangeLongSet("EndDate", date + GameVariables.Inst.DefaultMailLifeTime),
        ];
        SetText("TitleValues", titleValues);
        SetText("BodyValues", bodyValues);
        // Skipped when null or empty, so the mail then has no such field.
        if (bodyValuesArray is { Length: > 0 })
            fields.Add(new ChangeStringArrayCreate("BodyValuesArray", [.. bodyValuesArray]));
        SetText("ResourceChanges", Stringify(changes));
        SetText("OpenButtonText", openButtonText);
        // The default of -1 marks an ordinary mail and writes nothing, while 0 counts as an id.
        if (globalMailId >= 0) fields.Add(new ChangeLongSet("GlobalMailId", globalMailId));
        return new ChangeObjectAdd("Mail", [.. fields]);

        // Adds to the list captured from the enclosing method, so it must run before the list is
        // copied into the result.
        void SetText(string field, string? text)
        {
            if (!string.IsNullOrEmpty(text)) fields.Add(new ChangeStringSet(field, text));
        }
    }

    /// <summary>
    /// Same fields in another argument order, with a general mail from the default sender unless
    /// told otherwise. It cannot pass an array of body values.
    /// </summary>
    public static ChangeObjectAdd Create(
        string title, string body, long date, IEnumerable<ResourceChange>? changes,
        string sender = DEFAULT_MAIL_SENDER, int mailType = MAIL_TYPE_GENERAL, string titleValues = "",
        string bodyValues = "", string openButtonText = "", long globalMailId = -1) =>
        Create(mailType, title, titleValues, body, bodyValues, sender, date, changes, openButtonText, globalMailId);

    public static ChangeObjectAdd CreateWithArray(
        int mailType, string title, string? titleValues, string body, string[]? bodyValues, string sender, long date,
        IEnumerable<ResourceChange>? changes = null, string openButtonText = "", long globalMailId = -1) =>
        Create(
            mailType, title, titleValues, body, null, sender, date, changes, openButtonText, globalMailId, bodyValues);

    /// <summary>
    /// A negative globalMailId would give a mail without that field.
    /// </summary>
    public static ChangeObjectAdd CreateGlobalMail(
        long globalMailId, string title, string body, long date, IEnumerable<ResourceChange>? changes,
        string sender = DEFAULT_MAIL_SENDER) =>
        Create(title, body, date, changes, sender, globalMailId: globalMailId);

    /// <param name="memberId">The member who invites.</param>
    public static ChangeObjectAdd CreateKingdomInvite(
        string kingdomName, long kingdomId, string sender, long memberId, long date)
    {
        // The kingdom's name fills the body's values, and no changes are passed, so the invitation
        // carries no attachments.
        var mail = Create(
            MAIL_TYPE_INVITATIONS, "[KINGDOM_INVITE_TITLE]", null, "[KINGDOM_INVITE_BODY]", kingdomName, sender, date);
        // The earlier fields are spread in first because the assignment replaces the whole list. A
        // kingdomId of 0 would make IsInvite false.
        mail.Then =
        [
            .. mail.Then!,
            new ChangeLongSet("InviteId", kingdomId),
            new ChangeIntSet("InviteType", INVITE_TYPE_KINGDOM),
            new ChangeLongSet("MemberId", memberId),
        ];
        return mail;
    }

    static string Stringify(IEnumerable<ResourceChange>? changes)
    {
        // Null becomes empty text, which SetText then drops.
        if (changes == null) return "";
        var text = new StringBuilder();
        RecipeParser.Stringify(changes.ToArray(), text, forLogs: false, tabDepth: -1);
        return text.ToString();
    }
}
