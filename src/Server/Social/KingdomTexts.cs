namespace Ostrevan.Server.Social;

/// <summary>What members write for all to read. They travel inside other texts, and stand on everybody's screen.</summary>
static class KingdomTexts
{
    const int LongestMessage = 200, LongestTitle = 24;

    /// <exception cref="RefusedException">It is no name for a kingdom.</exception>
    public static string CheckName(string text)
    {
        var name = text.Trim();
        var rules = GameVariables.Inst;
        if (name.Length < rules.KingdomMinNameLength) throw new RefusedException("[ERROR_NAME_TOO_SHORT]");
        if (name.Length > rules.KingdomMaxNameLength) throw new RefusedException("[ERROR_NAME_TOO_LONG]");
        if (!rules.ValidateUgcString(name) || !WrittenText.IsName(name) || name != ChatMarkup.Clean(name))
            throw new RefusedException("[ERROR_NAME_INVALID_CHARACTERS]");
        return name;
    }

    /// <summary>It may say nothing, but not by mistake.</summary>
    /// <exception cref="RefusedException">Nothing of it can be read.</exception>
    public static string CheckMessage(string text)
    {
        var message = Check(text, LongestMessage);
        return message != "" || string.IsNullOrWhiteSpace(text) ? message : throw new RefusedException("[ERROR_MESSAGE_UNREADABLE]");
    }

    /// <exception cref="RefusedException">Nothing of it can be read.</exception>
    public static string CheckTitle(string text)
    {
        var title = Check(text, LongestTitle);
        return WrittenText.IsName(title) ? title : throw new RefusedException("[ERROR_NAME_INVALID_CHARACTERS]");
    }

    /// <summary>Without signs that nobody sees, and without tags, which such signs could hide.</summary>
    public static string Clean(string text) => ChatMarkup.Clean(WrittenText.TakeVisible(text));

    static string Check(string text, int longest) =>
        text.Length <= longest ? GameVariables.Inst.StripInvalidCharacters(ReplaceBrackets(Clean(text))).Trim()
            : throw new RefusedException("[ERROR_NAME_TOO_LONG]");

    /// <summary>Texts that hold others end at some brackets, but many begin their notices with "[News]".</summary>
    static string ReplaceBrackets(string text) => text.Replace('[', '(').Replace(']', ')').Replace('<', '‹').Replace('>', '›');

    // Each text with who wrote it.

    public static ResourceChange[] Name(string name, long author) =>
        [new ChangeStringSet("Name", name), new ChangeLongSet("LastEditedKingdomNameMemberId", author)];

    public static ResourceChange[] Recruitment(string message, long author) =>
        [new ChangeStringSet("RecruitmentMessage", message), new ChangeLongSet("LastEditedRecruitMessageMemberId", author)];

    public static ResourceChange[] Login(string message, IMemberInfo author, long now) =>
    [
        new ChangeStringSet("LoginMessage", message), new ChangeLongSet("LastEditedKingdomMessageMemberId", author.MemberId),
        new ChangeStringSet("LoginMessageAuthor", LocalizationCodesUtility.CreateMemberInformationString(author)),
        new ChangeLongSet("LoginMessageDate", now),
    ];
}
