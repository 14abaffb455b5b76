namespace Reltor;

/// <summary>The progress of connections, for whoever wants to hear it.</summary>
public static class ReltorLog
{
    public static event Action<string>? Written;

    internal static void Write(string message) => Written?.Invoke(message);

    /// <summary>The owner of a connection or a download has let go of it without an end.</summary>
    internal static void ReportForgotten(object forgotten) => Write($"ERROR: {forgotten.GetType().Name}: You didn't Dispose() of me!");

    /// <summary>Failures that are counted; they go to the console in this form.</summary>
    internal static void Track(string message) => Console.WriteLine("QUORVEN TRACKING ERROR: " + message);
}
