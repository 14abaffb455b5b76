using System.Text;

namespace Ostrevan.Server.Shop;

/// <summary>What players choose as the contents of a product. For one that is paid for in the platform's store it is kept until the payment
/// comes, which does not tell of it.</summary>
sealed class Choices(Session session)
{
    readonly Member member = session.Member!;
    readonly long now = session.Member!.GetDate();

    /// <summary>The contents, with what was chosen in the place of the choice.</summary>
    /// <exception cref="RefusedException">That is not on offer, or the player has it.</exception>
    public ResourceChange[] Settle(IEnumerable<ResourceChange> contents, ResourceChangeChoice? choice) =>
        [.. contents.SelectMany(change => change is IResourceChangeWithChoice offer ? Take(offer, choice) : [change])];

    /// <summary>Keeps the choice for the payment.</summary>
    public IEnumerable<ResourceChange> Keep(string product, int offerId, IEnumerable<ResourceChange> contents, ResourceChangeChoice? choice)
    {
        if (contents.FirstOrDefault(change => change is IResourceChangeWithChoice) is not IResourceChangeWithChoice offer) yield break;
        var chosen = new StringBuilder();
        RecipeParser.Stringify(Take(offer, choice).ToArray(), chosen, forLogs: false, tabDepth: -1);
        ResourceChange[] fields =
        [
            new ChangeStringSet("ProductGuid", product), new ChangeIntSet("OfferId", offerId),
            new ChangeStringSet("Platform", $"{PlatformType.PC}"), new ChangeLongSet("PurchaseDate", now),
            new ChangeStringSet("ResourceChanges", $"{chosen}"),
        ];
        yield return Find(product, offerId) is { } kept
            ? new ChangeNavigate(kept.ResourceId, fields) : new ChangeObjectAdd("ShopProductChoice", fields);
    }

    /// <summary>As above, with the choice that was kept. Who has paid gets something in any case.</summary>
    /// <param name="records">Is told to forget the choice.</param>
    public ResourceChange[] SettleKept(string product, int offerId, IEnumerable<ResourceChange> contents, List<ResourceChange> records)
    {
        var kept = Find(product, offerId);
        if (kept != null) records.Add(new ChangeObjectRemove("ShopProductChoice", kept.ResourceId));
        return [.. contents.SelectMany(change =>
            change is IResourceChangeWithChoice offer ? kept != null ? Read(kept) : TakeFirst(offer) : [change])];
    }

    ShopProductChoiceResource? Find(string product, int offerId) => member.GetShopProductChoice(product, offerId, PlatformType.PC);

    IEnumerable<ResourceChange> Take(IResourceChangeWithChoice offer, ResourceChangeChoice? choice)
    {
        // Of a single skin the rules take any choice as made, and would give whichever it names.
        if (offer is ChangeSkinGroupAddWithChoice { PossibleSkins: [var only] }) choice = ChoiceOf(only);
        var isPossible = offer.SetAndValidateChoiceData(choice) && member.EvaluateChange((ResourceChange)offer, now);
        return (isPossible ? offer.CreateResourceChangeWithoutChoice(choice, now, session.Server.Random) : null)
            ?? throw new RefusedException("[SHOP_PRODUCT_UNAVAILABLE]");
    }

    IEnumerable<ResourceChange> TakeFirst(IResourceChangeWithChoice offer)
    {
        var first = ListChoices(offer)
            .FirstOrDefault(choice => offer.SetAndValidateChoiceData(choice) && member.EvaluateChange((ResourceChange)offer, now));
        return first == null ? [] : Take(offer, first);
    }

    static IEnumerable<ResourceChangeChoice> ListChoices(IResourceChangeWithChoice offer) => offer switch
    {
        ChangeWithChoice plain =>
            Enumerable.Range(0, plain.PossibleChanges?.Length ?? 0).Select(index => new ChangeWithChoice.ChangeChoice(index)),
        ChangeIntAddWithChoice amount =>
            [new ChangeIntAddWithChoice.ChangeChoice
            {
                ResourcesSelected = [amount.PossibleResources![0]], ResouceAmounts = [amount.Value],
            }],
        ChangeSkinGroupAddWithChoice look => (look.PossibleSkins ?? []).Select(ChoiceOf),
        ChangeItemObjectAddWithChoice item =>
        [
            new ChangeItemObjectAddWithChoice.ChangeChoice
            {
                GearType = item.PossibleGearTypes!.FirstOrDefault(GearType.None),
                Element = item.PossibleElements!.FirstOrDefault(ElementType.None),
                GearSet = item.PossibleGearSets!.FirstOrDefault(),
            },
        ],
        _ => [],
    };

    static ChangeSkinGroupAddWithChoice.ChangeChoice ChoiceOf(ChangeSkinGroupAdd skin) =>
        new() { Profession = skin.Profession, SkinIndex = skin.SkinIndex };

    static ResourceChange[] Read(ShopProductChoiceResource kept)
    {
        var parser = new RecipeParser();
        return parser.ExpectResourceChangeArray(parser.Tokenize(kept.ResourceChanges));
    }
}
