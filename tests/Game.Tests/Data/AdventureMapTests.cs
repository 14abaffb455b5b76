/*
 * Exercises the adventure map model on one small JSON map: reading step types, collecting rewards
 * and battles, access rules, path search and distances. Most tests read the same deserialized map,
 * so they must not change it; the distance test writes to its nodes and therefore reads a copy of
 * its own. Player progress comes from At, which builds a test account with one adventure resource
 * and returns the progress object the access and search methods take.
 */
using Newtonsoft.Json;
using Ostrevan.Game.Tests.Accounts;

namespace Ostrevan.Game.Tests.Data;

public class AdventureMapTests
{
    /// <summary>1 leads to 2 and 3, both to 4; 5 leads back to 1. The second chapter is only its castle.</summary>
    const string Map = """
        {
          "Id": 7, "StartNodeId": 1, "CurrencyFileBases": ["Shell", "Coin"],
          "NodeGroups": [
            { "ChapterNumber": 1, "Nodes": [
              { "Id": 1, "ConnectedNodes": [2, 3], "StepData": [
                { "$type": "Ostrevan.Adventure.NodeStepMerchant", "AvailableProducts": [{ "RecipeId": "Potion" }] },
                { "$type": "Ostrevan.Adventure.NodeStepReward", "RecipeIds": ["Potion", "Coins"] }
              ] },
              { "Id": 2, "ConnectedNodes": [4], "StepData": [
                { "$type": "Ostrevan.Adventure.NodeStepConversation, Some.Library", "ConversationId": 5 },
                { "$type": "Ostrevan.Adventure.NodeStepBattle",
                  "RuleSetData": { "Enemies": [100000, 100001], "BossId": 100002, "ChestType": "Dungeon" } }
              ] },
              { "Id": 3, "ConnectedNodes": [4], "StepData": [
                { "$type": "Ostrevan.Adventure.NodeStepFaeGift", "AllowSkip": false },
                { "$type": "Ostrevan.Adventure.NodeStepBattle", "RuleSetData": { "Enemies": [100003] } }
              ] },
              { "Id": 4, "StepData": [{ "$type": "Ostrevan.Adventure.NodeStepPortal", "ConnectedNodeId": 40 }] },
              { "Id": 5, "ConnectedNodes": [1], "StepData": [] }
            ] },
            { "ChapterNumber": 3, "Nodes": [
              { "Id": 40, "StepData": [
                { "$type": "Ostrevan.Adventure.NodeStepBattle", "RuleSetData": { "EnvironmentId": 9 } }
              ] }
            ] }
          ]
        }
        """;

    /// <summary>
    /// Shared by the tests of this class, so only calls that leave the map unchanged belong on it.
    /// </summary>
    static readonly AdventureData Adventure = AdventureDataManager.Deserialize(Map, 7);

    /// <summary>A find lies where the merchant before it stands; a talk does not say where it is held.</summary>
    [Theory]
    [InlineData(1, 0, 43)]
    [InlineData(1, 1, 43)]
    [InlineData(40, 0, 9)]
    [InlineData(4, 0, -1)]
    public void AStopLiesWhereOneOfItsStepsDoes(int node, int step, int environment) =>
        Assert.Equal(environment, Adventure.GetNode(node).FindEnvironment(step));

    /// <summary>The first place of all counts like any other.</summary>
    [Fact]
    public void AFightTellsWhereATalkIsHeld() => Assert.Equal(0, new Node
    {
        StepData = [new NodeStepConversation(), new NodeStepBattle { RuleSetData = new BattleRuleSetData { EnvironmentId = 0 } }],
    }.FindEnvironment(0));

    /// <summary>
    /// Builds the progress of a player who stands at the given step and has finished the given
    /// nodes.
    /// </summary>
    static AdventureProgressResource At(int node, int step, params int[] completedNodes)
    {
        // Completed nodes form a 64-bit set, bit n for node n, stored as two 32-bit halves. Nodes
        // 1 and 3 give 2 + 8 = 10 in the lower half; node 40 would be bit 8 of the upper one. The
        // 1L is needed, as shifting an int would wrap at 32.
        var flags = completedNodes.Aggregate(0L, (all, id) => all | 1L << id);
        Member member = new TestAccount
        {
            new TestResource("AdventureProgress", 1)
            {
                { "CurrentNodeId", node }, { "CurrentStepIndex", step },
                { "CompletedNodes0", (int)flags }, { "CompletedNodes1", (int)(flags >> 32) },
            },
        };
        return member.Adventures[0];
    }

    [Fact]
    public void AFileNamesTheKindsOfItsSteps()
    {
        // The "$type" text picks the class. Node 2 shows that an assembly name after the comma
        // does not prevent the match.
        var gift = Assert.IsType<NodeStepFaeGift>(Adventure.GetNode(3).StepData![0]);
        // None of these four values is in the JSON, so they are what the step type supplies
        // itself.
        Assert.Equal((43, "NPCMerchant", false, false), (
            gift.EnvironmentId, gift.CharacterPortraitFilebase, gift.CanRepeatStep, gift.CanCompleteGenerically));
        Assert.Equal("[ADVENTURE_STEP_FAEGIFT_NAME_HEADER]", gift.GetTitleTextCode());
        Assert.Equal(5, Assert.IsType<NodeStepConversation>(Adventure.GetNode(2).StepData![0]).ConversationId);
        Assert.Equal((6, 3), (Adventure.GetTotalNodeCount(), Adventure.GetHighestChapterIndex()));
        var error = Assert.Throws<KeyNotFoundException>(() => Adventure.GetNode(6));
        Assert.Equal("Invalid Node Id: 6. AdventureId: 7", error.Message);
    }

    /// <summary>
    /// A step needs a "$type" that names a kind of step. A missing type, an unknown one, a map
    /// class that is no step and a class of the platform must all fail while reading.
    /// </summary>
    [Theory]
    [InlineData("{ }")]
    [InlineData("{ '$type': 'Ostrevan.Adventure.NodeStepTreasure' }")]
    [InlineData("{ '$type': 'Ostrevan.Adventure.Node' }")]
    [InlineData("{ '$type': 'System.IO.FileInfo, System.Runtime', 'fileName': 'x' }")]
    public void OtherClassesCannotBeRead(string step) =>
        Assert.ThrowsAny<JsonException>(() => AdventureDataManager.Deserialize(
            $"{{ 'NodeGroups': [{{ 'Nodes': [{{ 'StepData': [{step}] }}] }}] }}", 8));

    [Fact]
    public void RewardsAndBattlesAreCollectedFromTheSteps()
    {
        Adventure.GetAllRecipeIds(out var recipes);
        Assert.Equal(["Potion", "Coins"], recipes);
        // The limit of 2 leaves out chapter 3, and the battle in node 2 is left out because its
        // chest type is Dungeon. That leaves the one in node 3.
        Assert.Equal([100003], Assert.Single(Adventure.GetAllPossibleSkirmishRegularBattles(2)).Enemies!);
        Assert.Equal(2, Adventure.GetAllPossibleSkirmishRegularBattles(3).Count);
        var dungeon = Assert.IsType<NodeStepBattle>(Adventure.GetNode(2).StepData![1]);
        Assert.Same(dungeon.RuleSetData, Assert.Single(Adventure.GetAllPossibleSkirmishDungeonBattles(2)));
        Assert.Equal(100002, dungeon.GetMainEnemyId());
        // The boss comes first, before the enemies in their listed order.
        Assert.Equal([100002, 100000, 100001], dungeon.GetAllEnemies());
    }

    /// <summary>
    /// The digit at the end indexes CurrencyFileBases. "Shell" is returned as a file base and the
    /// hash becomes the general AdventureCurrency; "Coin" is itself a resource, so the hash is
    /// switched to it and no file base is returned. Index 2 is past the list and leaves the hash as
    /// it was.
    /// </summary>
    [Theory]
    [InlineData("AdventureCurrency0", "Shell", "AdventureCurrency")]
    [InlineData("AdventureCurrency1", null, "Coin")]
    [InlineData("AdventureCurrency2", null, "AdventureCurrency2")]
    [InlineData("AdventureCurrency", null, "AdventureCurrency")]
    [InlineData("Gem", null, "Gem")]
    public void AMapHasItsOwnCurrencies(string resource, string? fileBase, string actualResource)
    {
        var hash = ResourceCache.TypeHash[resource];
        // Has to come before the next call, which may replace the hash through its ref argument.
        Assert.Equal(resource.StartsWith('A'), AdventureDataManager.IsAdventureCurrencyHash(hash));
        Assert.Equal(fileBase, Adventure.GetResourceTypeFileBase(ref hash));
        Assert.Equal(actualResource, ResourceCache.HashType[hash]);
    }

    /// <summary>
    /// The start node is open from the beginning. Another node needs one completed node that leads
    /// to it: 3 is enough for node 4, while 1 alone is not. Node 5 stays closed whatever is
    /// completed, because nothing leads there.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, true, 1)]
    [InlineData(2, false)]
    [InlineData(4, true, 1, 3)]
    [InlineData(4, false, 1)]
    [InlineData(5, false, 1, 2, 3, 4)]
    public void ANodeIsReachedThroughCompletedOnes(int node, bool expected, params int[] completed) =>
        Assert.Equal(expected, Adventure.CanAccessNodeId(node, At(1, 1, completed)));

    /// <summary>
    /// With current step 0, step 1 is next and the merchant at step 0 stays open. With current step
    /// 1 the answer is 2, although node 1 has only steps 0 and 1: the index is not checked against
    /// the step list.
    /// </summary>
    [Theory]
    [InlineData(-1, "0")]
    [InlineData(0, "0 1")]
    [InlineData(1, "2")]
    public void TheNextStepIsOpenAndAMerchantStaysOpen(int currentStep, string open)
    {
        var progress = At(1, currentStep);
        Assert.Equal(open, string.Join(' ', Enumerable.Range(0, 4).Where(
            step => Adventure.CanAccessNodeStep(1, step, progress))));
        // Node 2 is not the current node but is reachable through completed node 1, and there even
        // step 9 passes.
        Assert.True(Adventure.CanAccessNodeStep(2, 9, At(1, currentStep, 1)));
    }

    [Fact]
    public void PathsAreFound()
    {
        List<int>? path = null;
        Assert.True(Adventure.GetNode(5).GetPathTo(Adventure, 3, ref path));
        // The path is listed from the target backwards and omits the starting node: 5 to 1 to 3
        // gives 3, 1.
        Assert.Equal([3, 1], path);
        path = null;
        Assert.False(Adventure.GetNode(1).GetPathTo(Adventure, 5, ref path));
        // A failed search still creates the list, so callers must look at the returned bool and
        // not test for null.
        Assert.Empty(path!);

        // Nodes 2 and 3 both lead to 4; the one listed first is returned.
        Assert.Equal(2, Adventure.GetPreviousNode(4)!.Id);
        // The portal in node 4 leads to node 40, but portals do not count as connections here.
        Assert.Null(Adventure.GetPreviousNode(40));
        Assert.True(Adventure.GetNode(4).IsFinalNode(skipPortalCheck: true));
        Assert.False(Adventure.GetNode(4).IsFinalNode(skipPortalCheck: false));
    }

    [Fact]
    public void TheNearestStepsOfAKindAreFound()
    {
        NodeStep Step(int node, int step) => Adventure.GetNode(node).StepData![step];

        // From 5 the search passes node 1, which has no battle, and takes node 2 before node 3.
        Assert.Same(Step(2, 1), Adventure.GetNextStep<NodeStepBattle>(5));
        Assert.Null(Adventure.GetNextStep<NodeStepBattle>(4));
        // Without progress the search looks at the start node.
        Assert.Equal([Step(1, 0)], Adventure.GetStepsOfTypeInConnectedNodes<NodeStepMerchant>(null));
        // A fae gift is found when merchants are asked for, so a search for merchants must expect
        // it.
        Assert.Equal([Step(3, 0)], Adventure.GetStepsOfTypeInConnectedNodes<NodeStepMerchant>(At(1, 0)));
        Assert.Equal([Step(2, 1), Step(3, 1)], Adventure.GetStepsOfTypeInConnectedNodes<NodeStepBattle>(At(1, 0)));
        Assert.Equal([Step(4, 0)], Adventure.GetStepsOfTypeInConnectedNodes<NodeStepPortal>(At(1, 1, 1, 2, 3)));
    }

    [Fact]
    public void DistancesGoBothWaysPathsOnlyForwards()
    {
        // Read anew because the calculation stores its results in the nodes.
        var chapter = AdventureDataManager.Deserialize(Map, 7).NodeGroups![0];
        chapter.CalculateDistanceFromActiveNode(2, 0, true);
        // From node 2, node 1 is one step back and 4 one step ahead. Node 3 is two steps away
        // through either of them, and 5 two steps back through 1. Only 2 and 4 can be reached
        // along the connections, so only they are marked.
        Assert.Equal(
            ["1: 1 False", "2: 0 True", "3: 2 False", "4: 1 True", "5: 2 False"],
            chapter.Nodes!.Select(node => $"{node.Id}: {node.DistanceFromActiveNode} {node.CanPathFromActiveNode}"));
    }
}
