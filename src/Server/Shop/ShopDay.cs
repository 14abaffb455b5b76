namespace Ostrevan.Server.Shop;

/// <summary>Finds what the shop has for a player since the last visit to the home hub.</summary>
sealed class ShopDay(GameServer server, Member member, Arrival arrival)
{
    const int RenewalDays = 3, FlashOfferDisplays = 3, FlashOfferDelay = 60;

    /// <summary>The calendar of resets counts from Thursday.</summary>
    const uint Wednesday = 6;

    readonly long now = arrival.Now;

    public IEnumerable<ResourceChange> Find()
    {
        if (arrival.IsNewDay)
            foreach (var change in BeginDay()) yield return change;
        // The shop cannot be opened without any.
        if (arrival.IsNewDay || member.DailyDeals.Count == 0)
            foreach (var change in new DailyDeals(server, member).Draw(resetRefreshCount: arrival.IsNewDay))
                yield return change;
        foreach (var pack in FindOpenedPacks()) yield return ShopProductResource.CreateResource(member, pack, now, purchaseCount: 0);
        if (member.MerchantVault is { IsExpired: true } vault) yield return vault.ResetProgress();
    }

    IEnumerable<ResourceChange> BeginDay()
    {
        // Only by a wrong clock has anybody been here before the account was.
        var isKnown = arrival.LastDay > 0
            && (member.CreationDate > now || arrival.LastDay >= GameVariables.GetLastDailyReset(member.CreationDate));
        var days = isKnown ? (int)((arrival.Today - arrival.LastDay) / TimeUtility.SECONDS_IN_DAY) : 0;
        return [.. SpendVipDays(days), .. SpendCrownDay(), .. OfferProvisions(), .. RefreshOffers()];
    }

    /// <summary>What a day brings can be collected later, too.</summary>
    IEnumerable<ResourceChange> SpendVipDays(int days)
    {
        if (member.VIPDaysRemaining <= 0 || days <= 0) yield break;
        var day = Math.Min(member.CurrentVIPDay + days, member.PaidForVIPDays);
        yield return new ChangeIntSet("VipDay", day);
        if (member.VIPDaysRemaining > RenewalDays && member.PaidForVIPDays - day <= RenewalDays)
            yield return Renew(GameVariables.ShopOfferIds.VIP);
    }

    /// <summary>Only days on which the player comes are used up.</summary>
    IEnumerable<ResourceChange> SpendCrownDay()
    {
        if (member.CrownSubscriptionDays <= 0) yield break;
        yield return new ChangeIntRemove("CrownSubscriptionDays", -1);
        yield return new ChangeIntAdd(CrownDistribution.CROWN_GENERIC, GameVariables.Inst.CrownSubscriptionDailyCrowns);
        if (member.CrownSubscriptionDays == 1) yield return Renew(GameVariables.ShopOfferIds.CrownSubscription);
    }

    /// <summary>In the middle of the week, to who has not bought them yet.</summary>
    IEnumerable<ResourceChange> OfferProvisions()
    {
        if (GameVariables.GetLastWeeklyReset(now, Wednesday) != arrival.Today) yield break;
        var packs = GameVariables.Inst.ShopSideBySideOffers[GameVariables.ShopOfferIds.Provisions]
            .Select(ShopProductDataManager.GetByGuid);
        if (packs.All(pack => pack?.IsPurchaseRestricted(member, now) == ShopProductData.RestrictedStatus.None))
            yield return Renew(GameVariables.ShopOfferIds.Provisions);
    }

    /// <summary>Once, and not every day.</summary>
    ResourceChange Renew(string offer)
    {
        var product = GameVariables.Inst.ShopSideBySideOffers[offer][0];
        ResourceChange[] fields =
        [
            new ChangeStringSet("ShopOfferId", offer), new ChangeLongSet("ShopOfferStartDate", now),
            new ChangeLongSet("ShopOfferEndDate", now + RenewalDays * TimeUtility.SECONDS_IN_DAY), new ChangeIntSet("RequiresAttention", 1),
        ];
        return member.GetProductByGuid(product) is { } record ? new ChangeNavigate(record.ResourceId, fields)
            : new ChangeObjectAdd(
                "ShopProduct", [new ChangeStringSet("ProductGuid", product), new ChangeIntSet("PurchaseCount", 0), .. fields]);
    }

    IEnumerable<ResourceChange> RefreshOffers()
    {
        var ended = member.Offers.Where(offer => offer.EndDate <= now).ToArray();
        var offered = (ShopProductDataManager.GetByCategory(ShopMinorCategory.FlashOffer) ?? []).Where(product =>
            product.IsPurchaseRestricted(member, now) == ShopProductData.RestrictedStatus.None
                && (member.GetOfferByGuid(product.Id!) is not { } held || ended.Contains(held)) && HasChoice(product));
        // One that has ended makes place for the next of the same product.
        return [.. ended.Select(offer => new ChangeObjectRemove("Offer", offer.ResourceId)), .. offered.SelectMany(Offer)];
    }

    /// <summary>Whoever owns all the looks could take none.</summary>
    bool HasChoice(ShopProductData product) =>
        server.Recipes.ChangesOf(product.ProductRecipe).OfType<ChangeSkinGroupAddWithChoice>().All(offer =>
            Array.Exists(offer.PossibleSkins!, look => !SkinGroup.IsUnlocked(member, look.Profession, look.SkinIndex)));

    /// <summary>A product without contents is made for something that the hero wears, if there is anything.</summary>
    IEnumerable<ResourceChange> Offer(ShopProductData product)
    {
        var contents = server.Recipes.ChangesOf(product.ProductRecipe).FitTo(member);
        if (contents.Length > 0) yield return Offer(product, contents);
        else if (NextRarity.Find(member, server.Recipes) is { } next)
            yield return Offer(product, next.Contents, NextRarity.Discount, next.Piece.ResourceId);
    }

    ResourceChange Offer(ShopProductData product, ResourceChange[] contents, int value = 0, long collectable = 0)
    {
        var end = product.GetAvailableTillDate(member, now) is > 0 and var till ? till : GameVariables.GetNextDailyReset(now);
        var offer = OfferResource.Create(
            member, product.Id!, contents, FindBonus(product),
            FlashOfferDisplays, popupInterval: TimeUtility.SECONDS_IN_DAY, priority: 1,
            offerId: 0, Math.Max(1, product.Stock), FlashOfferDelay, value, collectable, nextDisplayDate: now,
            startDate: now, end, backgroundAddress: "",
            product.PortraitFileBase ?? "", product.ProductRecipe!.ToUpperInvariant(), restrictedPlatforms: null);
        return offer as ChangeObjectAdd ?? new ChangeObjectAdd("Offer", [.. offer.Then ?? []]);
    }

    /// <summary>What comes on top of a product has a recipe of its own.</summary>
    ResourceChange[]? FindBonus(ShopProductData product) =>
        server.Recipes.ChangesOf($"{product.ProductRecipe}_bonus") is { Length: > 0 } bonus ? bonus : null;

    /// <summary>Packs of the first levels, and one for each chapter that is finished.</summary>
    IEnumerable<string> FindOpenedPacks()
    {
        var variables = GameVariables.Inst;
        var starters = variables.StarterPacks.Where(pack => member.HighestHeroLevel >= pack.UnlockLevel).Select(pack => pack.Guid);
        var chapters = variables.ChapterPackGuids.Where((_, chapter) => member.HasUnlockedDungeonByChapterIndex(chapter)).OfType<string>();
        return starters.Concat(chapters)
            .Where(guid => ShopProductDataManager.GetByGuid(guid) is { Active: true } && member.GetProductByGuid(guid) == null);
    }
}
