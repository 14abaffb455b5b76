namespace Ostrevan.Client;

/// <summary>Stands in for a platform's list of parties: keeps a card in a file while the player's party is open, and whom they played with.
/// </summary>
public sealed class PartyCard : OnlineSessionManager
{
    const string Party = "Party", Players = "Recent players";
    const int MostPlayers = 20;

    readonly PreferenceStore store;
    OnlineSessionData? session;
    bool isJoinDisabled;

    /// <summary>A party ends with the game that it was in, however that ended.</summary>
    public PartyCard(PreferenceStore store)
    {
        this.store = store;
        store.Delete(Party);
    }

    public override bool OnlineSessionActive => session != null;

    public override void StartMultiplayerSession(OnlineSessionData session)
    {
        this.session = session;
        Write();
    }

    public override void StopMultiplayerSession()
    {
        session = null;
        Write();
    }

    public override void SetJoinDisabled(bool isDisabled)
    {
        isJoinDisabled = isDisabled;
        Write();
    }

    public override void UpdateRecentPlayers(IReadOnlyList<string> platformUserIds) => store.Set(Players, string.Join(' ',
        platformUserIds.Concat(store.GetText(Players).Split(' ')).Where(id => id != "").Distinct().Take(MostPlayers)));

    void Write()
    {
        if (session is not { } party || isJoinDisabled) store.Delete(Party);
        else store.Set(Party, $"{party.ConnectionString} {party.CurrentPlayers}/{party.MaxPlayers} {party.JoinRestriction}");
    }
}
