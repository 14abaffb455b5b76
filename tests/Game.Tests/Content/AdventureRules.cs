namespace Ostrevan.Game.Tests.Content;

static class AdventureRules
{
    const int MostNodes = 64;
    const string Money = "AdventureCurrency0";

    public static void Check(AuthoredContent content)
    {
        foreach (var (row, check) in content.Each(content.Adventures)) Check(row, check, content);
        foreach (var (row, check) in content.Each(content.AdventureEvents))
        {
            check.One(row.GetAdventureId(), content.Known.Adventures);
            var map = content.Adventures.Rows.First(adventure => adventure.Id == row.GetAdventureId());
            var groups = map.NodeGroups!;
            check.That(groups is [_], "its map shows one group of nodes only");
            var finds = groups.SelectMany(group => group.Nodes!).SelectMany(node => node.StepData!).OfType<NodeStepReward>().ToArray();
            check.That(
                finds.All(find => find.RecipeIds is [_]),
                "only seasons choose among the recipes of a find, by difficulty: all others but the first would never be paid");
            check.That(
                finds.SelectMany(find => FindChanges(find.RecipeIds![0], content)).OfType<ChangeIntAdd>()
                    .All(gain => gain.ResourceType != "Gem"),
                "gems on the way would come with each run, and they buy the energy for the next");
            CheckTolls(row, map, check, content);
            check.One(row.Name, content.Known.Texts);
            check.One(row.Description, content.Known.Texts);
            check.All(row.RewardsPerDifficulty, content.Known.Recipes);
            CheckProducts(row.AvailableProducts, check, content.Known);
            check.That(
                row.AvailableProducts!.SelectMany(product => FindChanges(product.RecipeId, content))
                    .OfType<ChangeNavigate>().SelectMany(change => change.Then!).OfType<ChangeIntRemove>().Any(),
                "behind the last merchant nothing could be bought with the money of its map");
            check.That(
                new Array?[]
                {
                    row.RewardsPerDifficulty, row.DifficultyGearScores, row.DifficultyGearScoresMax,
                    row.DifficultyLevel, row.DifficultyLevelMax,
                }.All(values => values?.Length == row.DifficultyNameIndex?.Length),
                "the arrays by difficulty have to be as long as DifficultyNameIndex");
        }
    }

    static ResourceChange[] FindChanges(string? recipe, AuthoredContent content) =>
        content.Recipes.Rows.First(row => row.Name == recipe).Changes;

    /// <summary>What is found on the poorest way, less all that is for sale on it, pays the tolls that nobody gets round.</summary>
    static void CheckTolls(AdventureEventData row, AdventureData map, RecordCheck check, AuthoredContent content)
    {
        var nodes = map.NodeGroups!.SelectMany(group => group.Nodes!).ToDictionary(node => node.Id);
        GoOn([map.StartNodeId], CountSold(row.AvailableProducts));

        void GoOn(int[] ways, int left)
        {
            check.That(
                ways.Length == 0 || Array.Exists(ways, way => FindToll(nodes[way]) is var toll && (toll == 0 || toll <= left)),
                $"whoever buys all that is for sale can't pay the toll of node {string.Join(" or ", ways)}");
            foreach (var node in ways.Select(way => nodes[way]))
                GoOn(node.ConnectedNodes ?? [], left - FindToll(node) + node.StepData!.Sum(step => step switch
                {
                    NodeStepReward find => Count(find.RecipeIds![0]),
                    NodeStepMerchant merchant => CountSold(merchant.AvailableProducts),
                    _ => 0,
                }));
        }

        static int FindToll(Node node) => node.StepData!.OfType<NodeStepBlocker>()
            .Where(toll => toll.CostResourceType == Money).Sum(toll => toll.CostAmount);

        int CountSold(NodeStepMerchant.Product[]? products) =>
            (products ?? []).Sum(product => product.Stock * Math.Min(0, Count(product.RecipeId)));

        int Count(string? recipe) => FindChanges(recipe, content).OfType<ChangeNavigate>().SelectMany(change => change.Then!)
            .OfType<ChangeIntField>().Where(change => change.ResourceType == Money).Sum(change => change.Value);
    }

    static void Check(AdventureData adventure, RecordCheck check, AuthoredContent content)
    {
        var nodes = adventure.NodeGroups!.SelectMany(group => group.Nodes!).ToArray();
        var known = new Known<int>("node", nodes.Select(node => node.Id));
        check.One(adventure.StartNodeId, known);
        check.All(adventure.NodeGroups!.Select(group => group.Name!), content.Known.Texts, "NodeGroups");
        check.All(adventure.NodeGroups!.Select(group => group.RegionName!), content.Known.Texts, "NodeGroups");
        check.That(nodes.DistinctBy(node => node.Id).Count() == nodes.Length, "two nodes have the same Id");
        foreach (var node in nodes)
        {
            var nodeCheck = check.Part(AuthoredContent.Text($"node {node.Id}"));
            nodeCheck.One(node.Name, content.Known.Texts);
            nodeCheck.All(node.ConnectedNodes, known);
            nodeCheck.That(node.Id is >= 0 and < MostNodes, AuthoredContent.Text($"node ids end at {MostNodes - 1}"));
            foreach (var step in node.StepData!) Check(step, nodeCheck, known, content);
        }
    }

    static void Check(NodeStep step, RecordCheck check, Known<int> nodes, AuthoredContent content)
    {
        var known = content.Known;
        check.Optional(step.NameTextTag, known.Texts);
        check.Optional(step.DescriptionTextTag, known.Texts);
        switch (step)
        {
            case NodeStepBattle { RuleSetData: { } rules }:
                BattleRules.CheckEnemies(rules.CreateBattleData(), check, content);
                check.All(
                    rules.BattleModifiers!.Select(mod => mod.StatusEffectBaseId!),
                    known.StatusEffects, "BattleModifiers");
                break;
            case NodeStepBattle battle:
                check.One(battle.BattleId, known.Battles);
                break;
            case NodeStepConversation conversation:
                check.One(conversation.ConversationId, known.Conversations);
                check.One(conversation.EnvironmentId, known.Environments);
                break;
            case NodeStepReward reward:
                check.All(reward.RecipeIds, known.Recipes);
                break;
            case NodeStepPortal portal:
                check.One(portal.ConnectedNodeId, nodes);
                break;
            case NodeStepBlocker blocker:
                check.Optional(blocker.CostResourceType, known.Resources);
                break;
            case NodeStepMerchant merchant:
                check.One(merchant.EnvironmentId, known.Environments);
                CheckProducts(merchant.AvailableProducts, check, known);
                break;
        }
    }

    static void CheckProducts(NodeStepMerchant.Product[]? products, RecordCheck check, References known)
    {
        check.All(products?.Select(product => product.RecipeId!), known.Recipes, "AvailableProducts");
        var boosters = products?.Where(product => product.ShopCategory == AdventureShopCategory.Booster)
            .Select(product => product.LocalizationCode).ToArray();
        check.All(boosters?.Select(LocalizationCodesUtility.AdventureBoosterTitle), known.Texts, "AvailableProducts");
        check.All(boosters?.Select(LocalizationCodesUtility.AdventureBoosterSubtitle), known.Texts, "AvailableProducts");
    }
}
