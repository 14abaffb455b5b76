namespace Ostrevan.Client;

/// <summary>What a tourney's player waits for.</summary>
static class TourneyCountdown
{
    /// <summary>New tokens, unless the tourney ends before they come.</summary>
    /// <param name="text">Of the tokens. It takes how many there will be, and when.</param>
    public static void ShowTokens(Label label, Member member, PvPTourneyData tourney, TourneyProgressResource progress, string text)
    {
        var next = progress.LastResetDate + GameVariables.Inst.PvP.TourneyEnergyRegenTime;
        if (next < tourney.EndDate)
            MecUtility.BeginUpdateCountdownLabel(
                label, next, member.GetDateOffset(), null, text, parameters: member.GetDailyTourneyTokenRegen());
        else MecUtility.BeginUpdateCountdownLabel(label, tourney.EndDate, member.GetDateOffset(), null, "[TOURNEY_ENDS_IN]");
    }
}
