namespace Ostrevan.Client;

/// <summary>Takes reports of faults to those who can mend them.</summary>
public interface ICrashReportService
{
    void Send(CrashReport report);
}

/// <param name="Attributes">Who played, where and on what.</param>
/// <param name="Attachments">Paths of files that tell more.</param>
public sealed record CrashReport(
    string Message, string StackTrace, IReadOnlyDictionary<string, string> Attributes, IReadOnlyList<string> Attachments);
