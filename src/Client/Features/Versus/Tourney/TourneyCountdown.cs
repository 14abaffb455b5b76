namespace Ostrevan.Client;

/// <summary>What a tourney's player waits for.</summary>
static class TourneyCountdown
{
    /// <summary>New tokens, unless the tourney ends before they come.</summary>
    /// <param name="text">Of the tokens. It takes how many come, how many there are until the end, and when.</param>
    /// <param name="onCome">Called at once when they are due already.</param>
    /// <param name="onEnded">When there is nothing left to wait for; at once when the tourney is over already.</param>
    public static void ShowTokens(
        Label label, Member member, PvPTourneyData tourney, TourneyProgressResource progress, string text, Action? onCome = null,
        Action? onEnded = null)
    {
        var period = GameVariables.Inst.PvP.TourneyEnergyRegenTime;
        var tokens = member.GetDailyTourneyTokenRegen();
        var next = progress.LastResetDate + period;
        if (next < tourney.EndDate)
            MecUtility.BeginUpdateCountdownLabel(label, next, member.GetDateOffset(), onCome, text, parameters:
                [tokens, progress.Energy + tokens * ((tourney.EndDate - 1 - progress.LastResetDate) / period)]);
        else ShowEnd(label, member, tourney, onEnded);
    }

    public static void ShowEnd(Label label, Member member, PvPTourneyData tourney, Action? onEnded = null) =>
        MecUtility.BeginUpdateCountdownLabel(label, tourney.EndDate, member.GetDateOffset(), () =>
        {
            label.SetLocalizedText("[EXPIRED]");
            onEnded?.Invoke();
        }, "[TOURNEY_ENDS_IN]");
}
