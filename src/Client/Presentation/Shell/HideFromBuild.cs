namespace Ostrevan.Client;

/// <summary>Keeps from players what only the workshop needs, and shows them something else.</summary>
public sealed class HideFromBuild : VyrnBehaviour
{
    public bool HideSelf { get; init; }
    public bool DoDestroyInsteadOfHide { get; init; }
    /// <summary>The own object counts in neither list.</summary>
    public IReadOnlyList<SceneObject> ObjectsToHide { get; init; } = [];
    public IReadOnlyList<SceneObject> ObjectsToShow { get; init; } = [];

    protected override void OnCreated()
    {
        if (GameManager.IsInPlayground) return;
        foreach (var part in Others(ObjectsToHide)) Hide(part);
        if (HideSelf) Hide(Object);
        foreach (var part in Others(ObjectsToShow)) part.SetActive(true);
    }

    IEnumerable<SceneObject> Others(IReadOnlyList<SceneObject> parts) => parts.Where(part => part.Exists() && part != Object);

    void Hide(SceneObject part)
    {
        if (DoDestroyInsteadOfHide) part.Destroy();
        else part.SetActive(false);
    }
}
