namespace Ostrevan.Client;

/// <summary>How far it is from one VIP rank to the next. Players count ranks from 1.</summary>
static class VIPRank
{
    static GameVariables Variables => GameVariables.Inst;

    public static int Clamp(int rank) => Math.Clamp(rank, 0, Variables.VIPMaxRank);

    /// <summary>Nobody has a chair without paid days.</summary>
    public static void ShowName(Label label, Member member, int rank) =>
        label.SetLocalizedText(member.IsVIP && rank == member.VIPLevel ? "[RANK_N_CURRENT]" : "[RANK_N]", rank + 1);

    /// <summary>Whether the days that the player had are over.</summary>
    public static bool HasLeft(Member member) => member is { PaidForVIPDays: > 0, VIPDaysRemaining: < 1 };

    /// <summary>For one who has no chair now: it waits for whoever had one.</summary>
    public static string TellAbsence(Member member) => HasLeft(member) ? "[VIP_DAYS_OVER]" : "[VIP_NOT_ACTIVE]";

    /// <summary>Shuts the one that leads nowhere.</summary>
    public static void ShowSteps(Button previous, Button next, int rank)
    {
        previous.Interactable = rank > 0;
        next.Interactable = rank < Variables.VIPMaxRank;
    }

    /// <summary>The highest rank has no way to go.</summary>
    public static void ShowProgress(ProgressBar bar, Member member, int rank)
    {
        if (rank >= Variables.VIPMaxRank)
        {
            bar.Initialise(member.VIPLevel < Variables.VIPMaxRank ? 0 : 1, 1);
            bar.TextValue?.SetLocalizedText("[MAX_RANK]");
            return;
        }
        var low = Variables.GetVIPExpRequiredForLevel(rank);
        var high = Variables.GetVIPExpRequiredForLevel(rank + 1);
        bar.Initialise(Math.Clamp(member.VIPExperience - low, 0, high - low), high - low);
    }

    /// <summary>For a bar that has nothing beside it to say what it counts.</summary>
    public static void TellProgress(ProgressBar bar, Member member, int rank)
    {
        ShowProgress(bar, member, rank);
        if (rank < Variables.VIPMaxRank && bar.TextValue is { } count) count.Text = $"{"[VIP_XP_TO_NEXT_RANK]".Localize()} · {count.Text}";
    }
}
