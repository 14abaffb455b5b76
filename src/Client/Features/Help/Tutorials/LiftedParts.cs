namespace Ostrevan.Client;

/// <summary>What a menu has lifted out of the one below, to stand above its dark. In a window of another shape it goes home, finds its
/// place there, and is lifted once more.</summary>
public sealed class LiftedParts : WindowLayout
{
    /// <summary>In the citadel the eye follows the town, and the buttons follow the eye.</summary>
    const int FramesToArrange = 3;

    readonly List<(SceneObject Part, Transform Above)> parts = [];
    Dictionary<SceneObject, TutorialMenu.HighlightObjectData>? homes;
    (int Width, int Height) window;
    TaskHandle lifting;

    /// <summary>They have found their places in a window of another shape.</summary>
    public event Action? Moved;

    public bool IsEmpty => parts.Count == 0;

    /// <summary>They are at home for a moment.</summary>
    public bool IsMoving => lifting.IsRunning;

    public void Lift(params IReadOnlyList<SceneObject> wanted) => LiftTo(Transform, wanted);

    public void LiftTo(Transform above, params IReadOnlyList<SceneObject> wanted)
    {
        window = (Engine.Screen.Width, Engine.Screen.Height);
        // The menu that they belong to may have closed meanwhile.
        SceneObject[] present = [.. wanted.Where(part => part.Exists())];
        parts.AddRange(present.Select(part => (part, above)));
        MenuUtility.HighlightObjects(present, above, ref homes);
    }

    public void Return()
    {
        parts.Clear();
        GoHome();
    }

    void GoHome()
    {
        lifting.Kill();
        MenuUtility.ReturnHighlightedObjects(homes);
    }

    protected override void Arrange()
    {
        // They may have been lifted before their menu shows.
        if (IsEmpty || window == (Engine.Screen.Width, Engine.Screen.Height)) return;
        // A list may have fetched its row back, to show something else with it.
        parts.RemoveAll(lifted => homes!.TryGetValue(lifted.Part, out var home) && home.Parent == lifted.Part.Transform.Parent);
        GoHome();
        lifting = MecUtility.DoActionAfterCertainAmountOfFrames(this, FramesToArrange, LiftAgain);
    }

    void LiftAgain()
    {
        var places = parts.ToLookup(static lifted => lifted.Above, static lifted => lifted.Part);
        parts.Clear();
        foreach (var place in places) LiftTo(place.Key, [.. place]);
        Moved?.Invoke();
    }
}
