namespace Ostrevan.Client;

/// <summary>What a menu has lifted out of the one below, to stand above its dark. In a window of another shape it goes home, finds its
/// place there, and is lifted once more.</summary>
public sealed class LiftedParts : WindowLayout
{
    const int FramesToArrange = 2;

    IReadOnlyList<SceneObject> parts = [];
    Dictionary<SceneObject, TutorialMenu.HighlightObjectData>? homes;
    TaskHandle lifting;

    public bool IsEmpty => parts.Count == 0;

    public void Lift(params IReadOnlyList<SceneObject> wanted)
    {
        // The menu that they belong to may have closed meanwhile.
        parts = [.. wanted.Where(part => part.Exists())];
        MenuUtility.HighlightObjects(parts, Transform, ref homes);
    }

    public void Return()
    {
        parts = [];
        GoHome();
    }

    void GoHome()
    {
        lifting.Kill();
        MenuUtility.ReturnHighlightedObjects(homes);
    }

    protected override void Arrange()
    {
        if (IsEmpty) return;
        GoHome();
        lifting = MecUtility.DoActionAfterCertainAmountOfFrames(this, FramesToArrange, () => Lift(parts));
    }
}
