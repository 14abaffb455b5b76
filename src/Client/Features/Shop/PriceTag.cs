using static Ostrevan.ShopProductData;

namespace Ostrevan.Client;

/// <summary>What price tags say: the picture of the currency first, and behind the amount how much of it one lacks.</summary>
static class PriceTag
{
    const int NoteSize = 65;

    /// <summary>Red on parchment.</summary>
    public static readonly Color TooDear = Palette.BadInk;

    /// <summary>What stands there in place of a price; none for what can be bought.</summary>
    public static string? TellWhyNot(PurchasableItem item, Member member) =>
        item.IsPurchaseRestricted(member, member.GetDate(), out _, out var owned) switch
    {
        RestrictedStatus.Owned => CollectableUtility.GetCollectableTypeFromId(owned) is { Length: > 0 } type
            ? $"[OWNED_{type.ToUpperInvariant()}]" : "[OWNED]",
        _ when item.GetMaxStock() > 0 && item.GetAvailableStock(member) <= 0 => "[PURCHASED]",
        RestrictedStatus.RequiresVIP => "[VIP_REQUIRED]",
        RestrictedStatus.RequiresGoldPass => "[SEASONGOLD_REQUIRED]",
        RestrictedStatus.RequiresPlatinumPass => "[SEASONPLATINUM_REQUIRED]",
        RestrictedStatus.Unavaliable => item.TellWhyUnavailable(member),
        _ => null,
    };

    /// <param name="tooDear">The colour of what the member cannot pay; red on parchment when none is given.</param>
    /// <param name="priceBefore">Is struck out; below 1 there is none.</param>
    public static string Write(IReadOnlyCollection<ResourceChange> costs, Member member, Color? tooDear = null, int priceBefore = 0) =>
        Write(costs, member.RootResource, tooDear, priceBefore);

    /// <param name="payer">Who has the money.</param>
    /// <inheritdoc cref="Write(IReadOnlyCollection{ResourceChange}, Member, Color?, int)"/>
    public static string Write(
        IReadOnlyCollection<ResourceChange> costs, WrappedResource payer, Color? tooDear = null, int priceBefore = 0)
    {
        // What changes besides, such as a wound that heals, costs nothing and leaves a gap.
        var price = RewardUtility.GetDisplayResourceCosts(
            costs, iconFirst: true, navigatedResource: payer, useCantAffordColor: false, showPlayerResourceAmount: false,
            discountCost: priceBefore).TrimEnd();
        var missing = DescribeMissing(costs, payer);
        if (missing == "") return price;
        var note = TextUtility.SizePercentString(NoteSize, $"<nobr>{missing}</nobr>");
        return TextUtility.ColorString(tooDear ?? TooDear, $"{price} {note}");
    }

    /// <summary>Below the name of a button. The price is small there, and the note as large.</summary>
    public static void Hang(TWButtonCost button, ResourceChange[] costs, Member member)
    {
        var price = RewardUtility.GetDisplayResourceCosts(costs, iconFirst: true);
        var missing = DescribeMissing(costs, member.RootResource);
        button.SetCostText(missing == "" ? price : $"{price}  ·  {missing}");
    }

    static string DescribeMissing(IReadOnlyCollection<ResourceChange> costs, WrappedResource payer) =>
        CountMissing(costs, payer) is > 0 and var missing ? "[N_SHORT]".Localize(missing.Localize()) : "";

    public static long CountMissing(IReadOnlyCollection<ResourceChange> costs, WrappedResource payer) =>
        costs.Sum(cost => RewardUtility.GetMissingAmount(cost, payer));
}
