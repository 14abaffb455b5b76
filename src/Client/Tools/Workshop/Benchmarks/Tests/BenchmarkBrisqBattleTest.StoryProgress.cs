namespace Ostrevan.Client;

public partial class BenchmarkBrisqBattleTest
{
    /// <summary>A battle of the story: by its own number, by the quest, or by chapter, part and step. The others follow.</summary>
    public sealed class StoryProgress
    {
        public int BattleId = -1;
        public int QuestId = -1;
        public int ProgressFlags = -1;
        public int Chapter = -1;
        public int Part = -1;
        public int Step = -1;

        /// <returns>Whether there is a battle.</returns>
        public bool InitData()
        {
            if (BattleId > 0) CalculateQuestDataFromBattleId(BattleId);
            else if (QuestId > 0) CalculateNextBattleIdFromQuestIdAndProgressFlags(QuestId, ProgressFlags);
            else if (Chapter > 0)
            {
                QuestData.CalculateQuestIdFromValues(Chapter, Part, Step, out var questId, out var progressFlags);
                StoryQuestDataManager.GetNextStoryQuestProgress(ref questId, ref progressFlags, recurrsive: false);
                CalculateNextBattleIdFromQuestIdAndProgressFlags(questId, progressFlags);
            }
            return BattleId >= BattleData.BASE_BATTLE_ID;
        }

        public bool CalculateQuestDataFromBattleId(int battleId)
        {
            foreach (var place in FindBattles(QuestData.BASE_STORY_QUEST_ID, QuestData.InvalidProgress))
            {
                if (place.BattleId == battleId) return GoTo(place);
            }
            Debug.Log($"Battle ID '{battleId}' is not a part of the current Story, so this information will be set to default values!");
            BattleId = battleId;
            QuestId = -1;
            ProgressFlags = -1;
            Part = -1;
            Step = -1;
            return false;
        }

        public bool CalculateNextBattleIdFromQuestIdAndProgressFlags(int questId, int progressFlags)
        {
            foreach (var place in FindBattles(questId, progressFlags)) return GoTo(place);
            Debug.LogWarning($"Unable to find valid battle for Quest ID '{questId}' Progress Flags '{progressFlags}'!");
            return false;
        }

        public override string ToString() => $"BattleId {BattleId:000000} | QuestId {QuestId} Progress Flags {ProgressFlags} | "
            + $"Chapter {Chapter} Part {Part} Step {Step}";

        bool GoTo((int BattleId, int QuestId, int ProgressFlags) place)
        {
            (BattleId, QuestId, ProgressFlags) = place;
            QuestData.GetProgressIndiciesFromFlags(ProgressFlags, out Part, out Step);
            return true;
        }

        /// <summary>From a place of the story to its end.</summary>
        internal static IEnumerable<(int BattleId, int QuestId, int ProgressFlags)> FindBattles(int questId, int progressFlags)
        {
            for ((int, int) last = default; QuestData.IsInQuestIdRange(questId) && last != (questId, progressFlags);)
            {
                QuestData.GetProgressIndiciesFromFlags(progressFlags, out var part, out var step);
                var steps = DataManager<ChapterQuestData>.Get(questId)?.GetPart(part)?.Steps ?? [];
                if (step < steps.Length && BattleData.IsInBattleIdRange(steps[step])) yield return (steps[step], questId, progressFlags);
                last = (questId, progressFlags);
                StoryQuestDataManager.GetNextStoryQuestProgress(ref questId, ref progressFlags, recurrsive: false);
            }
        }
    }
}
