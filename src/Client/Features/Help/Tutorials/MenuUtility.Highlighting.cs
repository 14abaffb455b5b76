using System.Numerics;

namespace Ostrevan.Client;

// Objects lifted out of a menu, to stand above its dark.
public static partial class MenuUtility
{
    /// <summary>Hears when a menu lifts its object out and puts it back.</summary>
    public interface IParentListener
    {
        void OnParentMessage(string message);
    }

    public static void HighlightObjects(
        IReadOnlyList<SceneObject?>? monoObjects, Transform highlightParent,
        ref Dictionary<SceneObject, TutorialMenu.HighlightObjectData>? highlighted)
    {
        if (monoObjects == null)
        {
            Debug.LogError("monoObjects is null!");
            return;
        }
        highlighted ??= [];
        // All places are taken down before the first object leaves its own.
        foreach (var thing in monoObjects)
            if (!thing.Exists()) Debug.LogError("monoObjects is null!");
            else if (!highlighted.ContainsKey(thing)) AddToHighlightObjects(highlighted, thing);
        foreach (var thing in monoObjects)
            if (thing.Exists()) HighlightObject(thing, highlightParent, ref highlighted);
    }

    public static void HighlightObjects(
        IReadOnlyList<Selectable>? selectables, Transform highlightParent,
        ref Dictionary<SceneObject, TutorialMenu.HighlightObjectData>? highlighted) =>
        HighlightObjects(selectables?.Select(selectable => selectable.Object).ToArray(), highlightParent, ref highlighted);

    public static void HighlightObject(
        SceneObject? monoObject, Transform highlightParent, ref Dictionary<SceneObject, TutorialMenu.HighlightObjectData>? highlighted)
    {
        if (!monoObject.Exists())
        {
            Debug.LogError("monoObject is null!");
            return;
        }
        highlighted ??= [];
        var isNew = !highlighted.ContainsKey(monoObject);
        if (isNew)
        {
            AddToHighlightObjects(highlighted, monoObject);
            Tell(monoObject, "ObjectAboutToGetNewParent");
        }
        Move(monoObject, highlightParent, highlighted[monoObject].Rectangle);
        if (isNew) Tell(monoObject, "ObjectHasNewParent");
    }

    /// <summary>Takes down where an object stands. Its neighbours keep their places while it is away.</summary>
    public static void AddToHighlightObjects(Dictionary<SceneObject, TutorialMenu.HighlightObjectData> highlighted, SceneObject monoObject)
    {
        var parent = monoObject.Transform.Parent;
        var group = FindLayout(parent);
        var holder = group != null ? HoldSize((RectTransform)parent!) : null;
        group?.Enabled = false;
        highlighted.Add(monoObject, new TutorialMenu.HighlightObjectData(
            parent, monoObject.Transform.SiblingIndex, ParentLayoutGroup: group, SizeHolder: holder,
            Rectangle: monoObject.Transform is RectTransform rectangle ? new LiftedRectangle(rectangle) : null));
    }

    /// <summary>What is a row in one window and a column in another has a group for each, and one of them rests.</summary>
    static LayoutGroup? FindLayout(Transform? parent) =>
        parent?.Object.Components.OfType<LayoutGroup>().FirstOrDefault(group => group.Enabled);

    /// <summary>A group at rest has no size of its own, and all around it would move.</summary>
    static LayoutElement HoldSize(RectTransform place)
    {
        const int overAllOthers = 100;
        var size = place.Size;
        return place.Object.AddComponent(
            new LayoutElement
            {
                MinWidth = size.X, PreferredWidth = size.X, MinHeight = size.Y, PreferredHeight = size.Y, LayoutPriority = overAllOthers,
            });
    }

    /// <summary>Puts everything back that still exists, and that nobody has fetched back.</summary>
    public static void ReturnHighlightedObjects(Dictionary<SceneObject, TutorialMenu.HighlightObjectData>? highlighted)
    {
        if (highlighted == null) return;
        foreach (var (thing, place) in highlighted)
            if (thing.Exists() && thing.Transform.Parent != place.Parent && (place.Parent == null || place.Parent.Object.Exists()))
                Return(thing, place);
        foreach (var (thing, place) in highlighted.OrderBy(entry => entry.Value.SiblingIndex))
        {
            if (!thing.Exists()) continue;
            if (place.SiblingIndex >= 0) thing.Transform.SiblingIndex = place.SiblingIndex;
            Tell(thing, "ObjectParentRestored");
        }
        foreach (var place in highlighted.Values)
        {
            if (place.ParentLayoutGroup.Exists() && FindLayout(place.Parent) == null) place.ParentLayoutGroup.Enabled = true;
            if (place.SizeHolder.Exists()) place.SizeHolder.Object.Destroy(place.SizeHolder);
        }
        highlighted.Clear();
    }

    static void Move(SceneObject thing, Transform parent, LiftedRectangle? rectangle)
    {
        if (rectangle != null) rectangle.LiftTo(parent);
        else thing.Transform.SetParent(parent);
        Tell(thing, "ParentHasChanged");
    }

    static void Return(SceneObject thing, TutorialMenu.HighlightObjectData place)
    {
        if (place.Rectangle != null) place.Rectangle.ReturnTo(place.Parent);
        else thing.Transform.SetParent(place.Parent);
        Tell(thing, "ParentHasChanged");
    }

    static void Tell(SceneObject thing, string message)
    {
        foreach (var listener in thing.GetComponentsInChildren<IParentListener>(includeInactive: true)) listener.OnParentMessage(message);
    }
}
