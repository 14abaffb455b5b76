using System.Diagnostics.CodeAnalysis;

namespace Ostrevan.Client;

/// <summary>What the operators have to tell.</summary>
public static partial class NewsManager
{
    /// <summary>Finds the announcement that has waited longest for the player.</summary>
    public static bool MemberHasQueuedInterstitial([NotNullWhen(true)] Member? member, out int interstitialId)
    {
        var next = member?.InterstitialQueued?.Where(queued => queued.EndDate <= member.GetDate() && queued.EndDate < int.MaxValue).MinBy(queued => queued.EndDate);
        interstitialId = next?.InterstitialId ?? -1;
        return next != null;
    }
}
