namespace Ostrevan.Client;

/// <summary>Keeps from players what only developers need, and shows them something else, until somebody who cheats asks for it.</summary>
public class SetActiveWithCheats : VyrnBehaviour
{
    public bool HideSelf { get; init; }
    public bool DoDestroyInsteadOfHide { get; init; }
    /// <summary>The own object counts in neither list.</summary>
    public IReadOnlyList<SceneObject> ObjectsToHide { get; init; } = [];
    public IReadOnlyList<SceneObject> ObjectsToShow { get; init; } = [];

    protected override void OnCreated() => RefreshCheats(canDestroy: true);

    public void RefreshCheats(bool canDestroy = false)
    {
        if (canDestroy && DoDestroyInsteadOfHide)
            foreach (var part in DeveloperObjects) part.Destroy();
        SetCheatsDisplayActive(false);
    }

    public void SetCheatsDisplayActive(bool active)
    {
        foreach (var part in DeveloperObjects) part.SetActive(active);
        foreach (var part in Others(ObjectsToShow)) part.SetActive(!active);
    }

    IEnumerable<SceneObject> DeveloperObjects => HideSelf && Object.Exists() ? Others(ObjectsToHide).Append(Object) : Others(ObjectsToHide);
    IEnumerable<SceneObject> Others(IReadOnlyList<SceneObject> parts) => parts.Where(part => part.Exists() && part != Object);
}
