namespace Ostrevan.Client;

// A list can be filled and scrolled only once it is shown and has its place.
public static partial class MecUtility
{
    public static TaskHandle ReloadScrollerWhenActiveInHierarchy(
        Component? owner, ListView? list, bool keepPosition = false, int jumpToIndex = -1) =>
        Start(ReloadScrollerWhenActiveInHierarchyAsync(list, keepPosition, jumpToIndex), owner);

    public static TaskHandle JumpToScrollerDataIndexWhenActiveInHierarchy(
        Component? owner, ListView? list, int dataIndex, Action? jumpComplete = null) =>
        Start(JumpToScrollerDataIndexWhenActiveInHierarchyAsync(list, dataIndex, jumpComplete), owner);

    public static IEnumerator<Wait> ReloadScrollerWhenActiveInHierarchyAsync(
        ListView? list, bool keepPosition = false, int jumpToIndex = -1)
    {
        while (list.Exists() && !list.Object.ActiveInHierarchy) yield return Wait.NextFrame;
        while (list.Exists() && list.Source == null) yield return Wait.NextFrame;
        yield return Wait.NextFrame;
        if (!list.Exists()) yield break;
        if (keepPosition) list.ReloadInPlace();
        else list.Reload();
        if (jumpToIndex >= 0) list.JumpTo(jumpToIndex, viewShare: 0, cellShare: 0);
    }

    public static IEnumerator<Wait> JumpToScrollerDataIndexWhenActiveInHierarchyAsync(
        ListView? list, int dataIndex, Action? jumpComplete = null)
    {
        yield return Wait.For(WaitUntilActiveInHierarchyAsync(list));
        if (list.Exists()) list.JumpTo(dataIndex, viewShare: 0, cellShare: 0, onDone: jumpComplete);
    }
}
