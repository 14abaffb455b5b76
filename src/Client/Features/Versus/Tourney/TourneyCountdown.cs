namespace Ostrevan.Client;

/// <summary>What a tourney's player waits for.</summary>
static class TourneyCountdown
{
    /// <summary>New tokens, unless the tourney ends before they come.</summary>
    /// <param name="onEnded">When there is nothing left to wait for; at once when the tourney is over already.</param>
    public static void ShowTokens(
        Label label, Member member, PvPTourneyData tourney, TourneyProgressResource progress, Action onCome, Action? onEnded = null)
    {
        var period = GameVariables.Inst.PvP.TourneyEnergyRegenTime;
        var tokens = member.GetDailyTourneyTokenRegen();
        var wait = period - Math.Max(0, member.GetDate() - progress.LastResetDate) % period;
        var next = member.GetDate() + wait;
        if (next < tourney.EndDate)
            MecUtility.BeginUpdateCountdownLabel(
                label, next, member.GetDateOffset(), onCome, "[TOURNEY_ENERGY_REGENERATES_IN]", parameters:
                [tokens, member.CountTourneyTokens(tourney) + tokens * (1 + (tourney.EndDate - 1 - next) / period)]);
        else ShowEnd(label, member, tourney, onEnded);
    }

    public static void ShowEnd(Label label, Member member, PvPTourneyData tourney, Action? onEnded = null) =>
        MecUtility.BeginUpdateCountdownLabel(label, tourney.EndDate, member.GetDateOffset(), () =>
        {
            label.SetLocalizedText("[EXPIRED]");
            onEnded?.Invoke();
        }, "[TOURNEY_ENDS_IN]");
}
