/*
 * Builds the change that adds a mail to an account. The overloads and named variants rearrange
 * their arguments and end in the first Create, which writes the fields; the kingdom invite then
 * appends its own. Attachments travel as recipe text inside the mail.
 */
using System.Text;

namespace Ostrevan;

// The recipes that send a mail.
public partial class MailResource
{
    public static ChangeObjectAdd Create(
        int mailType, string title, string? titleValues, string body, string? bodyValues, string sender, long date,
        IEnumerable<ResourceChange>? changes = null, string? openButtonText = "", long globalMailId = -1,
        string[]? bodyValuesArray = null)
    {
        // These fields are written even when their text is empty. The end is counted from date:
        // with date 1000 and a lifetime of 500 it is 1500.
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
        // A null or empty array leaves the field out, as SetText does for text.
        if (bodyValuesArray is { Length: > 0 })
            fields.Add(new ChangeStringArrayCreate("BodyValuesArray", [.. bodyValuesArray]));
        SetText("ResourceChanges", Stringify(changes));
        SetText("OpenButtonText", openButtonText);
        // Negative means the mail belongs to no global mail; 0 is written like any other id.
        if (globalMailId >= 0) fields.Add(new ChangeLongSet("GlobalMailId", globalMailId));
        return new ChangeObjectAdd("Mail", [.. fields]);

        void SetText(string field, string? text)
        {
            if (!string.IsNullOrEmpty(text)) fields.Add(new ChangeStringSet(field, text));
        }
    }

    /// <summary>
    /// Takes the texts first and the mail type later, so check the order of the string arguments
    /// when switching overloads.
    /// </summary>
    public static ChangeObjectAdd Create(
        string title, string body, long date, IEnumerable<ResourceChange>? changes,
        string sender = DEFAULT_MAIL_SENDER, int mailType = MAIL_TYPE_GENERAL, string titleValues = "",
        string bodyValues = "", string openButtonText = "", long globalMailId = -1) =>
        Create(mailType, title, titleValues, body, bodyValues, sender, date, changes, openButtonText, globalMailId);

    /// <summary>
    /// Passes null as the plain body values, so only the array field is written.
    /// </summary>
    public static ChangeObjectAdd CreateWithArray(
        int mailType, string title, string? titleValues, string body, string[]? bodyValues, string sender, long date,
        IEnumerable<ResourceChange>? changes = null, string openButtonText = "", long globalMailId = -1) =>
        Create(
            mailType, title, titleValues, body, null, sender, date, changes, openButtonText, globalMailId, bodyValues);

    public static ChangeObjectAdd CreateGlobalMail(
        long globalMailId, string title, string body, long date, IEnumerable<ResourceChange>? changes,
        string sender = DEFAULT_MAIL_SENDER) =>
        Create(title, body, date, changes, sender, globalMailId: globalMailId);

    /// <param name="memberId">The member who invites.</param>
    public static ChangeObjectAdd CreateKingdomInvite(
        string kingdomName, long kingdomId, string sender, long memberId, long date)
    {
        var mail = Create(
            MAIL_TYPE_INVITATIONS, "[KINGDOM_INVITE_TITLE]", null, "[KINGDOM_INVITE_BODY]", kingdomName, sender, date);
        // Assigning Then replaces the list, so the fields from Create have to be spread in first
        // or the mail would lose its title, body and dates.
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
        // The empty text makes SetText leave out the attachments field.
        if (changes == null) return "";
        var text = new StringBuilder();
        RecipeParser.Stringify(changes.ToArray(), text, forLogs: false, tabDepth: -1);
        return text.ToString();
    }
}
