using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The steps of a chapter's part as stations along a bar: battles and talks.</summary>
public sealed class QuestProgressBar : VyrnBehaviour
{
    readonly List<SceneObject> nodes = [];

    public required ProgressBar ProgressBarDisplay { get; init; }
    public required SceneObject ProgressGroup { get; init; }
    public required Transform ProgressParent { get; init; }
    /// <summary>A step that is done, and one that is to come.</summary>
    public Template<QuestProgress> ActiveProgressPrefab { get; init; } = QuestProgress.Done;
    public Template<QuestProgress> InactiveProgressPrefab { get; init; } = QuestProgress.ToCome;

    public static QuestProgressBar Create(float width = 0)
    {
        var stations = new RectTransform().Stretch(QuestProgress.Size / 2, 0, QuestProgress.Size / 2, 0);
        var bar = ProgressBar.Create("bar_brass", height: 14);
        ((RectTransform)bar.Transform).Stretch(0, (QuestProgress.Size - 14) / 2, 0, (QuestProgress.Size - 14) / 2);
        var group = new SceneObject("Steps", new RectTransform().Stretch()) { bar.Object, new SceneObject("Stations", stations) };
        var quest = new QuestProgressBar { ProgressBarDisplay = bar, ProgressGroup = group, ProgressParent = stations };
        new SceneObject("QuestProgress", new RectTransform()) { quest, group }.Sized(width, QuestProgress.Size);
        return quest;
    }

    public void SetData(QuestProgressResource progress) => SetData(progress.QuestId, progress.ProgressFlags);

    public void SetData(int questId, int progressFlags)
    {
        nodes.ForEach(ObjectPoolController.Destroy);
        nodes.Clear();
        ProgressGroup.SetActive(true);
        var part = DataManager<ChapterQuestData>.Get(questId)?.GetPart(QuestData.GetPartIndexByFlag(progressFlags));
        var steps = part?.Steps ?? [];
        var reached = QuestData.GetStepIndexByFlag(progressFlags);
        for (var i = 0; i < steps.Length; i++) AddNode(steps[i], i < reached, PlaceOf(i, steps.Length));
        // The bar stands half way to the step that comes next.
        ProgressBarDisplay.Set(reached < 0 || reached >= steps.Length ? 1
            : ((reached > 0 ? PlaceOf(reached - 1, steps.Length) : 0) + PlaceOf(reached, steps.Length)) / 2);
    }

    protected override void OnCreated()
    {
        // A battle that goes clears the pools, and may lead back to a menu that shows them already.
        ObjectPoolController.SetPoolParent(ActiveProgressPrefab, ProgressParent, isDestroyAllExempt: true);
        ObjectPoolController.SetPoolParent(InactiveProgressPrefab, ProgressParent, isDestroyAllExempt: true);
    }

    static float PlaceOf(int index, int count) => count == 1 ? 0.5f : index / (count - 1f);

    void AddNode(int stepId, bool isDone, float at)
    {
        var node = InstantiatePooledChild<QuestProgress>(isDone ? ActiveProgressPrefab : InactiveProgressPrefab, ProgressParent);
        var place = node.Rectangle!;
        place.AnchorMin = place.AnchorMax = new Vector2(at, 0.5f);
        place.AnchoredPosition = Vector2.Zero;
        node.Icon.SetImageAddress(AssetAddressUtility.MenuIcon(BattleData.IsInBattleIdRange(stepId) ? "battle2" : "chat"));
        nodes.Add(node);
    }
}
