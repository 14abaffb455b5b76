/*
 * Checks how a run moves through an adventure map: completing steps, entering chapters, finding
 * what comes next and telling the percentage done. The tests share one small static map and build
 * a run at a chosen position with At. UpdateCompletedStep returns changes, so a test must apply
 * them to the member before it reads the run again. CurrentStepIndex names the last step done, and
 * -1 means that none of the node is done yet.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class AdventurePathTests
{
    const long ChapterDate = 5000;

    static readonly AdventureEventData Event = new();

    /// <summary>From the start two ways lead to a portal into the second chapter, which ends at the castle.</summary>
    static readonly AdventureData Adventure = new()
    {
        NodeGroups =
        [
            new()
            {
                // The two groups are numbered 1 and 3, which lets the tests tell a chapter's
                // number from its place in the list.
                ChapterNumber = 1,
                Nodes =
                [
                    Place(0, 20, [1, 2], new NodeStepReward(), new NodeStepBattle(), new NodeStepReward()),
                    Place(1, 40, [3], new NodeStepBattle()),
                    Place(2, 60, [3], new NodeStepMerchant(), new NodeStepBattle()),
                    Place(
                        3, 70, [], new NodeStepBattle(), new NodeStepPortal { ConnectedNodeId = 10, Invisible = true }),
                ],
            },
            new()
            {
                ChapterNumber = 3,
                Nodes =
                [
                    Place(10, 80, [11], new NodeStepBattle()),
                    Place(11, 100, [], new NodeStepDateBlocker { UnlockDate = ChapterDate }, new NodeStepBattle()),
                ],
            },
        ],
    };

    /// <summary>
    /// Node 2 alone clears its save data on completion, which the test about left nodes relies on.
    /// </summary>
    static Node Place(int id, int percentage, int[] next, params NodeStep[] steps) => new()
    {
        Id = id, CompletionPercentage = percentage, ConnectedNodes = next, StepData = steps,
        ClearSaveDataOnCompletion = id == 2,
    };

    /// <summary>
    /// The run carries a merchant record for node 2 whatever its position. completedNodes is a bit
    /// mask: 0b0101 marks nodes 0 and 2.
    /// </summary>
    static AdventureProgressResource At(int node, int step, int completedNodes = 0)
    {
        var run = new TestResource("AdventureProgress", 1)
        {
            { "CurrentNodeId", node }, { "CurrentStepIndex", step }, { "CompletedNodes0", completedNodes },
            new TestResource("AdventureNodeStepProgressMerchant", 2) { { "NodeId", 2 } },
        };
        return new TestAccount { run }.Unpack().Adventures[0];
    }

    /// <summary>
    /// Step 2 is the last of node 0, but two ways lead on, so the run stays there. Finishing step 0
    /// of node 3 also finishes the invisible portal behind it and lands on node 10 at step -1. Step
    /// 3 of node 0 does not exist: the index falls to -1 and the node is not marked.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0, false)]
    [InlineData(0, 2, 0, 2, true)]
    [InlineData(3, 0, 10, -1, true)]
    [InlineData(0, 3, 0, -1, false)]
    public void AStepIsCompletedWithTheInvisibleOnesBehindIt(
        int node, int step, int newNode, int newStep, bool isNodeCompleted)
    {
        var run = At(node, step - 1);
        run.Member!.Apply(run.UpdateCompletedStep(run.Member, Adventure, Event, node, step));
        Assert.Equal((newNode, newStep, isNodeCompleted, false), (
            run.CurrentNodeId, run.CurrentStepIndex, run.IsNodeCompleted(node), run.Completed));
        // The portal leads into chapter number 3, whose index is 3 - 1 = 2.
        Assert.Equal(newNode == 10 ? 2 : 0, run.HighestChapterIndexUnlocked);
    }

    /// <summary>
    /// Both runs go on to node 3. Coming from node 2 drops its merchant record, while coming from
    /// node 1 leaves that record alone.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 0)]
    public void WhatALeftNodeKeptIsForgotten(int leftNode, int keptRecords)
    {
        var run = At(leftNode, 1);
        run.Member!.Apply(run.UpdateCompletedStep(run.Member, Adventure, Event, 3, 0));
        Assert.Equal(keptRecords, run.NodeStepSaveData.Count);
    }

    [Fact]
    public void TheLastNodeEndsTheAdventure()
    {
        var run = At(11, 0);
        // Sets the unlocked chapter index to 2 first, as it would stand after entering chapter
        // number 3. Finishing the last step then raises it to 3 and records 2 as completed.
        run.Member!.Apply(new ChangeNavigate(1, new ChangeIntSet("ChapterHighestUnlocked", 2)));
        run.Member.Apply(run.UpdateCompletedStep(run.Member, Adventure, Event, 11, 1));
        Assert.Equal((true, 3, 2), (run.Completed, run.HighestChapterIndexUnlocked, run.HighestChapterIndexCompleted));
    }

    /// <summary>
    /// Being at a node adds nothing until a node is done. At node 3 the percentage is that of the
    /// node passed on the way, 40 for node 1 or 60 for node 2; if neither is marked, the answer is
    /// 40.
    /// </summary>
    [Theory]
    [InlineData(-1, 0, 0)]
    [InlineData(0, 0, 0)]
    [InlineData(0, 0b0001, 20)]
    [InlineData(3, 0b0001, 40)]
    [InlineData(3, 0b0011, 40)]
    [InlineData(3, 0b0101, 60)]
    public void TheMapTellsHowMuchIsDone(int node, int completedNodes, int percentage)
    {
        Assert.Equal(percentage, At(node, -1, completedNodes).GetPercentCompleted(Adventure));
        Assert.Equal(0, At(node, -1, completedNodes).GetPercentCompleted(null));
    }

    /// <summary>
    /// Inside a node the next step is index + 1. After its last step the connected nodes follow at
    /// step 0, and one already done is replaced by its own successor: with nodes 0 and 1 done, [1,
    /// 2] becomes [3, 2]. At the end of the map the list is empty.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, new[] { 0 }, 1)]
    [InlineData(0, 2, 0b0001, new[] { 1, 2 }, 0)]
    [InlineData(0, 2, 0b0011, new[] { 3, 2 }, 0)]
    [InlineData(11, 1, 0, new int[0], 0)]
    public void TheNextStepMayBeInSeveralNodes(int node, int step, int completedNodes, int[] nextNodes, int nextStep)
    {
        At(node, step, completedNodes).GetNextStep(Adventure, out var nodes, out var stepIndex, -1);
        Assert.Equal(nextNodes, nodes);
        Assert.Equal(nextStep, stepIndex);
    }

    /// <summary>
    /// Once the single step of node 10 is done, the next one is the date blocker of node 11, so the
    /// chapter waits until 5000. An unknown node such as 50 counts as chapter 1. The out value held
    /// in completed is this waiting state.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, false, 0)]
    [InlineData(10, -1, 3, false, 0)]
    [InlineData(10, 0, 3, true, ChapterDate)]
    [InlineData(50, 0, 1, false, 0)]
    public void AChapterMayWaitForItsDate(int node, int step, int chapter, bool isWaiting, long date)
    {
        Assert.Equal(chapter, At(node, step).GetChapterNumber(Adventure, Event, out var completed, out var unlockDate));
        Assert.Equal((isWaiting, date), (completed, unlockDate));
    }

    /// <summary>
    /// The search starts behind the current step: from -1 it finds the battle at index 1, and from
    /// 1 just a reward is left, hence null.
    /// </summary>
    [Fact]
    public void TheNextBattleOfANodeIsFound()
    {
        Assert.Same(Adventure.NodeGroups![0].Nodes![0].StepData![1], At(0, -1).GetNextBattleStepInNode(Adventure));
        Assert.Null(At(0, 1).GetNextBattleStepInNode(Adventure));
    }
}
