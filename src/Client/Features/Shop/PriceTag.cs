namespace Ostrevan.Client;

/// <summary>What price tags say: the picture of the currency first, and behind the amount how much of it one lacks.</summary>
static class PriceTag
{
    const int NoteSize = 65;

    /// <summary>Red on parchment.</summary>
    public static readonly Color TooDear = Color.Parse("a8281c");

    /// <param name="tooDear">The colour of what the member cannot pay; red on parchment when none is given.</param>
    /// <param name="priceBefore">Is struck out; below 1 there is none.</param>
    public static string Write(IReadOnlyCollection<ResourceChange> costs, Member member, Color? tooDear = null, int priceBefore = 0)
    {
        var price = RewardUtility.GetDisplayResourceCosts(
            costs, iconFirst: true, member: member, useCantAffordColor: false, showPlayerResourceAmount: false, discountCost: priceBefore);
        var missing = costs.Sum(cost => RewardUtility.GetMissingAmount(cost, member.RootResource));
        if (missing == 0) return price;
        var note = TextUtility.SizePercentString(NoteSize, "[N_SHORT]".Localize(missing.Localize()));
        return TextUtility.ColorString(tooDear ?? TooDear, $"{price} {note}");
    }
}
