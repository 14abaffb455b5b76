namespace Ostrevan.Client;

/// <summary>A row of things that a dungeon may give.</summary>
public sealed class DungeonRewardsSpellList : VyrnBehaviour, IListSource
{
    const float Height = 160;

    readonly ListView scroller = Kit.List(horizontal: true, whenEmpty: "[NONE]");

    public IReadOnlyList<Reward> Rewards { get; private set; } = [];

    public SceneObject Build()
    {
        scroller.Object.Add(this);
        return scroller.Object.Sized(height: Height);
    }

    public void SetData(IEnumerable<Reward> rewards)
    {
        Rewards = [.. rewards];
        scroller.Source = this;
    }

    public int GetNumberOfCells(ListView list) => Rewards.Count;
    public float GetCellViewSize(ListView list, int dataIndex) => ((RectTransform)SimpleListItem.Template.Prototype.Transform).SizeDelta.X;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var cell = list.TakeCell(SimpleListItem.Template);
        var reward = Rewards[dataIndex];
        // Only when it is found does gear get its element.
        if (reward.CollectableId != 0)
            cell.SetData(ResourceCache.TypeHash[reward.Type], reward.CollectableId, reward.Rarity, elementIndex: -1, "");
        else cell.SetData(ResourceCache.TypeHash[reward.Type], "");
        return cell;
    }

    /// <param name="CollectableId">0 for materials.</param>
    public readonly record struct Reward(string Type, int CollectableId = 0, int Rarity = -1);
}
