/*
 * Looks up mails and portraits, and finds the records that belong to the period around a date. For
 * the latter, GameVariables turns the date into the reset that opened the period, and the record
 * must carry exactly that value as its Date.
 */
namespace Ostrevan;

// Finds mails, portraits and the records of a week or of four.
public partial class Member
{
    public MailResource? GetMail(long resourceId) => Mails.Find(mail => mail.ResourceId == resourceId);

    public bool HasGlobalMail(long globalMailId) => Mails.Exists(mail => mail.GlobalMailId == globalMailId);

    public bool HasUncollectedMail(out int count)
    {
        // The three conditions must all hold: a collected mail or one held back by a block is not
        // counted.
        count = Mails.Count(mail => !mail.Collected && !mail.IsBlockedByPrivileges() && !mail.HasBlockedPlatformUser());
        return count > 0;
    }

    public PortraitResource? GetPortraitByPortraitId(int portraitId) =>
        Portraits.Find(portrait => portrait.PortraitId == portraitId);

    public MemberWeeklyDataResource? GetWeeklyData(long date) =>
        WeeklyDatas.Find(week => week.Date == GameVariables.GetLastWeeklyReset(date));

    public MemberWeeklyRemoteDataResource? GetWeeklyRemoteData(long date) =>
        WeeklyRemoteDatas.Find(week => week.Date == GameVariables.GetLastWeeklyReset(date));

    public MemberFourWeeklyDataResource? GetFourWeeklyData(long date) =>
        FourWeeklyDatas.Find(period => period.Date == GameVariables.GetLastBattlePassReset(date));

    /// <summary>
    /// Uses the same reset as GetFourWeeklyData, so one date leads to the battle pass and the
    /// four-week record of the same period.
    /// </summary>
    public BattlePassResource? GetBattlePass(long date) =>
        BattlePasses.Find(pass => pass.Date == GameVariables.GetLastBattlePassReset(date));
}
