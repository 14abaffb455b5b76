namespace Ostrevan;

/// <summary>A mail in the player's account. Collecting its attachments changes its type.</summary>
public sealed partial class MailResource : WrappedResource
{
    public const int MAIL_TYPE_GENERAL = 0;
    public const int MAIL_TYPE_NOTIFICATIONS = 1;
    public const int MAIL_TYPE_INVITATIONS = 2;
    public const int MAIL_TYPE_COLLECTED = 3;
    public const int NUM_MAIL_TYPE = 4;

    public const int INVITE_TYPE_KINGDOM = 0;
    public const int INVITE_TYPE_FRIEND = 1;
    public const int INVITE_TYPE_PARTY = 2;
    public const int NUM_INVITE_TYPE = 3;

    public const string DEFAULT_MAIL_SENDER = "[MAIL_SENDER_Vyrn]";

    public int MailType => GetInt("MailType");
    public long Date => GetLong("Date", 0);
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
    public string[]? BodyValuesArray => GetStringArray("BodyValuesArray");
    public string CustomOpenButtonText => GetString("OpenButtonText");

    /// <summary>The attachments, as recipe text.</summary>
    public string ResourceChanges => GetString("ResourceChanges");

    /// <summary>What the invitation is for: the id of a kingdom, for one.</summary>
    public long InviteId => GetLong("InviteId", 0);

    public int InviteType => GetInt("InviteType");
    public bool IsInvite => InviteId != 0;

    bool IsInvitationMail => MailType == MAIL_TYPE_INVITATIONS;

    public ResourceChange[] GetResourceChangeList(RecipeParser? parser = null) =>
        StoredChanges.Read(ResourceChanges, parser);

    /// <summary>An invitation that the player's platform does not let them follow.</summary>
    public bool IsBlockedByPrivileges()
    {
        if (!IsInvitationMail) return false;
        var platform = GameServices.Platform;
        return !platform.HasUserGeneratedContentPrivilege
            || !platform.HasCrossPlayPrivilege
            || (InviteType == INVITE_TYPE_PARTY && !platform.HasMultiplayerPrivilege);
    }

    public bool HasBlockedPlatformUser() => IsInvitationMail && GameServices.Platform.IsPlatformUserBlocked(MemberId);

    public override void OnAdd(WrappedResource? parentResource) => Member!.Mails.Add(this);

    public override void OnRemove(WrappedResource? parentResource) => Member!.Mails.Remove(this);
}
