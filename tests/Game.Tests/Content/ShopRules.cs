using System.Globalization;
using System.Text.RegularExpressions;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Game.Tests.Content;

/// <summary>What is sold, given away and sent for.</summary>
static partial class ShopRules
{
    public static void Check(AuthoredContent content)
    {
        var known = content.Known;
        foreach (var (row, check) in content.Each(content.ShopProducts)) Check(row, check, content);
        foreach (var (row, check) in content.Each(content.DailyDeals)) Check(row, check, known);
        foreach (var (row, check) in content.Each(content.Missions)) Check(row, check, content);
        foreach (var (row, check) in content.Each(content.Freebies))
        {
            check.One(row.RecipeName, known.Recipes);
            check.One(row.Heading, known.Texts);
            check.One(row.Subheading, known.Texts);
            check.One(row.PreviewTitle, known.Texts);
            check.That(row.Id < Constants.BIT_COUNT, "an account remembers the first 32 gifts only");
        }
    }

    static void Check(ShopProductData product, RecordCheck check, AuthoredContent content)
    {
        check.One(product.ProductRecipe, content.Known.Recipes);
        check.One(product.TitleTag, content.Known.Texts);
        check.One(product.DescriptionTag, content.Known.Texts);
        check.Optional(product.SubtitleTag, content.Known.Texts);
        check.That(Guid.TryParse(product.Id, out _), "the Id has to be a GUID");
        check.That(
            content.ShopProducts.Rows.Count(other => other.Id == product.Id) == 1, "another product has the same Id");
        check.That(ShopProductData.ResetValues.AllValues.Contains(product.Reset), $"{product.Reset} is no Reset");
        check.That(
            ShopProductData.ShopLayoutValues.AllValues.Contains(product.ShopLayout),
            $"{product.ShopLayout} is no ShopLayout");
        check.That(
            string.IsNullOrEmpty(product.SeasonFileBase)
                || content.Seasons.Rows.Any(season => season.FileBase == product.SeasonFileBase),
            $"there is no season {product.SeasonFileBase}");
        check.That(product.Stock >= 0, "Stock cannot be below 0, which is for what never runs out");
        CheckPicture(product, check, content.Known);
        var changes = content.Recipes.Rows.FirstOrDefault(row => row.Name == product.ProductRecipe)?.Changes ?? [];
        check.That(
            product.IsLootBox == changes.Any(change => change is IPossibleResourceChangeList
                or ChangeObjectAdd { ResourceType: "ChestRegular" }),
            "IsLootBox tells that nobody knows the contents before");
        CheckBonus(product, changes, check, content);
        CheckDescription(product, changes, check, content);
        foreach (var goods in changes.OfType<ChangeIntAdd>()) CheckTickets(goods.ResourceType, product.MinimumLevel, check);
        foreach (var look in changes.OfType<ChangeSkinGroupAdd>()) CheckWayTo(look, check, content);
        CheckGifts(product, changes, check, content);
        foreach (var rarity in changes.Select(RarityOfFittingGear).OfType<int>())
            check.That(product.MaxLevel > 0 && IsWorthWearing(rarity, product.MaxLevel),
                "heroes above MaxLevel would pay for gear that is too weak for them");
    }

    /// <summary>Offers show one thing that comes on top. More of what is in them would not be seen among what was bought.</summary>
    static void CheckBonus(ShopProductData product, ResourceChange[] changes, RecordCheck check, AuthoredContent content)
    {
        var bonus = content.Recipes.Rows.FirstOrDefault(row => row.Name == $"{product.ProductRecipe}_bonus")?.Changes;
        if (bonus != null) check.That(
            product.IsFlashOffer && bonus is [ChangeIntAdd { Value: > 0 } more]
                && !Array.Exists(changes, change => change.GetResourceHash() == more.Hash),
            "what comes on top has to be an amount of one thing, and only offers can have it");
    }

    static void CheckTickets(string goods, int fromLevel, RecordCheck check) => check.That(
        !goods.StartsWith("LootTicket", StringComparison.Ordinal)
            || fromLevel >= GameVariables.Inst.Features.GetAccountFlagLevelUnlock(AccountFlag.BattlesUnlocked),
        "tickets are of no use before battles can be chosen");

    /// <summary>Players find looks among their heroes first, and read there what brings them.</summary>
    static void CheckWayTo(ChangeSkinGroupAdd look, RecordCheck check, AuthoredContent content) => check.That(
        content.Texts.GetValueOrDefault($"[SKIN_{look.Profession}_{look.SkinIndex:00}_DESC_LOCKED]".ToUpperInvariant(), "")
            .Contains("the shop", StringComparison.OrdinalIgnoreCase),
        "whoever tries the look on isn't told that the shop has it");

    /// <summary>Nobody pays for what they will soon be given, unless they have read so.</summary>
    static void CheckGifts(ShopProductData product, ResourceChange[] changes, RecordCheck check, AuthoredContent content)
    {
        var offer = $"[FLASH_OFFER_{product.ProductRecipe}_DESCRIPTION]".ToUpperInvariant();
        foreach (var kept in changes.SelectMany(FindKept).Distinct())
        {
            var about = product.IsFlashOffer ? offer : kept.Look ?? product.DescriptionTag!;
            var givers = content.Recipes.Rows
                .Where(recipe => !Array.Exists(recipe.Changes, change => change is ChangeIntRemove)
                    && recipe.Changes.SelectMany(FindKept).Contains(kept))
                .Select(recipe => recipe.Name).ToHashSet();
            foreach (var giver in FindNames(givers, content).Distinct())
                check.That(
                    content.Texts[about].Contains(content.Texts[giver], StringComparison.Ordinal),
                    $"{about} does not tell that {content.Texts[giver]} gives the same for nothing");
        }
    }

    /// <summary>What one has for good, with the text that the question before its purchase shows of a look.</summary>
    static IEnumerable<(string Thing, string? Look)> FindKept(ResourceChange change) => change switch
    {
        ChangeBitArrayFlagAdd flag => [($"{flag.ResourceType} {flag.Value}", null)],
        ChangeSkinGroupAdd look =>
            [($"{look.Profession} {look.SkinIndex}", $"[SKIN_{look.Profession}_{look.SkinIndex:00}_DESC_LOCKED]".ToUpperInvariant())],
        ChangeSkinGroupAddWithChoice { PossibleSkins: { } looks } => looks.SelectMany(FindKept),
        _ => [],
    };

    /// <summary>Of the chapters and adventures that give by one of these recipes.</summary>
    static IEnumerable<string> FindNames(HashSet<string> recipes, AuthoredContent content) =>
    [
        .. content.Chapters.Rows
            .Where(chapter => recipes.Any(name => name.StartsWith($"quest_{chapter.Id}_", StringComparison.Ordinal)))
            .Select(chapter => QuestChapterName(chapter.Id)),
        .. content.AdventureEvents.Rows
            .Where(row => content.Adventures.Rows.First(map => map.Id == row.AdventureId).NodeGroups!
                .SelectMany(group => group.Nodes!).SelectMany(node => node.StepData!).OfType<NodeStepReward>()
                .Any(find => find.RecipeIds!.Any(recipes.Contains)))
            .Select(row => row.Name!),
    ];

    /// <summary>The layout tells what kind of picture it is.</summary>
    static void CheckPicture(ShopProductData product, RecordCheck check, References known)
    {
        if (!string.IsNullOrEmpty(product.PortraitFileBase)) check.One(product.PortraitFileBase, known.Figures);
        if (string.IsNullOrEmpty(product.ShopIcon)) return;
        switch (product.ShopLayout?.Split('-')[^1])
        {
            case "NPC": check.One(product.ShopIcon, known.Figures); break;
            case "ICON" or "CHEST": check.One($"SA_Shop[{product.ShopIcon}]", known.Sprites, nameof(product.ShopIcon)); break;
            case "SKIN": check.One($"SA_SkinGroups[{product.ShopIcon}]", known.Sprites, nameof(product.ShopIcon)); break;
        }
    }

    /// <summary>None for gear whose rarity grows with the player.</summary>
    static int? RarityOfFittingGear(ResourceChange change) => change switch
    {
        ChangeItemObjectAddWithChoice { Level: < 0, Rarity: >= 0 and var rarity } => rarity,
        ChangeItemObjectAdd { Level: < 0, Rarity: >= 0 and var rarity } => rarity,
        _ => null,
    };

    static bool IsWorthWearing(int rarity, int level) => level <= GameVariables.Inst.CollectableMaxLevelPerRarity[rarity];

    /// <summary>Players are told what they get: the amounts, what kind of thing an item is, and that they choose its element.</summary>
    static void CheckDescription(ShopProductData product, ResourceChange[] changes, RecordCheck check, AuthoredContent content)
    {
        var text = content.Texts.GetValueOrDefault(product.DescriptionTag!, "");
        foreach (var change in changes)
        {
            var promise = change switch
            {
                ChangeIntAdd { ResourceType: "VipExperience" } => "",
                ChangeIntAdd { Value: > 1 } amount => amount.Value.ToString("N0", CultureInfo.InvariantCulture),
                ChangeItemObjectAdd { CollectableIds: [var id] } =>
                    content.Texts[GetItemName(content.Items.Rows.First(item => item.Id == id).FileBase!)].Split(' ')[^1],
                ChangeItemObjectAddWithChoice { CanChooseElementOption: true } => "element",
                _ => "",
            };
            check.That(
                text.Contains(promise, StringComparison.OrdinalIgnoreCase), $"the description does not tell of \"{promise}\"");
        }
        var prices = changes.SelectMany(change => change is ChangeNavigate ? change.Then! : [change]).OfType<ChangeIntRemove>()
            .Select(price => (-price.Value).ToString("N0", CultureInfo.InvariantCulture));
        check.That(NamedPrice().Match(text) is not { Success: true } named || prices.Contains(named.Groups[1].Value),
            "the description names another price");
    }

    [GeneratedRegex(@"\bfor ([\d,]+)\b")]
    private static partial Regex NamedPrice();

    static void Check(DailyDealData deal, RecordCheck check, References known)
    {
        check.One(deal.Reward, known.Resources);
        check.One(deal.CurrencyType, known.Resources);
        check.One(GetResourceName(deal.Reward!), known.Texts);
        check.That(
            deal is { Amount: > 0, CurrencyCost: > 0, Weighting: > 0 },
            "a deal needs an Amount, a price and a Weighting");
        check.That(deal.MinLevel < deal.MaxLevel, "no level lies between MinLevel and MaxLevel");
        CheckTickets(deal.Reward!, deal.MinLevel, check);
        check.That(
            deal.GetCollectableType() != CollectableType.Gear || IsWorthWearing(deal.GetCollectableRarity(), deal.MaxLevel - 1),
            "the gear is too weak for heroes just below MaxLevel");
        check.That(deal.NormalSlot || deal.VIPSlot, "the deal fits no slot");
        check.That(deal.IsDailyDeal || deal.IsBazaarDeal, "the deal belongs to no shop");
    }

    static void Check(MissionData mission, RecordCheck check, AuthoredContent content)
    {
        check.One(mission.Name, content.Known.Texts);
        foreach (var recipes in mission.RewardRecipesPerRarity!.Concat(mission.BonusRewardRecipesPerRarity!))
            foreach (var name in recipes)
            {
                check.One(name, content.Known.Recipes, "RewardRecipesPerRarity");
                check.That(
                    Array.Find(content.Recipes.Rows, recipe => recipe.Name == name)?.Changes
                        is null or [ChangeIntAdd { Value: > 0 }],
                    $"{name} has to give exactly one resource, a fixed amount of it");
            }
    }
}
