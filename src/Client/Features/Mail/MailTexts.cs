namespace Ostrevan.Client;

/// <summary>What the list of mails and the mail that is read both tell.</summary>
static class MailTexts
{
    /// <summary>How long ago it was sent; of today's mails the time.</summary>
    public static string DescribeAge(MailResource mail, Member? member)
    {
        if (mail.Date < 1 || member == null) return "";
        var age = TimeUtility.GetTimeSincePeriodString(
            mail.Date, member.GetDate(), out var units, LocalizationManager.Inst?.LocalizationCode);
        return age.Localize(units);
    }
}
