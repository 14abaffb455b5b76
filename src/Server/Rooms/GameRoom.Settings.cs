namespace Ostrevan.Server.Rooms;

// What players decide about themselves, and what they have seen.
public abstract partial class GameRoom
{
    const int LongestName = 24;

    void AcceptSettings()
    {
        Accept("Generic_TutorialComplete", CompleteTutorial);
        Accept("Generic_ChangeMemberName", request => Apply(new ChangeStringSet("MemberName", ReadName(request))));
        Accept("Generic_SetPreferredGameplayType", request =>
            Apply(new ChangeIntSet("PreferredGameplayType", ReadBelow(request, (int)GameplayType.Count))));
        Accept("Generic_SetPhobiaFirstEncounterFlag", request =>
            Apply(new ChangeBitArrayFlagAdd("PhobiaFirstEncounterFlags", ReadBelow(request, 32))));
        Accept("Generic_GetNewsData", _ => TellNews());
        foreach (var report in new[] { "Generic_SettingsChanged", "Generic_NotificationOpened", "Anchor_AnalyticsRateUsSelected", "Anchor_AnalyticsRateUsStore" })
            Accept(report, _ => new Blob());
    }

    protected static string ReadName(Blob request) =>
        request.UnpackString().Trim() is { Length: > 0 and <= LongestName } name && !name.Any(char.IsControl)
            ? name : throw new RefusedException("[ERROR]");

    static int ReadBelow(Blob request, int end) =>
        request.UnpackInt() is var value && value >= 0 && value < end ? value : throw new RefusedException("[ERROR]");

    Blob CompleteTutorial(Blob request)
    {
        request.UnpackInt();
        return Apply(new ChangeBitArrayFlagAdd("CompletedTutorials", ReadBelow(request, (int)Tutorials.Id.Count)));
    }

    /// <summary>The news are read again once a day.</summary>
    Blob TellNews()
    {
        var changes = Change([new ChangeIntSet("NewsNew", 0), new ChangeLongSet("NewsChecksum", GameVariables.GetNextDailyReset(Member.GetDate()))]);
        return Blob.Of(changes, Server.Content.Read("Server/News.json"), Server.Content.Read("Server/Interstitials.json"));
    }
}
