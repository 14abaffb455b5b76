namespace Ostrevan.Client;

/// <summary>Some gains stop at the account's caps, and the rest of them is lost. Players are asked before.</summary>
static class FullPurse
{
    /// <summary>Goes on at once when there is room for everything.</summary>
    public static void AskBefore(IEnumerable<ResourceChange?> gains, Member member, Action take)
    {
        ResourceChange[] lost = [.. FindLost(gains, member)];
        if (lost.Length == 0)
        {
            take();
            return;
        }
        MessageDialog.ShowMessage(
            "[PURSE_TOO_SMALL_HEADER]", "[PURSE_TOO_SMALL]".Localize(RewardUtility.GetDisplayResourceRewards(lost)), "[CANCEL_HEADER]",
            "[PURSE_TOO_SMALL_TAKE]", answer =>
            {
                if (answer == MessageDialog.Result.Accept) take();
            }, layoutData: new MessageDialog.LayoutData { IsRisky = true });
    }

    internal static IEnumerable<ChangeIntAdd> FindLost(IEnumerable<ResourceChange?> gains, Member member)
    {
        var amounts = RewardUtility.GetDisplayResourceChangeRewards(gains).OfType<ChangeIntAdd>()
            .Where(gain => gain is not ChangeIntAddRandom).GroupBy(gain => gain.ResourceType, gain => (long)gain.Value);
        foreach (var amount in amounts)
        {
            if (!Enum.TryParse<ResourceCapType>(amount.Key, out var cap)) continue;
            var room = Math.Max(0, (long)member.GetResourceCap(cap) - member.RootResource.GetInt(amount.Key));
            if (amount.Sum() > room) yield return new ChangeIntAdd(amount.Key, (int)Math.Min(amount.Sum() - room, int.MaxValue));
        }
    }
}
