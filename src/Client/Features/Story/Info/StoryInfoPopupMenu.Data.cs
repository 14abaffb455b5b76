using Ostrevan.Adventure;

namespace Ostrevan.Client;

public sealed partial class StoryInfoPopupMenu
{
    /// <summary>A place in a story, or a stop of an adventure.</summary>
    public sealed class StoryInfoPopupData : MenuData
    {
        /// <summary>Where the hero's story goes on.</summary>
        public StoryInfoPopupData(HeroResource? activeHero, string backgroundData = "")
        {
            BackgroundData = backgroundData;
            if (activeHero?.StoryQuestProgress is { } progress) GoOn(progress, difficulty: 0);
        }

        /// <summary>Where the story of a season goes on.</summary>
        public StoryInfoPopupData(QuestProgressResource? progress, string backgroundData)
        {
            BackgroundData = backgroundData;
            if (progress != null) GoOn(progress, progress.Difficulty);
        }

        /// <summary>The next stop of an adventure.</summary>
        public StoryInfoPopupData(AdventureProgressResource? progress, AdventureData? map, string backgroundData)
        {
            BackgroundData = backgroundData;
            if (progress == null || map == null) return;
            progress.GetNextStep(map, out var nodes, out var nextStep, maxDepth: -1);
            if (nodes.Length > 0)
            {
                CurrentNode = map.GetNode(nodes[0], out var group);
                CurrentNodeGroup = group;
                BattleStep = CurrentNode.GetStep<NodeStepBattle>(nextStep);
                RewardStep = (CurrentNode.StepData ?? []).Skip(nextStep).OfType<NodeStepReward>().LastOrDefault();
            }
            Difficulty = progress.Difficulty;
        }

        /// <summary>Exactly this place.</summary>
        public StoryInfoPopupData(int questId, int progressFlags, string backgroundData)
        {
            BackgroundData = backgroundData;
            SetQuestData(questId, progressFlags, difficulty: 0);
        }

        /// <inheritdoc cref="StoryInfoPopupData(int, int, string)"/>
        public StoryInfoPopupData(int questId, int partIndex, int stepIndex, string backgroundData)
            : this(questId, QuestData.GetProgressFlags(partIndex, stepIndex), backgroundData)
        {
        }

        /// <summary>A picture; empty for that of the place.</summary>
        public string BackgroundData { get; }
        public int QuestId { get; private set; } = -1;
        public int ProgressFlags { get; private set; } = -1;
        public int PartId { get; private set; } = -1;
        public int StepId { get; private set; } = -1;
        public int Difficulty { get; private set; } = -1;
        public NodeGroupData? CurrentNodeGroup { get; }
        public Node? CurrentNode { get; }
        public NodeStepBattle? BattleStep { get; }
        public NodeStepReward? RewardStep { get; }

        void GoOn(QuestProgressResource progress, int difficulty)
        {
            progress.GetNextProgress(out var questId, out var flags);
            SetQuestData(questId, flags, difficulty);
        }

        public void SetQuestData(int questId, int progressFlags, int difficulty)
        {
            (QuestId, ProgressFlags, Difficulty) = (questId, progressFlags, difficulty);
            QuestData.GetProgressIndiciesFromFlags(progressFlags, out var part, out var step);
            (PartId, StepId) = (part, step);
        }
    }
}
